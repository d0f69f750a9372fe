namespace Tumbleway.Engine;

/// <summary>Parameters, states and transitions as a text file describes them; a <see cref="StateMachinePlayer"/> runs it.</summary>
public sealed class StateMachine : IAsset<StateMachine>
{
    internal StateMachine(ClipSet[] clips, MachineParameter[] parameters, MachineLayer[] layers)
    {
        (Clips, Parameters, Layers) = (clips, parameters, layers);
        ParameterIndexes = parameters.Index().ToDictionary(entry => entry.Item.Name, entry => entry.Index);
        TriggerNames = [.. parameters.Where(parameter => parameter.IsTrigger).Select(parameter => parameter.Name)];
    }

    public IReadOnlyList<string> TriggerNames { get; }

    internal ClipSet[] Clips { get; }
    internal MachineParameter[] Parameters { get; }
    internal Dictionary<string, int> ParameterIndexes { get; }
    internal MachineLayer[] Layers { get; }

    static StateMachine? IAsset<StateMachine>.Read(string path) =>
        XmlText.Read(path) is { } root ? new StateMachineReader(root).Read() : null;
}

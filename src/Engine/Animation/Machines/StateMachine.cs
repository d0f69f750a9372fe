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

    static StateMachine? IAsset<StateMachine>.Read(string path) => XmlText.Read(path) is { } root ? new StateMachineReader(root).Read() : null;
}

internal sealed record MachineParameter(string Name, bool IsTrigger, float Initial);

/// <summary>A set of states of which one is current. The first state is where it starts.</summary>
internal sealed record MachineLayer(MachineState[] States, bool Adds);

/// <param name="SpeedParameter">The index of a parameter that the speed is multiplied by, or -1.</param>
/// <param name="Length">Seconds, for a state without a clip.</param>
internal sealed record MachineState(
    string Name, string Tag, string ClipName, float Length, float Speed, int SpeedParameter, bool Loops, Cue[] Cues)
{
    /// <summary>In the order in which they are tried.</summary>
    public List<Transition> Transitions { get; } = [];
}

/// <param name="After">The progress that the state must have reached.</param>
/// <param name="KeepsProgress">Enters the new state at the old one's phase, as between two runs of different pace.</param>
internal sealed record Transition(int Target, Condition[] Conditions, float After, float Fade, bool KeepsProgress);

internal sealed record Condition(int Parameter, Func<float, bool> Holds);

namespace Tumbleway.Engine;

/// <summary>A scene change that was asked for. It also ends when the scene is missing, so that nobody waits for ever.</summary>
public sealed class SceneLoad(string name) : IAwaited
{
    public string Name => name;

    /// <summary>While set, the old scene stays.</summary>
    public bool IsHeld { get; set; }

    public bool IsDone { get; private set; }
    public bool Succeeded { get; private set; }

    internal void Finish(bool succeeded) => (IsDone, Succeeded) = (true, succeeded);
}

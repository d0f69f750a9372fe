namespace Tumbleway.Engine;

/// <param name="SpeedParameter">The index of a parameter that the speed is multiplied by, or -1.</param>
/// <param name="Length">Seconds, for a state without a clip.</param>
internal sealed record MachineState(
    string Name, string Tag, string ClipName, float Length, float Speed, int SpeedParameter, bool Loops, Cue[] Cues)
{
    /// <summary>In the order in which they are tried.</summary>
    public List<Transition> Transitions { get; } = [];
}

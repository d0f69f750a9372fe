namespace Tumbleway.Engine;

/// <param name="After">The progress that the state must have reached.</param>
/// <param name="KeepsProgress">Enters the new state at the old one's phase, as between two runs of different pace.</param>
internal sealed record Transition(int Target, Condition[] Conditions, float After, float Fade, bool KeepsProgress);

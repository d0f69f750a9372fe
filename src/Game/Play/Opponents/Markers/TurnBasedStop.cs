namespace Tumbleway.Game;

/// <summary>Where the hero will stop for a duel.</summary>
public sealed class TurnBasedStop : PlanMarker<TurnBasedStopData>
{
    public static TurnBasedStop? instance;

    public void ResumeTime() { }
}

namespace Tumbleway.Game;

/// <summary>The place of a forced lane change in a scenery plan. It doesn't steer the hero yet.</summary>
public sealed class RoadChangeTrigger : Component
{
    public SwipeDir swipeDir;
}

namespace Tumbleway.Game;

/// <summary>The place of a forced lane change in a scenery plan. It doesn't steer the hero yet.</summary>
public sealed class RoadChangeTrigger : Component
{
    public SwipeDir swipeDir;
}

/// <summary>The place of a guide line in a scenery plan. It doesn't carry the hero yet.</summary>
public sealed class RoadSplineTrigger : Component
{
    public void Deserialize(RoadSplineData data, SceneObject plan)
    {
        Owner.SetParent(plan);
        Owner.Place(data);
    }
}

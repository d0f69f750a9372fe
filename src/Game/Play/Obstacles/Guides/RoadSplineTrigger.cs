namespace Tumbleway.Game;

/// <summary>The place of a guide line in a scenery plan. It doesn't carry the hero yet.</summary>
public sealed class RoadSplineTrigger : Component
{
    private RoadSplineData record = new();

    public RoadSplineData Serialize() => record;

    public void Deserialize(RoadSplineData data, SceneObject plan)
    {
        record = data;
        Owner.SetParent(plan);
        Owner.Place(data);
    }
}

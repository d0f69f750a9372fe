namespace Tumbleway.Game;

/// <summary>A switch on the road: the runner who touches it shows the model and restarts its clip.</summary>
public sealed class Mechanism : Component
{
    public SceneObject? model;
    public ClipPlayer? ani;
}

/// <summary>Marks a place that draws coins from a distance.</summary>
public sealed class AbsorbCoins : Component
{
    public int activeDis;
}

/// <summary>A signpost for computer racers: the dodge that it asks of each, once.</summary>
public sealed class AssistComponent : Component
{
    public TriggerResult triggerResult;
    public bool up;
    public bool down;
    public bool left;
    public bool right;

    public readonly List<int> CollisionNPCIdList = [];
}

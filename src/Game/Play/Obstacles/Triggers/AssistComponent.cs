namespace Tumbleway.Game;

/// <summary>A signpost for computer racers: the dodge that it asks of each, once while it stands there.</summary>
public sealed class AssistComponent : Component
{
    public TriggerResult triggerResult;
    public bool up;
    public bool down;
    public bool left;
    public bool right;

    public readonly List<int> CollisionNPCIdList = [];

    protected override void Activated() => CollisionNPCIdList.Clear();
}

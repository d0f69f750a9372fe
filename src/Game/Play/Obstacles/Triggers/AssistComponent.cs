namespace Tumbleway.Game;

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

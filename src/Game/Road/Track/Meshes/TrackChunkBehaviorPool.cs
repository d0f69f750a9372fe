namespace Tumbleway.Game;

/// <summary>Keeps chunk objects that are not in use, so that their meshes can be filled again.</summary>
public sealed class TrackChunkBehaviorPool : Component
{
    private static TrackChunkBehaviorPool? instance;

    private readonly Queue<TrackChunkBehavior> pool = new();

    public static TrackChunkBehaviorPool? Instance =>
        instance is { Exists: true } ? instance : instance = World.First<TrackChunkBehaviorPool>();

    public void Initialize()
    {
        Owner.Position = Vector3.Zero;
        Owner.Rotation = Quaternion.Identity;
        Owner.LocalScale = Vector3.One;
    }

    public TrackChunkBehavior GetInstance()
    {
        var behavior = pool.TryDequeue(out var idle) ? idle : new SceneObject("Chunk", Owner).Add<TrackChunkBehavior>();
        behavior.Owner.Active = true;
        return behavior;
    }

    public void ReturnInstance(TrackChunkBehavior behavior)
    {
        behavior.Clear();
        behavior.Owner.Active = false;
        pool.Enqueue(behavior);
    }

    protected override void Created() => Initialize();
}

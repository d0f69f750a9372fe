namespace Tumbleway.Game;

public enum SegmentType { None, Sequence }

/// <summary>The stored form of a road piece. It is walked one track at a time: <see cref="Init"/>, then chunk by chunk.</summary>
public class Segment(SegmentType type) : FamilyRecord<SegmentType>(type)
{
    [NotStored] public float probability;
    [NotStored] public string? id;
    public readonly RandomGenerator rnd = new();

    public Segment() : this(SegmentType.None)
    {
    }

    public void Init(int randomSeed)
    {
        rnd.Init(randomSeed);
        OnInit();
    }

    public virtual bool HasNextChunk(int trackId) => true;

    public virtual TrackChunk? GetNextChunk(int trackId) => null;

    public virtual int GetTrackCount() => 0;

    public virtual ObstacleGroupData[]? GetObstacles() => null;

    public virtual BuildGroupData[]? GetBuilds() => null;

    protected virtual void OnInit()
    {
    }
}

public sealed class SegmentFactory() : FamilyFactory<Segment, SegmentType>(
    (SegmentType.Sequence, "序列", () => new SegmentSequence()))
{
    public static SegmentFactory Instance { get; } = new();
}

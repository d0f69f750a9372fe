/*
 * Strings chunks into one road: GetNextChunk takes a chunk from the current segment, or from a
 * newly selected one when that runs out, and CreateChunkBehavior joins it to the last chunk and
 * hands it to a pooled object. The caller keeps the last chunk and passes it back in. Call Reset
 * first, since it seeds the random generators and drops the old segment.
 */
namespace Tumbleway.Game;

/// <summary>Makes a road without end, chunk by chunk, from segments that a subclass chooses. The same seed gives the same road.</summary>
public abstract class TrackGenerator : Component
{
    public int randomSeed;

    private readonly TrackPointGeneratorDefault trackPointGenerator = new();
    private readonly RandomGenerator rndSegmentSelector = new();
    private int nextChunkId;

    /// <summary>For whatever else a subclass draws.</summary>
    protected RandomGenerator rndMisc { get; } = new();

    protected Segment? currentSegment { get; private set; }

    /// <summary>Metres of road made since the last reset.</summary>
    public int DistanceCounter { get; private set; }

    public void Reset(int nextChunkId)
    {
        (this.nextChunkId, DistanceCounter, currentSegment) = (nextChunkId, 0, null);
        // Seeding comes before OnReset, so a subclass that draws there starts from the same state
        // each time.
        SetRandomSeed(randomSeed);
        OnReset();
    }

    public void SetRandomSeed(int seed)
    {
        randomSeed = seed;
        rndSegmentSelector.Init(seed);
        rndMisc.Init(seed);
    }

    public void RandomizeSeed() => SetRandomSeed(unchecked((int)(Clock.Now.Ticks / TimeSpan.TicksPerMillisecond)));

    /// <summary>The next stretch, joined to the last one; null if no segment is left.</summary>
    public TrackChunkBehavior? GetNextChunk(
        TrackChunk? lastChunk, int trackId, Vector3 defaultPosition = default, Quaternion? defaultRotation = null)
    {
        // Holds both when there is no segment yet and when the current one has no more chunks for
        // this track.
        if (currentSegment?.HasNextChunk(trackId) != true)
        {
            currentSegment = SelectSegmentGenerator();
            // Init also sets a sequence back to its first chunk, so a subclass may return the same
            // segment twice in a row.
            currentSegment?.Init(rndSegmentSelector.randomSeed);
        }
        if (currentSegment is null)
        {
            return null;
        }
        if (currentSegment.GetNextChunk(trackId) is not { } chunk)
        {
            Log.Error("Segment generator returned a null chunk!!");
            return null;
        }

        chunk.segment = currentSegment;
        chunk.debugInfo.segmentId = currentSegment.id ?? "unknown";
        return CreateChunkBehavior(
            chunk, lastChunk, defaultPosition, defaultRotation, currentSegment is SegmentSequence { isForceVerticalY: true });
    }

    public TrackChunkBehavior GetStraightChunk(float length, TrackChunk? lastChunk) =>
        CreateChunkBehavior(TrackChunk.GetStraightChunk(length, null), lastChunk, Vector3.Zero, null, isForceY: false);

    protected abstract Segment? SelectSegmentGenerator();

    protected virtual void OnReset()
    {
    }

    private TrackChunkBehavior CreateChunkBehavior(
        TrackChunk chunk, TrackChunk? lastChunk, Vector3 defaultPosition, Quaternion? defaultRotation, bool isForceY)
    {
        chunk.InitPosition(lastChunk, defaultPosition, defaultRotation ?? Quaternion.Identity);
        chunk.id = nextChunkId++;
        chunk.MatchLastChunkLastWaypoint(lastChunk);
        // Interpolation reads the first waypoint and makes the length known, so it stands after
        // the match and before the count.
        chunk.Init(TrackMaterialFactory.Require(chunk.trackType).WAYPOINT_INTERPOLATION_RESOLUTION, isForceY);
        // Each length is cut to whole metres before it is added: two chunks of 49.8 count as 98.
        DistanceCounter += (int)chunk.Length();

        var behavior = TrackChunkBehaviorPool.Instance!.GetInstance();
        behavior.Owner.Name = currentSegment is null ? $"{chunk.id}" : $"{chunk.id}-{currentSegment.id}";
        behavior.Owner.SetLocalPose(chunk.position, chunk.rotation, Vector3.One);
        behavior.Init(chunk, trackPointGenerator, lastChunk, null);
        return behavior;
    }
}

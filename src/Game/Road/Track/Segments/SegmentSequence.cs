namespace Tumbleway.Game;

/// <summary>A lane change onto another path of a piece does nothing, switches to that path, or is refused.</summary>
public enum PipeRoadType { 无, 变道换路径, 禁止变道 }

/// <summary>A piece's scenery may be loaded on the fly, or only ahead.</summary>
public enum BuildLoadType { 允许动态加载, 仅允许静态加载 }

/// <summary>A road piece as rows of chunks, one row for each track, with its obstacle and scenery plans.</summary>
public sealed class SegmentSequence() : Segment(SegmentType.Sequence)
{
    [DataSerializable(editorName = "路段")] public TrackChunk[][]? chunks;
    [DataSerializable(editorName = "障碍方案")] public ObstacleGroupData[]? obstacles;
    [DataSerializable(editorName = "装饰方案")] public BuildGroupData[]? builds;
    [DataSerializable(editorName = "装饰加载方式")] public BuildLoadType buildLoadType;
    [DataSerializable(editorName = "强制垂直Y轴")] public bool isForceVerticalY;
    [DataSerializable(editorName = "改变默认路径ID")] public bool defaultPathIDChanged;
    [DataSerializable(editorName = "保持路径ID")] public bool keepPathID;
    [DataSerializable(editorName = "管道变道类型")] public PipeRoadType pipeType;
    [NotStored] public bool flippable;

    // One reading position for all tracks.
    private int chunkOffset;

    public static SegmentSequence GenerateStraightSegment(float len, TrackChunk? chunkCopyLookFrom) =>
        new() { chunks = [[TrackChunk.GetStraightChunk(len, chunkCopyLookFrom)]], obstacles = [] };

    public override bool HasNextChunk(int trackId) => chunkOffset < chunks?[trackId]?.Length;

    /// <summary>A working copy of the track's next chunk.</summary>
    public override TrackChunk GetNextChunk(int trackId)
    {
        var copy = chunks![trackId][chunkOffset].CloneConfiguration();
        copy.debugInfo.chunkNumber = chunkOffset++;
        return copy;
    }

    public override int GetTrackCount() => chunks?.Length ?? 0;

    public override ObstacleGroupData[]? GetObstacles() => obstacles;

    public override BuildGroupData[]? GetBuilds() => builds;

    public bool SelectFlip() => rnd.value > 0.5f && flippable;

    public int GetFirstTrackChunkNumber(TrackChunk trackChunk, int trackId) => Array.IndexOf(chunks![trackId], trackChunk);

    public int GetMaxChunkNumber(int trackId) => chunks![trackId].Length;

    /// <summary>A fresh walk: copies of the track's chunks, chained and interpolated. An unusable chunk is the last.</summary>
    public IEnumerable<TrackChunk> Walk(int trackId)
    {
        Init(0);
        TrackChunk? previous = null;
        while (previous?.IsValid() != false && HasNextChunk(trackId))
        {
            var chunk = GetNextChunk(trackId);
            chunk.InitPosition(previous);
            var material = TrackMaterialFactory.Require(chunk.trackType);
            chunk.Init(material.WAYPOINT_INTERPOLATION_RESOLUTION, isForceVerticalY);
            yield return previous = chunk;
        }
    }

    public TrackChunk? GetTrackChunkByNumber(int chunkNumber, int trackId) => GetTrackChunkByNumber(chunkNumber, true, trackId);

    public TrackChunk? GetTrackChunkByNumber(int chunkNumber, bool initWaypoints, int trackId) =>
        Walk(trackId).ElementAtOrDefault(chunkNumber) is { } chunk && (chunk.IsValid() || !initWaypoints) ? chunk : null;

    /// <summary>Of the chunks that hold the point, the one whose middle line is nearest.</summary>
    public TrackChunk? FindClosestTrackChunk(Vector3 position, out int chunkNumber, int trackId)
    {
        TrackChunk? closest = null;
        float least = float.PositiveInfinity;
        foreach (var chunk in Walk(trackId))
        {
            if (!chunk.IsValid())
            {
                closest = null;
            }
            else if (chunk.IsPointInside(position, out var hit) && Vector3.DistanceSquared(position, hit.waypoint.position) < least)
            {
                closest = chunk;
                least = Vector3.DistanceSquared(position, hit.waypoint.position);
            }
        }

        chunkNumber = closest?.debugInfo.chunkNumber ?? -1;
        return closest;
    }

    /// <summary>The first chunk that overlaps the box.</summary>
    public TrackChunk? FindClosestTrackChunk(Bounds bounds, out int chunkNumber, int trackId)
    {
        var found = Walk(trackId).FirstOrDefault(chunk => !chunk.IsValid() || chunk.IntersectsBounds(bounds));
        chunkNumber = found?.debugInfo.chunkNumber ?? -1;
        return found?.IsValid() == true ? found : null;
    }

    protected override void OnInit() => chunkOffset = 0;
}

namespace Tumbleway.Game;

/// <summary>A road without end, of the chunks of all pieces in an order that a seed draws. Nothing stands on it.</summary>
public sealed class EndlessPreview : TrackGenerator
{
    private const float Sight = 320;
    private const float Speed = 24;

    public RoadPreview Preview = null!;

    private readonly Queue<TrackChunkBehavior> road = new();
    private Segment[] choice = [];
    private TrackChunk? last;
    private float along;

    public void Begin(int seed)
    {
        choice =
        [
            .. Content.List(RoadPreview.Folder, SegmentFile.Extension)
                .Select(path => SegmentFile.Read(Path.GetFileName(path), Content.ReadBytes(path, SegmentFile.Extension)!)).OfType<Segment>(),
        ];
        Owner.GetOrAdd<TrackChunkBehaviorPool>();
        SetRandomSeed(seed);
        Reset(nextChunkId: 0);
        Preview.IsOn = false;
    }

    /// <summary>The generator's upper end comes out once in two thousand million draws.</summary>
    protected override Segment SelectSegmentGenerator() => choice[Math.Min(rndMisc.Range(0, choice.Length), choice.Length - 1)];

    protected override void Step()
    {
        if (choice is [])
        {
            return;
        }

        along += Speed * Clock.Delta;
        while (last is null || last.absoluteDistance < along + Sight)
        {
            road.Enqueue(GetNextChunk(last, trackId: 0)!);
            last = road.Last().chunk;
        }
        while (road.Count > 2 && road.ElementAt(2).chunk!.absoluteDistance < along)
        {
            TrackChunkBehaviorPool.Instance!.ReturnInstance(road.Dequeue());
        }

        var chunk = road.Last(laid => laid.chunk!.absoluteDistance <= along).chunk!;
        var point = chunk.interpolatedWaypoints.Last(point => point.trackDistanceAbsolute <= along - chunk.absoluteDistance)
            .Transformed(chunk.position, chunk.rotation);
        var ahead = along - chunk.absoluteDistance - chunk.interpolatedWaypoints
            .Last(passed => passed.trackDistanceAbsolute <= along - chunk.absoluteDistance).trackDistanceAbsolute;
        Preview.Camera.SetPose(
            point.position + point.rotation * new Vector3(0, Preview.Height, ahead),
            point.rotation * Rotations.FromEuler(Preview.Pitch, 0, 0));
    }
}

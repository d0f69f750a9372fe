namespace Tumbleway.RoadPlans;

/// <summary>One line of a piece's road: a chunk of one surface that may bend and rise, and begins and ends level.</summary>
public sealed class Stretch
{
    private const float HalfWidth = 5;

    private readonly TrackMaterial material;

    private Stretch(PlanLine line, PlanLine surface, float start)
    {
        (Line, Surface, Start, End) = (line, surface, start, start + line.Number(0));
        var first = new TrackWaypoint
        {
            rotation = Quaternion.Identity,
            halfWidth = HalfWidth,
            height = surface.Setting("ceiling", 0f),
            leftSegment = new(-Kit.LaneWidth / 2, 0),
            rightSegment = new(Kit.LaneWidth / 2, 0),
            trackColor = Colour32.White,
            sidewallColor = Colour32.White,
        };
        float bend = line.Setting("bend", 0f);
        var last = first.WithPose(EndOf(End - Start, bend, line.Setting("rise", 0f)), Rotations.FromEuler(0, bend, 0));
        Chunk = RecordFields.Fill(new TrackChunk { waypoints = [first, last], rotation = Quaternion.Identity }, surface.Block);
        material = TrackMaterialFactory.Instance!.GetMaterial(Chunk.trackType)
            ?? throw surface.Mistake($"Road/Surfaces has no material for {Chunk.trackType}");
    }

    public PlanLine Line { get; }

    public PlanLine Surface { get; }

    public float Start { get; }

    public float End { get; }

    public TrackChunk Chunk { get; }

    public static List<Stretch> ReadAll(List<PlanLine> lines, Kit kit)
    {
        List<Stretch> stretches = [];
        foreach (var line in lines)
        {
            line.Allowing("bend", "rise", "left", "right", "sides", "over");
            stretches.Add(new(line, line.Find(kit.All("surface"), line[1]), stretches.LastOrDefault()?.End ?? 0));
        }

        return stretches;
    }

    /// <summary>How high the ground or the water lies beside the road.</summary>
    public float GroundAt(float aside)
    {
        var reached = new Vector2(HalfWidth, 0);
        foreach (var strip in aside < 0 ? material.leftRoadShoulder : material.rightRoadShoulder)
        {
            if (MathF.Abs(aside) <= reached.X + strip.Reach.X)
            {
                return reached.Y + strip.Reach.Y * Maths.ShareOf(reached.X, reached.X + strip.Reach.X, MathF.Abs(aside));
            }

            reached += strip.Reach;
        }

        return reached.Y;
    }

    /// <summary>The end of an arc that is as long as asked, its climb included.</summary>
    private static Vector3 EndOf(float length, float bend, float rise)
    {
        float level = MathF.Sqrt(length * length - rise * rise);
        float half = float.DegreesToRadians(bend / 2);
        float chord = bend == 0 ? level : level * MathF.Sin(half) / half;

        // A hair short, so that rounding never adds a row of vertices and cuts a tile.
        chord -= rise == 0 ? 0 : 0.01f;
        return new(chord * MathF.Sin(half), rise, chord * MathF.Cos(half));
    }
}

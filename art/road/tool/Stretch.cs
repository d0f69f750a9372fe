namespace Tumbleway.RoadPlans;

/// <summary>
/// One line of a piece's road: a chunk of one surface that may bend, rise and swing aside, and begins and ends level. One with "loop"
/// turns over once instead, and ends so many metres to the right of where it began; one with "hump" leads over a hill of that height.
/// </summary>
public sealed class Stretch
{
    /// <summary>On a hillside a thing sinks in until so much of its lower half rests.</summary>
    public const float FootingShare = 0.45f;

    /// <summary>So far to each side lie the lanes, also on the open sea, whose water reaches further.</summary>
    public const float LanesReach = 5;

    private readonly TrackMaterial material;

    private Stretch(PlanLine line, PlanLine surface, float start)
    {
        (Line, Surface, Start, End) = (line, surface, start, start + line.Number(0));
        HalfWidth = surface.Setting("halfwidth", LanesReach);
        var first = new TrackWaypoint
        {
            rotation = Quaternion.Identity,
            halfWidth = HalfWidth,
            height = surface.Setting("ceiling", 0f),
            leftSegment = new(-Kit.LaneWidth / 2, 0),
            rightSegment = new(Kit.LaneWidth / 2, 0),
            trackColor = Colour32.White with { A = surface.Setting("deep", false) ? byte.MinValue : byte.MaxValue },
            sidewallColor = Colour32.White,
        };
        float bend = line.Setting("bend", 0f);
        var last = first.WithPose(
            EndOf(End - Start, bend, line.Setting("rise", 0f), line.Setting("aside", 0f)), Rotations.FromEuler(0, bend, 0));
        var (loop, hump) = (line.Setting("loop", 0f), line.Setting("hump", 0f));
        Chunk = RecordFields.Fill(new TrackChunk
        {
            waypoints = loop != 0 ? Loop(first, End - Start, loop) : hump != 0 ? Hump(first, End - Start, hump) : [first, last],
            useSpline = loop != 0 || hump != 0 || line.Setting("guide", false),
            rotation = Quaternion.Identity,
        }, surface.Block);
        if (IsHidden)
        {
            (Chunk.trackMeshGenerator, Chunk.roadShoulderMeshGenerator, Chunk.sidewallMeshGenerator) = (null, null, null);
        }
        if (Chunk.roadShoulderMeshGenerator is RoadShoulderMeshGeneratorDefult sides)
        {
            (sides.showLeftShoulder, sides.showRightShoulder) = (line.Setting("open") != "left", line.Setting("open") != "right");
        }
        material = TrackMaterialFactory.Instance!.GetMaterial(Chunk.trackType)
            ?? throw surface.Mistake($"Road/Surfaces has no material for {Chunk.trackType}");
    }

    public PlanLine Line { get; }

    public PlanLine Surface { get; }

    public float Start { get; }

    public float End { get; }

    public TrackChunk Chunk { get; }

    public float HalfWidth { get; }

    /// <summary>The surface that one would say one runs on.</summary>
    public string Floor => Surface.Setting("like") ?? Surface[1];

    /// <summary>Without ground of its own.</summary>
    public bool IsHidden => Line.Setting("hidden", false);

    public bool TurnsOver => Line.Setting("loop", 0f) != 0;

    public static List<Stretch> ReadAll(List<PlanLine> lines, Kit kit)
    {
        List<Stretch> stretches = [];
        foreach (var line in lines)
        {
            line.Allowing("bend", "rise", "left", "right", "sides", "over", "aside", "loop", "hump", "guide", "hidden", "open", "free");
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

        return Chunk.sidewallMeshGenerator is SidewallMeshGeneratorHill hill
            ? reached.Y + (MathF.Abs(aside) - reached.X) * MathF.Tan(float.DegreesToRadians(hill.sidewallAngle))
            : reached.Y;
    }

    /// <summary>How high a thing stands whose foot reaches so far: on a hillside it sinks in, or its lower edge would hang in the air.</summary>
    public float FootingAt(float aside, float reach) => GroundAt(
        Chunk.sidewallMeshGenerator is SidewallMeshGeneratorHill ? MathF.Sign(aside) * MathF.Max(HalfWidth, MathF.Abs(aside) - reach) : aside);

    /// <summary>How deep the upper edge of such a foot lies in a hillside.</summary>
    public float DepthAt(float aside, float reach) => Chunk.sidewallMeshGenerator is SidewallMeshGeneratorHill
        ? GroundAt(aside + MathF.CopySign(reach, aside)) - FootingAt(aside, reach * FootingShare) : 0;

    /// <summary>Whether there is a broad beach beside the road.</summary>
    public bool IsSandyAt(float aside)
    {
        // A column of art/road/textures/Sides.svg.
        const int Sand = 952;
        return StripAt(aside)?.textureRect.X == Sand;
    }

    /// <summary>Whether there is water beside the road; a flooded country has some instead of lawns.</summary>
    public bool IsWetAt(float aside, bool isFlooded)
    {
        // Columns of art/road/textures/Sides.svg.
        const int Lawn = 384;
        const int Stone = 512;
        const int Sea = 696;
        if (MathF.Abs(aside) <= HalfWidth)
        {
            return material is TrackMaterialWater;
        }
        return StripAt(aside) is { } ground
            && (ground.textureRect.X == Sea || (isFlooded && ground.textureRect.X is >= Lawn and < Stone));
    }

    private RoadShoulderTextureAttribute? StripAt(float aside)
    {
        float reached = HalfWidth;
        return Array.Find(aside < 0 ? material.leftRoadShoulder : material.rightRoadShoulder, strip => MathF.Abs(aside) <= (reached += strip.Reach.X));
    }

    /// <summary>A circle that stands upright along the road and drifts aside, so that its end lies beside its start.</summary>
    private static TrackWaypoint[] Loop(TrackWaypoint first, float length, float aside)
    {
        const int Parts = 24;

        // Else the lawns of the streets before and behind would lie over its feet. It steps up onto that height at once.
        const float AboveLawn = 0.35f;
        float lip = 0.1f / length;
        float radius = length / MathF.Tau;
        for (int attempt = 0; attempt < 6; attempt++)
        {
            radius *= length / Enumerable.Range(0, Parts * 8)
                .Sum(step => Vector3.Distance(At(step / (Parts * 8f)), At((step + 1) / (Parts * 8f))));
        }

        return [.. Enumerable.Range(1, Parts - 1)
            .Select(part => (float)part / Parts).Prepend(lip).Prepend(0).Append(1 - lip).Append(1).Select(share =>
        {
            const float Near = 0.001f;
            float turn = share * MathF.Tau;
            var forward = share is 0 or 1 ? Vector3.UnitZ : At(share + Near) - At(share - Near);
            return first.WithPose(
                At(share) + Vector3.UnitY * (share is 0 or 1 ? 0 : AboveLawn),
                Rotations.Look(forward, new(0, MathF.Cos(turn), -MathF.Sin(turn))));
        })];

        Vector3 At(float share) => new(
            aside * Maths.SmoothStep(0, 1, share),
            radius * (1 - MathF.Cos(share * MathF.Tau)),
            radius * MathF.Sin(share * MathF.Tau));
    }

    /// <summary>A hill as steep as one likes, with a waypoint for each row of its surface.</summary>
    private static TrackWaypoint[] Hump(TrackWaypoint first, float length, float height)
    {
        const float RowLength = 8;
        int parts = (int)(length / RowLength);
        float level = length;
        for (int attempt = 0; attempt < 6; attempt++)
        {
            // A hair short, as in EndOf.
            level *= (length - 0.02f) / Enumerable.Range(0, parts).Sum(part => Vector3.Distance(At(part), At(part + 1)));
        }

        return [.. Enumerable.Range(0, parts + 1).Select(part =>
            first.WithPose(At(part), Rotations.Look(part == 0 || part == parts ? Vector3.UnitZ : At(part + 1) - At(part - 1))))];

        Vector3 At(int part)
        {
            float share = (float)part / parts;
            float rise = MathF.Sin(share * MathF.PI);
            return new(0, height * rise * rise, level * share);
        }
    }

    /// <summary>The end of an arc, or of an S that swings aside, which is as long as asked, its climb included.</summary>
    private static Vector3 EndOf(float length, float bend, float rise, float aside)
    {
        // An S with level ends is longer than the straight way by this share of its swing.
        const float Swing = 1.2f;
        float level = MathF.Sqrt(length * length - rise * rise - Swing * aside * aside);
        float half = float.DegreesToRadians(bend / 2);
        float chord = bend == 0 ? level : level * MathF.Sin(half) / half;

        // A hair short, so that rounding never adds a row of vertices and cuts a tile.
        chord -= rise == 0 ? 0 : 0.01f;
        return new(chord * MathF.Sin(half) + aside, rise, chord * MathF.Cos(half));
    }
}

namespace Tumbleway.Game;

/// <summary>The road's cross-section swept along the chunk, with lanes left out if asked, or a river above it.</summary>
public sealed class TrackMeshGeneratorDefault() : TrackMeshGenerator(TrackMeshGeneratorType.Default)
{
    // Rows that lie closer together or turn further from the chunk's direction are painted red, to warn the road's author.
    public const float ShortestStep = 0.5f;
    public const float SharpestTurn = 75;

    private const int Lanes = 3;

    [DataSerializable(editorName = "左道为空")] public bool isEmptyLeft;
    [DataSerializable(editorName = "中道为空")] public bool isEmptyMiddle;
    [DataSerializable(editorName = "右道为空")] public bool isEmptyRight;

    public static bool IsFaultyRow(TrackPoint[] points, int row)
    {
        if (row == 0)
        {
            return false;
        }

        var step = (points[row].position - points[row - 1].position).Flat;
        var direction = (points[^1].position - points[0].position).Flat;
        return step.Length() < ShortestStep || Vectors.Angle(step, direction) > SharpestTurn;
    }

    /// <summary>Cuts a cross-section into three lanes of equal width.</summary>
    public static Vector3[][] GetTrackVertex(params ReadOnlySpan<Vector3> section)
    {
        const float OnTheCut = 1e-4f;
        var start = section[0];
        var across = (section[^1] - start).Normalized;
        float laneWidth = Vector3.Distance(start, section[^1]) / Lanes;
        List<List<Vector3>> lanes = [[start]];
        for (int i = 1; i < section.Length; i++)
        {
            var (from, to) = (Vector3.Dot(across, section[i - 1] - start), Vector3.Dot(across, section[i] - start));

            // A point that lies on a cut must fall on the same side of it in every row, whatever the rounding.
            while (lanes.Count < Lanes && to > from && to + OnTheCut >= laneWidth * lanes.Count)
            {
                var cut = Vector3.Lerp(section[i - 1], section[i], (laneWidth * lanes.Count - from) / (to - from));
                lanes[^1].Add(cut);
                lanes.Add([cut]);
            }

            lanes[^1].Add(section[i]);
        }

        return [.. lanes.Select(lane => lane.ToArray())];
    }

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        float step = material.TileStep(material.FloorTextureLen);
        bool hasGaps = isEmptyLeft || isEmptyMiddle || isEmptyRight;
        if (material.type == TrackMaterialType.River && points.Length > 0)
        {
            GenerateMeshRiver(builder, points, material.RIVER_MESH_WIDTH, step);
            hasGaps &= ColliderBuilder is null;
            builder = ColliderBuilder ?? builder;
        }

        var tile = material.FloorTile;
        for (int i = 0; i < points.Length; i++)
        {
            var point = points[i];
            float along = Run.NextRow(i, step);
            float width = SurfaceWidth(point);
            if (hasGaps)
            {
                builder.AddSidewallEndless(i == 0, ShownLanes(point, RowColour(points, i), run => tile.At(run / width, along)));
                continue;
            }

            var colour = RowColour(points, i);
            builder.AddRow(RowKind.DefaultTrack, i == 0,
                new(point.left, colour, tile.At(0, along)),
                new(point.leftSegment, colour, tile.At(Vector3.Distance(point.left, point.leftSegment) / width, along)),
                new(point.rightSegment, colour, tile.At(1 - Vector3.Distance(point.rightSegment, point.right) / width, along)),
                new(point.right, colour, tile.At(1, along)));
        }
    }

    private Colour32 RowColour(TrackPoint[] points, int row) =>
        !isGuided && IsFaultyRow(points, row) ? new(255, 0, 0, 255) : points[row].trackColor;

    private static float SurfaceWidth(TrackPoint point) => Vector3.Distance(point.left, point.leftSegment)
        + Vector3.Distance(point.leftSegment, point.rightSegment) + Vector3.Distance(point.rightSegment, point.right);

    private RoadVertex[][] ShownLanes(TrackPoint point, Colour32 colour, Func<float, Vector2> uvAt)
    {
        bool[] isEmpty = [isEmptyLeft, isEmptyMiddle, isEmptyRight];
        var previous = point.left;
        float run = 0;
        var lanes = Array.ConvertAll(
            GetTrackVertex(point.left, point.leftSegment, point.rightSegment, point.right),
            lane => Array.ConvertAll(lane, position =>
            {
                run += Vector3.Distance(previous, position);
                previous = position;
                return new RoadVertex(position, colour, uvAt(run));
            }));
        return [.. lanes.Where((_, lane) => !isEmpty[lane])];
    }

    /// <summary>A fine grid for the waves to move. Its texture flows on without turning back.</summary>
    private void GenerateMeshRiver(MeshBuilder builder, TrackPoint[] points, float spacing, float step)
    {
        var sections = Array.ConvertAll(points, point => new[] { point.right, point.rightSegment, point.leftSegment, point.left });
        int[] columns = [.. Enumerable.Range(0, 3).Select(piece => sections.Max(section => StepsOf(section, piece)))];
        List<RoadVertex> row = [];
        for (int i = 0; i < points.Length; i++)
        {
            Run.lastUVoffset += i > 0 ? step * Run.lastUVsign : 0;
            var (section, colour, width) = (sections[i], RowColour(points, i), SurfaceWidth(points[i]));
            float run = 0;
            row.Clear();
            row.Add(new(section[0], colour, new(0, Run.lastUVoffset)));
            for (int piece = 0; piece < columns.Length; piece++)
            {
                var stretch = section[piece + 1] - section[piece];

                // A narrower row repeats a vertex, so that all rows have the same length.
                int missing = columns[piece] - StepsOf(section, piece);
                for (int column = 1; column <= columns[piece]; column++)
                {
                    float walked = MathF.Min(Math.Max(column - missing, piece == 0 ? 0 : 1) * spacing, stretch.Length());
                    var uv = new Vector2(Math.Clamp((run + walked) / width, 0, 1), Run.lastUVoffset);
                    row.Add(new(section[piece] + stretch.Normalized * walked, colour, uv));
                }

                run += stretch.Length();
            }

            row.Reverse();
            builder.AddRow(RowKind.Endless, i == 0, [.. row]);
        }

        int StepsOf(Vector3[] section, int piece) =>
            (int)MathF.Ceiling(Vector3.Distance(section[piece], section[piece + 1]) / spacing);
    }
}

namespace Tumbleway.Game;

/// <summary>A tube for each lane, hanging below the road's line with its top face on it.</summary>
public sealed class TrackMeshGeneratorDefault3D() : TrackMeshGenerator(TrackMeshGeneratorType.Default3D)
{
    [DataSerializable(editorName = "模型间隔")] public float trackDis = 2;
    [DataSerializable(editorName = "模型宽度")] public float trackWidth = 1;
    [DataSerializable(editorName = "模型面数")] public int trisCount = 4;
    [DataSerializable(editorName = "显示左道")] public bool showLeftTrack;
    [DataSerializable(editorName = "显示中道")] public bool showCenterTrack;
    [DataSerializable(editorName = "显示右道")] public bool showRightTrack;

    private int Sides => Math.Max(trisCount, 2);

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        float[] along = [.. points.Select((_, row) => Run.NextRow(row, material.TileStep(material.FloorTextureLen)))];
        bool[] isShown = [showLeftTrack, showCenterTrack, showRightTrack];
        for (int lane = -1; lane <= 1; lane++)
        {
            for (int i = 0; isShown[lane + 1] && i < points.Length; i++)
            {
                var (centre, across) = LaneAt(points[i], trackDis * lane);
                builder.AddRow(RowKind.Endless, i == 0,
                    Ring(points[i], centre, across, Third(material.Tile(material.FloorTextureRect), lane), along[i]));
                var half = across * (trackDis / 2);
                ColliderBuilder?.AddRow(RowKind.SharedQuads1, i == 0,
                    new(centre - half, points[i].trackColor), new(centre + half, points[i].trackColor));
            }
        }
    }

    /// <summary>The point at a distance along the cross-section from its middle, and the section's direction there.</summary>
    private static (Vector3 Centre, Vector3 Across) LaneAt(TrackPoint point, float distance)
    {
        float half = Vector3.Distance(point.leftSegment, point.rightSegment) / 2;
        var middle = Direction(point.leftSegment, point.rightSegment, (point.right - point.left).Normalized);
        var (start, across, rest) =
            distance < -half ? (point.leftSegment, Direction(point.left, point.leftSegment, middle), distance + half)
            : distance > half ? (point.rightSegment, Direction(point.rightSegment, point.right, middle), distance - half)
            : ((point.leftSegment + point.rightSegment) / 2, middle, distance);
        return (start + across * rest, across);

        static Vector3 Direction(Vector3 from, Vector3 to, Vector3 otherwise) =>
            (to - from).Normalized is var direction && direction != Vector3.Zero ? direction : otherwise;
    }

    /// <summary>Each tube shows its own third of the tile, so that the lanes can differ.</summary>
    private static AtlasTile Third(AtlasTile tile, int lane)
    {
        float width = (tile.Right - tile.Left) / 3;
        return tile with { Left = tile.Left + width * (lane + 1), Right = tile.Left + width * (lane + 2) };
    }

    private RoadVertex[] Ring(TrackPoint point, Vector3 centre, Vector3 across, AtlasTile tile, float along)
    {
        int innerAngle = (Sides * 180 - 360) / Sides;
        var turn = Quaternion.CreateFromAxisAngle(-point.forward, float.DegreesToRadians(innerAngle));
        var corners = new Vector3[Sides + 1];
        corners[0] = corners[^1] = centre - across * (trackWidth / 2);
        corners[1] = centre + across * (trackWidth / 2);
        for (int i = 2; i < Sides; i++)
        {
            corners[i] = corners[i - 1] + turn * (corners[i - 2] - corners[i - 1]).Normalized * trackWidth;
        }

        return [.. corners.Select((corner, i) => new RoadVertex(corner, point.trackColor, tile.At((float)i / Sides, along)))];
    }
}

using static Tumbleway.Game.MeshBuilder;

namespace Tumbleway.Game;

/// <summary>Two walls that hang down from a raised road, closed across where they begin or end.</summary>
public sealed class SidewallMeshGeneratorWall() : SidewallMeshGenerator(SidewallMeshGeneratorType.Wall)
{
    [DataSerializable(editorName = "边墙高度")] public float sideWallHeight = 200;

    protected override void OnStartGeneratorType(
        ChunkMeshGenerator<SidewallMeshGeneratorType>? previous, MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        base.OnStartGeneratorType(previous, builder, points, material);
        if (previous is not null && !Continues(previous))
        {
            AddCap(builder, points[0], material, TriangleOrder.Clockwise);
        }
    }

    protected override void OnEndGeneratorType(
        ChunkMeshGenerator<SidewallMeshGeneratorType> next, MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        if (!Continues(next))
        {
            AddCap(builder, points[0], material, TriangleOrder.Counterclockwise);
        }
    }

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        var drop = Vector3.UnitY * sideWallHeight;
        for (int i = 0; i < points.Length; i++)
        {
            var (top, bottom) = Column(material, Run.NextRow(i, material.TileStep(material.WallTextureLen)));
            var (left, right, colour) = (LeftFoot(points[i]), RightFoot(points[i]), points[i].sidewallColor);
            builder.AddRow(RowKind.SidewallWall, i == 0,
                new(left - drop, colour, bottom), new(left, colour, top),
                new(right, colour, top), new(right - drop, colour, bottom));
        }
    }

    private bool Continues(DataRecord neighbour) =>
        neighbour is SidewallMeshGeneratorWall wall && wall.sideWallHeight == sideWallHeight;

    /// <summary>A low wall shows only the top of its tile instead of squashing it.</summary>
    private (Vector2 Top, Vector2 Bottom) Column(TrackMaterial material, float along)
    {
        var tile = material.Tile(material.WallTextureRect);
        return (tile.At(along, 0), tile.At(along, sideWallHeight / material.WallTextureMinHeight));
    }

    private void AddCap(MeshBuilder builder, TrackPoint point, TrackMaterial material, TriangleOrder order)
    {
        var (top, bottom) = Column(material, Run.lastUVoffset);
        var (drop, colour) = (point.normal * sideWallHeight, point.sidewallColor);
        Vector3[] rim =
        [
            LeftFoot(point),
            point.leftSegment + point.ToTheLeft(OffsetLeft),
            point.rightSegment + point.ToTheRight(OffsetRight),
            RightFoot(point),
        ];
        foreach (var (from, to) in rim.Zip(rim.Skip(1)))
        {
            builder.AddQuadNCT(
                new(from, colour, top), new(to, colour, top),
                new(to - drop, colour, bottom), new(from - drop, colour, bottom), order);
        }
    }
}

namespace Tumbleway.Game;

/// <summary>A slope on each side, which grows from the length of the hills before it.</summary>
public sealed class SidewallMeshGeneratorHill() : SidewallMeshGenerator(SidewallMeshGeneratorType.Hill)
{
    [DataSerializable(key = "sideWallLength", editorName = "边墙长度")] public float sidewallLength = 200;
    [DataSerializable(key = "sideWallAngle", editorName = "边墙角度")] public float sidewallAngle = 15;

    private float sidewallLengthFrom;

    protected override void OnStartGeneratorType(
        ChunkMeshGenerator<SidewallMeshGeneratorType>? previous, MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        base.OnStartGeneratorType(previous, builder, points, material);
        sidewallLengthFrom = (previous as SidewallMeshGeneratorHill ?? this).sidewallLength;
    }

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        var tile = material.Tile(material.HillTextureRect);
        for (int i = 0; i < points.Length; i++)
        {
            var point = points[i];
            float length = float.Lerp(sidewallLengthFrom, sidewallLength, (float)i / Math.Max(points.Length - 1, 1));
            var slope = MathUtils.Slope(sidewallAngle, length);
            float along = Run.NextRow(i, material.TileStep(material.HillTextureLen));
            builder.AddRow(RowKind.SidewallHill, i == 0,
                new(LeftFoot(point) + point.ToTheLeft(slope), point.sidewallColor, tile.At(1, along)),
                new(LeftFoot(point), point.sidewallColor, tile.At(0, along)),
                new(RightFoot(point), point.sidewallColor, tile.At(0, along)),
                new(RightFoot(point) + point.ToTheRight(slope), point.sidewallColor, tile.At(1, along)));
        }

        if (points is [var first, ..])
        {
            AddFace(builder, first, MathUtils.Slope(sidewallAngle, sidewallLengthFrom), tile);
        }
    }

    /// <summary>The hills' ends, which would else be seen to be hollow by whoever comes from a plain.</summary>
    private void AddFace(MeshBuilder builder, TrackPoint point, Vector2 slope, AtlasTile tile)
    {
        const float BelowGround = 3;
        Add(LeftFoot(point) + point.ToTheLeft(slope), LeftFoot(point));
        Add(RightFoot(point), RightFoot(point) + point.ToTheRight(slope));

        void Add(Vector3 left, Vector3 right)
        {
            float bottom = MathF.Min(left.Y, right.Y) - BelowGround;
            builder.AddQuadNCT(
                new(left, point.sidewallColor, tile.At(0, 0)), new(right, point.sidewallColor, tile.At(1, 0)),
                new(right with { Y = bottom }, point.sidewallColor, tile.At(1, 1)),
                new(left with { Y = bottom }, point.sidewallColor, tile.At(0, 1)),
                MeshBuilder.TriangleOrder.Clockwise);
        }
    }
}

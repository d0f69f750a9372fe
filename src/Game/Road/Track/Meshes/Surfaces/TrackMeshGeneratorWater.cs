namespace Tumbleway.Game;

/// <summary>A flat strip of water from edge to edge.</summary>
public sealed class TrackMeshGeneratorWater() : TrackMeshGenerator(TrackMeshGeneratorType.Water)
{
    // Water this wide and of one colour needs no more than one quad.
    private const float OpenSeaWidth = 1000;

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        if (material is not TrackMaterialWater water)
        {
            Log.Error("错误: 道路类型应设为Water类型!");
            return;
        }

        if (points is not [var first, .. var rest])
        {
            return;
        }

        bool isOpenSea = rest.Length > 0 && rest.All(point =>
            point.width >= OpenSeaWidth && point.trackColor with { A = 0 } == first.trackColor with { A = 0 });
        TrackPoint[] rows = isOpenSea ? [first, rest[^1]] : points;
        float across = first.width / water.WaterTextureWidth;
        for (int i = 0; i < rows.Length; i++)
        {
            var point = rows[i];
            float along = Math.Clamp(Run.NextRow(isOpenSea ? 0 : i, water.TileStep(water.WaterTextureLen)), 0, 1);
            builder.AddRow(RowKind.SharedQuads1, i == 0,
                new(point.left, point.trackColor, new(0, along)),
                new(point.right, point.trackColor, new(across, along)));
        }
    }
}

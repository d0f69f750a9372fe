namespace Tumbleway.Game;

/// <summary>A tunnel with a gabled roof, seen from inside.</summary>
public sealed class SidewallMeshGeneratorCave() : SidewallMeshGenerator(SidewallMeshGeneratorType.Cave)
{
    [DataSerializable(editorName = "顶部宽度百分比")] public float roofWidthPercent = 1; // 1: upright walls
    [DataSerializable(editorName = "顶部高度")] public float roofHeight = 5;
    [DataSerializable(editorName = "顶部置于道路中间")] public bool isTopCenter;

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        var tile = material.Tile(material.CaveTextureRect);
        var ridgeShift = isTopCenter ? Vector2.Zero : (OffsetRight - OffsetLeft) / 2;
        for (int i = 0; i < points.Length; i++)
        {
            var point = points[i];
            var eaves = new Vector2(-point.width * (1 - roofWidthPercent) / 2, point.height);
            var ridge = point.position + point.ToTheRight(ridgeShift + new Vector2(0, point.height + roofHeight));
            var (left, right) = (LeftFoot(point), RightFoot(point));
            AddVault(builder, i == 0, [right, right + point.ToTheRight(eaves), ridge, left + point.ToTheLeft(eaves), left],
                point.sidewallColor, tile, material.CaveTextureWall, Run.NextRow(i, material.TileStep(material.CaveTextureLen)));
        }
    }
}

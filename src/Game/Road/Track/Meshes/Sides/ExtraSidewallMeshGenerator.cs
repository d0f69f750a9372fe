namespace Tumbleway.Game;

public enum ExtraSidewallMeshGeneratorType { None, BigCave }

/// <summary>Makes a second, far larger enclosure around the road.</summary>
public class ExtraSidewallMeshGenerator(ExtraSidewallMeshGeneratorType type)
    : ChunkMeshGenerator<ExtraSidewallMeshGeneratorType>(type)
{
    public ExtraSidewallMeshGenerator() : this(ExtraSidewallMeshGeneratorType.None)
    {
    }

    protected override ExtraSidewallMeshGenerator? GeneratorOf(TrackChunk chunk) => chunk.extraSidewallMeshGenerator;
}

/// <summary>A cavern that stays upright however the road tilts.</summary>
public sealed class ExtraSidewallMeshGeneratorBigCave() : ExtraSidewallMeshGenerator(ExtraSidewallMeshGeneratorType.BigCave)
{
    private const int MESH_GENERATION_STEP = 4;

    [DataSerializable(editorName = "宽度")] public float width = 200; // from the road's middle to each wall
    [DataSerializable(editorName = "地板之上高度")] public float heightAboveFloor = 100; // from the wall tops to the ridge
    [DataSerializable(editorName = "地板高度")] public float heightAboveFloorMiddle = 30; // from the road to the wall tops
    [DataSerializable(editorName = "地板之下高度")] public float heightBelowFloor = 300;

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        var tile = material.Tile(material.BigCaveTextureRect);
        float step = material.TileStep(material.BigCaveTextureLen, MESH_GENERATION_STEP);
        var drop = Vector3.UnitY * (heightAboveFloor + heightBelowFloor);
        for (int i = 0; i < points.Length; i++)
        {
            if (i % MESH_GENERATION_STEP == 0 || i == points.Length - 1)
            {
                var top = points[i].position + Vector3.UnitY * heightAboveFloorMiddle;
                var side = points[i].tangent.Flat.Normalized * width;
                var ridge = top + Vector3.UnitY * heightAboveFloor;
                AddVault(builder, i == 0, [top + side - drop, top + side, ridge, top - side, top - side - drop],
                    points[i].sidewallColor, tile, material.BigCaveTextureWall, Run.NextRow(i, step));
            }
        }
    }
}

public sealed class ExtraSidewallMeshGeneratorFactory() : FamilyFactory<ExtraSidewallMeshGenerator, ExtraSidewallMeshGeneratorType>(
    (ExtraSidewallMeshGeneratorType.BigCave, "大洞穴", () => new ExtraSidewallMeshGeneratorBigCave()))
{
    public static ExtraSidewallMeshGeneratorFactory Instance { get; } = new();
}

namespace Tumbleway.Game;

public enum RoadShoulderMeshGeneratorType { None, Default }

/// <summary>Makes the strips along both edges of the road.</summary>
public class RoadShoulderMeshGenerator(RoadShoulderMeshGeneratorType type) : ChunkMeshGenerator<RoadShoulderMeshGeneratorType>(type)
{
    public RoadShoulderMeshGenerator() : this(RoadShoulderMeshGeneratorType.None)
    {
    }

    protected override RoadShoulderMeshGenerator? GeneratorOf(TrackChunk chunk) => chunk.roadShoulderMeshGenerator;
}

/// <summary>Makes one of the strips that the chunk's material lists, chosen beforehand.</summary>
public sealed class RoadShoulderMeshGeneratorDefult() : RoadShoulderMeshGenerator(RoadShoulderMeshGeneratorType.Default)
{
    [DataSerializable(editorName = "显示左路肩")] public bool showLeftShoulder = true;
    [DataSerializable(editorName = "显示右路肩")] public bool showRightShoulder = true;
    [DataSerializable(editorName = "需要碰撞盒")] public bool needMeshCollider;

    private bool isLeftShoulder;
    private Vector2 offset;
    private int textureIndex;

    /// <summary>Chooses the next strip, which begins at an offset outwards and up from the road's edge.</summary>
    public void SetRoadShoulderAttribute(bool isLeft, Vector2 start, int index) =>
        (isLeftShoulder, offset, textureIndex) = (isLeft, start, index);

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        if (!(isLeftShoulder ? showLeftShoulder : showRightShoulder))
        {
            return;
        }

        var strip = (isLeftShoulder ? material.leftRoadShoulder : material.rightRoadShoulder)[textureIndex];
        var tile = material.Tile(strip.textureRect);
        float along = 0;
        for (int i = 0; i < points.Length; i++)
        {
            AddRow(points[i], i == 0);
            if (along >= 1 && i < points.Length - 1)
            {
                // The tile starts again, on a second row in the same place.
                along = 0;
                AddRow(points[i], false);
            }

            along += material.TileStep(strip.textureLen);
            along = along >= TextureRun.NearlyEnd ? 1 : along;
        }

        void AddRow(TrackPoint point, bool starts)
        {
            var (first, second) = isLeftShoulder
                ? (point.left + point.ToTheLeft(offset + strip.Reach), point.left + point.ToTheLeft(offset))
                : (point.right + point.ToTheRight(offset), point.right + point.ToTheRight(offset + strip.Reach));
            float down = strip.isFlipY ? 1 - along : along;
            builder.AddRow(RowKind.SharedQuads1, starts,
                new(first, point.trackColor, tile.At(strip.isFlipX ? 1 : 0, down)),
                new(second, point.trackColor, tile.At(strip.isFlipX ? 0 : 1, down)));
        }
    }
}

public sealed class RoadShoulderMeshGeneratorFactory() : FamilyFactory<RoadShoulderMeshGenerator, RoadShoulderMeshGeneratorType>(
    (RoadShoulderMeshGeneratorType.Default, "默认", () => new RoadShoulderMeshGeneratorDefult()))
{
    public static RoadShoulderMeshGeneratorFactory Instance { get; } = new();
}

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

/// <summary>
/// Makes one of the strips that the chunk's material lists, chosen beforehand. Where a side has none, as another way joins there, it paints a
/// line in the kerb's colours along the road's edge.
/// </summary>
public sealed class RoadShoulderMeshGeneratorDefult() : RoadShoulderMeshGenerator(RoadShoulderMeshGeneratorType.Default)
{
    [DataSerializable(editorName = "显示左路肩")] public bool showLeftShoulder = true;
    [DataSerializable(editorName = "显示右路肩")] public bool showRightShoulder = true;
    [DataSerializable(editorName = "需要碰撞盒")] public bool needMeshCollider;

    // Of a strip above the road's edge: a pavement is lower, and the land over a tunnel is higher.
    private const float ParapetHeight = 0.4f;
    private const float HighestParapet = 3;

    private const float LineWidth = 0.22f;
    private const float LineHeight = 0.03f;

    private bool isLeftShoulder;
    private Vector2 offset;
    private int textureIndex;

    /// <summary>Chooses the next strip, which begins at an offset outwards and up from the road's edge.</summary>
    public void SetRoadShoulderAttribute(bool isLeft, Vector2 start, int index) =>
        (isLeftShoulder, offset, textureIndex) = (isLeft, start, index);

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        bool isShown = isLeftShoulder ? showLeftShoulder : showRightShoulder;
        if (!isShown && textureIndex > 0)
        {
            return;
        }

        var strip = (isLeftShoulder ? material.leftRoadShoulder : material.rightRoadShoulder)[textureIndex];
        var (inner, reach) = isShown ? (offset, strip.Reach) : (new(-LineWidth, LineHeight), new(LineWidth, 0));
        var tile = material.Tile(strip.textureRect);
        float along = 0;
        if (offset.Y is > ParapetHeight and < HighestParapet && points is [var start, ..])
        {
            // Or one would look under the parapet from where it begins.
            var (left, right) = EdgesOf(start);
            var down = Vector3.UnitY * offset.Y;
            builder.AddQuadNCT(
                new(left, start.trackColor, tile.At(0, 0)), new(right, start.trackColor, tile.At(1, 0)),
                new(right - down, start.trackColor, tile.At(1, 0)), new(left - down, start.trackColor, tile.At(0, 0)),
                MeshBuilder.TriangleOrder.Clockwise);
        }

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

        (Vector3 First, Vector3 Second) EdgesOf(TrackPoint point) => isLeftShoulder
            ? (point.left + point.ToTheLeft(inner + reach), point.left + point.ToTheLeft(inner))
            : (point.right + point.ToTheRight(inner), point.right + point.ToTheRight(inner + reach));

        void AddRow(TrackPoint point, bool starts)
        {
            var (first, second) = EdgesOf(point);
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

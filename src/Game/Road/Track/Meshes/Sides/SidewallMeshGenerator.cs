namespace Tumbleway.Game;

public enum SidewallMeshGeneratorType { None, Wall, Cave, Empty, Hill }

/// <summary>Makes what lies beyond the shoulders: walls, a tunnel or hillsides.</summary>
public class SidewallMeshGenerator(SidewallMeshGeneratorType type) : ChunkMeshGenerator<SidewallMeshGeneratorType>(type)
{
    public SidewallMeshGenerator() : this(SidewallMeshGeneratorType.None)
    {
    }

    protected Vector2 OffsetLeft { get; private set; }

    protected Vector2 OffsetRight { get; private set; }

    /// <summary>Where the shoulders end: outwards and up from each edge of the road.</summary>
    public void Offset(Vector2 left, Vector2 right) => (OffsetLeft, OffsetRight) = (left, right);

    protected Vector3 LeftFoot(TrackPoint point) => point.left + point.ToTheLeft(OffsetLeft);

    protected Vector3 RightFoot(TrackPoint point) => point.right + point.ToTheRight(OffsetRight);

    protected override SidewallMeshGenerator? GeneratorOf(TrackChunk chunk) => chunk.sidewallMeshGenerator;
}

/// <summary>Nothing beyond the shoulders.</summary>
public sealed class SidewallMeshGeneratorEmpty() : SidewallMeshGenerator(SidewallMeshGeneratorType.Empty);

public sealed class SidewallMeshGeneratorFactory() : FamilyFactory<SidewallMeshGenerator, SidewallMeshGeneratorType>(
    (SidewallMeshGeneratorType.Cave, "洞穴", () => new SidewallMeshGeneratorCave()),
    (SidewallMeshGeneratorType.Wall, "墙壁", () => new SidewallMeshGeneratorWall()),
    (SidewallMeshGeneratorType.Empty, "空", () => new SidewallMeshGeneratorEmpty()),
    (SidewallMeshGeneratorType.Hill, "山坡", () => new SidewallMeshGeneratorHill()))
{
    public static SidewallMeshGeneratorFactory Instance { get; } = new();
}

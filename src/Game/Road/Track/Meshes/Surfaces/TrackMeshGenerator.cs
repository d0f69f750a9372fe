namespace Tumbleway.Game;

public enum TrackMeshGeneratorType { None, Default, Default3D, Empty, Water }

/// <summary>Makes the surface that runners move on, and for some kinds a separate one to collide with.</summary>
public class TrackMeshGenerator(TrackMeshGeneratorType type) : ChunkMeshGenerator<TrackMeshGeneratorType>(type)
{
    public TrackMeshGenerator() : this(TrackMeshGeneratorType.None)
    {
    }

    /// <summary>The hero is led along a line here, so the road may turn over.</summary>
    [NotStored] public bool isGuided;

    protected MeshBuilder? ColliderBuilder { get; private set; }

    public void SetColliderMeshCollider(MeshBuilder? colliderBuilder) => ColliderBuilder = colliderBuilder;

    protected override TrackMeshGenerator? GeneratorOf(TrackChunk chunk) => chunk.trackMeshGenerator;
}

public sealed class TrackMeshGeneratorFactory() : FamilyFactory<TrackMeshGenerator, TrackMeshGeneratorType>(
    (TrackMeshGeneratorType.Default, "默认", () => new TrackMeshGeneratorDefault()),
    (TrackMeshGeneratorType.Default3D, "默认3D", () => new TrackMeshGeneratorDefault3D()),
    (TrackMeshGeneratorType.Water, "水", () => new TrackMeshGeneratorWater()),
    (TrackMeshGeneratorType.Empty, "空", () => new TrackMeshGeneratorEmpty()))
{
    public static TrackMeshGeneratorFactory Instance { get; } = new();
}

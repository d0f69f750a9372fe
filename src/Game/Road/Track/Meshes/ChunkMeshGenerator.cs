namespace Tumbleway.Game;

/// <summary>Sweeps one mesh along a chunk. As a record it holds the chunk's settings for that mesh.</summary>
public abstract class ChunkMeshGenerator<TKind>(TKind type) : FamilyRecord<TKind>(type) where TKind : struct, Enum
{
    private static readonly Dictionary<TKind, TextureRun> runs = [];

    /// <summary>Shared by all generators of this kind.</summary>
    protected TextureRun Run => runs.TryGetValue(type, out var run) ? run : runs[type] = new();

    /// <summary>Takes over from the generator of the chunk before, if there is one, and makes the mesh.</summary>
    public void GenerateMesh(MeshBuilder builder, TrackPoint[] trackPoints, TrackMaterial trackMaterial, TrackChunk? lastChunk)
    {
        var previous = lastChunk is null ? null : GeneratorOf(lastChunk);
        if (previous != this)
        {
            previous?.OnEndGeneratorType(this, builder, trackPoints, trackMaterial);
            OnStartGeneratorType(previous, builder, trackPoints, trackMaterial);
        }

        GenerateMesh(builder, trackPoints, trackMaterial);
    }

    /// <summary>A chunk's generator of this family.</summary>
    protected abstract ChunkMeshGenerator<TKind>? GeneratorOf(TrackChunk chunk);

    protected virtual void OnStartGeneratorType(
        ChunkMeshGenerator<TKind>? previous, MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        if (previous is null || !previous.type.Equals(type))
        {
            Run.Reset();
        }
    }

    protected virtual void OnEndGeneratorType(
        ChunkMeshGenerator<TKind> next, MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
    }

    protected virtual void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
    }

    /// <summary>A row of an enclosure, from the foot of its right wall over the ridge to the foot of its left wall.</summary>
    protected static void AddVault(
        MeshBuilder builder, bool starts, ReadOnlySpan<Vector3> corners, Colour32 colour, AtlasTile tile, float wall, float along) =>
        builder.AddRow(RowKind.SharedQuads4, starts,
            new(corners[0], colour, tile.At(1, along)),
            new(corners[1], colour, tile.At(1 - wall, along)),
            new(corners[2], colour, tile.At(0.5f, along)),
            new(corners[3], colour, tile.At(wall, along)),
            new(corners[4], colour, tile.At(0, along)));
}

namespace Tumbleway.Game;

/// <summary>The baked light of a road piece with one of its scenery plans.</summary>
public sealed class RoadBakingData : DataRecord
{
    /// <summary>The scenery plan, counted from 0.</summary>
    public int buildId;

    /// <summary>One for each mesh of the road itself.</summary>
    public LightmapBakingData[]? roadBakingData;

    /// <summary>One for each piece of scenery.</summary>
    public LightmapBakingArrayData[]? buildBakingData;
}

/// <summary>Which picture of baked light belongs to a mesh, and which share of it.</summary>
public sealed class LightmapBakingData : DataRecord
{
    public int lightmapIndex;
    public Vector4 lightmapTilingOffset;
}

/// <summary>The meshes of one thing, in order.</summary>
public sealed class LightmapBakingArrayData : DataRecord
{
    public LightmapBakingData[]? lightmapBakingData;
}

public sealed class RoadBakingFactory : DefaultDataSerializableFactory<RoadBakingData>;

public sealed class LightmapBakingFactory : DefaultDataSerializableFactory<LightmapBakingData>;

public sealed class LightmapBakingArrayFactory : DefaultDataSerializableFactory<LightmapBakingArrayData>;

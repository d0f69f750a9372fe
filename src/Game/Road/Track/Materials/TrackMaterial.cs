namespace Tumbleway.Game;

/// <summary>The kinds of road surface. Chunks store these names.</summary>
public enum TrackMaterialType
{
    Snow,
    Water,
    River,
    高架桥, // viaduct
    钢管, // pipes
    室外, // outdoors
    室内, // indoors
    TrackMateriaifencha1, // first branch road
    TrackMateriaifencha2, // second branch road
    室内2, // second indoors
    特殊关卡, // special level
}

/// <summary>How one kind of surface looks. Rectangles are in pixels of its atlas, lengths are road per tile.</summary>
public class TrackMaterial : Component
{
    public int WAYPOINT_INTERPOLATION_RESOLUTION = 8;
    public float RIVER_MESH_WIDTH = 2;
    public TrackMaterialType type;
    public Material? material;
    public Material? otherMaterial;
    public bool isOpenRoadMaterial; // the road itself shows the whole texture of the other material
    public float TextureWidth = 1024;
    public float TextureHeight = 1024;
    public AtlasRect FloorTextureRect = new(0, 32, 512, 64);
    public float FloorTextureLen = 32;
    public RoadShoulderTextureAttribute[] leftRoadShoulder = [];
    public RoadShoulderTextureAttribute[] rightRoadShoulder = [];
    public AtlasRect WallTextureRect = new(0, 257, 254, 256);
    public float WallTextureLen = 128;
    public float WallTextureMinHeight = 200;
    public AtlasRect CaveTextureRect = new(0, 160, 512, 64);
    public float CaveTextureLen = 32;
    public float CaveTextureWall = 0.25f; // the share of the tile that each wall takes
    public AtlasRect HillTextureRect = new(257, 273, 254, 94);
    public float HillTextureLen = 128;
    public float HillTextureMinHeight = 200;
    public AtlasRect BigCaveTextureRect = new(0, 160, 512, 64);
    public float BigCaveTextureLen = 32;
    public float BigCaveTextureWall = 0.25f;

    public AtlasTile FloorTile => isOpenRoadMaterial ? AtlasTile.Whole : Tile(FloorTextureRect);

    public AtlasTile Tile(AtlasRect pixels) => new(
        pixels.X / TextureWidth,
        (pixels.X + pixels.Width - 1) / TextureWidth,
        1 - pixels.Y / TextureHeight,
        1 - (pixels.Y + pixels.Height - 1) / TextureHeight);

    /// <summary>The share of a tile that passes from one row of vertices to the next.</summary>
    public float TileStep(float textureLength, int pointsPerRow = 1) =>
        1 / MathF.Ceiling(textureLength / (WAYPOINT_INTERPOLATION_RESOLUTION * pointsPerRow));

    /// <summary>Runs every step while a chunk shows this surface.</summary>
    public virtual void DynamicMaterial()
    {
    }
}

/// <summary>A part of an atlas in texture coordinates.</summary>
public readonly record struct AtlasTile(float Left, float Right, float Top, float Bottom)
{
    public static AtlasTile Whole => new(0, 1, 1, 0);

    public Vector2 At(float across, float down) =>
        new(Left + (Right - Left) * Math.Clamp(across, 0, 1), Top + (Bottom - Top) * Math.Clamp(down, 0, 1));
}

/// <summary>One strip beside the road: a kerb, a pavement, a bank.</summary>
[Inline]
public sealed class RoadShoulderTextureAttribute
{
    public AtlasRect textureRect;
    public float textureLen = 32;
    public float shoulderWidth;
    public float angle; // degrees; 0 is level, more rises outwards
    public bool isFlipX;
    public bool isFlipY;

    /// <summary>How far the strip reaches outwards (x) and up (y).</summary>
    public Vector2 Reach => MathUtils.Slope(angle, shoulderWidth);
}

namespace Tumbleway.Engine;

/// <summary>Shapes that need no model file. All are one metre across, around their centre.</summary>
public enum BasicShape
{
    None,
    Cube,
    Sphere,

    /// <summary>Upright, seen from the front by a camera that looks along z.</summary>
    Quad,

    /// <summary>Lying flat, seen from above.</summary>
    Floor,
}

namespace Tumbleway.Engine;

/// <summary>The one shape that the interface is drawn with.</summary>
public struct Quad
{
    public QuadSource Source;
    public Artwork? Artwork;
    public Texture? Texture;

    /// <summary>Canvas units for each unit of the artwork, which decides how sharply it is rasterised.</summary>
    public float Magnification;

    public bool Grey;

    /// <summary>The part of the canvas that may be drawn on.</summary>
    public Rect Clip;

    /// <summary>How far the canvas that it lies on reaches to both sides.</summary>
    public float Side;

    public QuadCorner A;
    public QuadCorner B;
    public QuadCorner C;
    public QuadCorner D;
}

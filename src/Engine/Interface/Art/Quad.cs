namespace Tumbleway.Engine;

/// <summary>A corner of a quad: its place on the canvas, the point of the source it shows, and its tint.</summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Source, Colour Colour);

public enum QuadSource
{
    /// <summary>Source points are in the artwork's own units.</summary>
    Artwork,

    /// <summary>Source points run from 0 to 1, top row first.</summary>
    Texture,

    /// <summary>The tint alone.</summary>
    Plain,

    /// <summary>All that was drawn before, out of focus.</summary>
    Blur,
}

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

    public QuadCorner A;
    public QuadCorner B;
    public QuadCorner C;
    public QuadCorner D;
}

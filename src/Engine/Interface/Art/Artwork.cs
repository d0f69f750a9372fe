using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A flat drawing that never changes and can be rasterised at any sharpness: a sprite, a text, one digit.</summary>
public abstract class Artwork
{
    /// <summary>What the drawing covers, in its own units, y down.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Without what reaches out of it, as its shadow does.</summary>
    public virtual Vector2 Size => Bounds.Size;

    /// <summary>Pixels a unit beyond which the drawing gets no sharper.</summary>
    public virtual float MostDensity => float.MaxValue;

    public abstract void Paint(SKCanvas canvas);
}

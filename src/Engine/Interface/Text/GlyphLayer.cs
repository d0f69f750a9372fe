using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>The outline of one character, or its face. Its origin is the top left corner of a capital.</summary>
public sealed class GlyphLayer : Artwork
{
    private readonly Pen pen;
    private readonly PlacedGlyph placed;
    private readonly bool isRim;

    internal GlyphLayer(Pen pen, PlacedGlyph glyph, bool isRim)
    {
        this.pen = pen;
        this.isRim = isRim;
        placed = glyph with { Origin = new Vector2(0, LetteringStyle.CapHeight * pen.Size) };
    }

    /// <summary>From this character to the next.</summary>
    public float Advance => placed.Glyph.Advance * placed.Squeeze * pen.Size;

    public float FontSize => pen.Size;

    public override Rect Bounds => pen.Around(new Rect(Vector2.Zero, new Vector2(Advance, placed.Origin.Y)));

    public override void Paint(SKCanvas canvas)
    {
        if (isRim)
        {
            pen.PaintRims(canvas, [placed]);
        }
        else
        {
            pen.PaintFaces(canvas, [placed]);
        }
    }
}

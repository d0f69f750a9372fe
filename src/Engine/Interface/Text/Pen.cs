/*
 * Paints placed glyphs with Skia in two passes: PaintRims lays down what stands behind the
 * letters, then PaintFaces fills them, so a caller must keep that order or the rims cover the
 * faces. Both end in PaintGlyph, which brings one outline to its size and place. The style's
 * measures are shares of Size and grow with the text; Around uses them to tell how far the paint
 * may reach.
 */
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A style with its size and colours settled; it paints glyphs layer by layer. Ink replaces the style's fill.</summary>
public readonly record struct Pen(LetteringStyle Style, float Size, SKColor Line, SKColor? Ink)
{
    private const float ShadowDrop = 0.07f;
    private const float ShadowBlur = 0.05f;
    private const float GradientHeight = 0.86f;
    private const int FootLayers = 3;

    /// <summary>Room for accents above and tails below the capitals, as a share of the size.</summary>
    private const float Ascenders = 0.36f;
    private const float SideRoom = 0.1f;

    public float OutlineWidth => Style.Outline * Size;

    /// <summary>What letters may cover when their capitals fill a box.</summary>
    public Rect Around(Rect capitals)
    {
        // The shadow is cast by the halo, lies lower and fades over about two blur widths: a Halo
        // of 0.05 reaches 0.05 + 0.07 + 2 * 0.05 = 0.22 of the size.
        var shadow = Style.Halo > 0 ? Style.Halo + ShadowDrop + 2 * ShadowBlur : 0;
        var room = new Vector2(SideRoom, Ascenders + Style.Depth) + new Vector2(Style.Outline + shadow);
        return new Rect(capitals.Min - room * Size, capitals.Max + room * Size);
    }

    /// <summary>Paints what lies behind the faces: shadow, halo, foot and outline.</summary>
    public void PaintRims(SKCanvas canvas, ReadOnlySpan<PlacedGlyph> glyphs)
    {
        // Without an outline nothing is painted behind the faces, even if Halo is above 0.
        if (Style.Outline <= 0)
        {
            return;
        }
        using var paint = new SKPaint { IsAntialias = true };
        if (Style.Halo > 0)
        {
            var blur = ShadowBlur * Size;
            using var shadow = SKImageFilter.CreateDropShadow(0, ShadowDrop * Size, blur, blur, Style.Shadow);
            using var layer = new SKPaint { ImageFilter = shadow };
            // The layer gathers all letters and is filtered once, at Restore. Letter by letter, a
            // shadow would fall on the neighbours painted before.
            canvas.SaveLayer(layer);
            paint.Color = SKColors.White;
            PaintWithFoot(canvas, glyphs, paint, Style.Outline + Style.Halo);
            canvas.Restore();
        }
        paint.Color = Line;
        PaintWithFoot(canvas, glyphs, paint, Style.Outline);
    }

    public void PaintFaces(SKCanvas canvas, ReadOnlySpan<PlacedGlyph> glyphs)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var glyph in glyphs)
        {
            // The glyph's own colour goes before the pen's, and either one turns the gradient off.
            // With neither, Fill needs at least one colour.
            var ink = glyph.Ink ?? Ink;
            using var gradient = ink is null && Style.Fill.Length > 1 ? GradientAbove(glyph.Origin.Y) : null;
            paint.Color = ink ?? Style.Fill[0];
            paint.Shader = gradient;
            PaintGlyph(canvas, glyph, paint, spread: 0, drop: 0);
        }
    }

    private SKShader GradientAbove(float baseline)
    {
        var top = baseline - LetteringStyle.CapHeight * Size;
        return SKShader.CreateLinearGradient(new(0, top), new(0, top + GradientHeight * Size), Style.Fill, SKShaderTileMode.Clamp);
    }

    private void PaintWithFoot(SKCanvas canvas, ReadOnlySpan<PlacedGlyph> glyphs, SKPaint paint, float spread)
    {
        foreach (var glyph in glyphs)
        {
            for (var layer = 0; layer < FootLayers; layer++)
            {
                // The three layers drop by 0, half the Depth and the whole Depth.
                PaintGlyph(canvas, glyph, paint, spread, Style.Depth * layer / (FootLayers - 1));
            }
        }
    }

    private void PaintGlyph(SKCanvas canvas, PlacedGlyph placed, SKPaint paint, float spread, float drop)
    {
        if (placed.Glyph.Outline is not { } outline)
        {
            return;
        }
        var scale = placed.Glyph.OutlineScale * Size;
        using var shape = new SKPath();
        outline.Transform(
            SKMatrix.CreateScaleTranslation(scale * placed.Squeeze, scale, placed.Origin.X, placed.Origin.Y + drop * Size), shape);
        paint.Style = SKPaintStyle.Fill;
        canvas.DrawPath(shape, paint);
        // A stroke lies half inside its path, so spread counts twice to reach that far out. Skia
        // draws a width of 0 as a hairline, hence the check.
        paint.StrokeWidth = (2 * spread + placed.Glyph.Thicken) * Size;
        if (paint.StrokeWidth > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawPath(shape, paint);
        }
    }
}

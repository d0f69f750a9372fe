using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// A text fitted into its room: first squeezed, then broken into rows or shrunk, whichever leaves it larger.
/// Its origin is the top left corner of the first row's capitals.
/// </summary>
public sealed class TextBlock : Artwork
{
    private const float TightestSqueeze = 0.9f;

    /// <summary>Short words stay in one row unless two rows are larger by this factor.</summary>
    private const float WorthBreaking = 1.1f;

    /// <summary>A last row that is shorter than this share of the longest would stand there forlorn.</summary>
    private const float ShortestLastRow = 0.25f;

    private const float ShrinkStep = 0.97f;
    private const float LeastLegibleScale = 0.6f;
    private const float LeastLegibleSize = 17;
    private const float LeastSize = 6;
    private const float Tolerance = 0.01f;

    private readonly TextOrder order;
    private readonly Paragraph paragraph;
    private readonly List<Paragraph.Row> rows;
    private readonly Pen pen;
    private readonly float squeeze;
    private List<(GlyphLayer Layer, Vector2 TopLeft)>? letters;

    public TextBlock(TextOrder order)
    {
        this.order = order;
        paragraph = new Paragraph(order.Text, order.Pen.Style.Fonts, order.Language);
        (rows, var size) = Fit();
        pen = order.Pen with { Size = size };
        var natural = Widest(rows) * size;
        squeeze = natural > Width ? Width / natural : 1;
        Size = new Vector2(natural * squeeze, HeightOf(rows.Count, size));
    }

    /// <summary>The box round the capitals of all rows.</summary>
    public override Vector2 Size { get; }

    public float FontSize => pen.Size;

    public int RowCount => rows.Count;

    /// <summary>The text fits only at a size too small to read.</summary>
    public bool Overflows => IsTooSmall(pen.Size, order.Pen.Size);

    public override Rect Bounds => pen.Around(new Rect(Vector2.Zero, Size));

    /// <summary>The characters that are seen, each by itself: all outlines, then all faces.</summary>
    public List<(GlyphLayer Layer, Vector2 TopLeft)> Letters => letters ??= [.. LayerOf(isRim: true), .. LayerOf(isRim: false)];

    private float Width => MathF.Max(1, order.Room.X - 2 * order.Pen.OutlineWidth);

    public static bool IsTooSmall(float size, float fullSize) =>
        size < Math.Clamp(LeastLegibleSize, fullSize * LeastLegibleScale, fullSize);

    /// <summary>The boxes round the letters from one place to before another, one for each row that has any of them.</summary>
    public IEnumerable<Rect> BoxesOf(int start, int end)
    {
        var stride = pen.Size * squeeze;
        foreach (var (index, row) in rows.Index())
        {
            var (from, to) = (Math.Max(start, row.Start), Math.Min(end, row.End));
            if (from < to)
            {
                var left = (Size.X - row.Width * stride) * order.Align.Share() + paragraph.WidthOf(row.Start, from) * stride;
                var bottom = HeightOf(index + 1, pen.Size);
                var right = left + paragraph.WidthOf(from, to) * stride;
                yield return new Rect(new(left, bottom - LetteringStyle.CapHeight * pen.Size), new(right, bottom));
            }
        }
    }

    public override void Paint(SKCanvas canvas)
    {
        PlacedGlyph[] glyphs = [.. rows.SelectMany(Place)];
        pen.PaintRims(canvas, glyphs);
        pen.PaintFaces(canvas, glyphs);
    }

    private static float Widest(List<Paragraph.Row> rows) => rows.Max(row => row.Width);

    private float HeightOf(int rowCount, float size) => (LetteringStyle.CapHeight + (rowCount - 1) * order.Pen.Style.Lead) * size;

    private (List<Paragraph.Row> Rows, float Size) Fit()
    {
        var running = order.Pen.Style.Running;
        var full = order.Pen.Size;
        var unbroken = paragraph.Break(float.MaxValue);
        var unbrokenSize = MathF.Min(full, Width / (Widest(unbroken) * TightestSqueeze));
        var mayStay = !running && Fits(unbroken, unbrokenSize);
        for (var size = full; ; size *= ShrinkStep)
        {
            if (mayStay && size <= unbrokenSize * WorthBreaking)
            {
                return (unbroken, unbrokenSize);
            }
            var room = Width / size / (running ? 1 : TightestSqueeze);
            var broken = paragraph.Break(room);
            if (Fits(broken, size) || size < LeastSize)
            {
                var isForlorn = broken[^1].Width < ShortestLastRow * Widest(broken);
                return (order.Align == TextAlign.Centre || !running || isForlorn ? paragraph.BreakEvenly(room) : broken, size);
            }
        }
    }

    /// <summary>A single row is never too high; several need room for their tails and outlines too.</summary>
    private bool Fits(List<Paragraph.Row> candidate, float size)
    {
        const float Tails = 0.3f;
        var height = HeightOf(candidate.Count, size) + (Tails + 2 * order.Pen.Style.Outline) * size;
        return Widest(candidate) * size * TightestSqueeze <= Width + Tolerance
            && (order.Lines == 0 || candidate.Count <= Math.Max(order.Lines, order.Text.Count('\n') + 1))
            && (candidate.Count == 1 || height <= order.Room.Y);
    }

    private IEnumerable<(GlyphLayer Layer, Vector2 TopLeft)> LayerOf(bool isRim) =>
        from glyph in isRim && pen.Style.Outline <= 0 ? [] : rows.SelectMany(Place)
        where glyph.Glyph.Outline is { IsEmpty: false }
        select (new GlyphLayer(pen, glyph, isRim), glyph.Origin - new Vector2(0, LetteringStyle.CapHeight * pen.Size));

    private IEnumerable<PlacedGlyph> Place(Paragraph.Row row, int index)
    {
        var stride = pen.Size * squeeze;
        var origin = new Vector2((Size.X - row.Width * stride) * order.Align.Share(), HeightOf(index + 1, pen.Size));
        for (var i = row.Start; i < row.End; i++)
        {
            yield return new PlacedGlyph(paragraph[i].Glyph, origin, squeeze, paragraph[i].Ink);
            origin.X += paragraph[i].Glyph.Advance * stride;
        }
    }
}

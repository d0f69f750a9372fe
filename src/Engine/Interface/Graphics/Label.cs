using System.Globalization;
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// Words in a style of the theme, fitted into the box, perhaps after an icon. A colour other than white replaces
/// the style's fill, as does a tag round some words: &lt;color=#D23A2A&gt;…&lt;/color&gt;.
/// </summary>
public class Label : Graphic
{
    private const int LongestNumber = 48;

    /// <summary>The room between icon and words, as a share of the size.</summary>
    private const float IconGap = 0.16f;

    /// <summary>The part of a line's width and height that its letters fill.</summary>
    private static readonly Vector2 InkShare = new(1, 0.7f);

    private readonly char[] number = new char[LongestNumber];
    private int numberLength;
    private string? text = "";
    private ((string Text, string Language, Delegate Translate) Source, string Words)? translation;
    private (TextOrder Order, TextBlock Block)? last;

    /// <summary>
    /// Turns a label's text into the words of the player's language. It is asked again when the language changes.
    /// </summary>
    public static Func<string, string>? Translate { get; set; }

    [Authored]
    public string Text
    {
        get => text ??= new string(number, 0, numberLength);
        set => (text, numberLength) = (value ?? "", 0);
    }

    /// <summary>Texts that will take this one's place, with spaces between, so that their pictures can be made ahead.</summary>
    public string Later { get; set; } = "";

    /// <summary>The text is shown as it is, without translation: names and what the player typed.</summary>
    public bool Verbatim { get; set; }

    /// <summary>The text is a key or a source text, not a number or a name.</summary>
    public bool IsTranslated => !Verbatim && !Digits.CanShow(Text);

    /// <summary>cheer, title, button, number, label, heading, body or small.</summary>
    [Authored]
    public string Style
    {
        get;
        set => field = Theme.Current.FindStyle(value)?.Name ?? throw new FormatException($"\"{value}\" is no lettering style");
    } = "body";

    /// <summary>The ramp of the block under the words; titles and buttons take their outline from it.</summary>
    public string Ramp { get; set; } = "";

    /// <summary>0 is the size of the style.</summary>
    public float FontSize { get; set; }

    public TextAlign Align { get; set; }

    /// <summary>The rows start at the top of the box instead of lying in its middle.</summary>
    public bool FromTop { get; set; }

    /// <summary>The most rows; 0 allows as many as fit.</summary>
    public int Lines { get; set; }

    /// <summary>A picture before the words, outlined like them.</summary>
    public Sprite? Icon { get; set; }

    /// <summary>The icon's side as a share of the size.</summary>
    public float IconSize { get; set; } = 1.35f;

    /// <summary>While it is set, this number is drawn in place of the text.</summary>
    public long? PassingNumber { get; internal set; }

    /// <summary>The words that the player reads.</summary>
    public string ShownText
    {
        get
        {
            if (Translate is null || !IsTranslated)
            {
                return Text;
            }
            var source = (Text, Lettering.Language, (Delegate)Translate);
            if (translation is not { } known || known.Source != source)
            {
                translation = known = (source, Translate(Text));
            }
            return known.Words;
        }
    }

    /// <summary>The width of the words unbroken, and their height when broken at the present width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            var pen = Pen;
            var width = Lettering.Set(OrderFor(new Vector2(float.MaxValue), pen)).Size.X + 2 * pen.OutlineWidth + IconRoom(pen);
            var height = Lettering.Set(OrderFor(new Vector2(Layout.Width, float.MaxValue), pen)).Size.Y;
            return new Vector2(MathF.Ceiling(width), MathF.Ceiling(height + pen.Size * LetteringStyle.CapHeight));
        }
    }

    /// <summary>Where the words are on the canvas. Their box is often larger.</summary>
    public Rect InkBounds
    {
        get
        {
            var box = Layout.CanvasBounds;
            var scale = box.Size / Vector2.Max(Layout.Size, Vector2.One);
            var size = Vector2.Min(box.Size, PreferredSize * InkShare * scale);
            var corner = box.Min + (box.Size - size) * new Vector2(Align.Share(), 0.5f);
            return new(corner, corner + size);
        }
    }

    /// <summary>The words fit the box only at a size too small to read.</summary>
    public bool Overflows => ShownText.Length > 0 && BlockFor(Layout.Size, Pen).Overflows;

    private ReadOnlySpan<char> Characters => numberLength > 0 ? number.AsSpan(0, numberLength) : text;

    private Pen Pen
    {
        get
        {
            var theme = Theme.Current;
            var style = theme.FindStyle(Style)!;
            var ramp = theme.FindRamp(Ramp) ?? theme.BaseRamp;
            var ink = (SKColor)new SKColorF(Colour.R, Colour.G, Colour.B);
            return new Pen(
                style,
                FontSize > 0 ? FontSize : style.Size,
                style.Line ?? ramp.Outline,
                ink != SKColors.White ? ink : style.Line is null && style.Outline > 0 ? ramp.Letters : null);
        }
    }

    /// <summary>Shows a number without allocating, as long as prefix and suffix are signs such as "+", "x", "%" or "m".</summary>
    public void SetNumber(long value, string prefix = "", string suffix = "", string? format = null)
    {
        Span<char> afterPrefix = prefix.TryCopyTo(number) ? number.AsSpan(prefix.Length) : [];
        if (value.TryFormat(afterPrefix, out var length, format, CultureInfo.InvariantCulture)
            && suffix.TryCopyTo(afterPrefix[length..]))
        {
            (text, numberLength) = (null, prefix.Length + length + suffix.Length);
        }
        else
        {
            Text = prefix + value.ToString(format, CultureInfo.InvariantCulture) + suffix;
        }
    }

    /// <summary>
    /// The boxes round some of the letters, one for each row that has any of them. Letters count from 0, with spaces and without tags.
    /// </summary>
    public List<Rect> BoxesOf(int start, int end)
    {
        var pen = Pen;
        var block = BlockFor(Layout.Size, pen);
        var corner = CornerOf(Layout.Rect, pen, block.Size) + new Vector2(IconRoom(pen) + pen.OutlineWidth, 0);
        return [.. block.BoxesOf(start, end).Select(row =>
            new Rect(corner + new Vector2(row.Min.X, -row.Max.Y), corner + new Vector2(row.Max.X, -row.Min.Y)))];
    }

    public override void Paint(Painter painter, Rect box)
    {
        var pen = Pen;
        var fade = Colour.White with { A = Alpha };
        Span<char> passing = stackalloc char[LongestNumber];
        var characters = PassingNumber is { } value
            && value.TryFormat(passing, out var length, provider: CultureInfo.InvariantCulture)
            ? passing[..length]
            : Characters;
        var letterByLetter = Effects?.Exists(effect => effect.WantsLetters) == true;
        if (!letterByLetter && Digits.CanShow(characters))
        {
            PaintNumber(painter, box, characters, pen, fade);
            return;
        }
        var block = BlockFor(box.Size, pen);
        if (letterByLetter)
        {
            var topLeft = PaintIcon(painter, box, pen, block.Size, fade);
            foreach (var (letter, place) in block.Letters)
            {
                painter.Place(letter, topLeft + place * new Vector2(1, -1), Vector2.One, fade, magnification: 1);
            }
            return;
        }
        painter.Place(block, PaintIcon(painter, box, pen, block.Size, fade), Vector2.One, fade, magnification: 1);
    }

    /// <summary>A label with a number, or with nothing yet, will probably show other numbers, unless it names its later texts.</summary>
    internal override void Rehearse(Painter painter, Rect box)
    {
        Paint(painter, box);
        if (Later == "" && Digits.CanShow(Characters))
        {
            PaintNumber(painter, box, "0123456789", Pen, Colour.White);
        }

        var now = Text;
        foreach (var later in Later.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Text = later;
            Paint(painter, box);
        }
        Text = now;
    }

    private void PaintNumber(Painter painter, Rect box, ReadOnlySpan<char> characters, Pen pen, Colour fade)
    {
        var digits = Digits.Of(pen);
        var size = new Vector2(digits.WidthOf(characters), LetteringStyle.CapHeight * pen.Size);
        var room = MathF.Max(1, box.Width - IconRoom(pen) - 2 * pen.OutlineWidth);
        var scale = MathF.Min(1, room / size.X);
        digits.Paint(painter, characters, PaintIcon(painter, box, pen, size * scale, fade), scale, fade);
    }

    /// <summary>Aligns icon and words together, and returns the top left corner of the words.</summary>
    private Vector2 PaintIcon(Painter painter, Rect box, Pen pen, Vector2 wordsSize, Colour fade)
    {
        var corner = CornerOf(box, pen, wordsSize);
        var (left, top) = (corner.X, corner.Y);
        if (Icon?.In(Ramp) is { } icon)
        {
            var iconSide = IconSize * pen.Size;
            var place = Rect.Around(new Vector2(left + iconSide / 2, top - wordsSize.Y / 2), new Vector2(iconSide))
                .Fitting(icon.Bounds.Size);
            var scale = place.Width / icon.Bounds.Width;
            Artwork artwork = pen.Style.Outline > 0 ? RimmedSprite.Of(icon, pen.Line) : icon;
            painter.Place(artwork, new Vector2(place.Min.X, place.Max.Y), new Vector2(scale), fade, scale);
        }
        return new Vector2(left + IconRoom(pen) + pen.OutlineWidth, top);
    }

    /// <summary>The top left corner of icon and words together.</summary>
    private Vector2 CornerOf(Rect box, Pen pen, Vector2 wordsSize)
    {
        var width = wordsSize.X > 0 ? IconRoom(pen) + wordsSize.X + 2 * pen.OutlineWidth : IconSize * pen.Size;
        return new Vector2(
            box.Min.X + (box.Width - width) * Align.Share(),
            FromTop ? box.Max.Y - pen.Size * LetteringStyle.CapHeight / 2 : box.Centre.Y + wordsSize.Y / 2);
    }

    private float IconRoom(Pen pen) => Icon is null ? 0 : (IconSize + IconGap) * pen.Size;

    private TextOrder OrderFor(Vector2 boxSize, Pen pen) =>
        new(ShownText, pen, boxSize with { X = boxSize.X - IconRoom(pen) }, Align, Lines, Lettering.Language);

    private TextBlock BlockFor(Vector2 boxSize, Pen pen)
    {
        var order = OrderFor(boxSize, pen);
        if (last is not { } known || known.Order != order)
        {
            last = known = (order, Lettering.Set(order));
        }
        return known.Block;
    }
}

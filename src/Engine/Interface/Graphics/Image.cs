namespace Tumbleway.Engine;

/// <summary>Shows a sprite. One with slice margins stretches between its corners; any other keeps its proportions.</summary>
public class Image : Graphic
{
    private static readonly Rect Whole = new(Vector2.Zero, Vector2.One);

    public Sprite? Sprite { get; set; }

    /// <summary>The name of a ramp of the theme that recolours whatever sprite is shown.</summary>
    public string Ramp { get; set; } = "";

    public bool KeepAspect { get; set; } = true;

    /// <summary>Repeats the sprite at its own size from the top left.</summary>
    public bool Tiled { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>0 to 1; it counts only when <see cref="Fill"/> is set.</summary>
    [Authored]
    public float FillAmount { get; set => field = value > 0 ? MathF.Min(value, 1) : 0; } = 1;

    /// <summary>So much of a sliced bar's way lies behind something at its root, and is filled from the start.</summary>
    public float CoveredRoot { get; set; }

    public Vector2 PreferredSize => Sprite?.Size ?? Vector2.Zero;

    internal bool ShowsPressed { get; set; }

    /// <summary>The shown part of the box, as shares from the bottom left.</summary>
    private Rect FilledPart => Fill switch
    {
        ImageFill.Right => Whole with { Max = new Vector2(FillAmount, 1) },
        ImageFill.Left => Whole with { Min = new Vector2(1 - FillAmount, 0) },
        ImageFill.Up => Whole with { Max = new Vector2(1, FillAmount) },
        ImageFill.Down => Whole with { Min = new Vector2(0, 1 - FillAmount) },
        _ => Whole,
    };

    public void SetNativeSize()
    {
        if (Sprite is not null)
        {
            Layout.Size = Sprite.Size;
        }
    }

    public override void Paint(Painter painter, Rect box)
    {
        if (Sprite is null || box.IsEmpty || FilledPart.IsEmpty)
        {
            return;
        }
        var sprite = Sprite.In(Ramp);
        var brush = new SpriteBrush(painter, ShowsPressed ? sprite.Pressed : sprite, Colour);
        if (Tiled)
        {
            brush.Tile(box);
        }
        else if (sprite.Slice is { } slice)
        {
            brush.Stretch(RoundEnded(box), slice);
        }
        else if (Fill is ImageFill.Clockwise or ImageFill.Anticlockwise)
        {
            brush.Sector(Fitted(box, sprite), Fill == ImageFill.Clockwise ? FillAmount : -FillAmount);
        }
        else
        {
            brush.Crop(Fitted(box, sprite), FilledPart);
        }
    }

    internal override void Rehearse(Painter painter, Rect box)
    {
        var (amount, showedPressed) = (FillAmount, ShowsPressed);
        (FillAmount, ShowsPressed) = (1, false);
        Paint(painter, box);
        ShowsPressed = true;
        Paint(painter, box);
        (FillAmount, ShowsPressed) = (amount, showedPressed);
    }

    private Rect Fitted(Rect box, Sprite sprite) => KeepAspect ? box.Fitting(sprite.Size) : box;

    /// <summary>A sliced bar is shortened, not cut, and never gets shorter than it is thick.</summary>
    private Rect RoundEnded(Rect box)
    {
        var root = Fill switch
        {
            ImageFill.Left or ImageFill.Right => new Vector2(CoveredRoot, 0),
            ImageFill.Up or ImageFill.Down => new Vector2(0, CoveredRoot),
            _ => Vector2.Zero,
        };
        var size = Vector2.Max(root + FilledPart.Size * (box.Size - root), new Vector2(MathF.Min(box.Width, box.Height)));
        var corner = Fill is ImageFill.Left or ImageFill.Down ? box.Max - size : box.Min;
        return new Rect(corner, corner + size);
    }
}

namespace Tumbleway.Game;

/// <summary>The bright ribbon that a slash leaves on the screen.</summary>
public sealed class SlashTrail : Graphic
{
    private const int MostPoints = 24;
    private const float KeyStrokeSeconds = 0.08f;

    public static SlashTrail? instance;

    /// <summary>The ribbon is its cross-section.</summary>
    public Sprite Sprite = null!;

    public float Seconds = 0.22f;
    public float Width = 34;
    public Colour Glow = Colour.Parse("#FFB52E");

    private readonly List<(Vector2 Place, float Age)> points = new(MostPoints);

    /// <summary>All points are the screen's.</summary>
    public void Begin(Vector2 point)
    {
        points.Clear();
        Extend(point);
    }

    public void Extend(Vector2 point)
    {
        if (points.Count == MostPoints)
        {
            points.RemoveAt(0);
        }
        points.Add((Canvas.FromScreen(point), 0));
    }

    /// <summary>A whole stroke at once.</summary>
    public void Draw(Vector2 from, Vector2 to)
    {
        points.Clear();
        const int Steps = 8;
        for (var i = 0; i <= Steps; i++)
        {
            points.Add((Canvas.FromScreen(Vector2.Lerp(from, to, (float)i / Steps)), KeyStrokeSeconds * (1 - (float)i / Steps)));
        }
    }

    public override void Paint(Painter painter, Rect box)
    {
        PaintLayer(painter, 1, Glow with { A = 0.45f });
        PaintLayer(painter, 0.62f, Glow);
        PaintLayer(painter, 0.34f, Colour.White);
    }

    protected override void Activated() => instance = this;

    protected override void Deactivated()
    {
        instance = instance == this ? null : instance;
        points.Clear();
    }

    protected override void Step()
    {
        for (var i = 0; i < points.Count; i++)
        {
            points[i] = points[i] with { Age = points[i].Age + Clock.StepLength };
        }
        while (points.Count > 0 && points[0].Age >= Seconds)
        {
            points.RemoveAt(0);
        }
    }

    private void PaintLayer(Painter painter, float share, Colour colour)
    {
        var size = Sprite.Bounds.Size;
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1].Place, points[i].Place);
            var across = new Vector2(from.Y - to.Y, to.X - from.X).Normalized * Width * share / 2;
            var (before, here) = (across * ThicknessAt(i - 1), across * ThicknessAt(i));
            var (top, bottom) = (new Vector2(size.X / 2, 0), new Vector2(size.X / 2, size.Y));
            painter.Draw(Sprite, Width / size.Y, new(from + before, top, colour), new(from - before, bottom, colour),
                new(to - here, bottom, colour), new(to + here, top, colour));
        }
    }

    /// <summary>Thin where it is old, and pointed at its tip.</summary>
    private float ThicknessAt(int point) =>
        (1 - points[point].Age / Seconds) * MathF.Min(1, (points.Count - 1 - point) * 0.5f + 0.35f);
}

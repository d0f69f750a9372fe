namespace Tumbleway.Engine;

/// <summary>
/// When played, copies of its object's image spring from the middle of the screen, or from another object, and fly into it, one after
/// another.
/// </summary>
public sealed class FlyIn : Graphic
{
    public const float FlightSeconds = 0.6f;
    public const float UsualInterval = 0.035f;

    private const int MostPieces = 10;

    /// <summary>How far the pieces are thrown apart before they turn towards their goal.</summary>
    private const float Scatter = 300;

    /// <summary>Radians from one piece's throw to the next; the golden angle spreads any number of them evenly.</summary>
    private const float ThrowTurn = 2.4f;

    /// <summary>The share of its flight in which a piece grows to its size.</summary>
    private const float GrowingShare = 0.2f;

    private int pieces;
    private int arrived;
    private float age;

    /// <summary>Played as each piece arrives.</summary>
    public Hop? Catch { get; set; }

    /// <summary>Seconds from one piece to the next.</summary>
    public float Interval { get; set; } = UsualInterval;

    /// <summary>Where the pieces come from; null for the middle of the screen.</summary>
    public LayoutRect? From { get; set; }

    public void Play(long amount) => (pieces, arrived, age) = ((int)Math.Clamp(amount, 0, MostPieces), 0, 0);

    public void Stop() => pieces = 0;

    public override void Paint(Painter painter, Rect box)
    {
        if (arrived >= pieces || Owner.Get<Image>()?.Sprite is not { } sprite)
        {
            return;
        }
        var start = Layout.FromCanvas(From?.CanvasBounds.Centre ?? Vector2.Zero);
        var scale = box.Fitting(sprite.Size).Width / sprite.Size.X;
        for (var piece = arrived; piece < pieces && ProgressOf(piece) > 0; piece++)
        {
            var progress = ProgressOf(piece);
            var (sin, cos) = MathF.SinCos(piece * ThrowTurn);
            var thrown = start + new Vector2(cos, sin) * Scatter;
            var centre = Vector2.Lerp(Vector2.Lerp(start, thrown, progress), Vector2.Lerp(thrown, box.Centre, progress), progress);
            var size = sprite.Bounds.Size * scale * MathF.Min(1, progress / GrowingShare);
            painter.Draw(sprite, Rect.Around(centre, size), sprite.Bounds, Colour, scale);
        }
    }

    protected override void Deactivated() => Stop();

    protected internal override void Step()
    {
        age += Clock.StepLength;
        for (; arrived < pieces && ProgressOf(arrived) >= 1; arrived++)
        {
            Catch?.Play();
        }
    }

    private float ProgressOf(int piece) => (age - piece * Interval) / FlightSeconds;
}

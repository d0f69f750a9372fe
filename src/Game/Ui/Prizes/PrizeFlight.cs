namespace Tumbleway.Game;

/// <summary>How a picture flies to where it is counted.</summary>
/// <param name="Start">On the canvas.</param>
public readonly record struct PrizeFlight(Artwork? Picture, Vector2 Start, LayoutRect Goal)
{
    /// <summary>Seconds in which a small picture that waits grows into a large one.</summary>
    public const float Growing = 0.25f;

    /// <summary>How far a flight swings out to the side, as a share of its way.</summary>
    private const float Swing = 0.22f;

    private const float HalfCanvas = 360;

    /// <summary>Between the canvas's side and what passes there, round heroes, titles and other prizes.</summary>
    private const float Edge = 6;

    // The bow of a flight round the middle: its handles, as shares of the way up, and how far the first one lies out, as a share of the way to
    // the side.
    private const float BowBegins = 0.1f;
    private const float BowEnds = 1.02f;
    private const float Bulge = 1.35f;

    /// <summary>The share of such a flight after which a picture is small.</summary>
    private const float ToTheSide = 0.3f;

    /// <summary>From the start to the goal.</summary>
    public required float Seconds { get; init; }

    // The picture's side, in units.
    public required float SizeAtStart { get; init; }
    public required float SizeAtGoal { get; init; }

    /// <summary>The side to which it grows while it waits. It never shrinks there.</summary>
    public float Largest { get; init; }

    /// <summary>Seconds for which it waits at the start.</summary>
    public float Wait { get; init; }

    /// <summary>Seconds before that, in which nothing shows yet.</summary>
    public float Unseen { get; init; }

    /// <summary>So many ever smaller copies follow it closely, as a streak.</summary>
    public int Tail { get; init; }

    /// <summary>Keeps to the canvas's side on its way, so that nothing in the middle is hidden.</summary>
    public bool GoesRound { get; init; }

    /// <summary>Seconds since it has set off.</summary>
    public float Age { get; init; }

    /// <summary>Of several that set off together the one before the others.</summary>
    public bool IsFirst { get; init; }

    /// <summary>Its side before it sets off.</summary>
    public float Grown =>
        float.Lerp(SizeAtStart, MathF.Max(SizeAtStart, Largest), Ease.OutBack.At(MathF.Min(1, (Age + Wait) / Growing)));

    /// <summary>What goes round the middle is small by the time that it comes to the side.</summary>
    public float SideAt(float progress) => float.Lerp(
        Grown, SizeAtGoal, GoesRound ? Ease.OutQuad.At(MathF.Min(1, progress / ToTheSide)) : Ease.InOutQuad.At(progress));

    /// <summary>On the canvas, which nothing leaves.</summary>
    public Vector2 PlaceAt(float progress, float side)
    {
        var end = Goal.CanvasBounds.Centre;
        var place = GoesRound ? RoundTheMiddle(end, progress, side) : Swung(end, Ease.InOutQuad.At(progress));
        var most = MathF.Max(HalfCanvas - side / 2, MathF.Max(MathF.Abs(Start.X), MathF.Abs(end.X)));
        return place with { X = Math.Clamp(place.X, -most, most) };
    }

    private Vector2 Swung(Vector2 end, float progress)
    {
        var way = end - Start;
        var aside = new Vector2(way.Y, -way.X) * Swing;
        var isOffCanvas = (Start.Y + end.Y) / 2 + aside.Y < -Canvas.Height / 2;
        return Start + way * progress + (isOffCanvas ? -aside : aside) * MathF.Max(0, MathF.Sin(progress * MathF.PI));
    }

    /// <summary>A bow out to the nearer side, and in again from below the goal.</summary>
    private Vector2 RoundTheMiddle(Vector2 end, float progress, float side)
    {
        var isRight = (MathF.Abs(Start.X) > side / 2 ? Start.X : end.X) > 0;
        var lane = (HalfCanvas - Edge - side / 2) * (isRight ? 1 : -1);
        var along = Ease.InOutQuad.At(progress);
        var left = 1 - along;
        var outwards = new Vector2(lane * Bulge, float.Lerp(Start.Y, end.Y, BowBegins));
        var inwards = new Vector2(lane, float.Lerp(Start.Y, end.Y, BowEnds));
        return left * left * left * Start + 3 * left * along * (left * outwards + along * inwards) + along * along * along * end;
    }
}

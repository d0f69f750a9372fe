namespace Tumbleway.Game;

/// <summary>
/// Pictures of what was won fly to their places: in a run from the hero to the overlay, in the menus from a prize to its counter.
/// </summary>
public sealed class LootStream : Graphic
{
    private const int Most = 48;

    /// <summary>How far a flight swings out to the side, as a share of its way.</summary>
    private const float Swing = 0.22f;

    private const float HalfCanvas = 360;

    /// <summary>Between the canvas's side and what passes there, round heroes, titles and other prizes.</summary>
    private const float Edge = 6;

    // The bow of a flight round the middle: its handles, as shares of the way up, and how far the first one lies out, as a share of the way to the side.
    private const float BowBegins = 0.1f;
    private const float BowEnds = 1.02f;
    private const float Bulge = 1.35f;

    /// <summary>The share of such a flight after which a picture is small.</summary>
    private const float ToTheSide = 0.3f;

    /// <summary>So many seconds before it sets off a picture is seen that waits behind another. Nothing shows the heap.</summary>
    private const float NextInLine = 0.06f;

    /// <summary>Seconds in which a small picture that waits grows into a large one.</summary>
    private const float Growing = 0.25f;

    /// <summary>The light behind a large picture that is about to set off, as a share of the picture's side.</summary>
    private const float LightSize = 2.6f;

    // Sparks that spring out of a goal as something arrives.
    private const int Sparks = 6;
    private const float SparkSeconds = 0.5f;
    private const float SparkReach = 62;
    private const float SparkSize = 34;

    private readonly List<Flight> flights = new(Most);
    private readonly List<(LayoutRect Goal, float Age)> arrivals = new(Most);

    private Sprite? Light => field ??= Sprite.Find("rays");
    private Sprite? Spark => field ??= Sprite.Find("spark");

    /// <summary>Flies on while the game is paused.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Lights up what is won before it flies, and the goal as it arrives. A run has no eye for that.</summary>
    public bool IsFestive { get; set; }

    public bool IsEmpty => flights.Count == 0;

    /// <param name="start">On the canvas.</param>
    /// <param name="size">The picture's side at the start and at the goal, in units.</param>
    /// <param name="delay">Seconds for which the picture waits at the start.</param>
    /// <param name="largest">The side to which it grows while it waits.</param>
    /// <param name="goesRound">Keeps to the canvas's side on its way, so that nothing in the middle is hidden.</param>
    /// <param name="unseen">Seconds before the delay, in which nothing shows yet.</param>
    public void Send(
        Artwork? picture, Vector2 start, SceneObject goal, float seconds, (float First, float Last) size, float delay = 0, float largest = 0,
        bool goesRound = false, float unseen = 0)
    {
        if (picture is not null && flights.Count < Most)
        {
            flights.Add(new(picture, start, goal.Layout(), seconds, size, MathF.Max(largest, size.First), delay, goesRound, Age: -delay - unseen)
            {
                IsFirst = IsFestive && !HasLeftFrom(start),
            });
        }
    }

    public int UnderWayTo(SceneObject goal)
    {
        var count = 0;
        foreach (var flight in flights)
        {
            count += flight.Goal.Owner == goal ? 1 : 0;
        }
        return count;
    }

    public override void Paint(Painter painter, Rect box)
    {
        if (IsFestive)
        {
            PaintLights(painter);
        }
        foreach (var flight in flights)
        {
            if (flight.Age < -flight.Delay || (IsFestive && !flight.IsFirst && flight.Age < -NextInLine))
            {
                continue;
            }
            var progress = MathF.Max(0, flight.Age) / flight.Seconds;
            var side = flight.SideAt(progress);
            Paint(painter, flight.Picture, Layout.FromCanvas(flight.PlaceAt(progress, side)), side, Colour);
        }
        if (IsFestive)
        {
            PaintArrivals(painter);
        }
    }

    protected override void Deactivated()
    {
        flights.Clear();
        arrivals.Clear();
    }

    protected override void Step()
    {
        var passed = InRealTime ? Clock.StepLength : Clock.Delta;
        for (var i = flights.Count - 1; i >= 0; i--)
        {
            var flight = flights[i];
            flights[i] = flight with { Age = flight.Age + passed };
            if (flights[i].Age >= flight.Seconds)
            {
                flight.Goal.Owner.GetInParents<Hop>()?.Play();
                flights.RemoveAt(i);
                if (IsFestive)
                {
                    arrivals.Add((flight.Goal, 0));
                }
            }
        }
        for (var i = arrivals.Count - 1; i >= 0; i--)
        {
            arrivals[i] = arrivals[i] with { Age = arrivals[i].Age + passed };
            if (arrivals[i].Age >= SparkSeconds)
            {
                arrivals.RemoveAt(i);
            }
        }
    }

    private bool HasLeftFrom(Vector2 start)
    {
        foreach (var flight in flights)
        {
            if (flight.Start == start)
            {
                return true;
            }
        }
        return false;
    }

    private static void Paint(Painter painter, Artwork picture, Vector2 middle, float side, Colour colour)
    {
        var scale = side / picture.Size.X;
        painter.Draw(picture, Rect.Around(middle, picture.Bounds.Size * scale), picture.Bounds, colour, scale);
    }

    /// <summary>Behind what still waits; it goes out as the picture leaves.</summary>
    private void PaintLights(Painter painter)
    {
        foreach (var flight in flights)
        {
            var alpha = MathF.Min((flight.Age + flight.Delay) / Growing, 1 - flight.Age / Growing);
            if (flight.IsFirst && alpha > 0 && Light is { } light)
            {
                Paint(painter, light, Layout.FromCanvas(flight.Start), flight.Grown * LightSize, Colour with { A = Colour.A * MathF.Min(1, alpha) });
            }
        }
    }

    private void PaintArrivals(Painter painter)
    {
        foreach (var (goal, age) in arrivals)
        {
            var progress = age / SparkSeconds;
            var middle = Layout.FromCanvas(goal.CanvasBounds.Centre);
            for (var spark = 0; spark < Sparks && Spark is { } sprite; spark++)
            {
                var (sin, cos) = MathF.SinCos((spark + 0.5f) / Sparks * MathF.Tau);
                var reach = SparkReach * Ease.OutQuad.At(progress);
                Paint(painter, sprite, middle + new Vector2(cos, sin) * reach, SparkSize * (1 - progress * progress), Colour);
            }
        }
    }

    private readonly record struct Flight(
        Artwork Picture, Vector2 Start, LayoutRect Goal, float Seconds, (float First, float Last) Size,
        float Largest, float Delay, bool GoesRound, float Age)
    {
        /// <summary>Of several that set off together the one before the others.</summary>
        public bool IsFirst { get; init; }

        /// <summary>Its side before it sets off.</summary>
        public float Grown => float.Lerp(Size.First, Largest, Ease.OutBack.At(MathF.Min(1, (Age + Delay) / Growing)));

        /// <summary>What goes round the middle is small by the time that it comes to the side.</summary>
        public float SideAt(float progress) => float.Lerp(
            Grown, Size.Last, GoesRound ? Ease.OutQuad.At(MathF.Min(1, progress / ToTheSide)) : Ease.InOutQuad.At(progress));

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
            return Start + way * progress + new Vector2(way.Y, -way.X) * Swing * MathF.Max(0, MathF.Sin(progress * MathF.PI));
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
}

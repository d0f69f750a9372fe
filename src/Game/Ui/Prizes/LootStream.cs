namespace Tumbleway.Game;

/// <summary>
/// Pictures of what was won fly to their places: in a run from the hero to the overlay, in the menus from a prize to its counter.
/// </summary>
public sealed class LootStream : Graphic
{
    private const int Most = 48;

    /// <summary>How far a flight swings out to the side, as a share of its way.</summary>
    private const float Swing = 0.22f;

    /// <summary>So far from the canvas's middle line passes what goes round a hero, a title or the next prize.</summary>
    private const float Detour = 285;

    private const float HalfCanvas = 360;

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
    public void Send(
        Sprite? sprite, Vector2 start, SceneObject goal, float seconds, (float First, float Last) size, float delay = 0, float largest = 0,
        bool goesRound = false)
    {
        if (sprite is not null && flights.Count < Most)
        {
            flights.Add(new(sprite, start, goal.Layout(), seconds, size, MathF.Max(largest, size.First), delay, goesRound, Age: -delay)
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
            var progress = Ease.InOutQuad.At(MathF.Max(0, flight.Age) / flight.Seconds);
            var (start, end) = (Layout.FromCanvas(flight.Start), Layout.FromCanvas(flight.Goal.CanvasBounds.Centre));
            var way = end - start;
            var grown = flight.Grown;
            var side = float.Lerp(grown, flight.Size.Last, progress);
            var arc = MathF.Max(0, MathF.Sin(progress * MathF.PI));
            var aside = flight.GoesRound ? AroundTheMiddle(flight, side) * MathF.Sqrt(arc) : new Vector2(way.Y, -way.X) * Swing * arc;
            Paint(painter, flight.Sprite, start + way * progress + aside, side, Colour);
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

    private static void Paint(Painter painter, Sprite sprite, Vector2 middle, float side, Colour colour)
    {
        var scale = side / sprite.Size.X;
        painter.Draw(sprite, Rect.Around(middle, sprite.Bounds.Size * scale), sprite.Bounds, colour, scale);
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

    /// <summary>From half of the straight way to the nearer side of the canvas.</summary>
    private static Vector2 AroundTheMiddle(Flight flight, float side)
    {
        var half = (flight.Start.X + flight.Goal.CanvasBounds.Centre.X) / 2;
        var detour = MathF.Min(Detour, HalfCanvas - side / 2);
        return new((half > 0 ? detour : -detour) - half, 0);
    }

    private readonly record struct Flight(
        Sprite Sprite, Vector2 Start, LayoutRect Goal, float Seconds, (float First, float Last) Size,
        float Largest, float Delay, bool GoesRound, float Age)
    {
        /// <summary>Of several that set off together the one before the others.</summary>
        public bool IsFirst { get; init; }

        /// <summary>Its side before it sets off.</summary>
        public float Grown => float.Lerp(Size.First, Largest, Ease.OutBack.At(MathF.Min(1, (Age + Delay) / Growing)));
    }
}

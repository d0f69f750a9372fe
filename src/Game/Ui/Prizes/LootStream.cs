namespace Tumbleway.Game;

/// <summary>
/// Pictures of what was won fly to their places: in a run from the hero to the overlay, in the menus from a prize to its counter.
/// </summary>
public sealed class LootStream : Graphic
{
    /// <summary>Seconds.</summary>
    public const float BetweenPieces = 0.05f;

    private const int Most = 48;

    /// <summary>So many seconds before it sets off a picture is seen that waits behind another. Nothing shows the heap.</summary>
    private const float NextInLine = 0.06f;

    /// <summary>Seconds between a picture and the next copy in its tail.</summary>
    private const float TailStep = 0.008f;

    /// <summary>The light behind a large picture that is about to set off, as a share of the picture's side.</summary>
    private const float LightSize = 2.6f;

    // Sparks that spring out of a goal as something arrives.
    private const int Sparks = 6;
    private const float SparkSeconds = 0.5f;
    private const float SparkReach = 62;
    private const float SparkSize = 34;

    private readonly List<PrizeFlight> flights = new(Most);
    private readonly List<(LayoutRect Goal, float Age)> arrivals = new(Most);

    private Sprite? Light => field ??= Sprite.Find("rays");
    private Sprite? Spark => field ??= Sprite.Find("spark");

    /// <summary>Flies on while the game is paused.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Lights up what is won before it flies, and the goal as it arrives. A run has no eye for that.</summary>
    public bool IsFestive { get; set; }

    public bool IsEmpty => flights.Count == 0;

    /// <param name="pieces">So many follow each other.</param>
    public void Send(PrizeFlight flight, int pieces = 1)
    {
        for (var piece = 0; piece < pieces && flight.Picture is not null && flights.Count < Most; piece++)
        {
            var wait = flight.Wait + piece * BetweenPieces;
            flights.Add(flight with { Wait = wait, Age = -wait - flight.Unseen, IsFirst = IsFestive && !HasLeftFrom(flight.Start) });
        }
    }

    public int UnderWayTo(LayoutRect goal)
    {
        var count = 0;
        foreach (var flight in flights)
        {
            count += flight.Goal == goal ? 1 : 0;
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
            if (flight.Age < -flight.Wait || (IsFestive && !flight.IsFirst && flight.Age < -NextInLine))
            {
                continue;
            }
            for (var copy = flight.Tail; copy >= 0; copy--)
            {
                var progress = MathF.Max(0, flight.Age - copy * TailStep) / flight.Seconds;
                var side = flight.SideAt(progress) * (1 - copy / (flight.Tail + 1f));
                Paint(painter, flight.Picture!, Layout.FromCanvas(flight.PlaceAt(progress, side)), side, Colour);
            }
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
            var alpha = MathF.Min((flight.Age + flight.Wait) / PrizeFlight.Growing, 1 - flight.Age / PrizeFlight.Growing);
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
}

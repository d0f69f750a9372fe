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

    private readonly List<Flight> flights = new(Most);

    /// <summary>Flies on while the game is paused.</summary>
    public bool InRealTime { get; set; }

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
            flights.Add(new(sprite, start, goal.Layout(), seconds, size, MathF.Max(largest, size.First), delay, goesRound, Age: -delay));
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
        foreach (var flight in flights)
        {
            var progress = Ease.InOutQuad.At(MathF.Max(0, flight.Age) / flight.Seconds);
            var (start, end) = (Layout.FromCanvas(flight.Start), Layout.FromCanvas(flight.Goal.CanvasBounds.Centre));
            var way = end - start;
            var grown = float.Lerp(flight.Size.First, flight.Largest, Ease.OutBack.At(MathF.Min(1, (flight.Age + flight.Delay) / Growing)));
            var side = float.Lerp(grown, flight.Size.Last, progress);
            var arc = MathF.Max(0, MathF.Sin(progress * MathF.PI));
            var aside = flight.GoesRound ? AroundTheMiddle(flight, side) * MathF.Sqrt(arc) : new Vector2(way.Y, -way.X) * Swing * arc;
            var scale = side / flight.Sprite.Size.X;
            painter.Draw(flight.Sprite, Rect.Around(start + way * progress + aside, flight.Sprite.Bounds.Size * scale), flight.Sprite.Bounds, Colour, scale);
        }
    }

    protected override void Deactivated() => flights.Clear();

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
        float Largest, float Delay, bool GoesRound, float Age);
}

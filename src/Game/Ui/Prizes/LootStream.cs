namespace Tumbleway.Game;

/// <summary>
/// Pictures of what was won fly to their places: in a run from the hero to the overlay, in the menus from a prize to its counter.
/// </summary>
public sealed class LootStream : Graphic
{
    private const int Most = 48;

    /// <summary>How far a flight swings out to the side, as a share of its way.</summary>
    private const float Swing = 0.22f;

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
    public void Send(
        Sprite? sprite, Vector2 start, SceneObject goal, float seconds, (float First, float Last) size, float delay = 0, float largest = 0)
    {
        if (sprite is not null && flights.Count < Most)
        {
            flights.Add(new(sprite, start, goal.Layout(), seconds, size, MathF.Max(largest, size.First), delay, Age: -delay));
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
            var aside = new Vector2(way.Y, -way.X) * Swing * MathF.Sin(progress * MathF.PI);
            var grown = float.Lerp(flight.Size.First, flight.Largest, Ease.OutBack.At(MathF.Min(1, (flight.Age + flight.Delay) / Growing)));
            var side = float.Lerp(grown, flight.Size.Last, progress);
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

    private readonly record struct Flight(
        Sprite Sprite, Vector2 Start, LayoutRect Goal, float Seconds, (float First, float Last) Size,
        float Largest, float Delay, float Age);
}

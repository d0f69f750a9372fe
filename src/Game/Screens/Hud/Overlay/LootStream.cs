namespace Tumbleway.Game;

/// <summary>What the hero takes flies to its place in the overlay: coins to their counter, toys to the goal of the level.</summary>
public sealed class LootStream : Graphic
{
    private const int Most = 24;

    /// <summary>More at once would hide where they go.</summary>
    private const int MostToOneGoal = 3;

    /// <summary>How far a flight swings out to the side, as a share of its way.</summary>
    private const float Swing = 0.22f;

    private static readonly Vector3 OverHead = new(0, 2.9f, 0);

    private readonly List<Flight> flights = new(Most);

    /// <param name="size">The picture's side at the hero and at the goal, in units.</param>
    /// <param name="caught">Played on arrival.</param>
    public void Send(Sprite? sprite, SceneObject goal, float seconds, (float First, float Last) size, Hop? caught)
    {
        if (sprite is not null && flights.Count < Most && UnderWayTo(goal) < MostToOneGoal && Camera.Main is { } camera && PlayerControl.Instance is { } hero)
        {
            var start = Canvas.FromScreen(camera.WorldToScreen(hero.Owner.Position + OverHead).XY);
            flights.Add(new(sprite, start, goal.Layout(), seconds, size, caught, Age: 0));
        }
    }

    public override void Paint(Painter painter, Rect box)
    {
        foreach (var flight in flights)
        {
            var progress = Ease.InOutQuad.At(flight.Age / flight.Seconds);
            var (start, end) = (Layout.FromCanvas(flight.Start), Layout.FromCanvas(flight.Goal.CanvasBounds.Centre));
            var way = end - start;
            var aside = new Vector2(way.Y, -way.X) * Swing * MathF.Sin(progress * MathF.PI);
            var side = float.Lerp(flight.Size.First, flight.Size.Last, progress);
            var scale = side / flight.Sprite.Size.X;
            painter.Draw(flight.Sprite, Rect.Around(start + way * progress + aside, flight.Sprite.Bounds.Size * scale), flight.Sprite.Bounds, Colour, scale);
        }
    }

    protected override void Deactivated() => flights.Clear();

    protected override void Step()
    {
        for (var i = flights.Count - 1; i >= 0; i--)
        {
            var flight = flights[i];
            flights[i] = flight with { Age = flight.Age + Clock.Delta };
            if (flights[i].Age >= flight.Seconds)
            {
                flight.Caught?.Play();
                flights.RemoveAt(i);
            }
        }
    }

    private int UnderWayTo(SceneObject goal)
    {
        var count = 0;
        foreach (var flight in flights)
        {
            count += flight.Goal.Owner == goal ? 1 : 0;
        }
        return count;
    }

    private readonly record struct Flight(
        Sprite Sprite, Vector2 Start, LayoutRect Goal, float Seconds, (float First, float Last) Size, Hop? Caught, float Age);
}

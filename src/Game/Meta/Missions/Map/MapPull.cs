namespace Tumbleway.Game;

/// <summary>
/// Lets a map give way to who pulls it up or down, as its road goes on there. Pulled far enough it turns to the country that lies on that
/// side, as a swipe to the side does.
/// </summary>
public sealed class MapPull : Component
{
    /// <summary>Units that the map gives way at most, and those that a hand pulls to turn it.</summary>
    private const float Most = 130;
    private const float FarEnough = 200;

    /// <summary>A tap slips less.</summary>
    private const float Least = 20;

    /// <summary>Shares of the way back, a second.</summary>
    private const float Spring = 9;

    /// <summary>Where the map begins that was just pulled into sight.</summary>
    private static float arrival;

    private LevelMapUI map = null!;
    private Vector2? start;
    private float offset;

    private float Pulled => start is { } from && PointerRouter.Position - from is var way && MathF.Abs(way.Y) > MathF.Max(Least, MathF.Abs(way.X))
        ? way.Y - MathF.CopySign(Least, way.Y)
        : 0;

    protected override void Created() => map = Owner.Require<LevelMapUI>();

    protected override void Activated() => (start, offset, arrival) = (null, arrival, 0);

    protected override void Deactivated() => Show(0);

    protected override void Step()
    {
        var swipes = Owner.Require<TouchListener>();
        start = !swipes.IsHeard ? null : Input.WasPointerPressed ? PointerRouter.Position : start;
        var pulled = Pulled;
        if (!Input.IsPointerDown && start is not null)
        {
            start = null;
            if (MathF.Abs(pulled) >= FarEnough)
            {
                arrival = -offset;
                swipes.Turn(toRight: pulled < 0);
                arrival = 0;
                return;
            }
        }
        var goal = start is null ? 0 : Most * MathF.Tanh(pulled / Most / 2);
        Show(offset + (goal - offset) * (start is null ? MathF.Min(1, Spring * Clock.StepLength) : 1));
    }

    private void Show(float units)
    {
        if (units == 0 && offset == 0)
        {
            return;
        }
        offset = MathF.Abs(units) < 0.1f ? 0 : units;
        map.Pull(offset);
    }
}

/// <summary>Something on a map's road, which is drawn where a pulled map has it.</summary>
public sealed class MapSight : Component, IFlourish
{
    private Vector2 offset;

    Flourish IFlourish.Flourish => Flourish.None with { Offset = offset };

    /// <param name="way">On the canvas.</param>
    public void MoveBy(Vector2 way) => offset = way * Owner.Layout().Width / Owner.Layout().CanvasBounds.Width;
}

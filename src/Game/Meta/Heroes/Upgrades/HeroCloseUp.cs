namespace Tumbleway.Game;

/// <summary>Lets a hero come closer while the power-ups are put away: the card takes their place on the panel.</summary>
/// <param name="stand">What the hero stands in within the card.</param>
internal sealed class HeroCloseUp(LayoutRect card, LayoutRect stand)
{
    private const float Seconds = 0.3f;

    /// <summary>The power-ups' place is below the card.</summary>
    private static readonly Pose Below = new(Taller: 556, new(0, -6), Scale: 1.95f);

    /// <summary>In a wide window it is beside the card.</summary>
    private static readonly Pose Beside = new(Taller: 110, new(-190, 92), Scale: 1.35f);

    private readonly (Vector2 Stand, Vector2 Card, Vector2 CardSize) far = (stand.At, card.At, card.Size);

    /// <summary>1 when the hero is as close as can be.</summary>
    private float closeness;

    /// <summary>Which <see cref="closeness"/> is shown, and how much wider an opened panel is.</summary>
    private (float Closeness, float Wider) shown;

    public void Step(bool isFree)
    {
        closeness = Math.Clamp(closeness + (isFree ? 1 : -1) * Clock.StepLength / Seconds, 0, 1);
        var panel = card.Owner.Parent!.Layout();
        var wider = panel.Rect.Width - panel.Width;
        if (shown != (closeness, wider))
        {
            shown = (closeness, wider);
            Show(Ease.InOutQuad.At(closeness), wider);
        }
    }

    private void Show(float share, float wider)
    {
        var near = wider > 0 ? Beside : Below;
        card.Size = far.CardSize + share * new Vector2(wider, near.Taller);
        card.At = far.Card + share / 2 * (wider > 0 ? new Vector2(wider, 0) : new(0, -near.Taller));
        stand.At = Vector2.Lerp(far.Stand, near.Place, share);
        stand.Owner.LocalScale = new(float.Lerp(1, near.Scale, share));
    }

    /// <summary>What the card gains in height, and where in it and how large the hero stands then.</summary>
    private readonly record struct Pose(float Taller, Vector2 Place, float Scale);
}

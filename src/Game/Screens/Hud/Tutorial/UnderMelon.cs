namespace Tumbleway.Game;

/// <summary>Stays at the lower edge of the melon that flies at the hero, so that its face is free.</summary>
public sealed class UnderMelon : Component
{
    protected override void LateStep()
    {
        if (CuterItem.Current.OrNull() is { } melon)
        {
            var (middle, radius) = melon.Seen;
            Owner.LocalPosition = new Vector3(Canvas.FromScreen(middle - new Vector2(0, radius)), 0);
        }
    }
}

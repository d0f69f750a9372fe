namespace Tumbleway.Game;

/// <summary>The cap of a key at the upper left of a button, where those of a run lie: Enter, or the arrow that leads there.</summary>
public sealed class KeySign : Component
{
    /// <summary>From the button's upper left corner to the cap's middle.</summary>
    public Vector2 At = new(16, -8);

    /// <summary>Shows the arrow; null for a sign that is always the same.</summary>
    public Image? Picture;

    /// <param name="arrow">Where the arrow on the cap points.</param>
    public void Show(Button? button, Vector2 arrow = default)
    {
        Owner.Active = button is { Exists: true } && KeyFrame.IsSeen(button);
        if (Owner.Active)
        {
            var bounds = button!.Layout.CanvasBounds;
            var free = Canvas.WideArea.Inset(new Vector4(Owner.Layout().Width, Owner.Layout().Height, Owner.Layout().Width, Owner.Layout().Height) / 2);
            Owner.Position = new Vector3(Vector2.Clamp(new Vector2(bounds.Min.X, bounds.Max.Y) + At, free.Min, free.Max), 0);
            Picture?.Sprite = Sprite.Find(arrow.Y > 0 ? "up" : arrow.Y < 0 ? "down" : arrow.X < 0 ? "arrow-back" : "arrow");
        }
    }
}

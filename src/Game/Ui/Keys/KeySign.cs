namespace Tumbleway.Game;

/// <summary>
/// The cap of a key at a button: Enter, or the arrow that leads there. It stands outside on the frame, at the upper left unless something is to be
/// seen there. At an arrow that turns something it lies on the outer side, and at an answer below.
/// </summary>
public sealed class KeySign : Component
{
    /// <summary>What lies round the button can come, grow or go after it.</summary>
    private const float SecondsBetweenLooks = 0.3f;

    /// <summary>Shows the arrow; null for a sign that is always the same.</summary>
    public Image? Picture;

    private (Button? Button, Rect Bounds) shown;
    private float nextLook;

    private Vector2 Size => Owner.Layout().Size * Owner.LocalScale.X;

    /// <param name="arrow">Where the arrow on the cap points.</param>
    public void Show(Button? button, Vector2 arrow = default)
    {
        Owner.Active = button is { Exists: true } && KeyFrame.IsSeen(button);
        if (Owner.Active)
        {
            var now = (button!, button!.Layout.CanvasBounds);
            if (shown != now || Clock.RealTime >= nextLook)
            {
                (shown, nextLook) = (now, Clock.RealTime + SecondsBetweenLooks);
                Owner.Position = new Vector3(PlaceAt(button!, arrow), 0);
            }
            Picture?.Sprite = Sprite.Find(arrow.Y > 0 ? "up" : arrow.Y < 0 ? "down" : arrow.X < 0 ? "arrow-back" : "arrow");
        }
        else
        {
            shown = default;
        }
    }

    private Vector2 PlaceAt(Button button, Vector2 arrow)
    {
        var bounds = button.Layout.CanvasBounds;
        var frame = KeyFrame.Around(button);
        var edge = frame.Inset(new Vector4(Size.X, Size.Y, Size.X, Size.Y) / -2);
        var (first, last) = (MathF.Min(frame.Min.X + Size.X / 2, frame.Centre.X), MathF.Max(frame.Max.X - Size.X / 2, frame.Centre.X));
        var (left, right) = (new Vector2(bounds.Min.X - Size.X / 2, bounds.Centre.Y), new Vector2(bounds.Max.X + Size.X / 2, bounds.Centre.Y));
        Vector2[] places = button.Toll switch
        {
            // On the outer side of an arrow stands its own key, and on the inner side there are often dots.
            Toll.Previous or Toll.Next when Picture is null =>
            [
                new(bounds.Centre.X, bounds.Min.Y - Size.Y / 2),
                new(bounds.Centre.X, bounds.Max.Y + Size.Y / 2),
                new(button.Toll == Toll.Next ? right.X : left.X, bounds.Min.Y),
            ],
            Toll.Previous => [left],
            Toll.Next => [right],
            // Between answers and the window's edge is little room, and below them the frame has some.
            _ when button.IsAnswer && arrow.X != 0 => [new(bounds.Centre.X, edge.Min.Y)],
            _ when button.IsAnswer && arrow != default => [right],
            _ =>
            [
                new(first, edge.Max.Y),
                new(first, edge.Min.Y),
                new(last, edge.Min.Y),
                new(last, edge.Max.Y),
                new(frame.Centre.X, edge.Max.Y),
                new(frame.Centre.X, edge.Min.Y),
                new(edge.Max.X, frame.Centre.Y),
                new(edge.Min.X, frame.Centre.Y),
            ],
        };
        return ClearPlace.Choose(button, Size, places);
    }
}

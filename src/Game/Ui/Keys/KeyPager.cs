namespace Tumbleway.Game;

/// <summary>
/// The two arrows beside what is paged are one place for the keys, named by the second. Left and right turn the page there, and Enter
/// takes what the page leads to.
/// </summary>
internal static class KeyPager
{
    private const float WholeScreen = 660;

    /// <summary>The arrow that names the place to which a button belongs, or the button itself.</summary>
    public static Button PlaceOf(Button button) => button.Toll == Toll.Previous && Beside(button) is { } next ? next : button;

    /// <summary>It is one of the two arrows.</summary>
    public static bool IsPlace(Button button) => button.Toll is Toll.Previous or Toll.Next;

    /// <summary>From one arrow to the other, with what lies between.</summary>
    public static Rect BoundsOf(Button button)
    {
        var bounds = button.Layout.CanvasBounds;
        return IsPlace(button) && Beside(button) is { Layout.CanvasBounds: var other } ? bounds.With(other) : bounds;
    }

    /// <summary>
    /// Straight above or below what lies between the arrows. Those at both edges of the screen have everything between them, and a single one
    /// has nothing to pass by.
    /// </summary>
    public static bool IsInLine(Button arrow, float x) => BoundsOf(arrow) is var bounds
        && (Beside(arrow) is null || bounds.Width >= WholeScreen || MathF.Abs(x - bounds.Centre.X) <= bounds.Width / 2 - arrow.Layout.CanvasBounds.Width);

    public static Button? Arrow(List<Button> buttons, bool toRight) =>
        buttons.Find(button => button.Toll == (toRight ? Toll.Next : Toll.Previous));

    private static Button? Beside(Button arrow)
    {
        var other = arrow.Toll == Toll.Next ? Toll.Previous : Toll.Next;
        foreach (var sibling in arrow.Owner.Parent?.Children ?? default)
        {
            if (sibling.Active && sibling.Get<Button>() is { } button && button.Toll == other)
            {
                return button;
            }
        }
        return null;
    }
}

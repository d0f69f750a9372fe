namespace Tumbleway.Game;

/// <summary>
/// A place for the keys: a button, or what stands between two arrows, such as a hero's name. That is one place, which left and right turn.
/// </summary>
/// <param name="Button">Of two arrows the one that leads on.</param>
/// <param name="Previous">The one that leads back; null for a button.</param>
internal readonly record struct KeySpot(Button Button, Rect Bounds, Button? Previous = null)
{
    public bool IsTurned => Previous is not null;

    /// <summary>What lies between the two arrows, under and over which one looks for more.</summary>
    public Rect Middle => Previous is { } previous
        ? Bounds.Inset(new(previous.Layout.CanvasBounds.Width, 0, Button.Layout.CanvasBounds.Width, 0))
        : Bounds;

    /// <summary>All that the keys can reach on the screen just now.</summary>
    /// <remarks>
    /// On the road a button with a key of its own is not visited, so that the keys of a run never meet one, unless a guide leaves nothing
    /// else.
    /// </remarks>
    public static List<KeySpot> All()
    {
        var buttons = PointerRouter.Reachable();
        buttons.RemoveAll(static button => (button.Shortcuts.Length > 0 && !KeyboardControl.IsInMenus) || button.Toll == Toll.Touch);
        List<KeySpot> spots = [];
        foreach (var button in buttons)
        {
            if (button.Toll != Toll.Previous || Partner(button, buttons) is null)
            {
                spots.Add(Of(button, buttons));
            }
        }
        return spots;
    }

    /// <summary>The one to which a button belongs.</summary>
    public static KeySpot? Find(Button button, List<KeySpot> spots)
    {
        var index = spots.FindIndex(spot => spot.Button == button || spot.Previous == button);
        return index < 0 ? null : spots[index];
    }

    private static KeySpot Of(Button button, List<Button> buttons)
    {
        var bounds = button.Layout.CanvasBounds;
        return button.Toll == Toll.Next && Partner(button, buttons) is { } previous
            ? new(button, bounds.With(previous.Layout.CanvasBounds), previous)
            : new(button, KeyFrame.IsAsLargeAsTheScreen(button) ? Rect.Around(bounds.Centre, Vector2.Zero) : bounds);
    }

    /// <summary>The other arrow beside the same thing. Where buttons lie between them, as on the map, each stands for itself.</summary>
    private static Button? Partner(Button arrow, List<Button> buttons)
    {
        var toll = arrow.Toll == Toll.Next ? Toll.Previous : Toll.Next;
        var other = buttons.Find(button => button.Toll == toll && button.Owner.Parent == arrow.Owner.Parent);
        return other is not null && arrow.Layout.CanvasBounds.With(other.Layout.CanvasBounds) is var all
            && buttons.TrueForAll(button => button == arrow || button == other || !all.Contains(button.Layout.CanvasBounds.Centre))
            ? other
            : null;
    }
}

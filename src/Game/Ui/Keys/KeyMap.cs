namespace Tumbleway.Game;

/// <summary>What the keys can reach on the screen just now, and where each arrow leads from there.</summary>
internal static class KeyMap
{
    /// <summary>How much worse a step sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>How far ahead a button must lie, as a share of how far it lies aside, to count as being in the arrow's direction.</summary>
    private const float LeastSlope = 0.35f;

    /// <summary>How much of a list's window one press of an arrow reads on.</summary>
    private const float PageShare = 0.5f;

    public static bool IsTyping => TopPanel?.GetAllInChildren<InputField>().Exists(static input => input.IsEditing) == true;

    /// <summary>What left and right turn on this screen, to look around there.</summary>
    public static TouchListener? Pages => TopPanel?.GetInChildren<TouchListener>() is { IsHeard: true } pages ? pages : null;

    private static SceneObject? TopPanel => UIManager.instance.GetTopPanel();

    /// <summary>
    /// On the road a button with a key of its own is not visited, so that the keys of a run never meet one, unless a guide leaves nothing else.
    /// </summary>
    public static List<Button> Buttons()
    {
        var buttons = PointerRouter.Pressable();
        buttons.RemoveAll(static button =>
            (button.Shortcuts.Length > 0 && Master.IsAway && !GuidManager.IsForcing) || button.Toll == Toll.Touch);
        return buttons;
    }

    public static bool IsWithinReach(Button button) => button.Exists && (PointerRouter.PressPoint(button) is not null || IsLocked(button));

    /// <summary>The next one in an arrow's direction, or the same if there is none.</summary>
    public static Button Neighbour(Button from, List<Button> buttons, Vector2 direction)
    {
        return buttons.Where(button => Ahead(button) > MathF.Max(1, LeastSlope * Aside(button)))
            .MinBy(button => Ahead(button) + SidewaysCost * Aside(button)) ?? from;

        float Ahead(Button button) => Vector2.Dot(Way(from, button), direction);
        float Aside(Button button) => (Way(from, button) - direction * Ahead(button)).Length();
    }

    /// <summary>The nearest in the same row.</summary>
    public static Button? Beside(Button from, List<Button> buttons) => buttons
        .Where(button => button != from && MathF.Abs(Way(from, button).Y) < from.Layout.Height / 2)
        .MinBy(button => MathF.Abs(Way(from, button).X));

    /// <summary>One of the two arrows beside what is paged.</summary>
    public static bool TurnsPages(Button button) => button.Toll is Toll.Previous or Toll.Next;

    public static Button? PageArrow(List<Button> buttons, bool toRight) =>
        buttons.Find(button => button.Toll == (toRight ? Toll.Next : Toll.Previous));

    /// <summary>A list goes along, and where there is nothing more to point at, it is read on.</summary>
    public static void Reveal(Button? button, bool isLast, Vector2 direction)
    {
        var list = button?.Owner.GetInParents<ScrollView>();
        if (!isLast)
        {
            list?.Reveal(button!.Layout.CanvasBounds.Grown(button.Layout.Height));
        }
        else if ((list ?? TopPanel?.GetInChildren<ScrollView>()) is { } read)
        {
            read.GlideBy(PageShare * read.Layout.Size * direction * new Vector2(1, -1));
        }
    }

    /// <summary>It was just paid with, and can be pressed again in a moment.</summary>
    private static bool IsLocked(Button button) =>
        PointerRouter.AreKeysResting && button is { IsOn: false, Owner.IsActiveInWorld: true }
            && TopPanel is { } panel && button.Owner.IsWithin(panel);

    private static Vector2 Way(Button from, Button to) => to.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
}

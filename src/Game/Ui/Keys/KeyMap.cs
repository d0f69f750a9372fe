namespace Tumbleway.Game;

/// <summary>
/// What the keys can reach on the screen just now, and where each arrow leads from there. That depends on nothing but what is to be seen, so
/// that the same arrow always does the same at the same place.
/// </summary>
internal static class KeyMap
{
    /// <summary>How much worse a gap sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>Of two in the same row the one in line is next.</summary>
    private const float OffCentreCost = 0.1f;

    /// <summary>What is less far ahead than this share of the gap aside lies rather aside.</summary>
    private const float LeastSlope = 0.35f;

    /// <summary>How much of a list's window one press of an arrow reads on.</summary>
    private const float PageShare = 0.5f;

    private static readonly Vector2[] Arrows = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    public static bool IsTyping => TopPanel?.GetAllInChildren<InputField>().Exists(static input => input.IsEditing) == true;

    /// <summary>What swipes turn on this screen, to look around there.</summary>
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

    public static bool IsOnTop(Button button) => button.Exists && TopPanel is { } panel && button.Owner.IsWithin(panel);

    /// <summary>
    /// The next one in an arrow's direction, or the same if there is none. Above and below, what lies rather aside counts where nothing else does.
    /// Whoever is on the way to something else passes by what left and right would turn.
    /// </summary>
    public static Button Neighbour(Button from, List<Button> buttons, Vector2 direction)
    {
        var (start, side) = (BoundsOf(from), new Vector2(direction.Y, direction.X));
        if (direction.X != 0 && KeyPager.IsPlace(from))
        {
            return from;
        }
        var ahead = buttons.FindAll(button => KeyPager.PlaceOf(button) == button && IsAhead(BoundsOf(button)));
        var near = ahead.FindAll(button => !IsAside(BoundsOf(button)));
        return near.Where(button => !IsPassed(button)).MinBy(Cost) ?? near.MinBy(Cost) ?? (direction.X != 0 ? null : ahead.MinBy(Cost)) ?? from;

        // Its middle lies beyond this one's edge.
        bool IsAhead(Rect place) => Gap(start, place, side) is var aside
            && Vector2.Dot(place.Centre - start.Centre, direction) - Extent(start, direction) / 2 > LeastSlope * aside
            && (aside == 0 || Gap(start, place, direction) > 0);

        bool IsAside(Rect place) => LeastSlope * Gap(start, place, side) > Gap(start, place, direction);

        bool IsPassed(Button button) => KeyPager.IsPlace(button) && !KeyPager.IsInLine(button, start.Centre.X);

        float Cost(Button button)
        {
            var place = BoundsOf(button);
            return Gap(start, place, direction) + SidewaysCost * Gap(start, place, side)
                + OffCentreCost * MathF.Abs(Vector2.Dot(place.Centre - start.Centre, side));
        }
    }

    /// <summary>The arrow to press first on the way from one place to another; null if no arrows lead there.</summary>
    public static Vector2? FirstStep(Button from, Button to, List<Button> buttons)
    {
        List<(Button Place, Vector2 First)> reached = [(from, default)];
        for (var i = 0; i < reached.Count; i++)
        {
            var (place, first) = reached[i];
            if (place == to)
            {
                return first;
            }
            foreach (var arrow in Arrows)
            {
                var next = Neighbour(place, buttons, arrow);
                if (!reached.Exists(known => known.Place == next))
                {
                    reached.Add((next, i == 0 ? arrow : first));
                }
            }
        }
        return null;
    }

    /// <summary>Above and below what is paged, left and right turn it, too.</summary>
    public static bool TurnsPage(Button place, List<Button> buttons) =>
        buttons.Find(KeyPager.IsPlace) is { } pager && KeyPager.BoundsOf(pager) is var pages
            && place.Layout.CanvasBounds.Centre.X is var x && x >= pages.Min.X && x <= pages.Max.X;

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
        PointerRouter.AreKeysResting && button is { IsOn: false, Owner.IsActiveInWorld: true } && IsOnTop(button);

    /// <summary>What covers the screen counts as a point in its middle, or nothing would lie beside it.</summary>
    private static Rect BoundsOf(Button button) =>
        KeyPager.BoundsOf(button) is var bounds && KeyFrame.IsAsLargeAsTheScreen(button) ? Rect.Around(bounds.Centre, Vector2.Zero) : bounds;

    private static float Gap(Rect one, Rect other, Vector2 direction) => MathF.Max(
        0,
        MathF.Abs(Vector2.Dot(other.Centre - one.Centre, direction)) - (Extent(one, direction) + Extent(other, direction)) / 2);

    private static float Extent(Rect bounds, Vector2 direction) => MathF.Abs(Vector2.Dot(bounds.Size, direction));
}

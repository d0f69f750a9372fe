namespace Tumbleway.Game;

/// <summary>What the keys can reach on the screen just now, and what they take first.</summary>
internal static class KeyChoices
{
    /// <summary>What is narrower shows a picture, no words.</summary>
    public const float LeastWide = 130;

    /// <summary>How much worse a step sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>How far ahead a button must lie, as a share of how far it lies aside, to count as being in the arrow's direction.</summary>
    private const float LeastSlope = 0.35f;

    /// <summary>What every panel calls its close button.</summary>
    private const string WayOut = "Close";

    /// <summary>Enter leads on: whoever wants to go back has Escape.</summary>
    private const string WayBack = "Back";

    private const string CalmRamp = "teal";
    private const string Video = "video";

    /// <summary>The pictures before what a button asks for.</summary>
    private static readonly string[] Payments = ["coin", "gem", "video", ButtonPayConfig.CoinSprite, ButtonPayConfig.DiamondSprite];

    /// <summary>What only somebody who meant it gives: diamonds, and the time that a video takes.</summary>
    private static readonly string[] Precious = ["gem", ButtonPayConfig.DiamondSprite, Video];

    /// <summary>
    /// A button with a key of its own is not visited, so that the keys of a run never meet one, unless a guide leaves nothing else.
    /// </summary>
    public static List<Button> All()
    {
        var buttons = PointerRouter.Pressable();
        buttons.RemoveAll(static button =>
            (button.Shortcuts.Length > 0 && !GuidManager.IsForcing) || button.Owner.Get<NotForKeys>() is not null);
        return buttons;
    }

    /// <summary>
    /// The only one of a panel, that to which a hand points, one that says so, or the largest green one with words. None that costs
    /// diamonds, more than the player has, or a video: those are only pressed where the hand of the keys has been moved to them.
    /// </summary>
    public static Button? Main(List<Button> buttons) => buttons is [var only]
        && (Veil.ShownCount > 0 || GuidManager.IsForcing) && !AsksForVideo(only)
        ? only
        : buttons.Find(static button => button == TutorialPointer.Advised && !AsksForVideo(button))
            ?? buttons.Find(static button => button.IsMain && !Names(button, Precious) && !ButtonLooks.IsTooDear(button)) ?? buttons
            .Where(LeadsOn).MaxBy(SizeOf);

    /// <summary>A green button with words.</summary>
    public static bool LeadsOn(Button button) => button.Face?.Ramp == Theme.Current.BaseRamp.Name && button.Layout.Width >= LeastWide;

    /// <summary>
    /// The main one, or the largest that is no calm extra. The way out only where nothing else is left. Never a video, what costs
    /// diamonds or is too dear, a link for grown-ups, nor what can't be taken back.
    /// </summary>
    public static Button? Likeliest(List<Button> buttons)
    {
        buttons = buttons.FindAll(static button => button.Owner.Name != WayBack && !Names(button, Precious) && !ButtonLooks.IsTooDear(button)
            && button.Owner.Get<NeedsEnter>() is null && button.Owner.GetInParents<HyperlinkText>() is null);
        var inside = buttons.FindAll(static button => button.Owner.Name != WayOut);
        return buttons.Find(static button => button.IsMain)
            ?? inside.Where(static button => button.Face?.Ramp != CalmRamp).MaxBy(SizeOf)
            ?? inside.MaxBy(SizeOf) ?? Exit(buttons);
    }

    public static Button? Exit(List<Button> buttons) => buttons.Find(static button => button.Owner.Name == WayOut);

    /// <summary>The next one in an arrow's direction, or the same if there is none.</summary>
    public static Button Neighbour(Button from, List<Button> buttons, Vector2 direction)
    {
        return buttons.Where(button => Ahead(button) > MathF.Max(1, LeastSlope * Aside(button)))
            .MinBy(button => Ahead(button) + SidewaysCost * Aside(button)) ?? from;

        Vector2 WayTo(Button button) => button.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
        float Ahead(Button button) => Vector2.Dot(WayTo(button), direction);
        float Aside(Button button) => (WayTo(button) - direction * Ahead(button)).Length();
    }

    /// <summary>
    /// Space is the jump, and whoever still jumps must neither buy nor sit before a video: what names a price or a film waits for
    /// Enter.
    /// </summary>
    public static bool NeedsEnter(Button button) => button.Owner.Get<NeedsEnter>() is not null || Names(button, Payments);

    /// <summary>A press would pay, or begin a video.</summary>
    public static bool HasPrice(Button button) => Names(button, Payments);

    /// <summary>A press would begin a video.</summary>
    public static bool AsksForVideo(Button button) => Names(button, [Video]);

    private static bool Names(Button button, string[] payments) =>
        button.Owner.GetAllInChildren<Label>().Exists(label => label.Icon is { } icon && payments.Contains(icon.Name));

    public static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;
}

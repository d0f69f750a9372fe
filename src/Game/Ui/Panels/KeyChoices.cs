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

    /// <summary>The pictures before what a button asks for.</summary>
    private static readonly string[] Payments = ["coin", "gem", "video", ButtonPayConfig.CoinSprite, ButtonPayConfig.DiamondSprite];

    private static readonly string[] Diamonds = ["gem", ButtonPayConfig.DiamondSprite];

    /// <summary>A button with a key of its own is not visited, so that the keys of a run never meet one, unless a guide leaves nothing else.</summary>
    public static List<Button> All()
    {
        var buttons = PointerRouter.Pressable();
        buttons.RemoveAll(static button =>
            (button.Shortcuts.Length > 0 && !GuidManager.IsForcing) || button.Owner.Get<NotForKeys>() is not null);
        return buttons;
    }

    /// <summary>
    /// The only one of a panel, that to which a hand points, one that says so, or the largest green one with words. None that costs
    /// diamonds: those are only paid where the hand of the keys has shown it.
    /// </summary>
    public static Button? Main(List<Button> buttons) => buttons is [var only] && (Veil.ShownCount > 0 || GuidManager.IsForcing)
        ? only
        : buttons.Find(static button => button == TutorialPointer.Advised) ?? buttons.Find(static button => button.IsMain && !Names(button, Diamonds)) ?? buttons
            .Where(static button => button.Face?.Ramp == Theme.Current.BaseRamp.Name && button.Layout.Width >= LeastWide)
            .MaxBy(SizeOf);

    /// <summary>
    /// A main one for diamonds, the largest that is no calm extra and costs no diamonds, or the way out of a panel with nothing but small ones.
    /// Never a link for grown-ups, nor what can't be taken back.
    /// </summary>
    public static Button? Likeliest(List<Button> buttons)
    {
        if (buttons.Find(static button => button.IsMain) is { } main)
        {
            return main;
        }
        buttons = buttons.FindAll(static button =>
            button.Owner.Name != WayBack && button.Owner.Get<NeedsEnter>() is null && button.Owner.GetInParents<HyperlinkText>() is null);
        var largest = buttons.Where(static button => button.Face?.Ramp != CalmRamp && !Names(button, Diamonds)).MaxBy(SizeOf) ?? buttons.MaxBy(SizeOf);
        var close = Exit(buttons);
        return largest is not null && close is not null && SizeOf(largest) < 2 * SizeOf(close) ? close : largest;
    }

    public static Button? Exit(List<Button> buttons) => buttons.Find(static button => button.Owner.Name == WayOut);

    /// <summary>The next one in an arrow's direction, or the same if there is none.</summary>
    public static Button Neighbour(Button from, List<Button> buttons, Vector2 direction)
    {
        return buttons.Where(button => Ahead(button) > MathF.Max(1, LeastSlope * Aside(button))).MinBy(button => Ahead(button) + SidewaysCost * Aside(button)) ?? from;

        Vector2 WayTo(Button button) => button.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
        float Ahead(Button button) => Vector2.Dot(WayTo(button), direction);
        float Aside(Button button) => (WayTo(button) - direction * Ahead(button)).Length();
    }

    /// <summary>Space is the jump, and whoever still jumps must neither buy nor sit before a video: what names a price or a film waits for Enter.</summary>
    public static bool NeedsEnter(Button button) => button.Owner.Get<NeedsEnter>() is not null || Names(button, Payments);

    private static bool Names(Button button, string[] payments) =>
        button.Owner.GetAllInChildren<Label>().Exists(label => label.Icon is { } icon && payments.Contains(icon.Name));

    private static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;
}

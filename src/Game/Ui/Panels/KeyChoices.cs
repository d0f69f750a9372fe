namespace Tumbleway.Game;

/// <summary>What the keys can reach on the screen just now, and where they stand before an arrow has moved them: never at a price.</summary>
internal static class KeyChoices
{
    /// <summary>What is narrower shows a picture, no words.</summary>
    public const float LeastWide = 130;

    /// <summary>How much worse a step sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>How far ahead a button must lie, as a share of how far it lies aside, to count as being in the arrow's direction.</summary>
    private const float LeastSlope = 0.35f;

    /// <summary>What every panel calls its close button, and every whole screen the arrow that leads back.</summary>
    private static readonly string[] WaysOut = ["Close", "Back"];

    /// <summary>The two arrows beside what is paged.</summary>
    private const string PreviousPage = "Previous";
    private const string NextPage = "Next";

    private const string CalmRamp = "teal";
    private const string Video = "video";
    private const string QuestionMark = "help";

    /// <summary>The pictures before what a button asks for.</summary>
    private static readonly string[] Payments = ["coin", "gem", Video, ButtonPayConfig.CoinSprite, ButtonPayConfig.DiamondSprite];

    /// <summary>What left and right turn on this screen, to look around there.</summary>
    public static TouchListener? Pages =>
        UIManager.instance.GetTopPanel()?.GetInChildren<TouchListener>() is { IsHeard: true } pages ? pages : null;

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
    /// Where the keys stand on a screen. The way out comes last, but before what was tried already.
    /// </summary>
    public static Button? First(List<Button> buttons, List<Button> tried)
    {
        var fresh = buttons.FindAll(button => !tried.Contains(button));
        return Main(fresh) ?? (fresh.Count < buttons.Count ? WayOut(buttons) ?? Main(buttons) : null) ?? Likeliest(buttons) ?? WayOut(buttons);
    }

    /// <summary>The only one of a panel, a gift to which a hand points, one that says so, or the largest green one with words.</summary>
    public static Button? Main(List<Button> buttons)
    {
        var free = buttons.FindAll(IsFree);
        return buttons.Count == 1 && free is [var only] && (Veil.ShownCount > 0 || GuidManager.IsForcing)
            ? only
            : free.Find(static button => button == TutorialPointer.Gift)
                ?? free.Find(static button => button.IsMain)
                ?? free.Where(LeadsOn).MaxBy(SizeOf);
    }

    /// <summary>A green button with words.</summary>
    public static bool LeadsOn(Button button) => button.Face?.Ramp == Theme.Current.BaseRamp.Name && button.Layout.Width >= LeastWide;

    public static Button? WayOut(List<Button> buttons) => buttons.Find(IsWayOut);

    /// <summary>The next one in an arrow's direction, or the same if there is none.</summary>
    public static Button Neighbour(Button from, List<Button> buttons, Vector2 direction)
    {
        return buttons.Where(button => Ahead(button) > MathF.Max(1, LeastSlope * Aside(button)))
            .MinBy(button => Ahead(button) + SidewaysCost * Aside(button)) ?? from;

        Vector2 WayTo(Button button) => button.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
        float Ahead(Button button) => Vector2.Dot(WayTo(button), direction);
        float Aside(Button button) => (WayTo(button) - direction * Ahead(button)).Length();
    }

    /// <summary>The nearest in the same row.</summary>
    public static Button? Beside(Button from, List<Button> buttons)
    {
        return buttons.Where(button => button != from && MathF.Abs(WayTo(button).Y) < from.Layout.Height / 2)
            .MinBy(button => MathF.Abs(WayTo(button).X));

        Vector2 WayTo(Button button) => button.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
    }

    /// <summary>One of the two arrows that turn pages.</summary>
    public static bool TurnsPages(Button button) => button.Layout.Width < LeastWide
        && button.Owner is { Name: PreviousPage or NextPage, Parent: { } both }
        && both.Child(PreviousPage) is not null && both.Child(NextPage) is not null;

    public static Button? PageArrow(List<Button> buttons, bool toRight) =>
        buttons.Find(button => button.Owner.Name == (toRight ? NextPage : PreviousPage) && TurnsPages(button));

    /// <summary>
    /// Space is the jump, and whoever still jumps must neither buy nor sit before a video: what names a price or a film waits for
    /// Enter.
    /// </summary>
    public static bool NeedsEnter(Button button) => button.Owner.Get<NeedsEnter>() is not null || HasPrice(button);

    /// <summary>A press would pay, or begin a video.</summary>
    public static bool HasPrice(Button button) => Names(button, Payments) || button.Owner.GetInChildren<Costs>() is { IsOn: true };

    /// <summary>A press would begin a video.</summary>
    public static bool AsksForVideo(Button button) => Names(button, [Video]);

    public static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;

    private static bool IsFree(Button button) => !HasPrice(button) && !ButtonLooks.IsTooDear(button);

    private static bool IsWayOut(Button button) => WaysOut.Contains(button.Owner.Name);

    /// <summary>
    /// The next page of what is read through, or the largest that is free and no calm extra, no question mark, no link for grown-ups, nor
    /// what can't be taken back.
    /// </summary>
    private static Button? Likeliest(List<Button> buttons)
    {
        var isLookedAt = Pages is not null;
        var inside = buttons.FindAll(button => IsFree(button) && !IsWayOut(button) && !(isLookedAt && TurnsPages(button))
            && !Explains(button) && button.Owner.Get<NeedsEnter>() is null && button.Owner.GetInParents<HyperlinkText>() is null);
        return PageArrow(inside, toRight: true)
            ?? inside.Where(static button => button.Face?.Ramp != CalmRamp).MaxBy(SizeOf) ?? inside.MaxBy(SizeOf);
    }

    private static bool Explains(Button button) => button.Owner.Child("Icon")?.Get<Image>()?.Sprite?.Name == QuestionMark;

    private static bool Names(Button button, string[] payments) =>
        button.Owner.GetAllInChildren<Label>().Exists(label => label.Icon is { } icon && payments.Contains(icon.Name));
}

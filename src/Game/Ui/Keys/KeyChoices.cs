namespace Tumbleway.Game;

/// <summary>
/// What Enter takes on each screen before an arrow has moved the keys. It is always free, so that nobody pays, or starts a video, who didn't
/// go there.
/// </summary>
internal static class KeyChoices
{
    /// <summary>The first of these that a screen has leads on.</summary>
    private static readonly Func<List<Button>, Button?>[] WaysOn = [OnlyOne, Pointed, Takeable, NamedByItsPanel, LargestWayOn];

    /// <summary>Where nothing leads on, the first of these.</summary>
    private static readonly Func<List<Button>, Button?>[] OtherWays = [NextPage, LargestHarmless, WayOut];

    /// <summary>
    /// Where the keys stand on a screen. The way out comes last, but before what was tried already. Null while a question is open, as any answer
    /// would look like the right one.
    /// </summary>
    /// <param name="held">Where the player has pressed. Only what leads on comes before it.</param>
    public static Button? First(List<Button> buttons, List<Button> tried, Button? held)
    {
        if (buttons.Exists(IsAnswer))
        {
            return null;
        }
        var fresh = buttons.FindAll(button => !tried.Contains(button) || IsTakeable(button));
        return WayOn(fresh) ?? held ?? (fresh.Count < buttons.Count ? WayOut(buttons) ?? WayOn(buttons) : null) ?? FirstOf(OtherWays, buttons);
    }

    public static Button? WayOn(List<Button> buttons) => FirstOf(WaysOn, buttons);

    /// <summary>
    /// Space is the jump, and whoever still jumps must neither buy nor sit before a video: whatever isn't simply free waits for Enter.
    /// </summary>
    public static bool NeedsEnter(Button button) => !IsFree(button) || button.Toll == Toll.Wish;

    public static bool IsAnswer(Button button) => button.Toll == Toll.Answer;

    /// <summary>To the left and below lies the lesser one, to the right and above the greater.</summary>
    public static Button? AnswerTowards(List<Button> buttons, Vector2 direction) =>
        buttons.Where(IsAnswer).MaxBy(button => button.Layout.CanvasBounds.Centre.X * (direction.X + direction.Y));

    /// <summary>A press takes nothing.</summary>
    public static bool IsFree(Button button) => button.Toll is not (Toll.Price or Toll.TooMuch or Toll.Film);

    public static bool LeadsOn(Button button) => button.Toll is Toll.On or Toll.Run or Toll.No;

    public static bool IsWayOut(Button button) => button.Toll == Toll.Exit;

    /// <summary>What a screen is for, if the player can pay for it.</summary>
    /// <param name="spent">What the player went to before, and can't have again.</param>
    public static Button? ForSale(List<Button> buttons, Button? spent) => buttons
        .Where(button => button != spent && button.IsMain && button.Toll == Toll.Price)
        .MaxBy(SizeOf);

    public static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;

    private static Button? FirstOf(Func<List<Button>, Button?>[] ways, List<Button> buttons)
    {
        foreach (var way in ways)
        {
            if (way(buttons) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>The one thing that can be pressed in a panel or a guide.</summary>
    private static Button? OnlyOne(List<Button> buttons) =>
        buttons is [var only] && IsFree(only) && (Veil.ShownCount > 0 || GuidManager.IsForcing) ? only : null;

    /// <summary>What a hand taps.</summary>
    private static Button? Pointed(List<Button> buttons) =>
        PointingHand.Among(buttons) is ({ LeadsKeys: true }, var button) && IsFree(button) && !KeyPager.IsPlace(button) ? button : null;

    private static Button? Takeable(List<Button> buttons) => buttons.Find(IsTakeable);

    private static Button? NamedByItsPanel(List<Button> buttons) => buttons.Find(static button => button.IsMain && IsFree(button));

    private static Button? LargestWayOn(List<Button> buttons) => buttons.Where(LeadsOn).MaxBy(static button => (button.Toll != Toll.No, SizeOf(button)));

    private static Button? NextPage(List<Button> buttons) => KeyPager.Arrow(buttons, toRight: true);

    private static Button? LargestHarmless(List<Button> buttons) => buttons.Where(static button => button.Toll == Toll.Free).MaxBy(SizeOf);

    private static Button? WayOut(List<Button> buttons) => buttons.Find(IsWayOut);

    private static bool IsTakeable(Button button) => button.Toll == Toll.Gift;
}

namespace Tumbleway.Game;

/// <summary>
/// Lets the keys press every button. Enter and Space take the main one: that to which a hand points, one that says so, or the largest green one.
/// Tab, and away from the road the arrows, move a pointing hand, and they then take the button under it. Only Enter pays, starts a video or gives up a run.
/// </summary>
public sealed class KeyboardControl : Component
{
    /// <summary>How much worse a step sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>How far ahead a button must lie, as a share of how far it lies aside, to count as being in the arrow's direction.</summary>
    private const float LeastSlope = 0.35f;

    /// <summary>What every panel calls its close button.</summary>
    private const string WayOut = "Close";

    private static readonly Vector2 HandSpot = new(0.85f, 0.35f);

    /// <summary>The pictures before what a button asks for.</summary>
    private static readonly string[] Payments = ["coin", "gem", "video", ButtonPayConfig.CoinSprite, ButtonPayConfig.DiamondSprite];

    public SceneObject Hand = null!;

    /// <summary>The hand is out because Enter found no main button. One that arrives later takes its place.</summary>
    private bool isGuess;

    /// <summary>The hand of the keys is out.</summary>
    public static bool IsPointing { get; private set; }

    /// <summary>The player's last answer came by a key.</summary>
    public static bool IsInUse { get; private set; }

    /// <summary>The button under the hand.</summary>
    public Button? Focus { get; private set; }

    private static SceneObject? TopPanel => UIManager.instance.GetTopPanel();

    private static Vector2? Arrow =>
        Input.WasPressed(Key.Up) ? Vector2.UnitY
        : Input.WasPressed(Key.Down) ? -Vector2.UnitY
        : Input.WasPressed(Key.Left) ? -Vector2.UnitX
        : Input.WasPressed(Key.Right) ? Vector2.UnitX
        : null;

    protected override void Step()
    {
        IsInUse = Input.WasAnyPressed || (IsInUse && !Input.WasPointerPressed);
        if (Focus is not null && (Input.WasPointerPressed || !Focus.Exists || PointerRouter.PressPoint(Focus) is null))
        {
            Focus = null;
        }
        if (isGuess && (Focus is null || MainOf(Choices()) is not null))
        {
            (Focus, isGuess) = (null, false);
        }

        if (Input.WasPressed(Key.Tab))
        {
            (Focus, isGuess) = (Next(), false);
        }
        else if (Arrow is { } direction && TakesArrow(direction))
        {
            (Focus, isGuess) = (Neighbour(direction), false);
        }
        else if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && !PointerRouter.AreKeysResting && !IsTyping())
        {
            if ((Focus ?? MainOf(Choices())) is not { } button)
            {
                (Focus, isGuess) = (Next(), true);
            }
            else if (Input.WasPressed(Key.Enter) || !NeedsEnter(button))
            {
                button.Press();
            }
        }

        Hand.Active = IsPointing = Focus is { Exists: true };
        if (Hand.Active)
        {
            Hand.Position = new Vector3(Focus!.Layout.CanvasBounds.At(HandSpot), 0);
        }
    }

    /// <summary>A button with a key of its own is not visited, so that the keys of a run never meet one, unless a guide leaves nothing else.</summary>
    private static List<Button> Choices() => PointerRouter.Pressable().FindAll(button =>
        (button.Shortcuts.Length == 0 || GuidManager.IsForcing) && button.Owner.Get<NotForKeys>() is null);

    private static Button? MainOf(List<Button> buttons) => buttons is [var only] && (Veil.ShownCount > 0 || GuidManager.IsForcing)
        ? only
        : buttons.Find(static button => button == TutorialPointer.Advised) ?? buttons.Find(static button => button.IsMain) ?? buttons
            .Where(button => button.Face?.Ramp == Theme.Current.BaseRamp.Name)
            .MaxBy(SizeOf);

    /// <summary>The largest, but the way out of a panel with nothing but small ones.</summary>
    private static Button? Guess(List<Button> buttons) =>
        buttons.MaxBy(SizeOf) is { } largest && buttons.Find(button => button.Owner.Name == WayOut) is { } close && SizeOf(largest) < 2 * SizeOf(close)
            ? close
            : buttons.MaxBy(SizeOf);

    private static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;

    /// <summary>Space is the jump, and whoever still jumps must neither buy nor sit before a video: what names a price or a film waits for Enter.</summary>
    private static bool NeedsEnter(Button button) =>
        button.Owner.Get<NeedsEnter>() is not null || button.Owner.GetAllInChildren<Label>().Exists(static label => label.Icon is { } icon && Payments.Contains(icon.Name));

    private static bool IsTyping() => TopPanel?.GetAllInChildren<InputField>().Exists(field => field.IsEditing) == true;

    /// <summary>On the road the arrows steer the hero, and a panel with pages keeps left and right for them until the hand is out.</summary>
    private static bool TakesArrow(Vector2 direction) =>
        (Veil.ShownCount > 0 || !Master.IsAway) && (direction.X == 0 || IsPointing || TopPanel?.GetInChildren<TouchListener>()?.IsCovered() != false);

    /// <summary>Tab begins at the main button, or else at the likeliest, and goes round from there.</summary>
    private Button? Next()
    {
        var buttons = Choices();
        return Focus is null || buttons.Count == 0
            ? MainOf(buttons) ?? Guess(buttons)
            : buttons[(buttons.IndexOf(Focus) + 1) % buttons.Count];
    }

    private Button? Neighbour(Vector2 direction)
    {
        var buttons = Choices();
        if ((Focus ?? MainOf(buttons)) is not { } from)
        {
            return buttons.FirstOrDefault();
        }

        return buttons.Where(button => Ahead(button) > MathF.Max(1, LeastSlope * Aside(button))).MinBy(button => Ahead(button) + SidewaysCost * Aside(button)) ?? from;

        Vector2 WayTo(Button button) => button.Layout.CanvasBounds.Centre - from.Layout.CanvasBounds.Centre;
        float Ahead(Button button) => Vector2.Dot(WayTo(button), direction);
        float Aside(Button button) => (WayTo(button) - direction * Ahead(button)).Length();
    }
}

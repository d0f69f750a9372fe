namespace Tumbleway.Game;

/// <summary>
/// Lets the keys press every button. Enter and Space take the main one. Tab, and away from the road the arrows, move a pointing hand, and
/// they then take the button under it. Only Enter pays, starts a video or gives up a run. What they can reach and which is the main one
/// is said by <see cref="KeyChoices"/>.
/// </summary>
public sealed class KeyboardControl : Component
{
    private const float HandScale = 0.7f;

    /// <summary>How much of a list's window one press of an arrow reads on.</summary>
    private const float PageShare = 0.5f;

    private static readonly Vector2 HandSpot = new(0.85f, 0.35f);

    public SceneObject Hand = null!;

    /// <summary>The hand is out because Enter found no main button. One that arrives later takes its place.</summary>
    private bool isGuess;

    /// <summary>
    /// The open panel in which a guess was taken. The next one there is the way out, or Enter alone would never leave it.
    /// </summary>
    private SceneObject? guessedIn;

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
        if (Focus is not null
            && (Input.WasPointerPressed || !Focus.Exists || (PointerRouter.PressPoint(Focus) is null && !IsLocked(Focus))))
        {
            Focus = null;
        }
        if (isGuess && (Focus is null || KeyChoices.Main(KeyChoices.All()) is not null))
        {
            (Focus, isGuess) = (null, false);
        }

        if (guessedIn.OrNull() is not { IsActiveInWorld: true })
        {
            guessedIn = null;
        }

        if (Input.WasPressed(Key.Tab))
        {
            (Focus, isGuess) = (Next(), false);
        }
        else if (Arrow is { } direction && TakesArrow(direction))
        {
            MoveHand(direction);
        }
        else if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && !PointerRouter.AreKeysResting && !IsTyping())
        {
            Answer();
        }

        Hand.Active = IsPointing = Focus is { Exists: true };
        if (Hand.Active)
        {
            PlaceHand(Focus!.Layout.CanvasBounds);
        }
    }

    /// <summary>It was just paid with, and can be pressed again in a moment.</summary>
    private static bool IsLocked(Button button) =>
        PointerRouter.AreKeysResting && button is { IsOn: false, Owner.IsActiveInWorld: true }
            && TopPanel is { } panel && button.Owner.IsWithin(panel);

    private static bool IsTyping() => TopPanel?.GetAllInChildren<InputField>().Exists(field => field.IsEditing) == true;

    /// <summary>
    /// On the road the arrows steer the hero, and a panel with pages keeps left and right for them until the hand is out.
    /// </summary>
    private static bool TakesArrow(Vector2 direction) =>
        (Veil.ShownCount > 0 || !Master.IsAway)
            && (direction.X == 0 || IsPointing || TopPanel?.GetInChildren<TouchListener>()?.IsCovered() != false);

    private void Answer()
    {
        if ((Focus ?? KeyChoices.Main(KeyChoices.All())) is not { } button)
        {
            (Focus, isGuess) = ((guessedIn == TopPanel ? KeyChoices.Exit(KeyChoices.All()) : null) ?? KeyChoices.Likeliest(KeyChoices.All()), true);
        }
        else if (Input.WasPressed(Key.Enter) || !KeyChoices.NeedsEnter(button))
        {
            if (isGuess)
            {
                (guessedIn, Focus, isGuess) = (TopPanel, null, false);
            }
            button.Press();
        }
    }

    /// <summary>Tab begins at the main button, or else at the likeliest, and goes round from there.</summary>
    private Button? Next()
    {
        var buttons = KeyChoices.All();
        return Focus is null || buttons.Count == 0
            ? KeyChoices.Main(buttons) ?? KeyChoices.Likeliest(buttons) ?? buttons.FirstOrDefault()
            : buttons[(buttons.IndexOf(Focus) + 1) % buttons.Count];
    }

    /// <summary>A list goes along, and where there is nothing more to point at, it is read on.</summary>
    private void MoveHand(Vector2 direction)
    {
        var (buttons, before) = (KeyChoices.All(), Focus);
        (Focus, isGuess) = ((before ?? KeyChoices.Main(buttons)) is { } from ? KeyChoices.Neighbour(from, buttons, direction) : buttons.FirstOrDefault(), false);
        var list = Focus?.Owner.GetInParents<ScrollView>();
        if (Focus != before)
        {
            list?.Reveal(Focus!.Layout.CanvasBounds.Grown(Focus.Layout.Height));
        }
        else if ((list ?? TopPanel?.GetInChildren<ScrollView>()) is { } read)
        {
            read.GlideBy(PageShare * read.Layout.Size * direction * new Vector2(1, -1));
        }
    }

    /// <summary>It leaves the name free that a small round button has below.</summary>
    private void PlaceHand(Rect button)
    {
        var (point, scale, degrees) = button.Width < KeyChoices.LeastWide
            ? TutorialPointer.PoseBeside(button)
            : (button.At(HandSpot), Vector2.One, 0);
        Hand.Position = new Vector3(point, 0);
        Hand.LocalScale = new Vector3(HandScale * scale, 1);
        Hand.LocalRotation = TutorialPointer.Turned(degrees);
    }
}

namespace Tumbleway.Game;

/// <summary>
/// Lets the keys press every button. In the menus a golden frame shows where they stand, Enter and Space press what is in it, and the
/// arrows and Tab move it. On the road it only comes out at Tab. Until it is moved it stands at something free, which
/// <see cref="KeyChoices"/> finds, so that nobody pays, or starts a video, who didn't go there; and only Enter does so at all.
/// </summary>
public sealed class KeyboardControl : Component
{
    /// <summary>How much of a list's window one press of an arrow reads on.</summary>
    private const float PageShare = 0.5f;

    /// <summary>What is free can come a moment after the rest, and the keys then go there.</summary>
    private const float SecondsBetweenLooks = 0.15f;

    /// <summary>After so many more presses of the main button the way out comes.</summary>
    private const int MostIdlePresses = 2;

    public KeyFrame Frame = null!;

    /// <summary>
    /// Where the player had moved the keys before something opened over it. When that has closed, they stand there again.
    /// </summary>
    private readonly List<Button> doors = [];

    /// <summary>The player has moved the keys to where they are.</summary>
    private bool isChosen;

    /// <summary>The last answer was given where the keys stood by themselves: such a player is led on, not back to a door.</summary>
    private bool isLed;

    /// <summary>
    /// What Enter alone has been through, or pressed without getting on. Where one of them is met again the way out comes first, or such
    /// a player would never leave.
    /// </summary>
    private readonly List<Button> tried = [];
    private Button? lastLed;

    /// <summary>How often it was pressed again without getting on.</summary>
    private int idlePresses;

    /// <summary>The way back to where the last arrow came from.</summary>
    private (Button To, Vector2 Direction)? wayBack;

    private float nextLook;

    /// <summary>The player's last answer came by a key, or there was none yet.</summary>
    public static bool IsInUse { get; set; }

    /// <summary>Where the arrow points that was just pressed.</summary>
    public static Vector2? Arrow =>
        Input.WasPressed(Key.Up) ? Vector2.UnitY
        : Input.WasPressed(Key.Down) ? -Vector2.UnitY
        : Input.WasPressed(Key.Left) ? -Vector2.UnitX
        : Input.WasPressed(Key.Right) ? Vector2.UnitX
        : null;

    /// <summary>The button at which the keys stand.</summary>
    public Button? Focus { get; private set; }

    private static SceneObject? TopPanel => UIManager.instance.GetTopPanel();

    /// <summary>On the road the arrows steer the hero, unless a lesson has stopped him.</summary>
    private static bool IsInMenus => Veil.ShownCount > 0 || !Master.IsAway || GuidManager.IsForcing;

    protected override void Step()
    {
        IsInUse = Input.WasAnyPressed || (IsInUse && !Input.WasPointerPressed);
        if (Input.WasPointerPressed || !IsInMenus)
        {
            doors.Clear();
        }
        if (isChosen || Input.WasPressed(Key.Escape) || !IsInMenus)
        {
            (isLed, lastLed) = (false, null);
            tried.Clear();
        }
        if (Input.WasPointerPressed)
        {
            GoTo(null);
        }
        else if (Focus is not null && !IsWithinReach(Focus))
        {
            if (isChosen)
            {
                doors.Remove(Focus);
                doors.Add(Focus);
            }
            GoTo(null);
        }

        if (Input.WasPressed(Key.Tab))
        {
            GoTo(Next());
        }
        else if (IsInMenus && Arrow is { } direction)
        {
            Move(direction);
        }
        else if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && !PointerRouter.AreKeysResting && !IsTyping())
        {
            Answer();
        }

        if (!isChosen && (Focus is null || Clock.RealTime >= nextLook))
        {
            LookRound();
        }
        Frame.Surround(IsInUse && !UIManager.instance.Prizes.IsShown ? Focus : null);
    }

    private static bool IsWithinReach(Button button) => button.Exists && (PointerRouter.PressPoint(button) is not null || IsLocked(button));

    /// <summary>It was just paid with, and can be pressed again in a moment.</summary>
    private static bool IsLocked(Button button) =>
        PointerRouter.AreKeysResting && button is { IsOn: false, Owner.IsActiveInWorld: true }
            && TopPanel is { } panel && button.Owner.IsWithin(panel);

    private static bool IsTyping() => TopPanel?.GetAllInChildren<InputField>().Exists(field => field.IsEditing) == true;

    private void GoTo(Button? button) => (Focus, isChosen, wayBack) = (button, button is not null, null);

    /// <summary>Finds the place of who hasn't moved the keys: the door just left, or what the screen has that is free.</summary>
    private void LookRound()
    {
        nextLook = Clock.RealTime + SecondsBetweenLooks;
        if (!IsInUse || !IsInMenus || PointerRouter.IsResting)
        {
            Focus = null;
        }
        else if (LeftDoor() is { } door)
        {
            GoTo(door);
        }
        else
        {
            if (lastLed is not null && !(lastLed.Exists && PointerRouter.PressPoint(lastLed) is not null))
            {
                tried.Add(lastLed);
                lastLed = null;
            }
            Focus = KeyChoices.First(KeyChoices.All(), tried);
        }
    }

    private Button? LeftDoor()
    {
        doors.RemoveAll(static door => !door.Exists);
        var latest = doors.FindLastIndex(static door => PointerRouter.PressPoint(door) is not null);
        var door = latest < 0 ? null : doors[latest];
        if (door is not null)
        {
            doors.RemoveRange(latest, doors.Count - latest);
        }
        return isLed ? null : door;
    }

    private void Answer()
    {
        if (!isChosen && Focus is not null)
        {
            LookRound();
        }
        var main = isChosen ? null : KeyChoices.Main(KeyChoices.All());
        if ((Focus ?? main) is not { } button || (!Input.WasPressed(Key.Enter) && KeyChoices.NeedsEnter(button)))
        {
            return;
        }
        if (!isChosen)
        {
            idlePresses = button == lastLed ? idlePresses + 1 : 0;
            (isLed, lastLed) = (true, button);
            if (button != main || idlePresses == MostIdlePresses)
            {
                tried.Add(button);
            }
        }
        button.Press();
    }

    /// <summary>Tab begins where the keys stand by themselves, and goes round from there.</summary>
    private Button? Next()
    {
        var buttons = KeyChoices.All();
        return Focus is null || buttons.Count == 0
            ? KeyChoices.First(buttons, tried) ?? buttons.FirstOrDefault()
            : buttons[(buttons.IndexOf(Focus) + 1) % buttons.Count];
    }

    private void Move(Vector2 direction)
    {
        var buttons = KeyChoices.All();
        var before = Focus ?? KeyChoices.First(buttons, tried);
        var next = wayBack is var (origin, back) && back == direction && buttons.Contains(origin) ? origin
            : before is null ? buttons.FirstOrDefault()
            : KeyChoices.Neighbour(before, buttons, direction);
        if (next is not null && next == before && direction.Y != 0 && !isChosen && KeyChoices.Pages is not null)
        {
            next = KeyChoices.Beside(next, buttons) ?? next;
        }
        if (direction.X != 0 && TurnPage(KeyChoices.PageArrow(buttons, toRight: direction.X > 0), next, toRight: direction.X > 0))
        {
            return;
        }
        GoTo(next);
        wayBack = before is null || next == before ? null : (before, -direction);
        Reveal(next, next == before, direction);
    }

    /// <summary>
    /// Left and right turn pages until up, down or Tab has moved the keys, and afterwards at the two arrows for it and on the way to one
    /// of them. The keys then stand at what the new page has for them, as Enter would only turn on at an arrow.
    /// </summary>
    private bool TurnPage(Button? arrow, Button? next, bool toRight)
    {
        var isAtArrow = Focus is not null && arrow is not null && (next == arrow || KeyChoices.TurnsPages(Focus));
        if (!isAtArrow && (isChosen || KeyChoices.Pages is null))
        {
            return false;
        }
        if (KeyChoices.Pages is { } pages)
        {
            pages.Turn(toRight);
            GoTo(KeyChoices.Main(KeyChoices.All()) is null ? arrow : null);
            (isLed, lastLed) = (false, null);
            tried.Clear();
        }
        else
        {
            arrow!.Press();
            GoTo(arrow);
        }
        return true;
    }

    /// <summary>A list goes along, and where there is nothing more to point at, it is read on.</summary>
    private static void Reveal(Button? button, bool isLast, Vector2 direction)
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
}

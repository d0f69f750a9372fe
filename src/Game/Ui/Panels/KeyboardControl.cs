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

    /// <summary>The way back to where the last arrow came from.</summary>
    private (Button To, Vector2 Direction)? wayBack;

    private float nextLook;

    /// <summary>The player's last answer came by a key.</summary>
    public static bool IsInUse { get; private set; }

    /// <summary>The button at which the keys stand.</summary>
    public Button? Focus { get; private set; }

    private static SceneObject? TopPanel => UIManager.instance.GetTopPanel();

    /// <summary>On the road the arrows steer the hero, unless a lesson has stopped him.</summary>
    private static bool IsInMenus => Veil.ShownCount > 0 || !Master.IsAway || GuidManager.IsForcing;

    private static Vector2? Arrow =>
        Input.WasPressed(Key.Up) ? Vector2.UnitY
        : Input.WasPressed(Key.Down) ? -Vector2.UnitY
        : Input.WasPressed(Key.Left) ? -Vector2.UnitX
        : Input.WasPressed(Key.Right) ? Vector2.UnitX
        : null;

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
        Frame.Surround(IsInUse ? Focus : null);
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
            (isLed, lastLed) = (true, button);
            if (button != main)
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
        if (direction.X != 0 && TurnPage(KeyChoices.PageArrow(buttons, toRight: direction.X > 0), next, toRight: direction.X > 0))
        {
            return;
        }
        GoTo(next);
        wayBack = before is null || next == before ? null : (before, -direction);
        Reveal(next, next == before, direction);
    }

    /// <summary>
    /// Left and right turn pages at the two arrows for it, on the way to one of them, and where the keys don't stand anywhere yet.
    /// </summary>
    private bool TurnPage(Button? arrow, Button? next, bool toRight)
    {
        var pages = TopPanel?.GetInChildren<TouchListener>() is { IsHeard: true } listener ? listener : null;
        if (Focus is null ? pages is null : arrow is null || (next != arrow && !KeyChoices.TurnsPages(Focus)))
        {
            return false;
        }
        if (pages is not null)
        {
            pages.Turn(toRight);
        }
        else
        {
            arrow!.Press();
        }
        GoTo(arrow);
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

namespace Tumbleway.Game;

/// <summary>
/// Lets the keys press every button. In the menus a golden frame shows where they stand, Enter and Space press what is in it, and the
/// arrows and Tab move it. On the road it only comes out at Tab. Until it is moved it stands where <see cref="KeyChoices"/> says.
/// </summary>
public sealed class KeyboardControl : Component
{
    /// <summary>What is free can come a moment after the rest, and the keys then go there.</summary>
    private const float SecondsBetweenLooks = 0.15f;

    public KeyFrame Frame = null!;

    private readonly LeftDoors doors = new();
    private readonly EnterTrail trail = new();

    /// <summary>The player has moved the keys to where they are.</summary>
    private bool isChosen;

    /// <summary>The way back to where the last arrow came from.</summary>
    private (Button To, Vector2 Direction)? wayBack;

    private float nextLook;

    /// <summary>The player's last answer came by a key, or there was none yet.</summary>
    public static bool IsInUse { get; internal set; }

    /// <summary>Where the arrow points that was just pressed.</summary>
    public static Vector2? Arrow =>
        Input.WasPressed(Key.Up) ? Vector2.UnitY
        : Input.WasPressed(Key.Down) ? -Vector2.UnitY
        : Input.WasPressed(Key.Left) ? -Vector2.UnitX
        : Input.WasPressed(Key.Right) ? Vector2.UnitX
        : null;

    /// <summary>The button at which the keys stand.</summary>
    public Button? Focus { get; private set; }

    /// <summary>On the road the arrows steer the hero, unless a lesson has stopped him.</summary>
    private static bool IsInMenus => Veil.ShownCount > 0 || !Master.IsAway || GuidManager.IsForcing;

    private static bool WasEnterPressed => Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space);

    protected override void Step()
    {
        IsInUse = Input.WasAnyPressed || (IsInUse && !Input.WasPointerPressed);
        Forget();
        if (Input.WasPressed(Key.Tab))
        {
            GoTo(NextInLine());
        }
        else if (IsInMenus && Arrow is { } direction)
        {
            Move(direction);
        }
        else if (WasEnterPressed && !PointerRouter.AreKeysResting && !KeyMap.IsTyping)
        {
            Press();
        }

        if (!isChosen && (Focus is null || Clock.RealTime >= nextLook))
        {
            LookRound();
        }
        Frame.Surround(IsInUse && !UIManager.instance.Prizes.IsShown ? Focus : null);
    }

    private void GoTo(Button? button) => (Focus, isChosen, wayBack) = (button, button is not null, null);

    /// <summary>Lets go of what no longer holds since the last step.</summary>
    private void Forget()
    {
        if (Input.WasPointerPressed || !IsInMenus)
        {
            doors.Clear();
        }
        if (isChosen || Input.WasPressed(Key.Escape) || !IsInMenus)
        {
            trail.End();
        }
        if (Input.WasPointerPressed)
        {
            GoTo(null);
        }
        else if (Focus is not null && !KeyMap.IsWithinReach(Focus))
        {
            if (isChosen)
            {
                doors.Add(Focus);
            }
            GoTo(null);
        }
    }

    /// <summary>Finds the place of who hasn't moved the keys: the door just left, or what the screen has that is free.</summary>
    private void LookRound()
    {
        nextLook = Clock.RealTime + SecondsBetweenLooks;
        if (!IsInUse || !IsInMenus || PointerRouter.IsResting)
        {
            Focus = null;
        }
        else if (doors.Take() is { } door && !trail.IsFollowed)
        {
            GoTo(door);
        }
        else
        {
            trail.PassWhatHasGone();
            Focus = KeyChoices.First(KeyMap.Buttons(), trail.Tried);
        }
    }

    private void Press()
    {
        if (!isChosen && Focus is not null)
        {
            LookRound();
        }
        var wayOn = isChosen ? null : KeyChoices.WayOn(KeyMap.Buttons());
        if ((Focus ?? wayOn) is { } button && (Input.WasPressed(Key.Enter) || !KeyChoices.NeedsEnter(button)))
        {
            if (!isChosen)
            {
                trail.Add(button, isWayOn: button == wayOn);
            }
            button.Press();
        }
    }

    /// <summary>Tab begins where the keys stand by themselves, and goes round from there.</summary>
    private Button? NextInLine()
    {
        var buttons = KeyMap.Buttons();
        return Focus is null || buttons.Count == 0
            ? KeyChoices.First(buttons, trail.Tried) ?? buttons.FirstOrDefault()
            : buttons[(buttons.IndexOf(Focus) + 1) % buttons.Count];
    }

    private void Move(Vector2 direction)
    {
        var buttons = KeyMap.Buttons();
        var before = Focus ?? KeyChoices.First(buttons, trail.Tried);
        var next = wayBack is var (origin, back) && back == direction && buttons.Contains(origin) ? origin
            : before is null ? buttons.FirstOrDefault()
            : KeyMap.Neighbour(before, buttons, direction);
        if (next is not null && next == before && direction.Y != 0 && !isChosen && KeyMap.Pages is not null)
        {
            next = KeyMap.Beside(next, buttons) ?? next;
        }
        if (direction.X != 0 && TurnPage(KeyMap.PageArrow(buttons, toRight: direction.X > 0), next, toRight: direction.X > 0))
        {
            return;
        }
        GoTo(next);
        wayBack = before is null || next == before ? null : (before, -direction);
        KeyMap.Reveal(next, isLast: next == before, direction);
    }

    /// <summary>
    /// Left and right turn pages until up, down or Tab has moved the keys, and afterwards at the two arrows for it and on the way to one
    /// of them. The keys then stand at what the new page has for them, as Enter would only turn on at an arrow.
    /// </summary>
    private bool TurnPage(Button? arrow, Button? next, bool toRight)
    {
        var isAtArrow = Focus is not null && arrow is not null && (next == arrow || KeyMap.TurnsPages(Focus));
        if (!isAtArrow && (isChosen || KeyMap.Pages is null))
        {
            return false;
        }
        if (KeyMap.Pages is { } pages)
        {
            pages.Turn(toRight);
            GoTo(KeyChoices.WayOn(KeyMap.Buttons()) is null ? arrow : null);
            trail.End();
        }
        else
        {
            arrow!.Press();
            GoTo(arrow);
        }
        return true;
    }
}

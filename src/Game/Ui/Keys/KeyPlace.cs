namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand. Until the player moves them that is where <see cref="KeyChoices"/> says, and behind a panel that has closed the door
/// to it.
/// </summary>
internal sealed class KeyPlace
{
    /// <summary>Whoever presses on faster hasn't seen yet that the next press would begin a run.</summary>
    private const float SecondsToSee = 0.5f;

    /// <summary>Who presses so often on what sleeps wants to leave.</summary>
    private const int MostStrayPresses = 6;

    private readonly LeftDoors doors = new();
    private readonly EnterTrail trail = new();

    /// <summary>What Enter has pressed since the player moved the keys there.</summary>
    private KeyDoor? pressed;

    private float wakesAt;
    private int strayPresses;
    private float latestPressAt;

    public Button? Button { get; private set; }

    /// <summary>The player has moved the keys there.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>
    /// The keys stay where the player has pressed, but a press there would now take what the last one didn't. Only whoever rests, or moves the keys,
    /// means that, too; coins, diamonds and videos wait for a move.
    /// </summary>
    public bool IsAsleep => HasChanged && (Clock.RealTime < wakesAt || !KeyChoices.IsFree(Button!));

    private bool HasChanged => (IsChosen ? pressed : trail.Latest) is { IsOpen: false } door && door.Button == Button;

    public void GoTo(Button? button) => (Button, IsChosen, pressed) = (button, button is not null, null);

    /// <summary>Lets go of what no longer holds since the last step.</summary>
    public void Forget(bool isInMenus)
    {
        if (Input.WasPointerPressed || !isInMenus)
        {
            doors.Clear();
        }
        if (IsChosen || Input.WasPressed(Key.Escape) || !isInMenus)
        {
            trail.End();
        }
        if (Input.WasPointerPressed)
        {
            GoTo(null);
        }
        else if (Button is not null && !KeyMap.IsWithinReach(Button))
        {
            if (IsChosen)
            {
                doors.Add(pressed ?? new(Button, isHidden: KeyMap.IsOnTop(Button)));
            }
            GoTo(null);
        }

        if (!HasChanged)
        {
            (wakesAt, strayPresses) = (Clock.RealTime + SecondPress.SecondsOfRest, 0);
        }
    }

    /// <summary>
    /// Finds the place of who hasn't moved the keys: what leads on, the free door just left, or what else the screen has that is free.
    /// </summary>
    public void Find(List<Button> buttons)
    {
        if (doors.Take() is { } door && (door.IsWithinMeans || !trail.IsFollowed))
        {
            var leadsOn = KeyChoices.WayOn(buttons) is { } wayOn && wayOn != door.Button;
            if (door.IsWithinMeans || door.IsHidden || ((door.IsFree || door.IsBoughtUp) && !leadsOn))
            {
                GoTo(door.Button);
                pressed = door;
                return;
            }
            if (!door.IsFree && !door.IsOpen || door.Toll is Toll.Film or Toll.TooMuch)
            {
                trail.Spend(door.Button);
            }
        }
        trail.PassWhatHasGone();
        Button = First(buttons);
    }

    public Button? First(List<Button> buttons) => KeyChoices.First(buttons, trail.Tried, trail.Held(buttons));

    /// <summary>What Enter presses: at what is paged, that to which the page leads.</summary>
    public Button? Target(List<Button> buttons) =>
        Button is not null && KeyPager.IsPlace(Button) ? KeyChoices.WayOn(buttons) ?? Button : Button;

    public KeyGuide? Guide(List<Button> buttons) =>
        (Button ?? First(buttons)) is { } place ? KeyGuide.Find(place, buttons, HasChanged ? Button : trail.Spent) : null;

    /// <summary>Presses what is there, or the way on for who hasn't seen the keys yet.</summary>
    public void Press(List<Button> buttons)
    {
        var isHasty = Clock.RealTime < latestPressAt + SecondsToSee;
        latestPressAt = Clock.RealTime;
        if (IsAsleep)
        {
            Refuse();
            return;
        }
        var wayOn = IsChosen ? null : KeyChoices.WayOn(buttons);
        if ((Button ?? wayOn) is { } button && (Input.WasPressed(Key.Enter) || !KeyChoices.NeedsEnter(button)))
        {
            if (!IsChosen && isHasty && button.Toll == Toll.Run)
            {
                button.ShakeHead();
                return;
            }
            if (IsChosen)
            {
                pressed = HasChanged ? new(button) : pressed ?? new(button);
            }
            else
            {
                trail.Add(button, isWayOn: button == wayOn);
            }
            (Target(buttons) ?? button).Press();
        }
    }

    private void Refuse()
    {
        var button = Button!;
        button.ShakeHead();
        wakesAt = Clock.RealTime + SecondPress.SecondsOfRest;
        if (++strayPresses == MostStrayPresses)
        {
            GoTo(null);
            trail.Spend(button);
        }
    }
}

namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand. Until the player moves them that is where <see cref="KeyChoices"/> says, and behind a panel that has closed the door
/// to it.
/// </summary>
internal sealed class KeyPlace
{
    private readonly LeftDoors doors = new();
    private readonly EnterTrail trail = new();

    /// <summary>What Enter has pressed since the player moved the keys there.</summary>
    private KeyDoor? pressed;

    public Button? Button { get; private set; }

    /// <summary>The player has moved the keys there.</summary>
    public bool IsChosen { get; private set; }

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
        else if (pressed is { IsOpen: false } spent)
        {
            GoTo(null);
            trail.Spend(spent.Button);
        }
    }

    /// <summary>
    /// Finds the place of who hasn't moved the keys: what leads on, the free door just left, or what else the screen has that is free.
    /// </summary>
    public void Find(List<Button> buttons)
    {
        if (doors.Take() is { } door && !trail.IsFollowed)
        {
            if (!door.IsOpen)
            {
                trail.Spend(door.Button);
            }
            else if (door.IsHidden || (door.IsFree && KeyChoices.WayOn(buttons) is null))
            {
                GoTo(door.Button);
                return;
            }
        }
        trail.PassWhatHasGone();
        Button = First(buttons);
    }

    public Button? First(List<Button> buttons) => KeyChoices.First(buttons, trail.Tried);

    public KeyGuide? Guide(List<Button> buttons) =>
        (Button ?? First(buttons)) is { } place ? KeyGuide.Find(place, buttons, trail.Spent) : null;

    /// <summary>Presses what is there, or the way on for who hasn't seen the keys yet.</summary>
    public void Press(List<Button> buttons)
    {
        var wayOn = IsChosen ? null : KeyChoices.WayOn(buttons);
        if ((Button ?? wayOn) is { } button && (Input.WasPressed(Key.Enter) || !KeyChoices.NeedsEnter(button)))
        {
            if (IsChosen)
            {
                pressed ??= new(button);
            }
            else
            {
                trail.Add(button, isWayOn: button == wayOn);
            }
            (KeyPager.IsPlace(button) ? KeyChoices.WayOn(buttons) ?? button : button).Press();
        }
    }
}

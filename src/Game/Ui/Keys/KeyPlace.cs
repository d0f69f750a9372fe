namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand: at a screen's first good thing, and then where the player has gone or pressed, by whatever hand. When a screen
/// closes they stand where they did before it opened.
/// </summary>
internal sealed class KeyPlace
{
    /// <summary>Where they stood on the screens below.</summary>
    private readonly List<(Button Button, bool IsChosen, bool MayCost, bool IsLed)> doors = [];

    /// <summary>The player has gone or pressed there: they stay, whatever else comes.</summary>
    private bool isChosen;

    /// <summary>It already cost something when the player chose it. They leave what was free then and no longer is.</summary>
    private bool mayCost;

    /// <summary>Who has pressed what leads on is led to the next gift, and out where there is none.</summary>
    private bool isLed;

    private KeyStep latestStep;

    public Button? Button { get; private set; }

    public void GoTo(Button? button)
    {
        (Button, isChosen, isLed) = (button, button is not null, false);
        mayCost = button is not null && !KeyChoices.IsFree(button);
        Tapping.ByKeys.End();
    }

    /// <summary>As in the hub after a run.</summary>
    public void Arrive()
    {
        doors.Clear();
        (Button, isChosen, isLed) = (null, false, false);
    }

    /// <summary>Goes where a finger presses, and leaves what something covers.</summary>
    public void Follow(bool isInMenus)
    {
        // Escape leads back, not on.
        isLed &= !Input.WasPressed(Key.Escape);
        if (!isInMenus)
        {
            doors.Clear();
        }
        else if (Input.WasPointerPressed
            && HitTest.HandlerOf<IClickHandler>(HitTest.At(PointerRouter.Position)) is Button { Toll: not Toll.Touch } pressed)
        {
            GoTo(pressed);
        }
        LeaveWhatIsCovered();
    }

    public void Look(List<KeySpot> spots)
    {
        LeaveWhatIsCovered();
        if (!isChosen && TakeDoor() is ({ } door, true, var couldCost, var wasLed))
        {
            // What was behind it has been taken or read, or turned down: Enter would ask for it again.
            var isOffer = !KeyChoices.IsFree(door) || door.Toll == Toll.Wish;
            var isDone = isOffer || (wasLed && isLed && door.Toll != Toll.Gift);
            Button = (isDone ? KeyChoices.Onward(spots) : null) ?? (isOffer ? null : door);
            (isChosen, mayCost) = (Button is not null, couldCost && !isOffer);
        }
        isChosen = isChosen && MayStayAt(Button!);
        if (!isChosen)
        {
            Button = KeyChoices.First(spots)?.Button;
        }
        else if (isLed && Button!.Toll != Toll.Gift && KeyChoices.First(spots)?.Button is { Toll: Toll.Gift } next)
        {
            (Button, isLed) = (next, false);
        }
    }

    public void Step(Vector2 arrow)
    {
        var spots = KeySpot.All();
        var from = Button is null ? KeyChoices.First(spots) : SpotOf(Button, spots);
        if (from is not { } place)
        {
            GoTo(KeyChoices.AnswerTowards(spots, arrow));
        }
        else
        {
            var (turned, next) = KeyMap.Follow(place, spots, arrow, latestStep);
            if (turned is not null)
            {
                GoTo(place.Button);
                turned.Press();
                return;
            }
            if (next is not null)
            {
                latestStep = new(place.Button, next, arrow);
            }
            GoTo(next ?? place.Button);
            ListReader.Reveal(next ?? place.Button, isLast: next is null, arrow);
        }
    }

    /// <summary>Tab goes round all of them.</summary>
    public void StepOn()
    {
        var spots = KeySpot.All();
        var index = spots.FindIndex(spot => spot.Button == Button);
        var first = Button is null ? KeyChoices.First(spots)?.Button : null;
        GoTo(spots.Count == 0 ? null : first ?? spots[(index + 1) % spots.Count].Button);
    }

    /// <param name="isShown">Who hasn't seen the frame means what leads on.</param>
    public void Press(bool isShown)
    {
        var spots = KeySpot.All();
        Tapping.Aim = isShown ? TargetOf(spots) : KeyChoices.WayOn(spots);
        var counts = Tapping.ByKeys.Press(Tapping.Aim);
        if (Tapping.Aim is not { IsOn: true } target || (!Input.WasPressed(Key.Enter) && !IsForSpace(target)))
        {
            return;
        }
        if (!counts)
        {
            target.Refuse();
            return;
        }
        // An arrow that led to a door was no way on: who comes out stands there again.
        var hasStrayed = isChosen && !isLed && target.Toll == Toll.Free;
        (Button, isChosen, isLed) =
            (isShown ? Button : target, true, (target == KeyChoices.WayOn(spots) && !hasStrayed) || (isLed && target.Toll == Toll.Exit));
        mayCost = !KeyChoices.IsFree(Button!);
        Tapping.ByKeys.Enjoy(target);
        target.Press();
    }

    /// <summary>What Enter presses: where something is turned, what the screen is about, as that takes what one sees.</summary>
    public Button? TargetOf(List<KeySpot> spots) =>
        Button is { } button && SpotOf(button, spots) is { IsTurned: true } ? KeyChoices.Main(spots) ?? button : Button;

    /// <summary>What left and right turn here while Enter presses something else. Who only passes by turns nothing.</summary>
    public KeySpot? TurnedIn(List<KeySpot> spots) =>
        Button is { } button && TargetOf(spots) != button && SpotOf(button, spots) is var spot
            && KeyMap.Follow(spot, spots, Vector2.UnitX, latestStep).Turned is not null ? spot : null;

    public KeyGuide? GuideIn(List<KeySpot> spots) => Button is { } button ? KeyGuide.Find(SpotOf(button, spots), spots, latestStep) : null;

    /// <summary>It may be locked for a moment.</summary>
    private static KeySpot SpotOf(Button button, List<KeySpot> spots) =>
        KeySpot.Find(button, spots) ?? new(button, button.Layout.CanvasBounds);

    /// <summary>Space is the jump, and whoever still jumps must neither buy nor sit before a video.</summary>
    private static bool IsForSpace(Button button) => KeyChoices.IsFree(button) && button.Toll != Toll.Wish;

    private static bool IsOnTop(Button button) => UIManager.instance.GetTopPanel() is { } panel && button.Owner.IsWithin(panel);

    /// <summary>
    /// A frame has room there, and it takes no price of which the player didn't know. What has become too dear takes nothing. A goal whose prize
    /// was taken has nothing more to press.
    /// </summary>
    private bool MayStayAt(Button button) =>
        !KeyFrame.IsAsLargeAsTheScreen(button) && button is not { Toll: Toll.Free, Interactable: false } && (mayCost || button.Toll == Toll.TooMuch || KeyChoices.IsFree(button));

    private void LeaveWhatIsCovered()
    {
        if (Button is not null && !PointerRouter.IsInSight(Button))
        {
            LeaveDoor(Button);
        }
    }

    private void LeaveDoor(Button button)
    {
        // What leads on, a taken gift and an answer have done their part when they go. What something covers is a door.
        var isGone = button is not { Exists: true, Owner.IsActiveInWorld: true };
        var isDone = !button.Exists || (isLed && isGone && IsOnTop(button)) || KeyChoices.IsAnswer(button);
        doors.RemoveAll(door => door.Button == button);
        doors.Add((button, isChosen && !isDone, mayCost, isLed));
        (Button, isChosen) = (null, false);
    }

    /// <summary>The latest that is there again. Those behind it are forgotten with it.</summary>
    private (Button? Button, bool IsChosen, bool MayCost, bool IsLed) TakeDoor()
    {
        doors.RemoveAll(static door => !door.Button.Exists);
        var latest = doors.FindLastIndex(static door => IsOnTop(door.Button) && PointerRouter.IsInSight(door.Button));
        if (latest < 0)
        {
            return default;
        }
        var door = doors[latest];
        doors.RemoveRange(latest, doors.Count - latest);
        return door;
    }
}

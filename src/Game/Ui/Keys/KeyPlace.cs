namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand: at a screen's first good thing, and then where the player has gone or pressed, by whatever hand. When a screen
/// closes they stand where they did before it opened.
/// </summary>
internal sealed class KeyPlace
{
    /// <summary>What was chosen on the screens below.</summary>
    private readonly List<Choice> doors = [];

    /// <summary>Where the player has gone or pressed: the keys stay, whatever else comes.</summary>
    private Choice? chosen;

    /// <summary>Where they stand by themselves.</summary>
    private Button? first;

    /// <summary>The latest press was on what leads on, or brought a video: the keys go to the next gift, and out where there is none.</summary>
    private bool isLed;

    private KeyStep latestStep;

    public Button? Button => chosen?.Button ?? first;

    /// <summary>
    /// Somebody wants another answer than the one that takes nothing: an arrow came before it could choose, or a video was broken off. The keys
    /// stand at none by themselves until an arrow chooses again, or Enter leads to that other one.
    /// </summary>
    public bool IsUndecided { get; set; }

    /// <summary>Enter has closed a screen by pressing on, and the player hasn't gone anywhere since.</summary>
    public bool IsLedOut { get; private set; }

    /// <param name="isSought">The player goes there, and isn't led.</param>
    public void GoTo(Button? button, bool isSought = true) =>
        (chosen, first, isLed, IsLedOut, IsUndecided) = (Choice.Of(button, isSought), null, false, false, false);

    /// <summary>As in the hub after a run.</summary>
    public void Arrive()
    {
        doors.Clear();
        GoTo(null);
    }

    /// <summary>Goes where a finger presses, and leaves what something covers.</summary>
    public void Follow(bool isInMenus)
    {
        isLed &= !Input.WasPressed(Key.Escape) && !Input.WasPointerPressed;
        if (!isInMenus)
        {
            doors.Clear();
            IsUndecided = false;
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
        if (chosen is null && TakeDoor() is { } door)
        {
            // Who presses on has had what was there, and buys no more of it, unless there is only the way out.
            isLed &= door.Toll != Toll.TooMuch && door.Button.Toll is not (Toll.Gift or Toll.Film)
                && (door.Price is null || spots.Exists(static spot => KeyChoices.LeadsOn(spot.Button)));

            // But whoever chose the door stands there again, and is only led on when they come out once more.
            isLed &= !door.IsSought || door.Price is not null;
            chosen = (isLed ? Choice.Of(KeyChoices.Onward(spots)) : null) ?? door with { IsSought = false };
        }
        Readiness.Keys.Expected = chosen is { Toll: Toll.TooMuch, Button: { Toll: Toll.Price } wished } ? wished : null;
        if (chosen is not null && !MayStayAt(chosen))
        {
            // Nobody who goes on pressing behind a purchase wants to turn its page.
            chosen = chosen.Price is not null && KeyChoices.Costs(chosen.Button) ? Choice.Of(KeyChoices.Onward(spots)) : null;
        }
        first = FirstIn(spots);
        if (isLed && first?.Toll == Toll.Gift)
        {
            GoTo(first, isSought: false);
        }
    }

    public void Step(Vector2 arrow)
    {
        var spots = KeySpot.All();
        if ((Button ?? FirstIn(spots)) is not { } start)
        {
            GoTo(KeyChoices.AnswerTowards(spots, arrow));
            return;
        }
        var (turned, next) = KeyMap.Follow(SpotOf(start, spots), spots, arrow, latestStep);
        if (turned is not null)
        {
            GoTo(KeySpot.Find(turned, spots)?.Button);
            KeyHabit.NoteTurn();
            turned.Press();
            return;
        }
        if (next is { Button: var neighbour })
        {
            latestStep = new(start, neighbour, arrow);
        }
        GoTo(next?.Button ?? start);
        ListReader.Reveal(Button!, isLast: next is null, arrow);
    }

    /// <summary>Tab goes round all of them.</summary>
    public void StepOn()
    {
        var spots = KeySpot.All();
        var index = spots.FindIndex(spot => spot.Button == Button);
        var start = Button is null ? KeyChoices.First(spots)?.Button : null;
        GoTo(spots.Count == 0 ? null : start ?? spots[(index + 1) % spots.Count].Button);
    }

    /// <param name="isShown">Who has put a mouse aside, or is on the road, sees no frame and means what leads on.</param>
    /// <returns>Whether it wasn't refused.</returns>
    public bool Press(bool isShown)
    {
        var spots = KeySpot.All();
        if (Button is null && IsUnwanted(KeyChoices.First(spots)) && KeyChoices.Answers(spots).Find(KeyChoices.Costs) is { } wanted)
        {
            // It costs something, so Enter only leads there.
            Readiness.Keys.Press(null);
            GoTo(wanted);
            return true;
        }
        Readiness.Aim = isShown ? TargetOf(spots) : KeyChoices.WayOn(spots);
        var counts = Readiness.Keys.Press(Readiness.Aim);
        if (isShown && Readiness.Aim is null && KeyChoices.ForPage(spots) is { } seen)
        {
            // Whoever has turned to it means it, and others have to see the price first.
            if (chosen is not null)
            {
                Readiness.Keys.End();
            }
            GoTo(seen);
            return true;
        }
        if (Readiness.Aim is not { IsOn: true } target)
        {
            return true;
        }
        if (!counts || (!Input.IsDown(Key.Enter) && !IsForSpace(target)))
        {
            target.Refuse();
            return false;
        }
        // Whoever opens a tab wants what lies on it. An arrow that led to a door was no way on, and they stand at the way out by themselves where
        // nothing is better.
        var isOnWay = chosen is null || isLed;
        IsLedOut = isOnWay && target.Toll == Toll.Exit;
        isLed = IsLedOut || target is Toggle { Exclusive: true } || target.Toll == Toll.Film
            || (target == KeyChoices.WayOn(spots) && (isOnWay || target.Toll != Toll.Free));

        // What was just bought there may still be ticked off, before the next price comes.
        if (chosen is not { Price: not null } || chosen.Button != target || !KeyChoices.IsFree(target))
        {
            chosen = Choice.Of(isShown ? Button : target, chosen?.IsSought == true);
        }
        Readiness.Keys.Enjoy(target);
        target.Press();
        return true;
    }

    /// <summary>
    /// What Enter presses: where something is turned, what the screen is about, or what can be done with the thing that one sees. Null where it
    /// only leads to that, as it has a price. So only pages to read are turned by it.
    /// </summary>
    public Button? TargetOf(List<KeySpot> spots) =>
        Button is not { } button || SpotOf(button, spots) is not { IsTurned: true } ? Button
        : KeyChoices.Main(spots) ?? KeyChoices.ForPage(spots) switch
        {
            null => button,
            var deed => KeyChoices.IsFree(deed) ? deed : null,
        };

    /// <summary>
    /// The arrow keys that do something special here: they choose an answer or turn what can be turned, and show the way there to who has
    /// never turned anything.
    /// </summary>
    public List<(Button Button, Vector2 Arrow)> SignsIn(List<KeySpot> spots)
    {
        if (chosen is null && first is null or { IsAnswer: true } && KeyChoices.Answers(spots) is [var start, .., var end] answers)
        {
            var arrow = KeyChoices.WayThrough(answers);
            return new List<(Button Button, Vector2)> { (start, -arrow), (end, arrow) }.FindAll(sign => sign.Button != first);
        }
        if (Button is null)
        {
            return [];
        }
        var place = SpotOf(Button, spots);
        var turns = KeyMap.Arrows.Where(static arrow => arrow.X != 0)
            .Select(arrow => (KeyMap.Follow(place, spots, arrow, latestStep).Turned, arrow)).Where(static turn => turn.Turned is not null).ToList();
        if (turns.Count > 0)
        {
            return turns!;
        }
        return !KeyHabit.HasTurned && spots.Find(static spot => spot.IsTurned) is { IsTurned: true } unknown
            && KeyMap.ArrowTo(unknown.Button, place, spots, latestStep) is { } way ? [(unknown.Button, way)] : [];
    }

    public KeyGuide? GuideIn(List<KeySpot> spots) => Button is { } button ? KeyGuide.Find(SpotOf(button, spots), spots, latestStep) : null;

    private Button? FirstIn(List<KeySpot> spots) => KeyChoices.First(spots) is { } best && !IsUnwanted(best) ? best.Button : null;

    /// <summary>It takes nothing, and somebody has tried to give another answer.</summary>
    private bool IsUnwanted(KeySpot? answer) => IsUndecided && answer is { Button: var button } && KeyChoices.IsCalmAnswer(button);

    /// <summary>It may be locked for a moment.</summary>
    private static KeySpot SpotOf(Button button, List<KeySpot> spots) =>
        KeySpot.Find(button, spots) ?? new(button, button.Layout.CanvasBounds);

    /// <summary>Space is the jump, and whoever still jumps must neither buy nor sit before a video.</summary>
    private static bool IsForSpace(Button button) => KeyChoices.IsFree(button) && button.Toll != Toll.Wish;

    private static bool IsOnTop(Button button) => UIManager.instance.GetTopPanel() is { } panel && button.Owner.IsWithin(panel);

    /// <summary>A frame has room there, something is or was to be had, and it takes no price of which the player didn't know.</summary>
    private static bool MayStayAt(Choice choice) => !KeyFrame.IsAsLargeAsTheScreen(choice.Button)
        && (choice.Button.Interactable || choice.Button.Toll != Toll.Free)
        && (!KeyChoices.Costs(choice.Button) || choice.Price == choice.Button.Purpose);

    private void LeaveWhatIsCovered()
    {
        if (Button is null || PointerRouter.IsInSight(Button))
        {
            return;
        }
        // What something covers is a door. An answer, what leads on and a way out have done their part when they go.
        if (chosen is { Button: { Exists: true, IsAnswer: false } door }
            && (door.Owner.IsActiveInWorld || (door.Toll != Toll.Exit && !(isLed && IsOnTop(door)))))
        {
            doors.Add(chosen);
        }
        IsUndecided |= chosen is { Button: { IsAnswer: true, Toll: Toll.Film or Toll.Price } };
        (chosen, first) = (null, null);
    }

    /// <summary>The latest that is there again. Those behind it are forgotten with it.</summary>
    private Choice? TakeDoor()
    {
        var latest = doors.FindLastIndex(static door => PointerRouter.IsInSight(door.Button) && IsOnTop(door.Button));
        if (latest < 0)
        {
            return null;
        }
        var door = doors[latest];
        doors.RemoveRange(latest, doors.Count - latest);
        return door;
    }

    /// <summary>What was to be had there when the player chose it.</summary>
    /// <param name="Price">
    /// What that was for. Null for what was free: the keys leave it once it no longer is, and a price for something else, as after a friend has
    /// come who can now grow.
    /// </param>
    /// <param name="IsSought">The player went there, wasn't led, and hasn't come back from behind it yet.</param>
    private sealed record Choice(Button Button, Toll Toll, string? Price, bool IsSought)
    {
        public static Choice? Of(Button? button, bool isSought = false) =>
            button is null ? null : new(button, button.Toll, KeyChoices.IsFree(button) ? null : button.Purpose, isSought);
    }
}

namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand: at a screen's first good thing, and then where the player has gone or pressed, by whatever hand. When a screen
/// closes they stand where they did before it opened.
/// </summary>
internal sealed class KeyPlace
{
    private enum Way
    {
        /// <summary>To what the player has chosen.</summary>
        There,

        /// <summary>Who has pressed what leads on is led to the next gift, and out where there is none.</summary>
        On,

        /// <summary>The same behind a screen on which nothing more was to be had: nobody wants to see it again.</summary>
        Out,

        /// <summary>Nothing was taken.</summary>
        Back,
    }

    /// <summary>Where they stood on the screens below.</summary>
    private readonly List<Door> doors = [];

    /// <summary>
    /// What was to be had there when the player chose it, if that cost something. They leave what was free then and no longer is, and a price
    /// for something else, as after a friend has come who can now grow.
    /// </summary>
    private string? pricedFor;

    /// <summary>There was a gift when the player pressed. A tray that opens takes the sign off its button.</summary>
    private bool wasGift;

    /// <summary>Where the latest press has led.</summary>
    private Way way;

    private KeyStep latestStep;

    public Button? Button { get; private set; }

    /// <summary>The player has gone or pressed there: they stay, whatever else comes.</summary>
    public bool IsChosen { get; private set; }

    private bool IsLed => way is Way.On or Way.Out;

    public void GoTo(Button? button) =>
        (Button, IsChosen, way, pricedFor, wasGift) = (button, button is not null, Way.There, PurposeOf(button), button?.Toll == Toll.Gift);

    /// <summary>As in the hub after a run.</summary>
    public void Arrive()
    {
        doors.Clear();
        (Button, IsChosen, way) = (null, false, Way.There);
    }

    /// <summary>Goes where a finger presses, and leaves what something covers.</summary>
    public void Follow(bool isInMenus)
    {
        if (Input.WasPressed(Key.Escape))
        {
            way = Way.Back;
        }
        if (!isInMenus)
        {
            doors.Clear();
        }
        else if (Input.WasPointerPressed)
        {
            var target = HitTest.HandlerOf<IClickHandler>(HitTest.At(PointerRouter.Position));
            if (target is Button { Toll: not Toll.Touch } pressed)
            {
                GoTo(pressed);
            }
            way = target is CloseBeside || Refuses(target as Button) ? Way.Back : Way.There;
        }
        LeaveWhatIsCovered();
    }

    public void Look(List<KeySpot> spots)
    {
        LeaveWhatIsCovered();
        if (!IsChosen && TakeDoor() is { IsChosen: true } door)
        {
            // What was behind it has been taken, or the video seen.
            var hasGone = !PointerRouter.IsInSight(door.Button) || (door.Button.Toll == Toll.Film && way != Way.Back);

            // Who presses on has had what was there, and buys no more of it, unless there is only the way out.
            var isHad = way == Way.Out || door.WasGift
                || (!door.WasTooMuch && spots.Exists(static spot => KeyChoices.LeadsOn(spot.Button)));
            var isDone = hasGone || (IsLed && isHad && door.Button.Toll != Toll.Gift);
            Button = (isDone ? KeyChoices.Onward(spots) : null) ?? (hasGone ? null : door.Button);
            (IsChosen, pricedFor) = (Button is not null, Button == door.Button ? door.PricedFor : null);
            way = isDone ? way : Way.There;
            if (door.WasTooMuch && Button is not null)
            {
                Readiness.Keys.Expect(Button);
            }
        }
        if (IsChosen && !MayStayAt(Button!, spots))
        {
            // Nobody who goes on pressing behind a purchase wants to turn its page.
            Button = pricedFor is not null && KeyChoices.Costs(Button!) ? KeyChoices.Onward(spots) : null;
            (IsChosen, pricedFor) = (Button is not null, null);
        }
        if (!IsChosen)
        {
            Button = KeyChoices.First(spots)?.Button;
        }
        else if (IsLed && Button!.Toll != Toll.Gift && KeyChoices.First(spots)?.Button is { Toll: Toll.Gift } next)
        {
            (Button, way) = (next, Way.There);
        }
    }

    public void Step(Vector2 arrow)
    {
        var spots = KeySpot.All();
        KeySpot? from = (Button ?? KeyChoices.First(spots)?.Button) is { } start ? SpotOf(start, spots) : null;
        if (from is not { } place)
        {
            GoTo(KeyChoices.AnswerTowards(spots, arrow));
        }
        else
        {
            var (turned, next) = KeyMap.Follow(place, spots, arrow, latestStep);
            if (turned is not null)
            {
                // The other arrow turns back, also where it would have led away. A price is that of what one turns away from.
                var isLeft = KeyMap.TurnedFrom(place, spots, -arrow) is null || !KeyChoices.IsFree(place.Button);
                GoTo(isLeft ? KeySpot.Find(turned, spots)?.Button : place.Button);
                KeyHabit.NoteTurn();
                turned.Press();
                return;
            }
            if (next is { Button: var neighbour })
            {
                // Nobody wants back to where no frame was.
                latestStep = KeyFrame.IsAsLargeAsTheScreen(place.Button) ? default : new(place.Button, neighbour, arrow);
            }
            GoTo(next?.Button ?? place.Button);
            ListReader.Reveal(Button!, isLast: next is null, arrow);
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

    /// <param name="isShown">Who has put a mouse aside, or is on the road, sees no frame and means what leads on.</param>
    /// <returns>Whether it wasn't refused.</returns>
    public bool Press(bool isShown)
    {
        var spots = KeySpot.All();
        Readiness.Aim = isShown ? TargetOf(spots) : KeyChoices.WayOn(spots);
        var counts = Readiness.Keys.Press(Readiness.Aim);
        if (isShown && Readiness.Aim is null && KeyChoices.ForPage(spots) is { } seen)
        {
            LeadTo(seen);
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
        // An arrow that led to a door was no way on: who comes out stands there again.
        var hasStrayed = IsChosen && way == Way.There && target.Toll == Toll.Free;

        // What was just bought there may still be ticked off, before the next price comes.
        var wasThere = IsChosen && Button == target;

        // Whoever opens a tab wants what lies on it.
        var leadsOn = target is Toggle { Exclusive: true } || (target == KeyChoices.WayOn(spots) && !hasStrayed);

        // They stand at the way out by themselves where nothing is better. Who has come from a price has had something.
        leadsOn |= target.Toll == Toll.Exit && (IsLed || !IsChosen);
        var isEmpty = target.Toll is Toll.On or Toll.Exit && spots.TrueForAll(static spot => KeyChoices.IsFree(spot.Button))
            && doors is not [.., { PricedFor: not null }];
        way = leadsOn ? isEmpty ? Way.Out : Way.On : Refuses(target) ? Way.Back : Way.There;
        (Button, IsChosen, wasGift) = (isShown ? Button : target, true, target.Toll == Toll.Gift);
        pricedFor = PurposeOf(Button) ?? (wasThere ? pricedFor : null);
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
        if (Button is null)
        {
            return KeyChoices.Answers(spots) is [var first, .., var last] answers && KeyChoices.WayThrough(answers) is var arrow
                ? [(first, -arrow), (last, arrow)]
                : [];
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

    /// <summary>From what one sees to what can be done with it. Whoever has turned to it means it, and others have to see the price first.</summary>
    private void LeadTo(Button button)
    {
        if (IsChosen)
        {
            Readiness.Keys.End();
        }
        GoTo(button);
    }

    private static bool Refuses(Button? button) => button?.Toll is Toll.No or Toll.Exit;

    /// <summary>It may be locked for a moment.</summary>
    private static KeySpot SpotOf(Button button, List<KeySpot> spots) =>
        KeySpot.Find(button, spots) ?? new(button, button.Layout.CanvasBounds);

    /// <summary>Space is the jump, and whoever still jumps must neither buy nor sit before a video.</summary>
    private static bool IsForSpace(Button button) => KeyChoices.IsFree(button) && button.Toll != Toll.Wish;

    private static bool IsOnTop(Button button) => UIManager.instance.GetTopPanel() is { } panel && button.Owner.IsWithin(panel);

    /// <summary>Null for what is free. What is too dear may come within reach.</summary>
    private static string? PurposeOf(Button? button) => button is not null && !KeyChoices.IsFree(button) ? button.Purpose : null;

    /// <summary>A frame has room there, and it takes no price of which the player didn't know.</summary>
    private bool MayStayAt(Button button, List<KeySpot> spots) =>
        !KeyFrame.IsAsLargeAsTheScreen(button) && (!KeyChoices.Costs(button) || pricedFor == button.Purpose) && !IsDead(button, spots);

    /// <summary>Nothing more is to be had there. Where something was bought the keys stay all the same, unless something leads on.</summary>
    private static bool IsDead(Button button, List<KeySpot> spots) => !button.Interactable
        && (button.Toll == Toll.Free || (button.Toll == Toll.TooMuch && KeyChoices.WayOn(spots) is not null));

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
        var isDone = !button.Exists || (IsLed && isGone && IsOnTop(button)) || button.IsAnswer;
        doors.RemoveAll(door => door.Button == button);
        doors.Add(new(button, IsChosen && !isDone, pricedFor, WasGift: !isDone && wasGift,
            WasTooMuch: button.Toll == Toll.TooMuch));
        (Button, IsChosen) = (null, false);
    }

    /// <summary>The latest that is there again, or was a gift and has gone. Those behind it are forgotten with it.</summary>
    private Door? TakeDoor()
    {
        doors.RemoveAll(static door => !door.Button.Exists);
        var latest = doors.FindLastIndex(static door => IsOnTop(door.Button)
            && (PointerRouter.IsInSight(door.Button) || (door.WasGift && !door.Button.Owner.Active)));
        if (latest < 0)
        {
            return null;
        }
        var door = doors[latest];
        doors.RemoveRange(latest, doors.Count - latest);
        return door;
    }

    /// <param name="PricedFor">See <see cref="pricedFor"/>.</param>
    private sealed record Door(Button Button, bool IsChosen, string? PricedFor, bool WasGift, bool WasTooMuch);
}

namespace Tumbleway.Game;

/// <summary>
/// Lets the keys press every button. In the menus a golden frame shows where they stand, Enter and Space press what is in it, and the
/// arrows and Tab move it. On the road it only comes out at Tab.
/// </summary>
public sealed class KeyboardControl : Component
{
    private static readonly List<Button> Nothing = [];

    /// <summary>What is free can come a moment after the rest, and the keys then go there.</summary>
    private const float SecondsBetweenLooks = 0.15f;

    private const float SecondsBetweenHops = 0.9f;
    private const float AnswerScale = 1.6f;

    public KeyFrame Frame = null!;

    /// <summary>Tells that Enter presses what is in the frame.</summary>
    public KeySign Enter = null!;

    /// <summary>Tells which arrow leads to what a hand points at. Where the keys stand there, <see cref="Enter"/> does.</summary>
    public KeySign Arrows = null!;

    /// <summary>Small ones at what two arrows do here: see <see cref="KeyPlace.SignsIn"/>.</summary>
    public KeySign TurnsBack = null!;
    public KeySign TurnsOn = null!;

    private static KeyboardControl? instance;

    private readonly KeyHabit habit = new();
    private readonly KeyPlace place = new();
    private KeyGuide? guide;

    /// <summary>Where the keys stand: a button, two arrows with what lies between them, or all answers to a question that is open.</summary>
    private readonly List<Button> framed = [];

    private List<(Button Button, Vector2 Arrow)> signs = [];

    private float nextLook;

    /// <summary>Enter was pressed where only an arrow answers, or an arrow before it could. The keys that answer hop from then on until one is pressed.</summary>
    private float nextHop = float.PositiveInfinity;

    /// <summary>
    /// The one key that was pressed while keys rested, and only when one saw them wake. As soon as it can an arrow chooses an answer, and Enter
    /// presses what takes nothing.
    /// </summary>
    private Vector2? earlyArrow;
    private bool isEnterEarly;
    private bool hasPressedEarly;

    /// <summary>The player's last answer came by a key, or there was none yet.</summary>
    public static bool IsInUse { get; internal set; }

    /// <summary>See <see cref="KeyPlace.IsLedOut"/>.</summary>
    public static bool IsLedOut => IsInUse && instance.OrNull() is { place.IsLedOut: true };

    /// <summary>Where the arrow points that was just pressed.</summary>
    public static Vector2? Arrow =>
        Input.WasPressed(Key.Up) ? Vector2.UnitY
        : Input.WasPressed(Key.Down) ? -Vector2.UnitY
        : Input.WasPressed(Key.Left) ? -Vector2.UnitX
        : Input.WasPressed(Key.Right) ? Vector2.UnitX
        : null;

    /// <summary>The player is on the way somewhere by keys, or has come to that part, and nothing should go meanwhile.</summary>
    public static bool IsUsing(SceneObject part) =>
        IsInUse && instance.OrNull() is { } keys && ((keys.habit.IsBusy && IsInMenus) || keys.Focus?.Owner.IsWithin(part) == true);

    /// <summary>The keys have come to that part a moment ago.</summary>
    public static bool IsReachingFor(SceneObject part) =>
        IsInUse && instance.OrNull() is { habit.IsBusy: true, Focus: { } focus } && focus.Owner.IsWithin(part);

    /// <summary>The button at which the keys stand.</summary>
    public Button? Focus => place.Button;

    /// <summary>On the road the arrows steer the hero, unless a lesson has stopped him.</summary>
    internal static bool IsInMenus => Veil.ShownCount > 0 || !Master.IsAway || GuidManager.IsForcing || UIHighScore.IsShown;

    /// <summary>Who uses keys, and can't see yet what Enter would press, means nothing there. A button as large as the screen has no frame.</summary>
    private bool CanBeSeen => !IsInMenus || Frame.Owner.Active || (framed is [var only] && KeyFrame.IsAsLargeAsTheScreen(only));

    /// <summary>The player has arrived somewhere, and nothing is left of what was before.</summary>
    public static void Arrive() => instance.OrNull()?.place.Arrive();

    /// <summary>The player has what they came for. Enter means what leads on now, and takes or buys no more of it.</summary>
    public static void GoOn() => instance.OrNull()?.place.GoTo(null);

    /// <summary>A hand has come to where the keys may stand.</summary>
    public static void LookSoon() => instance.OrNull()?.nextLook = 0;

    protected override void Created() => instance = this;

    protected override void Step()
    {
        var wasInUse = IsInUse;
        IsInUse = habit.Note(IsInUse);
        if (Input.WasAnyPressed && !Readiness.WasEnterPressed && !Readiness.AreKeysResting)
        {
            Readiness.Keys.Move();
        }
        if (!Input.IsDown(Key.Enter))
        {
            Readiness.Keys.LetGo();
        }
        place.Follow(IsInMenus);
        var isArrowEarly = IsInMenus && Readiness.AreKeysResting && Arrow is not null;
        place.IsUndecided |= isArrowEarly;
        nextHop = isArrowEarly ? 0 : Focus is not null || !IsInMenus ? float.PositiveInfinity : Readiness.WasEnterPressed ? 0 : nextHop;
        if (Readiness.AreKeysResting)
        {
            if (Input.WasAnyPressed)
            {
                // Whoever still steers or strikes doesn't mean what has just opened.
                var isHeard = !hasPressedEarly && Readiness.AreAllWaking;
                (earlyArrow, isEnterEarly, hasPressedEarly) = (isHeard ? Arrow : null, isHeard && Input.WasPressed(Key.Enter), true);
            }
        }
        else if (earlyArrow is { } choice && IsInMenus && Focus is null)
        {
            Readiness.Keys.End();
            place.Step(choice);
        }
        else if (isEnterEarly && Readiness.Aim is { } aim && Takes.TakenBy(aim).Stake == Stake.None)
        {
            place.Press(isShown: true);
        }
        else if (Input.WasPressed(Key.Tab))
        {
            place.StepOn();
        }
        else if (IsInMenus && (!Readiness.Keys.IsPlaying || Focus is null or { IsAnswer: true }) && Arrow is { } direction)
        {
            place.Step(direction);
        }
        else if (InputField.HasKeys)
        {
            // Who has typed goes on.
            if (Input.WasPressed(Key.Enter))
            {
                place.Press(isShown: false);
            }
        }
        else if (Readiness.WasEnterPressed && (!wasInUse || CanBeSeen))
        {
            if (!place.Press(isShown: wasInUse && Focus is not null))
            {
                // Space neither pays nor starts a video.
                Enter.Owner.Require<Hop>().Play();
            }
        }
        else if (Readiness.WasEnterPressed)
        {
            // A prize that was sent away, too, was a press, and a price behind it sleeps.
            Readiness.Keys.Press(null);
        }

        if (!Readiness.AreKeysResting)
        {
            (earlyArrow, isEnterEarly, hasPressedEarly) = (null, false, false);
        }
        if (Focus is null || Input.WasAnyPressed || Clock.RealTime >= nextLook)
        {
            LookRound();
        }
        ShowSigns(isShown: IsInUse && !UIManager.instance.Prizes.IsShown);
    }

    private void LookRound()
    {
        nextLook = Clock.RealTime + SecondsBetweenLooks;
        (guide, Readiness.Aim) = (null, null);
        signs.Clear();
        framed.Clear();
        if (!IsInUse || !IsInMenus)
        {
            return;
        }
        var spots = KeySpot.All();
        place.Look(spots);
        (guide, signs, Readiness.Aim) = (place.GuideIn(spots), place.SignsIn(spots), place.TargetOf(spots));
        framed.AddRange(Focus is null ? KeyChoices.Answers(spots)
            : KeySpot.Find(Focus, spots) is { Previous: { } previous } ? [Focus, previous]
            : [Focus]);
    }

    private void ShowSigns(bool isShown)
    {
        // What would ignore Enter mustn't look ready for it.
        var sleep = Readiness.Aim?.Sleep ?? (Focus is null && framed.Count > 0 ? framed.Min(static answer => answer.Sleep) : 0);
        Frame.Surround(isShown ? framed : Nothing, sleep);
        Enter.Show(isShown && sleep == 0 ? Readiness.Aim : null);
        var arrow = guide?.Arrow;
        Arrows.Show(isShown && arrow is not null && arrow != Vector2.Zero ? guide?.Goal : null, arrow ?? default);
        ShowSmall(TurnsBack, isShown ? signs.ElementAtOrDefault(0) : default);
        ShowSmall(TurnsOn, isShown ? signs.ElementAtOrDefault(1) : default);
        if (TurnsBack.Owner.Active && Clock.RealTime >= nextHop)
        {
            if (Readiness.WasEnterPressed)
            {
                MusicManager.PlayOneShotUI("hint");
            }
            nextHop = Clock.RealTime + SecondsBetweenHops;
            TurnsBack.Owner.Require<Hop>().Play();
            TurnsOn.Owner.Require<Hop>().Play();
            framed.ForEach(static answer => answer.Owner.GetOrAdd<Hop>().Play());
        }
        PointingHand.Replaced = isShown && (arrow != Vector2.Zero || Enter.Owner.Active || sleep > 0) ? guide?.Hand : null;
    }

    /// <summary>The guide's sign is larger, and so are those at the answers to a question.</summary>
    private void ShowSmall(KeySign sign, (Button? Button, Vector2 Arrow) key)
    {
        sign.Owner.LocalScale = new Vector3(key.Button is { IsAnswer: true } ? AnswerScale : 1);
        sign.Show(key.Button == guide?.Goal ? null : key.Button, key.Arrow);
    }
}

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

    /// <summary>Tells that Enter presses what is in the frame.</summary>
    public KeySign Enter = null!;

    /// <summary>Tells which arrow leads to what a hand points at.</summary>
    public KeySign Arrows = null!;

    private readonly KeyHabit habit = new();
    private readonly KeyPlace place = new();
    private readonly KeySteps steps;
    private KeyGuide? guide;

    /// <summary>What Enter would press.</summary>
    private Button? target;

    /// <summary>To a question that is open, while the keys stand at none of them.</summary>
    private readonly List<Button> answers = [];

    /// <summary>The guide's goal at the last press. Whoever has seen the arrow there and still presses Enter wants to leave.</summary>
    private Button? seenGoal;

    private float nextLook;

    public KeyboardControl() => steps = new(place);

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
    public Button? Focus => place.Button;

    /// <summary>On the road the arrows steer the hero, unless a lesson has stopped him.</summary>
    private static bool IsInMenus => Veil.ShownCount > 0 || !Master.IsAway || GuidManager.IsForcing;

    /// <summary>There is nothing free but the way out: before Enter takes it, it shows what else there is.</summary>
    private bool IsExitSpared => !place.IsChosen && guide is { IsBesideExit: true, Goal: var goal } && goal != seenGoal;

    private static bool WasEnterPressed => Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space);

    protected override void Step()
    {
        IsInUse = habit.Note(IsInUse);
        place.Forget(IsInMenus);
        if (PointerRouter.IsAwaitingCalm)
        {
            // Whoever still steers or strikes doesn't mean what has just opened.
        }
        else if (Input.WasPressed(Key.Tab))
        {
            steps.Round();
            nextLook = 0;
        }
        else if (IsInMenus && Arrow is { } direction)
        {
            steps.Step(direction, Arrows.Owner.Active && guide is { Goal: var goal, Arrow: var arrow } && arrow == direction ? goal : null);
            nextLook = 0;
        }
        else if (WasEnterPressed && !PointerRouter.AreKeysResting && !KeyMap.IsTyping)
        {
            Press();
        }

        if ((Focus is null && answers.Count == 0) || Clock.RealTime >= nextLook)
        {
            LookRound();
        }
        ShowSigns(isShown: IsInUse && !UIManager.instance.Prizes.IsShown);
    }

    private void LookRound()
    {
        nextLook = Clock.RealTime + SecondsBetweenLooks;
        (guide, target) = (null, null);
        answers.Clear();
        if (!IsInUse || !IsInMenus || PointerRouter.IsResting)
        {
            if (!place.IsChosen)
            {
                place.GoTo(null);
            }
            return;
        }
        var buttons = KeyMap.Buttons();
        if (!place.IsChosen)
        {
            place.Find(buttons);
        }
        (guide, target) = Focus is null ? (null, null) : (place.Guide(buttons), place.Target(buttons));
        if (Focus is null)
        {
            answers.AddRange(buttons.Where(KeyChoices.IsAnswer));
        }
    }

    private void Press()
    {
        if (!place.IsChosen && Focus is not null)
        {
            LookRound();
        }
        var isSpared = IsExitSpared;
        seenGoal = place.IsChosen ? null : guide?.Goal;
        if (isSpared)
        {
            Arrows.Owner.Get<Hop>()?.Play();
            return;
        }
        place.Press(KeyMap.Buttons());
    }

    private void ShowSigns(bool isShown)
    {
        var framed = isShown && !IsExitSpared ? Focus : null;
        if (framed is null && isShown && answers.Count > 0)
        {
            Frame.Surround(answers);
        }
        else
        {
            Frame.Surround(framed);
        }
        Enter.Show(habit.IsCurious && framed is not null && !place.IsAsleep ? target : null);
        Arrows.Show(isShown ? guide?.Goal : null, guide?.Arrow ?? default);
        PointingHand.Replaced = Arrows.Owner.Active ? guide?.Hand : null;
    }
}

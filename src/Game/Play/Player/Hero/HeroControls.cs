namespace Tumbleway.Game;

/// <summary>
/// The one gate for swipes and keys: whether the hero acts on one, what becomes of one that comes a moment too early, and in the
/// developer's log why another did nothing.
/// </summary>
internal sealed class HeroControls(PlayerControl hero)
{
    /// <summary>A jump or roll that is asked for this shortly before it is possible still happens.</summary>
    private const float PatienceSeconds = 0.25f;

    /// <summary>So does a lane change that an obstacle beside the hero turned away, if that has gone by this soon.</summary>
    private const float PassingSeconds = 0.6f;

    /// <summary>Whoever asks again just when it happens means the same one.</summary>
    private const float InsistenceSeconds = 0.2f;

    private const float DeveloperFlightSeconds = 5;
    private const float DeveloperRainbowSeconds = 10;

    private SwipeDir early;
    private float earlyUntil = float.NegativeInfinity;

    // The lane change that waits until something has gone by, and from which lane.
    private SwipeDir barred;
    private int barredIn;
    private float barredUntil = float.NegativeInfinity;
    private float insistsUntil = float.NegativeInfinity;

    /// <summary>The last swipe while somebody spoke.</summary>
    private SwipeDir? overheard;

    /// <summary>The last step in which somebody spoke.</summary>
    private long spokenAt = long.MinValue;

    /// <summary>Why the hero doesn't listen at all at the moment.</summary>
    private string? Deafness =>
        LevelModelManager.Instance is { IsTurnBased: true } ? "a duel is played by buttons"
        : !hero.EnableInput ? "a show is on"
        : hero.isRoadSpline || hero.curFlyingObject is ShuttleFly { isNormalFly: false } ? "the hero is carried"
        : !hero.characterState.canControl || !hero.character.isCanControl ? "a scene moves the hero"
        : null;

    public void Forget()
    {
        (hero.currentSwipe, overheard) = (null, null);
        earlyUntil = barredUntil = insistsUntil = float.NegativeInfinity;
        hero.Slash.Forget();
    }

    /// <summary>The hero waits while somebody speaks, and does what was asked for as soon as the road moves on.</summary>
    public void Overhear() => (overheard, spokenAt) = (hero.TakeDrag() ?? RunnerInput.PressedDirection ?? overheard, Clock.StepCount);

    public void Read()
    {
        if (overheard is not null)
        {
            Overhear();
        }
        var meant = overheard;
        overheard = null;
        if (Deafness is { } reason)
        {
            if (Input.WasPointerPressed || RunnerInput.IsKeyPressed)
            {
                Log.d($"No swipe is read: {reason}");
            }
            return;
        }
        if (LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            hero.Slash.Read();
            return;
        }
        if (Clock.Time <= earlyUntil && !IsTooEarly(early))
        {
            earlyUntil = float.NegativeInfinity;
            hero.HandleSwipe(early);
        }
        if (meant is { } direction)
        {
            hero.HandleSwipe(direction);
            return;
        }
        hero.HandleControls();
        if (spokenAt < Clock.StepCount - 1 || !Input.WasPressed(Key.Space))
        {
            hero.HandleDebugControls(); // else it has just turned the last line, and is no jump
        }
        if (Clock.Time <= barredUntil && hero.character.trackId == barredIn && hero.running.Lanes.IsClear(SideOf(barred)))
        {
            hero.HandleSwipe(barred);
            insistsUntil = Clock.Time + InsistenceSeconds;
        }
    }

    /// <summary>Whether the hero acts on a swipe now. A lesson that waits for this one goes on.</summary>
    public bool Admits(SwipeDir swipe)
    {
        var refusal = Refusal(swipe);
        if (refusal is null)
        {
            TellLessons(swipe);
            var isBarred = swipe is SwipeDir.Left or SwipeDir.Right && hero.IsRuning() && hero.running.Lanes.IsBarred(SideOf(swipe));
            (barred, barredIn, barredUntil) =
                (swipe, hero.character.trackId, isBarred ? Clock.Time + PassingSeconds : float.NegativeInfinity);
            if (swipe is SwipeDir.Up or SwipeDir.Down)
            {
                var isTooEarly = IsTooEarly(swipe);
                (early, earlyUntil) = (swipe, isTooEarly ? Clock.Time + PatienceSeconds : float.NegativeInfinity);
                refusal = isTooEarly ? "it waits until the hero is ready"
                    : (swipe == SwipeDir.Up ? hero.characterState.canJump() : hero.characterState.canRoll()) ? null
                    : "not in this pose";
            }
        }
        else if (IsHeldByLesson(swipe))
        {
            TutorialManager.instance!.Insist();
        }
        if (refusal is not null)
        {
            Log.d($"The swipe {swipe} does nothing: {refusal}");
        }
        return refusal is null;
    }

    /// <summary>R revives, F flies, V takes the rainbow flight, N the skateboard.</summary>
    public void ReadDeveloperKeys()
    {
        if (!Device.HasDeveloperTools)
        {
            return;
        }
        if (Input.WasPressed(Key.R) && hero.IfDie)
        {
            hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        }
        if (Input.WasPressed(Key.F) && Master.IsGameRun)
        {
            hero.skillControl.StartFly(DeveloperFlightSeconds, 0);
        }
        if (Input.WasPressed(Key.V) && Master.IsGameRun)
        {
            hero.StartFly2(DeveloperRainbowSeconds);
        }
        if (Input.WasPressed(Key.N) && Master.IsGameRun)
        {
            hero.shipsContrl.PlayerSliderCtrl?.StartSlide();
        }
    }

    private static int SideOf(SwipeDir swipe) => swipe == SwipeDir.Left ? -1 : 1;

    private static bool IsAskedFor(SwipeDir swipe) =>
        TutorialManager.instance is { isEnableInput: true } lesson && swipe.Answers(lesson.curGesture);

    /// <summary>The hero of a lesson always steers. Only a jump or a roll waits while something else is asked for.</summary>
    private static bool IsHeldByLesson(SwipeDir swipe) => swipe is SwipeDir.Up or SwipeDir.Down
        && (PlebManager.Instance?.tutorial is { isPause: true } rival
            ? !rival.IsAnsweredBy(swipe)
            : TutorialManager.instance is { IsTutorial: true, isShowUI: true } && !IsAskedFor(swipe)
                && !(GameHelper.isFromLoading && DataController.isPkMode));

    private string? Refusal(SwipeDir swipe) =>
        !hero.isDirKey ? "in this level the hero aims"
        : IsHeldByLesson(swipe) ? "the lesson waits for another"
        : hero.isBalanceShift ? "the hero is steered by tilting"
        : !hero.characterState.canControl || !hero.character.isCanControl ? "a scene moves the hero"
        : swipe == barred && Clock.Time <= insistsUntil ? "it has just been done"
        : null;

    private void TellLessons(SwipeDir swipe)
    {
        if (PlebManager.Instance?.tutorial is { isPause: true } rival && rival.IsAnsweredBy(swipe))
        {
            hero.OnResumePlebTutorial(swipe);
        }
        if (TutorialManager.instance is { IsTutorial: true } lesson && IsAskedFor(swipe))
        {
            lesson.inputGesture = lesson.curGesture;
            lesson.Logic();
        }
    }

    /// <summary>Whether the hero must first finish what it is doing. A jump remembers the next one by itself.</summary>
    private bool IsTooEarly(SwipeDir swipe) => hero.character.isBounce || (swipe == SwipeDir.Up
        ? hero.character is { isFall: true, IsJump: false }
        : hero.character.isRoll && hero.IsSplineRun());
}

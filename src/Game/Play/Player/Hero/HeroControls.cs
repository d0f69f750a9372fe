namespace Tumbleway.Game;

/// <summary>When the hero listens to swipes and keys, and what becomes of one that comes a moment too early.</summary>
internal sealed class HeroControls(PlayerControl hero)
{
    /// <summary>A jump or roll that is asked for this shortly before it is possible still happens.</summary>
    private const float PatienceSeconds = 0.25f;

    private const float DeveloperFlightSeconds = 5;
    private const float DeveloperRainbowSeconds = 10;

    private SwipeDir early;
    private float earlyUntil = float.NegativeInfinity;

    private bool TakesInput =>
        hero is { EnableInput: true, isRoadSpline: false, characterState.canControl: true, character.isCanControl: true }
        && hero.curFlyingObject is not ShuttleFly { isNormalFly: false }
        && LevelModelManager.Instance is not { IsTurnBased: true };

    public void Forget()
    {
        (hero.currentSwipe, earlyUntil) = (null, float.NegativeInfinity);
        hero.Slash.Forget();
    }

    public void Read()
    {
        if (!TakesInput)
        {
            return;
        }
        if (LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            hero.Slash.Read();
            return;
        }
        if (Clock.Time <= earlyUntil && !IsTooEarly(early))
        {
            hero.HandleSwipe(early);
        }
        hero.HandleControls();
        hero.HandleDebugControls();
    }

    /// <summary>Notes a swipe. A rival's lesson that waits lets only its own gesture through, and goes on with it.</summary>
    public bool Admits(SwipeDir swipe)
    {
        if (PlebManager.Instance?.tutorial is { isPause: true } lesson)
        {
            if (!swipe.Answers(lesson.AwaitedGesture))
            {
                return false;
            }
            hero.OnResumePlebTutorial();
        }
        if (swipe is SwipeDir.Up or SwipeDir.Down)
        {
            (early, earlyUntil) = (swipe, IsTooEarly(swipe) ? Clock.Time + PatienceSeconds : float.NegativeInfinity);
        }
        return true;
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

    /// <summary>Whether the hero must first finish what it is doing. A jump remembers the next one by itself.</summary>
    private bool IsTooEarly(SwipeDir swipe) => hero.character.isBounce || (swipe == SwipeDir.Up
        ? hero.character is { isFall: true, IsJump: false }
        : hero.character.isRoll && hero.IsSplineRun());
}

namespace Tumbleway.Game;

/// <summary>
/// The hero's skateboard in a run. Energy is collected until it is ready on the hero's back; a ride lasts a while and, but for the
/// first one, is cut short by a hit, which costs the board in place of a heart.
/// </summary>
public sealed class PlayerSliderControl : Component
{
    private const int LeastCoinsToChange = 5;
    private const float FlightSeconds = 1;

    /// <summary>In a race a ride begins with a spurt past everybody.</summary>
    private const float SpurtSeconds = 2;

    /// <summary>Seconds until the next row of coins may turn into energy, while there is no ride.</summary>
    public float[] NorSliderChangeTime = [5, 15];

    /// <summary>The same while riding, and once the board is ready.</summary>
    public float[] SliderChangeTime = [15, 20];

    /// <summary>The share of a ride by which each energy makes it longer.</summary>
    public float SliderStateAddTimeRate = 0.1f;

    public float slideDownDuration = 0.5f;

    /// <summary>The hero needs its feet for something else, and the ride waits.</summary>
    private bool isResting;

    private float untilShown = float.PositiveInfinity;
    private float slideDownTimer;

    public PlayerSliderModelContrl PlayerSlideModelCtr { get; } = new();

    /// <summary>What a ride takes.</summary>
    public int ActivieEnergy { get; private set; }

    /// <summary>Seconds of a ride.</summary>
    public float Dur { get; private set; }
    public int CurCollectEnergy { get; private set; }
    public bool IsSliding { get; private set; }
    public float CurSlideTime { get; private set; }

    /// <summary>The next row of coins may turn into energy.</summary>
    public bool IsChangeTimeDone { get; private set; }
    public float CurChangeTime { get; private set; }
    public float SliderAddTime { get; private set; }

    /// <summary>The board is ready, and waits on the hero's back.</summary>
    public bool IsStay { get; private set; }

    /// <summary>The run began as the first lesson, which has no boards.</summary>
    public bool IsTutorial { get; private set; }

    /// <summary>The hero is stepping off.</summary>
    public bool isSlideDown { get; private set; }

    /// <summary>From 0 to 1: while riding the time that is left, otherwise the energy.</summary>
    public float SliderProgress => IsSliding ? 1 - CurSlideTime / Dur
        : ActivieEnergy > 0 ? Math.Min(1, (float)CurCollectEnergy / ActivieEnergy)
        : 0;

    private static ISkateBoardManager? Boards => DataController.instance?.SkateBoardMgr is { Active: true } boards ? boards : null;

    private ShipsControl Rig => field ??= Owner.Require<ShipsControl>();
    private Character Character => Rig.characterContrl.character;

    /// <summary>Whoever sits, in a tub or on the tiger, or clings to a wall has no feet free for a board.</summary>
    private bool HasFeetFree =>
        Rig.characterContrl is not (PlayerControl { Ways.HasOwnPose: true } or { character: { isDriverTiger: true } or { isClimp: true } });

    /// <summary>Sets the board up for a run.</summary>
    public void Init(int slideId, SceneObject? slideBackPar, SceneObject? slideFeetPar)
    {
        StopDelayed();
        IsStay = IsSliding = isSlideDown = IsChangeTimeDone = isResting = false;
        (CurCollectEnergy, CurSlideTime) = (0, 0);
        IsTutorial = TutorialManager.instance is { IsTutorial: true };
        if (!IsTutorial)
        {
            Boards?.GameStart(TutorialManager.instance is { IsTutorSlideGame: true });
        }
        // Who slashes has no feet free for a board.
        var attributes = LevelModelManager.Instance is { IsEnemyLevel: true } or { IsTurnBased: true } ? null : Boards?.GetAttrs(slideId);
        (ActivieEnergy, Dur) = ((int)(attributes?.Energy ?? 0), attributes?.EnergyDuration ?? 0);
        Log.d($"初始化玩家滑板系统 {slideId} | {ActivieEnergy} | {Dur}");
        CurChangeTime = Draw(NorSliderChangeTime);
        SliderAddTime = SliderStateAddTimeRate * Dur;
        PlayerSlideModelCtr.InitPlayerSlideModel(slideId, slideBackPar, slideFeetPar);
    }

    /// <summary>Another hero takes the board over as it is.</summary>
    public void HandOver(int slideId, SceneObject? slideBackPar, SceneObject? slideFeetPar)
    {
        EndRideAtOnce();
        PlayerSlideModelCtr.InitPlayerSlideModel(slideId, slideBackPar, slideFeetPar);
        if (IsStay)
        {
            PlayerSlideModelCtr.ShowSlide(isBack: true);
        }
    }

    public void AddEnergy(int curAddValue)
    {
        if (IsSliding)
        {
            CurSlideTime = Math.Max(0, CurSlideTime - SliderAddTime);
        }
        else if (!IsStay && ActivieEnergy > 0 && (CurCollectEnergy += curAddValue) >= ActivieEnergy)
        {
            IsStay = true;
            RedrawChangeTime(SliderChangeTime);
            MusicManager.PlayOneShotUI("boardReady");
            ShowSlideAnimation();
        }
    }

    /// <summary>Whether a row of that many coins becomes energy. Then the next has to wait.</summary>
    public bool CanChangCoinToSliderEnergy(int curCoinCount)
    {
        var canChange = curCoinCount >= LeastCoinsToChange && IsChangeTimeDone
            && !IsTutorial && !DataController.isPkMode && ActivieEnergy > 0
            && LevelModelManager.Instance is not ({ IsEnemyLevel: true } or { IsTurnBased: true });
        IsChangeTimeDone &= !canChange;
        return canChange;
    }

    public void StartSlide()
    {
        if (Character is { isFlyReward: true } or { isChangeToMecha: true }
            || Rig.characterContrl is PlayerControl { curFlyingObject: not null }
            || Dur <= 0)
        {
            return;
        }
        StopDelayed();
        (IsStay, IsSliding, isSlideDown) = (false, true, false);
        (CurCollectEnergy, CurSlideTime) = (0, 0);
        isResting = !HasFeetFree;
        if (!isResting)
        {
            StepOn();
        }
        if (DataController.isPkMode)
        {
            Rig.characterContrl.characterState.StartAcc(SpurtSeconds, null, speedUp: true, isenergySpeed: true);
        }
        MusicManager.PlayOneShotUI("boardOn");
        var profile = DataController.instance;
        profile.SkateBoardUsedTimes += DataController.isPkMode ? 0 : 1;
        profile.AchievementMgr?.UpdateAchieve(AchievementType.UseSkateboard, 0, 1);
    }

    /// <summary>For a race, whose runners may start with their boards ready.</summary>
    public void ReadyToSlide()
    {
        (IsStay, CurCollectEnergy) = (true, ActivieEnergy);
        PlayerSlideModelCtr.ShowSlide(isBack: true);
    }

    /// <summary>A step of the run.</summary>
    public void UpdateSliderTime()
    {
        Boards?.GameUpdate(Clock.Delta);
        if (IsSliding && !isResting && (CurSlideTime += SkillManager.PlayedSeconds) >= Dur)
        {
            ExitSliderModel();
        }
        if (!IsChangeTimeDone && (CurChangeTime -= Clock.Delta) <= 0)
        {
            IsChangeTimeDone = true;
            CurChangeTime = Draw(IsSliding ? SliderChangeTime : NorSliderChangeTime);
        }
    }

    /// <summary>Carries the board on the back for a while, without losing time.</summary>
    public void Rest()
    {
        if (IsSliding && !isResting)
        {
            isResting = true;
            Rig.InterruptPlayerAnimatorSliderInGame();
            CarryOnBack();
        }
    }

    /// <summary>
    /// A board that waits or rests is on the back. Of who sits on the tiger it would go through that, and of who flies it would cover the
    /// head, so there it is put away. One that is ridden stays below the feet.
    /// </summary>
    public void CarryOnBack()
    {
        if (IsSliding && !isResting)
        {
            return;
        }
        if (Character is { isDriverTiger: true } or { isFly: true } or { isFlyReward: true })
        {
            HideSlide();
        }
        else if (IsStay || isResting)
        {
            PlayerSlideModelCtr.ShowSlide(isBack: true);
        }
    }

    public void GoOn()
    {
        if (isResting && HasFeetFree)
        {
            isResting = false;
            StepOn();
        }
    }

    public void ExitSliderModel()
    {
        (CurSlideTime, IsSliding) = (0, false);
        RedrawChangeTime(NorSliderChangeTime);
        Rig.ChangePlayerAnimatorToNormalInGame();
        Rig.Model?.aniControl?.SetRun();
        HideSlideAnimation();
        Log.d("退出滑板模式");
    }

    /// <summary>A hit costs the board. Only the very first ride lasts, so that the player finds out what it is like.</summary>
    public void TakeHit()
    {
        if (Rig.characterContrl is not PlayerControl || DataController.isPkMode || DataController.instance.SkateBoardUsedTimes > 1)
        {
            ExitSliderModel();
            AddHittedEffectParticle();
        }
    }

    /// <summary>The board has taken a hit, and spins away.</summary>
    private void AddHittedEffectParticle()
    {
        PlayerSlideModelCtr.SliderFX?.PlayHitted(Rig.characterContrl.Owner);
        MusicManager.PlayOneShotUI("boardLost");
        PlayerSlideModelCtr.HideSlide();
        if (!QualityManager.isLow && Rig.characterContrl is PlayerControl hero)
        {
            PassingEffect.Show(
                AssetManager.instance?.GetSliderHittedTX(), hero.Owner,
                hero.character.isRoll ? hero.rollCoinEffectPos : hero.coinEffectPos);
        }
    }

    /// <summary>A flight begins: a ride is over, and a board that waits is put away.</summary>
    public void DealWithSliderModelToFly()
    {
        EndRideAtOnce();
        if (IsStay)
        {
            StopDelayed();
            HideSlide();
        }
    }

    public void DealWithSliderModelToFlyEnd() => CarryOnBack();

    /// <summary>No ride begins any more, nor is one promised.</summary>
    public void PutAway()
    {
        DealWithSliderModelToFly();
        (IsStay, ActivieEnergy, Dur) = (false, 0, 0);
    }

    public void PlayerSlideDownEnd()
    {
        isSlideDown = false;
        Rig.SetPlayerSlideEndEvent();
        HideSlide();
    }

    /// <summary>The clip of stepping off sends this.</summary>
    public void PlayerSlideDownEndEvent() => PlayerSlideDownEnd();

    public void StartSlideDown() => (isSlideDown, slideDownTimer) = (true, 0);

    /// <summary>Forgets a board that was about to be shown. Who is stepping off has done so in half a second.</summary>
    public void HideSlideAnimation()
    {
        StopDelayed();
        if (Character.IsSlideDown)
        {
            StartSlideDown();
        }
    }

    public void EndSlideDown() => PlayerSlideDownEnd();

    /// <summary>Shows the board on the back, once its picture has flown there.</summary>
    public void ShowSlideAnimation() => untilShown = GameRunUI.instance?.Skateboard.flyTime ?? FlightSeconds;

    public void HideSlide() => PlayerSlideModelCtr.HideSlide();

    protected override void Deactivated() => StopDelayed();

    protected override void Step()
    {
        if ((untilShown -= Clock.Delta) <= 0)
        {
            StopDelayed();
            CarryOnBack();
        }
        if (!isSlideDown)
        {
            return;
        }
        slideDownTimer += Clock.Delta;
        PlayerSlideModelCtr.StepOff(slideDownTimer / slideDownDuration);
        if (slideDownTimer >= slideDownDuration || Rig.Model?.aniControl?.IsInterruptSlideDown() == true)
        {
            EndSlideDown();
        }
    }

    private void StepOn()
    {
        Rig.ChangePlayerAnimatiorToSliderInGame();
        PlayerSlideModelCtr.ShowSlide(isBack: false);
    }

    private static float Draw(float[] range) => Chance.Range(range[0], range[1]);

    private void RedrawChangeTime(float[] range) => CurChangeTime = IsChangeTimeDone ? Draw(range) : CurChangeTime;

    private void EndRideAtOnce()
    {
        if (IsSliding)
        {
            (CurSlideTime, IsSliding, isResting) = (0, false, false);
            HideSlide();
            Rig.InterruptPlayerAnimatorSliderInGame();
        }
    }

    private void StopDelayed() => untilShown = float.PositiveInfinity;
}

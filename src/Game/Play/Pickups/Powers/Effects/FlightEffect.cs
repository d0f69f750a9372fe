namespace Tumbleway.Game;

/// <summary>What carries a flying runner.</summary>
public enum FlightKind { Skill, Pet, Flyer }

/// <summary>A fast, invincible flight over the road: take-off from the middle lane, the flight itself, and the landing.</summary>
public sealed class FlightEffect : TimedEffect
{
    private const float LaneChangeSeconds = 0.3f;
    private const float LandingSeconds = 0.5f;
    private const float GraceSeconds = 2;
    private const string LandingState = "飞机变形";
    private const string LandedOnceKey = "LogTutorialId4";
    private const int LandingLogId = 12004;
    private const int FlyButton = 1;

    private static readonly Vector3 FlyerPlace = new(0, 0.156f, 0.121f);
    private static readonly Vector3 CarryingPetPlace = new(0.956f, 0.268f, -0.375f);

    private readonly KeptRoutine takeOff;
    private readonly KeptRoutine landing;
    private FlightKind flyType;
    private (float Wait, float Duration) plan;
    private SceneObject? flyerItem;
    private Vector3? petOriginalPos;

    public FlightEffect(SkillControl skills) : base(skills, SkillType.FLY_BY_ITEM) =>
        (takeOff, landing) = (new(skills, WiatSetStatus()), new(skills, Land()));

    public override bool IsOn
    {
        get => Character.isFly;
        protected set => Character.isFly = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.Flyer);

    /// <summary>Why the runner can't take off now; null if it can.</summary>
    public string? Refusal => Character switch
    {
        { isChangeToMecha: true } => GameHelper.GetStrByKey("KeyCantFly3"),
        { isBounce: true } => SkillRefusals.FlightWhileBouncing,
        { isAutoMove: true } => SkillRefusals.FlightWhileCarried,
        _ when IsOn || takeOff.IsRunning => GameHelper.GetStrByKey("KeyCantFly2"),
        _ when Skills.isFlyClosed || Runner is PlayerControl { playerTrackInfo.IsUnderRoof: true } => GameHelper.GetStrByKey("KeyCantFly1"),
        { isFlyReward: true } => SkillRefusals.FlightOnSkyRoad,
        _ when Runner is PlayerControl { curFlyingObject: not null } => SkillRefusals.FlightOnSkyRoad,
        _ => null,
    };

    protected override bool CountsAsProp => true;

    private SceneObject? PetPlace => Runner.shipsContrl is { isHavePet: true } ship ? ship.PetContainer : null;

    public string TakeOff(float duration, FlightKind kind)
    {
        if (Refusal is { } refusal)
        {
            return refusal;
        }
        flyType = kind;
        var lane = Character.trackId;
        if (lane != 0)
        {
            PlayerControl.Instance?.DestroyObstacles(Runner.Owner, PlayerControl.Instance.EndFlyClearDis, false, true);
            Runner.HandleSwipe(lane < 0 ? SwipeDir.Right : SwipeDir.Left);
        }
        plan = (lane == 0 ? 0 : LaneChangeSeconds, duration);
        takeOff.Restart();
        return IRunPowers.Ok;
    }

    public override void Take(float duration)
    {
        if (TakeOff(duration, FlightKind.Flyer) == IRunPowers.Ok)
        {
            Runner.characterModelCtrl?.OnAnimatorEvent(AnimatorEventType.Use_Skill, (int)Type);
        }
    }

    public void CancelTakeOff() => takeOff.Stop();

    protected override void Began()
    {
        (Runner as PlayerControl)?.Ways.Leave();
        Animator?.PlayPersionTranslate();
        Animator?.SetBool("isPlaneToPersion", false);
        Character.isPlayFlyAni = Character.isInvicinble = true;
        Character.isJustEndFly = Character.isJumpDouble = false;

        // Whoever swiped again since the take-off was asked for still flies over the middle: from up there an outer lane lies beside
        // the road.
        Character.trackId = 0;
        (Character.flyHeight, Character.flySpeed) = (Skills.targetFlyHeight, Skills.flySpeed);
        Character.flySpeedMultiplier = Skills.flySpeedMultiplier;
        CameraFollow.Instance?.StartFly();
        CameraFollow.Instance?.curFlyDuration = Duration;
        if (Runner == PlayerControl.Instance)
        {
            Master.gameMode = GameMode.Fly;
        }
        Mount();
        Announce("takeOff", Skills.TakeOffPrefab);
        MusicManager.instance?.PlayFly();
        MusicManager.instance?.PlayerFlySpeed(GameDataManager.getCurrentRoleIndex());
    }

    protected override void Lasts()
    {
        if (Skills.isFlyUp)
        {
            Character.flyHeight = Maths.Blend(Character.flyHeight, Skills.targetFlyHeight, Skills.flyUpSpeed * Clock.Delta);
        }
    }

    protected override void Ended()
    {
        (Character.isFall, Character.isJustEndFly, Character.isPlayFlyAni, Skills.isFlyUp) = (true, true, false, false);
        Master.gameMode = GameMode.NormalRun;
        CameraFollow.Instance?.EndFly();
        Skills.Giant.PullCameraBack();
        Skills.ReleaseInvincibility();
        Skills.Protect(GraceSeconds);
        Dismount();
        landing.Restart();
        GameHelper.CoverHoles();
        PlayerControl.Instance?.SetFlyEndParticle();
        Announce("powerDown", Skills.FadePrefab);
        FinishTutorial();
    }

    private static void FinishTutorial()
    {
        if (PlayerUtils.GetInt(LandedOnceKey) == 0)
        {
            PlayerUtils.Save(LandedOnceKey, 1);
            DataController.SendTutorialLog(LandingLogId, 1);
        }
        if (PlayerControl.Instance is { isFlySkillTutorial: true } hero)
        {
            hero.isFlySkillTutorial = false;
            GameRunUI.instance?.m_skillUI?.ShowPushFlyIcon(FlyButton);
        }
    }

    private IEnumerable<Wait> WiatSetStatus()
    {
        yield return Wait.Seconds(plan.Wait);
        yield return Wait.Until(static () => Master.GameState is not (GameState.Pause or GameState.Die));
        Start(plan.Duration);
    }

    private IEnumerable<Wait> Land()
    {
        Animator?.Play(LandingState);
        Character.isTransform = true;
        yield return Wait.Seconds(LandingSeconds);
        if (Character.isTransform)
        {
            Character.isTransform = false;
            if (Character.isDriverTiger)
            {
                Animator?.playDriverTiger(true);
            }
            else
            {
                Animator?.Play("Run_Ani_Normal");
            }
        }
    }

    private void Mount()
    {
        Runner.characterModelCtrl?.SetFlyBagShow(flyType == FlightKind.Skill);
        Runner.shipsContrl?.PlayerSliderCtrl?.CarryOnBack();
        if (PetPlace is { } pet)
        {
            pet.LocalPosition = petOriginalPos ??= pet.LocalPosition;
            if (flyType == FlightKind.Pet && Skills.skillLauncher == SkillLauncher.PET)
            {
                Runner.characterModelCtrl?.startFlyByPet();
                pet.LocalPosition = CarryingPetPlace;
            }
        }
        ReturnFlyer();
        flyerItem = flyType == FlightKind.Flyer ? AssetManager.instance?.GetFlyer() : null;
        flyerItem?.SetParent(Runner.shipsContrl?.PlayerContainer, keepWorldPose: false);
        flyerItem?.SetLocalPose(FlyerPlace, Quaternion.Identity, Vector3.One);
        flyerItem?.Active = true;
    }

    private void Dismount()
    {
        Runner.characterModelCtrl?.SetFlyBagShow(false);
        Runner.shipsContrl?.PlayerSliderCtrl?.CarryOnBack();
        ReturnFlyer();
        if (PetPlace is { } pet && petOriginalPos is { } place)
        {
            pet.LocalPosition = place;
        }
    }

    private void ReturnFlyer()
    {
        SpawnManager.instance?.PutbackSpawnObject(flyerItem.OrNull());
        flyerItem = null;
    }
}

namespace Tumbleway.Game;

/// <summary>The one way in for everything that a player uses during a run: props, and the skills of hero, pet and mech.</summary>
public sealed class SkillManager : Component
{
    private const float RaceShieldSeconds = 10;
    private const float TutorialFlightSeconds = 5;
    private const string NotConfigured = "当前技能未配置";

    public static SkillManager? Instance;

    /// <summary>Whether the ride animal may use its skill.</summary>
    public bool canUseSkill;

    /// <summary>A camera zone lets pushing skills go straight ahead instead of along the road.</summary>
    public bool isSkillPush;

    // The one-hit strike and the mech skill: what they launch, and how the camera circles the hero before.
    public Template? yijibishaSkill;
    public Template? m_objectMechSkill;
    public float yijibishaAttack;
    public float yijibishaDistance;
    public float yijibishaFov = 60;
    public float yijibishaRotInTime;
    public float yijibishaWaitTime;
    public float yijibishaRotOutTime;
    public float yijibishalookheight = 3;
    public float yijibishaheight = 3;
    public float yijibisharadius = 3;
    public float m_durationMechJump = 1;
    public float m_druationMechEnd = 1;

    private float doubleAttackLeft;
    private float accEffectLeft;

    public SkillManager() => (Shows, Pet) = (new SkillShows(this), new PetSkillCadence(this));

    /// <summary>For a while after a pet's skill the hero can climb obstacles.</summary>
    public static bool isCanClimb => Instance is { Pet.IsClimbWindowOpen: true };

    /// <summary>Whether a run goes on, or its last steps after the finish line.</summary>
    public static bool IsInPlay => Master.GameState is GameState.Running or GameState.LevelComplete;

    public SkillShows Shows { get; }
    public PetSkillCadence Pet { get; }
    public PlayerControl? player { get; private set; }
    public bool isDoubleAttack => doubleAttackLeft > 0;
    public bool isShowAccEffect => accEffectLeft > 0;

    /// <summary>The camera circles the hero.</summary>
    public bool isYiJiBiSha => Shows.IsCircling;

    public bool isMechSkill => Shows.IsMechSkill;
    public bool playPetSkill => Pet.IsRunning;

    public void Initialize()
    {
        Reset();
        player = PlayerControl.Instance;
    }

    /// <summary>Ends whatever a run has left under way.</summary>
    public void Reset()
    {
        Shows.Abort();
        Pet.Reset();
        doubleAttackLeft = accEffectLeft = 0;
    }

    /// <returns>False if the prop can't be used now.</returns>
    public bool UseProp(TypeProp type, float duration)
    {
        if (player?.skillControl is not { } skills)
        {
            return true;
        }
        var seconds = GameHelper.isFromLoading ? AdditionManager.instance.CalcPropTimeResult(duration) : duration;
        switch (type)
        {
            case TypeProp.Double:
                return StartDoubleAttack(duration);
            case TypeProp.Clear:
                return CanStartShow(player) && Shows.StartStrike(player);
            case TypeProp.Shield:
                skills.skillLauncher = SkillLauncher.PLAYER;
                skills.EquipShield(seconds);
                break;
            case TypeProp.DoubleCoin:
                skills.UseDoubleCoin(seconds);
                break;
            case TypeProp.Magnet:
                skills.UseMagnet(seconds, SkillLauncher.PLAYER);
                break;
            default:
                return true;
        }
        GameRunUI.instance?.m_propUI?.UseProp(type, seconds);
        return true;
    }

    /// <returns>"OK", or why the hero's skill can't be used now.</returns>
    public string CanUseSkill(SkillV2 skill) => !Master.IsGameRun || player is null ? IRunPowers.NotNow : skill.skillTypeV2 switch
    {
        SkillTypeV2.Mech => MechRefusal(player) ?? IRunPowers.Ok,
        SkillTypeV2.Fly => player.skillControl.Flight.Refusal ?? IRunPowers.Ok,
        _ => NotConfigured,
    };

    public string UseSkill(SkillV2 skill) => !Master.IsGameRun || player is null ? IRunPowers.NotNow : skill.skillTypeV2 switch
    {
        SkillTypeV2.Mech => UseMech(player, skill.duration),
        SkillTypeV2.Fly => Fly(player.skillControl, skill.duration),
        _ => NotConfigured,
    };

    public string UsePetSkill(SkillV2 skill) => player?.character switch
    {
        _ when playPetSkill => "技能正在恢复中！",
        _ when !Master.IsGameRun => IRunPowers.NotNow,
        null => IRunPowers.NotNow,
        { isAutoMove: true } => "当前为自动移动状态，宠物技能不可用！",
        { isBounce: true } => "当前为弹跳状态，宠物技能不可用！",
        { isFly: true } => "当前为飞行技能状态，宠物技能不可用！",
        _ => Pet.Start(skill),
    };

    public bool UseMechSkill(SkillV2 skill) =>
        player is { character.isFall: false } && CanStartShow(player) && !player.HasScoreMultiple() && Shows.StartMechSkill(player);

    public void UseDriverSkill(int skillId, CharacterControl character)
    {
        if (canUseSkill)
        {
            character.skillControl.UseDriverSkill(skillId);
        }
        else
        {
            BriscoLog.Log("SkillManager::UseDriverSkill 不能使用技能");
        }
    }

    public void UsePkShield()
    {
        PlayerControl.Instance?.skillControl.skillLauncher = SkillLauncher.PLAYER;
        PlayerControl.Instance?.skillControl.EquipShield(RaceShieldSeconds);
    }

    public void ClearPkShield() => PlayerControl.Instance?.skillControl.ClearShield();

    public bool CantUseSkill() =>
        !Master.IsGameRun
        || TutorialManager.instance is { isTutorial: true }
        || (LevelModelManager.Instance is { IsEnemyLevel: true } && TutorialManager.instance is { IsEnemyTutorial: true })
        || player?.character is not { isDriverTiger: false, isAutoMove: false, isBounce: false, isFly: false };

    /// <summary>To be asked once a step while the camera circles the hero.</summary>
    public Vector3 GetCameraPosition() => Shows.MoveCamera();

    /// <summary>Shows the speed effect on the camera for a while.</summary>
    public void StartAccEffect(float seconds)
    {
        CameraFollow.Instance?.StartSpeedEffect(seconds);
        accEffectLeft = seconds;
    }

    protected override void Created() => Instance = this;

    protected override void Destroyed() => Instance = Instance == this ? null : Instance;

    protected override void Step()
    {
        Pet.Step();
        if (!IsInPlay)
        {
            return;
        }
        accEffectLeft = MathF.Max(0, accEffectLeft - Clock.Delta);
        if (isDoubleAttack && (doubleAttackLeft -= Clock.Delta) <= 0)
        {
            GameRunUI.instance?.m_propUI?.ShowDouble(false);
        }
    }

    private static string? MechRefusal(PlayerControl hero) => hero.character switch
    {
        { isChangeToMecha: true } => null,
        { isBounce: true } => "当前为弹跳状态，机甲技能不可用！",
        { isAutoMove: true } => "当前为自动移动状态，机甲技能不可用！",
        { isFly: true } => "当前为飞行状态，机甲技能不可用！",
        _ => hero.skillControl.isFlyClosed ? "在当前路段机甲技能不可用！" : null,
    };

    private static string UseMech(PlayerControl hero, float duration)
    {
        if (!hero.character.isChangeToMecha)
        {
            return hero.StartChangeToMecha(duration);
        }
        if (!hero.ChangeCarToMecha())
        {
            hero.ChangeMechaToCar();
        }
        return IRunPowers.Ok;
    }

    private static string Fly(SkillControl skills, float duration)
    {
        skills.targetFlyHeight = skills.flyHeight;
        return skills.StartFly(TutorialManager.instance is { IsFlyTutorial: true } ? TutorialFlightSeconds : duration, FlightKind.Skill);
    }

    private bool CanStartShow(PlayerControl hero) => !Shows.IsPlaying && !CantUseSkill() && !hero.character.isClimp;

    private bool StartDoubleAttack(float duration)
    {
        if (isDoubleAttack)
        {
            return false;
        }
        doubleAttackLeft = duration;
        return true;
    }
}

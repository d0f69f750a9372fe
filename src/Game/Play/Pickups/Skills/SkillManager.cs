namespace Tumbleway.Game;

/// <summary>The one way in for everything that a player uses during a run: props, and the skills of hero, pet and mech.</summary>
public sealed class SkillManager : Component
{
    private const int playerSkillLength = 2;
    private const int RoadCamera = 1;
    private const float RaceShieldSeconds = 10;
    private const float TutorialFlightSeconds = 5;

    public static SkillManager? Instance;

    /// <summary>Whether the ride animal may use its skill.</summary>
    public bool canUseSkill;

    /// <summary>A camera zone lets pushing skills go straight ahead instead of along the road.</summary>
    public bool isSkillPush;

    /// <summary>The objects of the hero's own skills, by <see cref="SkillV2.gameSkillID"/>.</summary>
    public Template?[] playerSkill = [];

    /// <summary>Runs ahead and lays rows of coins.</summary>
    public Template? coinEffect;

    // The one-hit strike ("yi ji bi sha") and the mech skill: what they launch, and how the camera circles the hero before.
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

    private bool hasMetSturdyToys;
    private float doubleAttackLeft;
    private float accEffectLeft;

    public SkillManager() => (Shows, Pet, Role) = (new(this), new(this), new(this));

    /// <summary>For a while after a pet's skill the hero can climb obstacles.</summary>
    public static bool isCanClimb => Instance is { Pet.IsClimbWindowOpen: true };

    /// <summary>Whether a run goes on, or its last steps after the finish line.</summary>
    public static bool IsInPlay => Master.GameState is GameState.Running or GameState.LevelComplete;

    /// <summary>
    /// The seconds of this step by which everything runs out that lasts or rests for a time: powers, rides, skills. 0 while the run is held,
    /// or the hero stands still for a lesson or a talk.
    /// </summary>
    public static float PlayedSeconds => IsInPlay && !IsHeroWaiting ? Clock.Delta : 0;

    private static bool IsHeroWaiting =>
        PlayerControl.Instance is { currentSpeed: 0 }
        && (TutorialManager.instance is { isShowUI: true } || LevelModelManager.Instance is { isEnemyTutorial: true } || UISpeak.IsSpeaking);

    public SkillShows Shows { get; }
    public PetSkillCadence Pet { get; }
    public RoleSkillCadence Role { get; }
    public PlayerControl? player { get; private set; }
    public bool isDoubleAttack => doubleAttackLeft > 0;

    /// <summary>Twice the force would be wasted where nobody takes more than one slash.</summary>
    public bool IsDoubleAttackOfUse =>
        LevelModelManager.Instance is { IsEnemyLevel: true } && (hasMetSturdyToys || BossManager.IsBossInPlay);

    public bool isShowAccEffect => accEffectLeft > 0;

    /// <summary>The camera circles the hero.</summary>
    public bool isYiJiBiSha => Shows.IsCircling;

    public bool isMechSkill => Shows.IsMechSkill;
    public bool playPetSkill => Pet.IsRunning;
    public bool playSkill => Role.IsRunning;

    public void Initialize()
    {
        Reset();
        player = PlayerControl.Instance;
        World.All<EnemyBase>().ForEach(NoteToy);
    }

    /// <summary>Ends whatever a run has left under way.</summary>
    public void Reset()
    {
        Shows.Abort();
        Pet.Reset();
        EndSkill();
        doubleAttackLeft = accEffectLeft = 0;
        hasMetSturdyToys = false;
    }

    /// <summary>A toy comes onto the road.</summary>
    public void NoteToy(EnemyBase toy) => hasMetSturdyToys |= toy.HP > player?.Slash.PlainForce;

    /// <summary>Loads what this hero's skills send out, and has one of each ready in the pools.</summary>
    public void InitSkillPrefab(int roleId)
    {
        playerSkill = [.. Enumerable.Range(1, playerSkillLength).Select(number => Stock($"Skill{roleId + 1}_{number}"))];
        yijibishaSkill = Stock("super_skill");
        var isSeenFromBehind = LevelModelManager.Instance is null or { cameraId: RoadCamera };
        m_objectMechSkill = Stock(isSeenFromBehind ? "Mech_Skill" : "Mech_Skill_Enemy");
    }

    /// <returns>False if the prop can't be used now.</returns>
    public bool UseProp(TypeProp type, float duration) => type switch
    {
        _ when player is null => true,
        TypeProp.Double => StartDoubleAttack(duration),
        TypeProp.Clear => CanStartShow(player) && !Shows.IsStrikeAhead && Shows.StartStrike(player),
        _ => StartPower(type, by => by.Item, duration),
    };

    /// <summary>Starts the hero's power with this source, for its time and the bonuses on it, and shows its countdown.</summary>
    /// <param name="prolongs">Adds its time to that of the same power, as nobody wants to wait with a pet's help until it is over.</param>
    public bool StartPower<T>(T source, Func<PowerSources, T?> kind, float duration, bool prolongs = false) where T : struct
    {
        if (player?.skillControl is { } skills && skills.PowerOf(source, kind) is { } power)
        {
            var seconds = GameHelper.isFromLoading ? AdditionManager.instance.CalcPropTimeResult(duration) : duration;
            seconds = prolongs ? seconds + power.TimeLeft : MathF.Max(seconds, power.TimeLeft);
            skills.Use(power, seconds);
            if (power.StartedBy.Item is { } item)
            {
                GameRunUI.instance?.m_propUI?.UseProp(item, seconds);
            }
        }
        return true;
    }

    /// <returns>"OK", or why the hero's skill can't be used now.</returns>
    public string CanUseSkill(SkillV2 skill) => !Master.IsGameRun || player is null ? IRunPowers.NotNow : skill.skillTypeV2 switch
    {
        SkillTypeV2.Mech => player.ISMechaState ? IRunPowers.Ok : player.Mecha.Obstruction ?? IRunPowers.Ok,
        SkillTypeV2.Fly => player.skillControl.Flight.Refusal ?? IRunPowers.Ok,
        _ => SkillRefusals.NotConfigured,
    };

    public string UseSkill(SkillV2 skill) => !Master.IsGameRun || player is null ? IRunPowers.NotNow : skill.skillTypeV2 switch
    {
        SkillTypeV2.Mech => UseMech(player, skill.duration),
        SkillTypeV2.Fly => Fly(player.skillControl, skill.duration),
        _ => SkillRefusals.NotConfigured,
    };

    public string UsePetSkill(SkillV2 skill) => CanUsePetSkill() is not IRunPowers.Ok and var refusal ? refusal : Pet.Start(skill);

    public string CanUsePetSkill() => player?.character switch
    {
        _ when playPetSkill => SkillRefusals.PetStillBusy,
        _ when !Master.IsGameRun => IRunPowers.NotNow,
        null => IRunPowers.NotNow,
        { isAutoMove: true } => SkillRefusals.PetWhileCarried,
        { isBounce: true } => SkillRefusals.PetWhileBouncing,
        { isFly: true } => SkillRefusals.PetWhileFlying,
        _ => IRunPowers.Ok,
    };

    public bool UseMechSkill(SkillV2 skill) =>
        player is { character.isFall: false } && CanStartShow(player) && !player.HasScoreMultiple() && Shows.StartMechSkill(player);

    public bool IsPushSkillUseCamera() => playSkill && Role.useCameraMode;

    public void EndSkill() => Role.Reset();

    public void CreateSkillCoin(SkillV2 skill) => coinEffect?.Copy().Get<SkillCoin>()?.Duration = skill.duration;

    /// <summary>The strike's object, without the show.</summary>
    public void CreateClearSkill() => Shows.Launch(yijibishaSkill);

    public void UseDriverSkill(int skillId, CharacterControl character)
    {
        if (canUseSkill)
        {
            character.skillControl.UseDriverSkill(skillId);
        }
        else
        {
            BriscoLog.Log("SkillManager::UseDriverSkill 不能使用技能"); // not allowed now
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
        Role.Step();
        if (!IsInPlay)
        {
            return;
        }
        accEffectLeft = MathF.Max(0, accEffectLeft - PlayedSeconds);
        if (isDoubleAttack && (doubleAttackLeft -= PlayedSeconds) <= 0)
        {
            GameRunUI.instance?.m_propUI?.ShowDouble(false);
        }
    }

    private static Template? Stock(string name)
    {
        var template = Template.Load("Skill/" + name);
        if (template is not null)
        {
            SpawnManager.Instance?.Pools.Stock(template, 1);
        }
        return template;
    }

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
        var isLesson = TutorialManager.instance is { IsFlyTutorial: true };
        return skills.StartFly(isLesson ? TutorialFlightSeconds : duration, FlightKind.Skill);
    }

    private bool CanStartShow(PlayerControl hero) => !Shows.IsPlaying && !CantUseSkill() && !hero.character.isClimp;

    private bool StartDoubleAttack(float duration)
    {
        if (isDoubleAttack)
        {
            return false;
        }
        doubleAttackLeft = duration;
        GameRunUI.instance?.m_propUI?.UseProp(TypeProp.Double, doubleAttackLeft);
        return true;
    }
}

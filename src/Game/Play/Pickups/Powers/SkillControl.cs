namespace Tumbleway.Game;

/// <summary>Carries the timed effects of one runner, starts those of the props it picks up, and holds their settings.</summary>
public sealed class SkillControl : Component
{
    public const float UsualPropSeconds = 10;

    /// <summary>Where bursts are shown on a runner.</summary>
    public static readonly Vector3 Chest = new(0, 1.4f, 0);

    private const float RiderFlashSeconds = 1;
    private const float GoldFlashSeconds = 0.3f;

    /// <summary>Only so many bursts of chips at a time, or the road would vanish behind them.</summary>
    private const int MostBursts = 4;
    private const float BurstSeconds = 0.7f;

    /// <summary>The share of the change in size, by seconds.</summary>
    public Curve? growAnim;

    public float scaleSize = 2;
    public float growUpCameraShift = -13;
    public float growUpCameraHeightMulti = 1;
    public float growUpCameraDistanceMulti = 1;
    public float flySpeedMultiplier = 2;
    public float flySpeed = 60;
    public float flyHeight = 10;

    /// <summary>How quickly a flight climbs to a new height, per second.</summary>
    public float flyUpSpeed = 2;

    public float driverTigerDura = 10;
    public float rideDuration = 10;
    public Template? ShieldPrefab;
    public Template? ShieldBreakPrefab;
    public Template? MagnetEffectPrefab;
    public Template? obToGoldEffectPrefab;
    public Template? boomParticlePrefab;
    public Template? GrowPrefab;
    public Template? TakeOffPrefab;

    /// <summary>Shown when a power's time is up.</summary>
    public Template? FadePrefab;

    [NotAuthored] public SkillLauncher skillLauncher;
    [NotAuthored] public float targetFlyHeight;
    [NotAuthored] public bool isFlyUp;

    /// <summary>No flight may start on this stretch of the road.</summary>
    [NotAuthored] public bool isFlyClosed;

    /// <summary>Hears when the show of a weapon's skill has played to its end.</summary>
    [NotAuthored] public Action? curSkillEvt;

    private readonly TimedEffect[] effects;
    private readonly float[] burstTimes = [.. Enumerable.Repeat(float.MinValue, MostBursts)];
    private int nextBurst;
    private long lastBoomStep;

    public SkillControl() => effects = TimedEffect.AllFor(this);

    public CharacterControl characterCtrl => field ??= Owner.Require<CharacterControl>();
    public IReadOnlyList<TimedEffect> Effects => effects;
    public GiantEffect Giant => field ??= Power<GiantEffect>();
    public SnowBallEffect SnowBall => field ??= Power<SnowBallEffect>();
    public DoubleCoinEffect DoubleCoin => field ??= Power<DoubleCoinEffect>();
    public FlightEffect Flight => field ??= Power<FlightEffect>();
    public MagnetEffect Magnet => field ??= Power<MagnetEffect>();
    public MusicEffect Music => field ??= Power<MusicEffect>();
    public SpeedUpEffect SpeedUp => field ??= Power<SpeedUpEffect>();
    public TigerRide Tiger => field ??= Power<TigerRide>();
    public ShieldEffect Shield => field ??= Power<ShieldEffect>();

    /// <summary>Seconds until the ride animal's skill can be used again.</summary>
    public float driverSkillCD { get; private set; }

    /// <summary>Effects are being ended for a new run: at once, and without picture or sound.</summary>
    public bool IsResetting { get; private set; }

    public bool canUseDriver => SkillManager.Instance is { canUseSkill: true } && driverSkillCD <= 0;

    private Character Character => characterCtrl.character;

    /// <summary>
    /// The power that this prop, item, collectible or skill starts, as in <c>PowerOf(TypeProp.Magnet, by => by.Item)</c>.
    /// </summary>
    public TimedEffect? PowerOf<T>(T source, Func<PowerSources, T?> kind) where T : struct
    {
        foreach (var effect in effects)
        {
            if (Nullable.Equals(kind(effect.StartedBy), source))
            {
                return effect;
            }
        }
        return null;
    }

    /// <summary>The runner starts a power, not its pet or ride.</summary>
    public void Use(TimedEffect power, float duration)
    {
        skillLauncher = SkillLauncher.PLAYER;
        power.Take(duration);
    }

    public void EquipShield(float duration) => Shield.Start(duration);

    public void ShowShield(bool isShown) => Shield.Look.IsShown = isShown && Shield.IsOn;

    /// <summary>The shield takes a hit.</summary>
    public void DestroyShield() => Shield.Break();

    public void ClearShield() => Shield.Clear();

    public void UseMagnet(float duration, SkillLauncher launcher)
    {
        skillLauncher = launcher;
        Magnet.Start(duration);
    }

    public void UseDoubleCoin(float duration) => DoubleCoin.Start(duration);

    public void GrowUp(float duration) => Giant.Take(duration);

    public void EndGrowUp() => Giant.End();

    /// <returns>"OK", or why the runner can't fly now.</returns>
    public string StartFly(float duration, FlightKind kind) => Flight.TakeOff(duration, kind);

    public bool CheckStartFly() => Master.IsGameRun && Flight.Refusal is null && characterCtrl.IsRuning();

    public void EndFly()
    {
        Flight.CancelTakeOff();
        Flight.End();
    }

    public void startDriverTiger() => Tiger.Take(driverTigerDura);

    public void UseDriverSkill(int skillId)
    {
        if (TutorialManager.instance is { isTutorial: true } || SkillManager.Instance is not { canUseSkill: true }
            || AdditionManager.instance.CalcSKillAddition(skillId, 0) is not { } driverSkill)
        {
            return;
        }
        (skillLauncher, driverSkillCD, rideDuration) = (SkillLauncher.Driver, driverSkill.cdTime, driverSkill.duration);
        if (!Tiger.IsOn)
        {
            LTUIInterface.instance?.ShowBlankView(RiderFlashSeconds);
        }
    }

    public void endSkill(SkillType type)
    {
        characterCtrl.shipsContrl?.petModelCtrl?.onSkillEnd();
        foreach (var effect in effects)
        {
            if (effect.Type == (type == SkillType.FLY_BY_PET ? SkillType.FLY_BY_ITEM : type))
            {
                effect.End();
            }
        }
        skillLauncher = SkillLauncher.NONE;
    }

    public void endAllSkill()
    {
        Flight.CancelTakeOff();
        foreach (var effect in effects)
        {
            if (effect.IsOn)
            {
                endSkill(effect.Type);
            }
        }
        if (Character.isRide)
        {
            endSkill(SkillType.RIDE_DRIVER);
        }
        characterCtrl.characterState?.StopAcc();
        StopSkillEquipAni();
    }

    /// <summary>Makes the runner ready for a new run.</summary>
    public void Reset()
    {
        IsResetting = true;
        endAllSkill();
        this.StopAllRoutines();
        (targetFlyHeight, driverSkillCD) = (flyHeight, 0);
        IsResetting = isFlyClosed = Character.isTransform = GameHelper.isCoverShow = false;
    }

    public void StopSkillEquipAni()
    {
        if (Character.isSkillEquip)
        {
            this.StopRoutine(nameof(playSkillEquipAni));
            CloseEquipShow();
        }
    }

    /// <summary>Times the camera show of a weapon's skill, for a runner who has been marked as using one.</summary>
    public IEnumerator<Wait> playSkillEquipAni(float time)
    {
        yield return Wait.Step;
        if (EquipSkill.instance is { } show)
        {
            show.RotateIn();
            yield return Wait.Seconds(time - show.timeOut);
            show.RotateOut();
            yield return Wait.Seconds(show.timeOut);
        }
        CloseEquipShow();
        curSkillEvt?.Invoke();
    }

    /// <summary>To be called when one reason for being invincible is over; the runner stays so while another lasts.</summary>
    public void ReleaseInvincibility() =>
        Character.isInvicinble = Giant.IsOn || Flight.IsOn || Tiger.IsOn || Character.isSkillEquip || Character.isChangeToMecha
            || SkillManager.Instance is { Shows.IsPlaying: true };

    /// <summary>Gives a blinking time of grace, unless a longer one is running.</summary>
    public void Protect(float seconds)
    {
        if (!IsResetting && Character.healthy is { } health && health.time < seconds)
        {
            health.SetInvincible(seconds, true);
        }
    }

    /// <summary>Obstacles that burst in the same step are heard as one.</summary>
    public void CreatBoomParticle(SceneObject place)
    {
        if (Clock.Time - burstTimes[nextBurst] > BurstSeconds
            && SpawnManager.Instance?.GetSpawnObjectByPrefab(boomParticlePrefab) is { } chips)
        {
            burstTimes[nextBurst] = Clock.Time;
            nextBurst = (nextBurst + 1) % MostBursts;
            chips.Get<Chips>()?.TakeColoursOf(place);
            PassingEffect.Show(chips, null, place.Position);
        }
        if (lastBoomStep != Clock.StepCount)
        {
            lastBoomStep = Clock.StepCount;
            MusicManager.PlayVaried("pop");
        }
    }

    /// <summary>Clears every harmful obstacle off the road, and may leave a coin in its place.</summary>
    public void ObstacleToGold(bool isNeedGold)
    {
        var obstacles = World.All<ObstacleComponent>().Where(obstacle => obstacle.IsLive && obstacle.CheckPlayerHurt()).ToList();
        if (obstacles.Count > 0)
        {
            PassingEffect.Show(obToGoldEffectPrefab, Owner, Vector3.Zero);
            LTUIInterface.instance?.ShowBlankView(GoldFlashSeconds);
        }
        foreach (var obstacle in obstacles)
        {
            obstacle.Owner.Active = false;
            if (isNeedGold && PickupSpawn.LayCoin(obstacle.Owner.Position + Vector3.UnitY, Quaternion.Identity) is { } coin)
            {
                obstacle.Owner.GetInParents<ObstacleGroup>()?.addPickupSpawnToList(coin.Owner, true);
            }
        }
        endSkill(SkillType.OBSTACLE_TO_GOLD);
    }

    protected override void Created()
    {
        targetFlyHeight = flyHeight;
        Shield.Look.Prepare(ShieldPrefab, Owner);
        Magnet.Look.Prepare(MagnetEffectPrefab, Owner);
    }

    protected override void Started() => GameEventDispatcher.addListener(CharacterGetPropEvent.Name, OnCharacterGetProp);

    protected override void Destroyed() => GameEventDispatcher.removeListener(CharacterGetPropEvent.Name, OnCharacterGetProp);

    protected override void Step()
    {
        if (Device.HasDeveloperTools && Input.WasReleased(Key.E))
        {
            endAllSkill();
        }
        if (!Master.IsGameRun || Character.isBounce)
        {
            return;
        }
        driverSkillCD = MathF.Max(0, driverSkillCD - SkillManager.PlayedSeconds);
        foreach (var effect in effects)
        {
            effect.Step();
        }
    }

    private void CloseEquipShow()
    {
        EquipSkill.instance?.OnClose();
        Character.isSkillEquip = false;
        ReleaseInvincibility();
    }

    private T Power<T>() where T : TimedEffect => effects.OfType<T>().Single();

    private void OnCharacterGetProp(object? sender, GameEvent news)
    {
        if (news is not CharacterGetPropEvent taken || taken.characterCtrl != characterCtrl
            || PowerOf(taken.propType, by => by.Prop) is not { } power)
        {
            return;
        }
        if (power.StartedBy.Item is { } item && SkillManager.Instance is { } manager && manager.player == characterCtrl)
        {
            manager.UseProp(item, VessaUIGameInterface.DurationOf(item));
        }
        else
        {
            Use(power, taken.duration == 0 ? UsualPropSeconds : taken.duration);
        }
    }
}

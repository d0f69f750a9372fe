namespace Tumbleway.Game;

/// <summary>A computer racer. It runs the road beside the hero, by the same rules, and never gets out of sight.</summary>
public sealed class NPCControl : CharacterControl
{
    private const float StumbleSeconds = 0.7f;
    private const float EarshotMetres = 15;
    private const float CrashEffectSeconds = 0.7f;
    private const float FallenSeconds = 2;

    private const float NeckAndNeck = 0.5f;

    /// <summary>All racers that run.</summary>
    public static readonly List<NPCControl> OnRoad = [];

    public string NPCName = "";

    /// <summary>Its <see cref="Pace"/> looks after its speed. Who runs away does so by a plan of its own.</summary>
    public bool canChangeSpeed;

    /// <summary>The index of its hero model.</summary>
    public int npcModelId;

    /// <summary>Shown where it runs something over.</summary>
    public Template? DestyorObsEffectPrefab;

    private readonly RacerSpacing spacing;
    private readonly RacerGreeting greeting;
    private bool isdead;

    public NPCControl() => (Pace, spacing, greeting) = (new(this), new(this), new(this));

    internal RacerPace Pace { get; }

    /// <summary>Set for one whom the hero shall catch.</summary>
    public Runaway? Runaway { get; set; }

    public float RunDistance { get; private set; }
    public float RunTime { get; private set; }

    /// <summary>Of two who run neck and neck it is always the same one, or both would make way, or neither.</summary>
    internal bool IsBefore(CharacterControl other) => Owner.Position.Z - other.Owner.Position.Z is var lead && MathF.Abs(lead) > NeckAndNeck
        ? lead > 0
        : Player_NPC_id > other.Player_NPC_id;

    /// <summary>Metres before the hero.</summary>
    internal float Lead => Owner.Position.Z - (PlayerControl.Instance?.Owner.Position.Z ?? 0);

    /// <summary>How many rivals are before it, but no further than so many metres before the hero.</summary>
    internal int CountBefore(float lead = float.PositiveInfinity, bool isInLane = false)
    {
        var count = 0;
        foreach (var other in OnRoad)
        {
            count += other.IsBefore(this) && other.Lead < lead && (!isInLane || other.character.trackId == character.trackId) ? 1 : 0;
        }
        return count;
    }

    public override void Init()
    {
        base.Init();
        isdead = false;
        (RunDistance, RunTime, isPauseRuntimeAdd) = (0, 0, false);
        BuildFigure();
    }

    /// <summary>Binds the model, which may be needed before the racer runs.</summary>
    public void BuildFigure()
    {
        characterModelCtrl = Owner.GetInChildren<PlayerModelController>(includeInactive: true);
        characterModelCtrl?.init(this, isNpc: true, npcModelId);
        HeroAnimation?.Init(ShipsControl.MachineOf(npcModelId, ShipsControl.RunMachine));
        HeroAnimation?.SetInteger(AnimatorControl.RunType, 1);
    }

    /// <summary>Every other racer brings along what its hero throws with.</summary>
    public void npcInitShips()
    {
        if (Chance.Happens(0.5f))
        {
            characterModelCtrl.OrNull()?.Owner.Get<WornGear>()?.Lend(npcModelId);
        }
    }

    public override void OnJump() => Animate(AnimatorEventType.Jump, npcModelId);

    public override void OnRoll() => Animate(AnimatorEventType.Roll);

    public override void OnTurnLeft(bool isTurnBack) => Animate(AnimatorEventType.Turn_Left, isTurnBack ? 1 : 0);

    public override void OnTurnRight(bool isTurnBack) => Animate(AnimatorEventType.Turn_Right, isTurnBack ? 1 : 0);

    public override void OnBounceJump(int id) => Animate(AnimatorEventType.HighJump, id);

    public override void OnGround() => Animate(AnimatorEventType.Fall_To_Ground);

    public override void OnHurt()
    {
        running.StartAcc(StumbleSeconds, null, speedUp: false, isenergySpeed: false);
        OnPkHurt();
    }

    public override void OnPkHurt()
    {
        Animate(AnimatorEventType.Hurt);
        Say("hurt");
    }

    /// <summary>With the voice of the hero who races, if the player is near enough to hear it.</summary>
    internal void Say([Names<SoundTable>] string key)
    {
        if (PlayerControl.Instance?.Owner.IsNear(Owner.Position, EarshotMetres) == true)
        {
            MusicManager.PlayVoice(key, npcModelId);
        }
    }

    public override void OnDead(DeathType deathType)
    {
        (isdead, this.deathType) = (true, deathType);
        Animate(AnimatorEventType.Dead);
        this.CallAfter(FallenSeconds, () => Owner.Active = false);
    }

    public override void OnDestroyObstacle(bool isHurt, bool isEffect, int trackId)
    {
        if (!isHurt)
        {
            characterData.onGotComboObj(ComboType.Track);
        }
        if (isEffect && !QualityManager.isLow)
        {
            var crash = DestyorObsEffectPrefab?.Copy(Owner.Position, Quaternion.Identity);
            crash?.SetParent(CameraFollow.Instance?.Owner, keepWorldPose: true);
            crash?.Destroy(CrashEffectSeconds);
        }
    }

    public override void UpdateLate()
    {
        characterState.UpdateLate();
        if (Master.IsGameRun)
        {
            spacing.DrawApart();
        }
    }

    protected override void Activated() => OnRoad.Add(this);

    protected override void Deactivated() => OnRoad.Remove(this);

    protected override void Step()
    {
        if (!isInit || isdead)
        {
            return;
        }
        if (!IsRoadLive)
        {
            WaitForFallen();
            return;
        }
        Pace.Step();
        var before = Owner.Position;
        if (!Pace.WaitsForHero)
        {
            characterState.Move();
        }
        speedRatio = Math.Clamp(speed / baseSpeed, 1, maxShiftSpeedMultiple);
        var way = Vector3.Distance(before.Flat, Owner.Position.Flat);
        HeroAnimation?.SetPace(way / MathF.Max(Clock.Delta, 1e-3f), speedRatio);
        CountWay(way);
        if (Runaway is { } runaway)
        {
            runaway.Step();
            return;
        }
        if (Master.IsGameRun)
        {
            spacing.KeepUp();
        }
        greeting.Step();
    }

    /// <summary>Nobody runs on while the hero sits on the road.</summary>
    private void WaitForFallen()
    {
        if (Master.GameState == GameState.Die)
        {
            HeroAnimation?.SetPace(0, 1);
        }
    }

    private void CountWay(float way)
    {
        if (Master.IsGameRun && !isPauseRuntimeAdd)
        {
            RunTime += Clock.Delta;
            RunDistance += way;
        }
    }
}

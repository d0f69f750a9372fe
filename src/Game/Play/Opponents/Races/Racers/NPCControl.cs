namespace Tumbleway.Game;

/// <summary>A computer racer. It runs the road beside the hero, by the same rules, and never gets out of sight.</summary>
public sealed class NPCControl : CharacterControl
{
    private const float StumbleSeconds = 0.7f;
    private const float EarshotMetres = 15;
    private const float CrashEffectSeconds = 0.7f;
    private const float FallenSeconds = 2;

    private const float SpeedCheckSeconds = 0.25f;
    private const float GroundProbe = 100;

    // Metres that a racer may be ahead of the hero, before it waits.
    private const int LeastLead = 50;
    private const int MostLead = 70;
    private const int LeastSpareLead = 2;
    private const int MostSpareLead = 10;

    // Metres that it may fall behind the hero. Who is further back is put there. What the boxes of a race hold speeds the hero up so often
    // and for so long that the others would hardly be seen again.
    private const float LongestLag = 20;
    private const float LongestLagWithBoxes = 7;

    private const float NeckAndNeck = 0.5f;

    /// <summary>Metres between two who have fallen behind in one lane, and how fast one falls back or comes on to keep them.</summary>
    private const float Queue = 2.4f;
    private const float QueuePace = 4;

    /// <summary>All racers that run.</summary>
    public static readonly List<NPCControl> OnRoad = [];

    public string NPCName = "";

    /// <summary>It keeps its pace by the hero's. Otherwise it has the road's.</summary>
    public bool canChangeSpeed;

    /// <summary>The index of its hero model.</summary>
    public int npcModelId;

    /// <summary>Shown where it runs something over.</summary>
    public Template? DestyorObsEffectPrefab;

    private readonly RacerManners manners;
    private bool isdead;
    private float maxDis;
    private float SelfDistanceOffset;
    private float sinceSpeedCheck;
    private float queued;

    public NPCControl() => manners = new RacerManners(this);

    /// <summary>Set for one whom the hero shall catch.</summary>
    public Runaway? Runaway { get; set; }

    /// <summary>Its speed on the last metres, once it has made up its mind.</summary>
    public float? DashSpeed { get; set; }

    public float RunDistance { get; private set; }
    public float RunTime { get; private set; }

    private static PlayerControl? Hero => PlayerControl.Instance;

    /// <summary>So far ahead it waits for the hero.</summary>
    private bool IsTooFarAhead => Hero is { } hero && Owner.Position.Z >= hero.Owner.Position.Z + maxDis + SelfDistanceOffset;

    /// <summary>Of two who run neck and neck it is always the same one, or both would make way, or neither.</summary>
    internal bool IsBefore(CharacterControl other) => Owner.Position.Z - other.Owner.Position.Z is var lead && MathF.Abs(lead) > NeckAndNeck
        ? lead > 0
        : Player_NPC_id > other.Player_NPC_id;

    /// <summary>The pace about which it runs from now on.</summary>
    public void SetPace(float speed)
    {
        manners.Pace = speed;
        SetMoveSpeed(speed);
    }

    public override void Init()
    {
        base.Init();
        (isdead, DashSpeed) = (false, null);
        maxDis = Chance.Range(LeastLead, MostLead);
        (RunDistance, RunTime, queued, isPauseRuntimeAdd) = (0, 0, 0, false);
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

    public override void UpdateLate() => characterState.UpdateLate();

    protected override void Created()
    {
        base.Created();
        SelfDistanceOffset = Chance.Range(LeastSpareLead, MostSpareLead);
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
        if ((sinceSpeedCheck += Clock.Delta) >= SpeedCheckSeconds)
        {
            (sinceSpeedCheck, maxDis) = (0, Chance.Range(LeastLead, MostLead));
            RacerPace.Adapt(this);
        }

        var before = Owner.Position;
        if (!IsTooFarAhead)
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
        KeepUp();
        manners.Step();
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

    /// <summary>Who has fallen far behind is put back on the road in their lane, behind those who are there already.</summary>
    private void KeepUp()
    {
        if (Hero is not { } hero)
        {
            return;
        }
        var last = hero.Owner.Position.Z - (canChangeSpeed ? LongestLagWithBoxes : LongestLag);
        queued = Maths.MoveTowards(queued, Queue * CountBefore(last + Queue), QueuePace * Clock.Delta);
        last -= queued;
        if (Owner.Position.Z >= last)
        {
            return;
        }
        var place = Owner.Position with { Z = last };
        place.Y = Probe.Down(place + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground) ? ground.Point.Y : hero.Owner.Position.Y;
        charCtrl.Relocate(place);
    }

    /// <summary>How many others in its lane are before it, but not further than that.</summary>
    private int CountBefore(float end)
    {
        var count = 0;
        foreach (var other in OnRoad)
        {
            count += other != this && other.character.trackId == character.trackId && other.Owner.Position.Z < end && other.IsBefore(this) ? 1 : 0;
        }
        return count;
    }
}

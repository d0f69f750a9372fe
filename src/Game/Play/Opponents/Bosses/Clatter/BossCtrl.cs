namespace Tumbleway.Game;

/// <summary>
/// Captain Clatter's boat on wheels, which keeps ahead of the hero. It drops mines and coins onto the lanes; then it unfolds, and the
/// captain on its deck goes on with his sailors.
/// </summary>
public sealed class BossCtrl : Component
{
    public enum BossState { InActive, Active, Transform, Phase2, Exit, Die }

    /// <summary>
    /// After the fight. A beaten captain first limps along before the hero and loses coins, then waves, and then drives off. The haze has
    /// swallowed him by the time he is gone.
    /// </summary>
    private const float SecondsToGone = 3;
    private const float SecondsToWave = 0.3f;
    private const float SecondsToLeave = 1.5f;

    private const float Thud = 0.25f;
    private const float BlowStrength = 1.6f;
    private const float RideFade = 0.25f;
    private const float LostPartSpeed = 12;

    /// <summary>How quickly he gets away, in metres a second for each second.</summary>
    private const float Hurry = 100;

    private static readonly Vector3 OnDeck = new(-2.9f, 2.6f, -3);
    private static readonly string[] Beaten = ["sinks", "limps"];
    private static readonly ChangeCameraAttriEvent ViewOfBoss = new(0, 0.92f, 1.08f, 0.75f);

    public float ActiveDistance = 60;

    // Metres ahead of the hero.
    public float Phase1Disance = 36;
    public float Phase2Disance = 28;
    public float adjustSpeed = 15;

    // Seconds. The pause between two throws begins at the most and gets shorter each time.
    public float Phase1Duration = 20;
    public float Phase1MaxCD = 2;
    public float Phase1MinCD = 0.8f;
    public float RecoverSpeed = 0.05f;

    /// <summary>The captain's hit points, and the rhythm of his attacks.</summary>
    public int Phase2health = 30;
    public float Phase2MaxCD = 2;
    public float Phase2MinCD = 0.8f;
    public float Phase2RecoverSpeed = 0.05f;

    /// <summary>Below so many hit points he also fires missiles.</summary>
    public int Phase3Health = 6;

    public Template? bomb;
    public ClipPlayer anim = null!;
    public SceneObject deck = null!;
    public SceneObject robot = null!;

    /// <summary>How boat and captain sway together, and what flinches and gets hot.</summary>
    public ClipPlayer ride = null!;
    public BossBody[] bodies = [];
    public CheeringCrowd? crowd;

    /// <summary>One for each hit but the last.</summary>
    public ClatterTrouble[] troubles = [];

    private readonly BoatHatch hatch;
    private float upTime;
    private float speed;
    private float transformDuration;
    private bool hasSaidGoodbye;
    private float sinceEnd;
    private int hits;

    public BossCtrl() => hatch = new BoatHatch(this);

    public BossState state { get; private set; }

    private static PlayerControl? Hero => PlayerControl.Instance;

    /// <summary>The captain is beaten.</summary>
    public void Die() => state = BossState.Die;

    public void Active() => state = BossState.Active;

    /// <summary>A sailor has hit the captain: something comes off, and he rides on in another way.</summary>
    public void Break()
    {
        Flinch();
        crowd?.Cheer(1, isLoud: true);
        if (troubles.ElementAtOrDefault(hits++) is not { } trouble)
        {
            TimeScaleManager.Savour();
            Ride(Beaten);
            return;
        }
        TimeScaleManager.FeelHit();
        Ride(trouble.rides);
        Array.ForEach(trouble.wears, static thing => thing.Active = true);
        foreach (var body in bodies)
        {
            body.HeatTo(trouble.heat);
        }
        if (trouble.loses is { } part)
        {
            // Ahead of the boat and off the road, on its own side, or the hero would run into it.
            var side = Vector3.Dot(part.Position - Owner.Position, Owner.Right) < 0 ? -1 : 1;
            LostPart.Throw(
                part, Owner.Forward * speed + (Owner.Right * side * 0.8f + Vector3.UnitY * 1.4f + Owner.Forward) * LostPartSpeed);
        }
    }

    public void Flinch()
    {
        CameraFollow.Instance?.ShakeCamera(Thud, Thud);
        Array.ForEach(bodies, static body => body.Flinch(BlowStrength));
    }

    private void Ride(string[] clips)
    {
        for (var i = 0; i < clips.Length; i++)
        {
            if (i == 0)
            {
                ride.Restart(clips[i], RideFade);
            }
            else
            {
                ride.Queue(clips[i], RideFade);
            }
        }
    }

    protected override void Activated()
    {
        (state, upTime) = (BossState.InActive, 0);
        hatch.Restart();
        deck.Active = robot.Active = false;
        (sinceEnd, hits, hasSaidGoodbye) = (0, 0, false);
        foreach (var trouble in troubles)
        {
            trouble.loses?.Active = true;
            Array.ForEach(trouble.wears, static thing => thing.Active = false);
        }
        ride.Restart("calm");
        anim.Restart("closed");
        anim.Queue("move");
    }

    protected override void Deactivated()
    {
        BossManager.instance?.Forget(Owner);
        if (state is BossState.Transform or BossState.Phase2)
        {
            GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.UsualView);
        }
        hatch.ClearRoad();
    }

    protected override void Step()
    {
        if (Master.GameState is not (GameState.Running or GameState.LevelComplete) || Hero is not { } hero)
        {
            return;
        }
        speed = hero.GetCurrentSpeed();
        switch (state)
        {
            case BossState.InActive when hero.Owner.IsNear(Owner.Position, ActiveDistance):
                state = BossState.Active;
                MusicManager.PlayOneShotUI("captainArrives");
                MusicManager.instance?.Run.BeginFight();
                if (LevelModelManager.Instance is null)
                {
                    // A level has named him already.
                    GameRunBossUI.instance.OrNull()?.ShowBossTips(null);
                }
                break;
            case BossState.Active:
                upTime += Clock.Delta;
                hatch.Throw(hero, upTime);
                KeepDistance(hero, Phase1Disance);
                if (upTime > Phase1Duration)
                {
                    Unfold();
                }
                break;
            case BossState.Transform:
                upTime += Clock.Delta;
                KeepDistance(hero, Phase2Disance);
                if (upTime > Phase1Duration + transformDuration)
                {
                    state = BossState.Phase2;
                    deck.Active = robot.Active = true;
                    robot.Require<RobotBossCtrl>().Init(this);
                    anim.Play("open");
                }
                break;
            case BossState.Phase2:
                KeepDistance(hero, Phase2Disance);
                break;
            case BossState.Die:
                Finish();
                break;
            case BossState.Exit:
                DriveHome(hero);
                break;
        }
    }

    private void Unfold()
    {
        state = BossState.Transform;
        anim.Restart("transform");
        MusicManager.PlayOneShotUI("captainUnfolds");
        transformDuration = anim.Current?.Length ?? 0;
        GameEventDispatcher.dispatcherEvent(this, ViewOfBoss);
    }

    private void KeepDistance(PlayerControl hero, float distance)
    {
        speed += (distance - hero.Owner.LeadOf(Owner.Position)) * Clock.Delta * adjustSpeed;
        Move(speed);
    }

    private void Move(float speed) => Owner.Position += Owner.Forward * speed * Clock.Delta;

    /// <summary>He drives off, and the road becomes a usual one.</summary>
    private void Finish()
    {
        state = BossState.Exit;
        Hero?.EnableInput = true;
        MusicManager.instance?.Run.EndFight(winsLevel: LevelModelManager.Instance is not null);
        GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.UsualView);
        BossPrize.Give(Owner, OnDeck);
        BossManager.instance?.EndBossRoad();
    }

    private void DriveHome(PlayerControl hero)
    {
        sinceEnd += Clock.Delta;
        if (sinceEnd >= SecondsToGone)
        {
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
            return;
        }
        var hurried = sinceEnd - SecondsToLeave;
        if (hurried > 0)
        {
            Move(speed + Hurry * hurried);
            return;
        }
        KeepDistance(hero, Phase2Disance);
        hatch.Spill();
        if (sinceEnd > SecondsToWave && !hasSaidGoodbye)
        {
            hasSaidGoodbye = true;
            robot.Require<RobotBossCtrl>().WaveGoodbye();
        }
    }
}

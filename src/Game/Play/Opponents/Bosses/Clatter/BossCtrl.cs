namespace Tumbleway.Game;

/// <summary>
/// Captain Clatter's boat on wheels, which keeps ahead of the hero. It drops mines and coins onto the lanes; then it unfolds, and the
/// captain on its deck goes on with his sailors.
/// </summary>
public sealed class BossCtrl : Component
{
    public enum BossState { InActive, Active, Transform, Phase2, Exit, Die }

    /// <summary>At first one mine comes at a time, so that one learns to look out for them.</summary>
    private const float EasySeconds = 7;

    /// <summary>A mine is heard coming, and the boat rears up over its hatch.</summary>
    private const float WindUpSeconds = 0.35f;

    private const float LeaveSeconds = 3;

    /// <summary>A beaten captain limps along before the hero and loses coins, until the line is near.</summary>
    private const float SpillSeconds = 20;
    private const float SpillSecondsWithoutLine = 3;
    private const float SpillInterval = 0.45f;
    private const float RoomBeforeLine = 75;

    private const float Thud = 0.25f;
    private const float BlowStrength = 1.6f;
    private const float RideFade = 0.25f;
    private const float LostPartSpeed = 12;
    private const float LeaveSpeed = 14;
    private const float DropHeight = 0.5f;

    /// <summary>By then the hero has passed what lies on the road.</summary>
    private const float PickupSeconds = 8;

    private static readonly Vector3 OnDeck = new(0, 2.6f, -3);
    private static readonly string[] Beaten = ["sinks", "limps"];
    private static readonly ChangeCameraAttriEvent ViewOfBoss = new(0, 0.92f, 1.04f, 1.4f);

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

    private readonly List<PickupSpawn> coinList = [];
    private readonly List<SceneObject> bombs = [];
    private readonly float[] laneShuffle = [-1, 0, 1];
    private Action<PickupSpawn>? taken;
    private Action<SceneObject>? left;
    private float upTime;
    private float skillTime;
    private float skillCD;
    private float speed;
    private float transformDuration;
    private bool isSideTurn;
    private bool isWindingUp;
    private bool isBeaten;
    private float spilled;
    private float untilCoin;
    private int hits;

    public BossState state { get; private set; }

    private static PlayerControl? Hero => PlayerControl.Instance;

    /// <summary>The captain is beaten.</summary>
    public void Die() => End(isBeaten: true);

    /// <param name="isBeaten">Otherwise he has had enough, and drives home.</param>
    public void End(bool isBeaten) => (state, this.isBeaten) = (BossState.Die, isBeaten);

    public void Active() => state = BossState.Active;

    /// <summary>A sailor has hit the captain: something comes off, and he rides on in another way.</summary>
    public void Break()
    {
        CameraFollow.Instance?.ShakeCamera(Thud, Thud);
        Array.ForEach(bodies, static body => body.Flinch(BlowStrength));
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
        (state, upTime, skillTime, skillCD, isSideTurn, isWindingUp) = (BossState.InActive, 0, 0, Phase1MaxCD, false, false);
        deck.Active = robot.Active = false;
        (spilled, hits) = (0, 0);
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
        ClearRoad();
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
                MusicManager.instance?.SetBossFight(true);
                if (LevelModelManager.Instance is null)
                {
                    // A level has named him already.
                    GameRunBossUI.instance.OrNull()?.ShowBossTips(null);
                }
                break;
            case BossState.Active:
                upTime += Clock.Delta;
                Throw(hero);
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
            case BossState.Exit when IsSpilling(hero):
                KeepDistance(hero, Phase2Disance);
                Spill();
                break;
            case BossState.Exit:
                Move(speed + LeaveSpeed);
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

    private void Throw(PlayerControl hero)
    {
        skillTime += Clock.Delta;
        if (!isWindingUp && skillTime >= skillCD - WindUpSeconds)
        {
            isWindingUp = true;
            anim.Restart("drops", fade: 0.1f);
            anim.Queue("move", fade: 0.1f);
            MusicManager.PlayVaried("captainWindsUp");
        }
        if (skillTime < skillCD)
        {
            return;
        }
        isWindingUp = false;
        MusicManager.PlayVaried("captainMine");
        (skillTime, skillCD) = (0, Math.Clamp(skillCD - RecoverSpeed, Phase1MinCD, Phase1MaxCD));
        if (upTime <= EasySeconds)
        {
            var mined = -hero.character.trackId;
            createBomb(mined);
            Chance.Source.Shuffle(laneShuffle);
            foreach (var lane in laneShuffle)
            {
                if (lane != mined)
                {
                    CreateCoin(lane);
                }
            }
            return;
        }
        if (isSideTurn)
        {
            createBomb(0);
            var (left, right) = Chance.Range(0, 4) switch { 0 => (false, true), 1 => (true, false), _ => (false, false) };
            Drop(-1, left);
            Drop(1, right);
        }
        else
        {
            createBomb(-1);
            CreateCoin(0);
            createBomb(1);
        }
        isSideTurn = !isSideTurn;
    }

    private void Drop(float lane, bool isBomb)
    {
        if (isBomb)
        {
            createBomb(lane);
        }
        else
        {
            CreateCoin(lane);
        }
    }

    private Vector3 PlaceOn(float lane) => Owner.Position + Owner.Right * (Hero?.roadWidth ?? 0) * lane + Vector3.UnitY * DropHeight;

    private void createBomb(float lane)
    {
        if (SpawnManager.Instance?.GetSpawnObjectByPrefab(bomb) is { } mine)
        {
            mine.SetPose(PlaceOn(lane), Owner.Rotation);
            mine.Active = true;
            mine.Require<BossBomb>().Left = left ??= mine => bombs.Remove(mine);
            bombs.Add(mine);
        }
    }

    private void CreateCoin(float lane)
    {
        var kind = Chance.Range(0, 5) > 0 ? PickupId.Coin : (PickupId)Chance.Range((int)PickupId.Apple, (int)PickupId.Magnet);
        if (PickupSpawn.Take(kind) is { } pickup)
        {
            pickup.Owner.SetPose(PlaceOn(lane), Quaternion.Identity);
            pickup.Owner.Active = true;
            pickup.Init(true, taken ??= pickup => coinList.Remove(pickup));
            pickup.RemoveAfter(PickupSeconds);
            coinList.Add(pickup);
        }
    }

    /// <summary>He drives off, and the road becomes a usual one.</summary>
    private void Finish()
    {
        state = BossState.Exit;
        Hero?.EnableInput = true;
        MusicManager.instance?.EndBossFight(winsLevel: isBeaten && LevelModelManager.Instance is not null);
        GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.UsualView);
        if (isBeaten)
        {
            BossPrize.Give(Owner, OnDeck);
        }
        BossManager.instance?.EndBossRoad(isBeaten);
    }

    private bool IsSpilling(PlayerControl hero)
    {
        if (spilled < 0)
        {
            return false;
        }
        spilled += Clock.Delta;
        if (isBeaten && spilled < (LevelModelManager.Instance is null ? SpillSecondsWithoutLine : SpillSeconds)
            && Master.GameState == GameState.Running
            && (GameOver.Ahead is not { } line || hero.Owner.LeadOf(line.Position) > RoomBeforeLine))
        {
            return true;
        }
        spilled = -1;
        this.CallAfter(LeaveSeconds, () => SpawnManager.Instance?.PutbackSpawnObject(Owner));
        return false;
    }

    private void Spill()
    {
        if ((untilCoin -= Clock.Delta) <= 0)
        {
            untilCoin = SpillInterval;
            Drop(Chance.Range(-1, 2), isBomb: false);
        }
    }

    /// <summary>Pickups and mines that nobody has touched go back to their pools.</summary>
    private void ClearRoad()
    {
        foreach (var thing in (SceneObject[])[.. coinList.Select(pickup => pickup.Owner), .. bombs])
        {
            SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(thing);
        }
        coinList.Clear();
        bombs.Clear();
    }
}

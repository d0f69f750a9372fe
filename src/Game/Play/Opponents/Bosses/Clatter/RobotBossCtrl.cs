namespace Tumbleway.Game;

/// <summary>
/// Captain Clatter on his deck. He throws tin sailors down the lanes; the green ones fly back at him when the hero runs into them, and
/// each takes one of his hit points.
/// </summary>
public sealed class RobotBossCtrl : Component
{
    private enum RobotBossState { Attack, Die }

    /// <summary>Real time: the last blow slows the game down.</summary>
    private const float FallSeconds = 2.5f;

    /// <summary>Among those who can be hit.</summary>
    private const int Voice = 8;
    private const float GreenShare = 1f / 3;
    private const int Middle = 1;

    /// <summary>One throw of the left arm and one of the right, both in turn, and all that he has.</summary>
    private static readonly string[] Attacks = ["throwLeft", "throwRight", "throwBoth", "throwBack", "broadside"];
    private static readonly string[] Hurts = ["hurt1", "hurt2", "hurt3"];

    /// <summary>Where the sailors wait: left, middle and right.</summary>
    public SceneObject[] childPoses = [];

    public Template[] ChildPrefabs = [];
    public Template[] ChildBombPrefabs = [];
    public Template? MisslePrefab;
    public SceneObject missleBornTr = null!;
    public Template? throwChildParticle;
    public Template? beHurtParticle;
    public Vector3 getHurtPos = new(0, 4, 0);

    /// <summary>What goes up and down with him, and so where he is hit.</summary>
    public SceneObject perch = null!;

    /// <summary>After so many attacks the sailors may leave their own lane.</summary>
    public int phase2AttackNum = 10;

    public ClipPlayer animator = null!;

    /// <summary>How long his sailors can be tapped away.</summary>
    public float PlayerAttackTime = 3;

    private readonly SceneObject?[] childRobots = new SceneObject?[3];
    private readonly List<ChildRobotCtrl> thrown = [];
    private readonly CaptainTaps taps;
    private BossCtrl boat = null!;
    private RobotBossState state;
    private float updateTime;
    private float attackTime;
    private float attackCD;
    private float deadTime;
    private int attackNum;
    private bool isReady;

    public RobotBossCtrl() => taps = new(this);

    public int Health { get; private set; }

    public bool IsFighting => state == RobotBossState.Attack && Health > 0;

    internal Vector3 HurtPoint => perch.Position + getHurtPos;

    /// <summary>Those on their way.</summary>
    internal IReadOnlyList<ChildRobotCtrl> Thrown => thrown;

    private static GameRunBossUI? Bar => GameRunBossUI.instance.OrNull();

    private bool SendsGreens => updateTime > boat.Phase2Duration;

    public void Init(BossCtrl boat)
    {
        this.boat = boat;
        (state, Health, attackCD) = (RobotBossState.Attack, boat.Phase2health, boat.Phase2MaxCD);
        (updateTime, attackTime, deadTime, attackNum, isReady) = (0, 0, 0, 0, false);
        animator.Restart("arrive");
        animator.Queue("idle");
        Bar?.Show(Health);
    }

    // Called by the clips of his attacks.

    public void AttackLeft() => Throw(IsMiddleFree() ? Middle : 0);

    public void AttackRight() => Throw(IsMiddleFree() ? Middle : 2);

    public void AttackMissle()
    {
        if (Make(MisslePrefab, missleBornTr) is { } missile)
        {
            Send(missile, lane: 0, isRandom: true);
        }
    }

    /// <summary>One of his own sailors has come back to him.</summary>
    public void GetHurt()
    {
        if (!IsFighting)
        {
            return;
        }
        Health--;
        Bar?.RefreshBlood(Health);
        PassingEffect.Show(beHurtParticle, parent: null, HurtPoint);
        MusicManager.instance?.PlayTouchEnemy(Voice);
        boat.Break();
        if (Health > 0)
        {
            animator.Restart(Chance.Pick(Hurts));
            animator.Queue("idle");
        }
        else
        {
            state = RobotBossState.Die;
            GroundManager.instance?.Boss.LeadOut();
            taps.End();
            animator.Restart("beaten");
            MusicManager.instance?.PlayTouchEnemyDie(Voice);
            foreach (var sailor in thrown.ToArray())
            {
                sailor.Leave();
            }
            PutBackSailors();
        }
    }

    /// <summary>Time slows down until his sailors can be tapped away.</summary>
    public void EnterMoveToPlayerState() => taps.Enter(CaptainTaps.State.MoveToPlayer);

    public void EnterWaitTapState() => taps.Enter(CaptainTaps.State.WaitTap);

    /// <summary>He is out of breath: each tap on him counts.</summary>
    public void EnterRecoverState() => taps.Enter(CaptainTaps.State.Recover);

    /// <summary>The lanes stay where they are, however his boat sways.</summary>
    internal Vector3 PlaceOn(int lane) => boat.Owner.Position + boat.Owner.Right * (PlayerControl.Instance?.roadWidth ?? 0) * lane;

    /// <summary>A sailor's way is over.</summary>
    public void Forget(ChildRobotCtrl sailor) => thrown.Remove(sailor);

    internal void StartRound(BossAction action)
    {
        (attackNum, attackCD, isReady) = (0, action.attackCD, true);
        CreateChildRobots();
    }

    protected override void Deactivated()
    {
        taps.End();
        Bar?.Hide();
        PutBackSailors();
    }

    protected override void Step()
    {
        if (!Master.IsGameRun || boat is null)
        {
            return;
        }
        updateTime += Clock.Delta;
        if (state == RobotBossState.Die)
        {
            if ((deadTime += Clock.StepLength) >= FallSeconds && boat.state == BossCtrl.BossState.Phase2)
            {
                boat.Die();
            }
        }
        else if (taps.Current != CaptainTaps.State.None)
        {
            taps.Step();
        }
        else if (animator.IsPlaying("idle"))
        {
            Attack();
        }
    }

    private void Attack()
    {
        attackTime += Clock.Delta;
        if (!isReady)
        {
            if (attackTime > attackCD / 2)
            {
                isReady = true;
                CreateChildRobots();
            }
            return;
        }
        if (attackTime <= attackCD)
        {
            return;
        }
        (attackTime, isReady) = (0, false);
        attackNum++;
        attackCD = Math.Clamp(attackCD - boat.Phase2RecoverSpeed, boat.Phase2MinCD, boat.Phase2MaxCD);
        var least = SendsGreens ? 2 : 0;
        var end = SendsGreens && Health < boat.Phase3Health ? Attacks.Length : Attacks.Length - 1;
        animator.Restart(Attacks[Chance.Range(least, end)]);
        MusicManager.PlayVaried("captainWindsUp");
        animator.Queue("idle");
    }

    private void CreateChildRobots()
    {
        for (var slot = 0; slot < childRobots.Length; slot++)
        {
            var kinds = SendsGreens && Chance.Happens(GreenShare) ? ChildBombPrefabs : ChildPrefabs;
            if (childRobots[slot] is null && Make(Chance.Pick(kinds), childPoses[slot]) is { } sailor)
            {
                sailor.SetParent(childPoses[slot], keepWorldPose: true);
                childRobots[slot] = sailor;
            }
        }
    }

    private SceneObject? Make(Template? template, SceneObject place)
    {
        var made = SpawnManager.Instance?.GetSpawnObjectByPrefab(template);
        made?.SetPose(place.Position, Owner.Rotation);
        made?.Active = true;
        made?.Require<ChildRobotCtrl>().Hold(this);
        return made;
    }

    private bool IsMiddleFree() => childRobots[Middle] is not null && Chance.Happens(1f / 3) && !thrown.Any(sailor => sailor.trackID == 0);

    private void Throw(int slot)
    {
        if (childRobots[slot] is not { } sailor)
        {
            return;
        }
        childRobots[slot] = null;
        PassingEffect.Show(throwChildParticle, parent: null, sailor.Position + Vector3.UnitY * 1.8f);
        Send(sailor, slot - 1, attackNum > phase2AttackNum);
    }

    private void Send(SceneObject sailor, int lane, bool isRandom)
    {
        MusicManager.PlayVaried("captainThrows");
        sailor.SetParent(null, keepWorldPose: true);
        sailor.Rotation = boat.Owner.Rotation;
        var control = sailor.Require<ChildRobotCtrl>();
        thrown.Add(control);
        control.EnableMove(lane, isRandom);
    }

    private void PutBackSailors()
    {
        foreach (var sailor in (SceneObject?[])[.. childRobots, .. thrown.Select(sailor => sailor.Owner)])
        {
            SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(sailor);
        }
        Array.Clear(childRobots);
        thrown.Clear();
    }
}

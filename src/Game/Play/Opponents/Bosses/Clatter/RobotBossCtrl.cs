namespace Tumbleway.Game;

/// <summary>
/// Captain Clatter on his deck. He throws tin sailors down the lanes; the green ones fly back at him when the hero runs into them, and
/// each takes one of his hit points. Until the first has hit him, they come alone, slowly and with a sign. Whoever still dodges them all is
/// followed by them. He doesn't leave before he is beaten.
/// </summary>
public sealed class RobotBossCtrl : Component
{
    private enum RobotBossState { Attack, Besieged, Die }

    /// <summary>Real time: the last blow slows the game down.</summary>
    private const float FallSeconds = 2.5f;

    /// <summary>Among those who can be hit.</summary>
    private const int Voice = 8;
    private const int Middle = 1;

    /// <summary>Seconds without a hit after which the green ones follow the hero.</summary>
    private const float HelpAfter = 40;

    /// <summary>Until his weakness is known.</summary>
    private static readonly string[] FirstAttacks = ["throwLeft", "throwRight"];
    private static readonly string[] Hurts = ["hurt1", "hurt2", "hurt3"];
    private static readonly int[] Sides = [-1, 1];

    /// <summary>
    /// He throws in this order, again and again: one with the left arm, one with the right, both in turn, and all that he has. The last one only
    /// comes when he has few points left.
    /// </summary>
    public string[] attacks = [.. FirstAttacks, "throwBoth", "throwBack", "broadside"];

    /// <summary>Who comes for the last blow. Otherwise it is the hero's, too.</summary>
    public Template? friends;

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

    /// <summary>One sailor in so many is green.</summary>
    public int greenEvery = 3;

    /// <summary>By how much faster the red ones come than at his first visit.</summary>
    public float haste = 1;

    /// <summary>How long his sailors can be tapped away.</summary>
    public float PlayerAttackTime = 3;

    private readonly SceneObject?[] childRobots = new SceneObject?[3];
    private readonly List<ChildRobotCtrl> thrown = [];
    private readonly CaptainTaps taps;
    private BossCtrl boat = null!;

    /// <summary>They rest until the next fight.</summary>
    private FriendsKick? helpers;

    private RobotBossState state;
    private float attackTime;
    private float attackCD;
    private float deadTime;
    private float sinceHit;
    private int attackNum;
    private int made;
    private bool isReady;

    public RobotBossCtrl() => taps = new(this);

    public int Health { get; private set; }

    public bool IsFighting => state == RobotBossState.Attack && Health > 0;

    internal Vector3 HurtPoint => perch.Position + getHurtPos;

    /// <summary>Those on their way.</summary>
    internal IReadOnlyList<ChildRobotCtrl> Thrown => thrown;

    private static GameRunBossUI? Bar => GameRunBossUI.instance.OrNull();

    /// <summary>Nobody has shown yet that they know his weakness.</summary>
    private bool IsLesson => Health == boat.Phase2health;

    private bool IsHelping => sinceHit > HelpAfter;

    public void Init(BossCtrl boat)
    {
        this.boat = boat;
        (state, Health, attackCD) = (RobotBossState.Attack, boat.Phase2health, boat.Phase2MaxCD);
        (attackTime, deadTime, sinceHit, attackNum, made, isReady) = (0, 0, 0, 0, 0, false);
        animator.Restart("arrive");
        animator.Queue("idle");
        Bar?.Show(Health);
    }

    // Called by the clips of his attacks.

    public void AttackLeft() => Throw(IsLesson || IsMiddleFree() ? Middle : 0);

    public void AttackRight() => Throw(IsLesson || IsMiddleFree() ? Middle : 2);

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
        if (Health == 1 && friends is not null)
        {
            CallFriends(friends);
        }
        else
        {
            LosePoint();
        }
    }

    /// <summary>One of the green ones that the friends have kicked; the last of them beats him.</summary>
    internal void TakeFriendsBlow(bool isLast)
    {
        if (state == RobotBossState.Besieged)
        {
            if (isLast)
            {
                LosePoint();
            }
            else
            {
                boat.Flinch();
                Reel();
            }
        }
    }

    private void CallFriends(Template friends)
    {
        helpers = helpers.OrNull() ?? friends.Copy().Require<FriendsKick>();
        Bar?.Advise("RunAllTogether");
        EndAttack(RobotBossState.Besieged);
        boat.Flinch();
        Reel();
        helpers.Begin(this);
    }

    private void LosePoint()
    {
        Health--;
        sinceHit = 0;
        Bar?.RefreshBlood(Health);
        Bar?.HideAdvice();
        boat.Break();
        if (Health > 0)
        {
            Reel();
            return;
        }
        PassingEffect.Show(beHurtParticle, parent: null, HurtPoint);
        MusicManager.instance?.PlayTouchEnemyDie(Voice);
        EndAttack(RobotBossState.Die);
        GroundManager.instance?.Boss.LeadOut();
        animator.Restart("beaten");
    }

    private void Reel()
    {
        PassingEffect.Show(beHurtParticle, parent: null, HurtPoint);
        MusicManager.instance?.PlayTouchEnemy(Voice);
        animator.Restart(Chance.Pick(Hurts));
        animator.Queue("idle");
    }

    /// <summary>Beaten, but no bad loser.</summary>
    public void WaveGoodbye()
    {
        animator.Restart("waves", fade: 0.3f);
        Bar?.Advise("RunClatterBeaten", isFarewell: true);
    }

    private void EndAttack(RobotBossState next)
    {
        state = next;
        LevelModelManager.Instance?.Count.StopClock();
        taps.End();
        foreach (var sailor in thrown.ToArray())
        {
            sailor.Leave();
        }
        PutBackSailors();
    }

    /// <summary>Time slows down until his sailors can be tapped away.</summary>
    public void EnterMoveToPlayerState() => taps.Enter(CaptainTaps.State.MoveToPlayer);

    public void EnterWaitTapState() => taps.Enter(CaptainTaps.State.WaitTap);

    /// <summary>He is out of breath: each tap on him counts.</summary>
    public void EnterRecoverState() => taps.Enter(CaptainTaps.State.Recover);

    /// <summary>The lanes stay where they are, however his boat sways.</summary>
    internal Vector3 PlaceOn(int lane) => boat.Owner.Position + boat.Owner.Right * (PlayerControl.Instance?.roadWidth ?? 0) * lane;

    /// <summary>The hero has let a green one pass.</summary>
    internal void Remind()
    {
        if (IsFighting)
        {
            Bar?.Advise("RunKickGreens");
        }
    }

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
        sinceHit += Clock.Delta;
        if (state == RobotBossState.Die)
        {
            if ((deadTime += Clock.StepLength) >= FallSeconds && boat.state == BossCtrl.BossState.Phase2)
            {
                boat.Die();
            }
        }
        else if (state == RobotBossState.Besieged)
        {
            // His end comes with the last of the friends.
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
        if (IsLesson && thrown.Count > 0)
        {
            return; // one after the other, until it is understood
        }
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
        var choice = IsLesson ? FirstAttacks : attacks;
        var end = IsLesson || Health < boat.Phase3Health ? choice.Length : choice.Length - 1;
        animator.Restart(choice[attackNum % end]);
        MusicManager.PlayVaried("captainWindsUp");
        animator.Queue("idle");
    }

    private void CreateChildRobots()
    {
        for (var slot = 0; slot < childRobots.Length; slot++)
        {
            if (childRobots[slot] is not null || (IsLesson && slot != Middle))
            {
                continue;
            }
            var isGreen = IsLesson || ++made % greenEvery == 0;
            if (Make(Chance.Pick(isGreen ? ChildBombPrefabs : ChildPrefabs), childPoses[slot]) is { } sailor)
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
        if (control.isBomb && (IsLesson || IsHelping) && PlayerControl.Instance is { } hero)
        {
            control.Teach(hero.character.trackId);
            Bar?.Advise("RunKickGreens");
            if (IsHelping)
            {
                control.SeekHero();
            }
        }
        else
        {
            control.EnableMove(control.isBomb ? LaneBesideHero(isRandom ? lane + Chance.Range(-1, 2) : lane) : LaneBesideGreens(lane));
        }
        thrown.Add(control);
    }

    /// <summary>He has learnt from the first hit: a green one comes beside the hero, who has to go for it.</summary>
    private static int LaneBesideHero(int lane)
    {
        lane = Math.Clamp(lane, -1, 1);
        return PlayerControl.Instance?.character.trackId is not { } own || own != lane ? lane
            : own == 0 ? Chance.Pick(Sides)
            : 0;
    }

    /// <summary>None overtakes a green one, or it would hit whoever goes for that.</summary>
    private int LaneBesideGreens(int lane)
    {
        for (var i = 0; i < childRobots.Length && thrown.Any(sailor => sailor.isBomb && sailor.IsOnItsWay && sailor.trackID == lane); i++)
        {
            lane = (lane + 2) % 3 - 1;
        }
        return lane;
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

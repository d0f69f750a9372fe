namespace Tumbleway.Game;

public delegate void ClearDropObsCom(ObstacleComponent obstacle);

/// <summary>
/// The root of every obstacle template. A plan lends it from the pools, applies its record and calls <see cref="Init"/>; it then
/// waits for its start, moves, animates and answers the runners that touch it.
/// </summary>
public sealed class ObstacleComponent : Component
{
    /// <summary>What <see cref="GetMoveDir"/> answers when there is no way past.</summary>
    public const int NoDodge = 4;

    private static readonly List<BoxShape> Boxes = [];

    public int obstacleID;
    public ObstacleType type;
    public TriggerType triggerType;
    public TriggerResult triggerResult;

    /// <summary>The visible child that moves.</summary>
    public SceneObject? obstacleTrans;

    public MoveObstacleAttribute moveObstacleAttribute = new();
    public SplineObstacleAttribute splineObstacleAttribute = new();
    public WaveObstacleAttribute waveObstacleAttribute = new();
    public BrokenLineAttribute brokenLineAttribute = new();
    public ObstacleAnimation Animation = new();
    public ObstacleChain Chain = new();
    public ObstacleSteps Steps = new();
    public ObstacleEffects Effects = new();
    public TriggerResultData triggerData = new();
    public ObstacleComponentCurvedVO obstacleCurved = new();
    public ObstacleComponentDebuffVO obstacleDebuff = new();
    public CameraParamType cameraParamType;
    public ResurrectionType resurrentType;
    public SceneObject? resurrectionPoint;

    // The dodges that computer runners may choose.
    public bool up;
    public bool down;
    public bool left;
    public bool right;
    public AIType aiType;

    // When the plan shows it and takes it back.
    public bool random;
    public float randomRate;
    public bool useOwnShowDistance;
    public float showDistance = 100;
    public bool isObstacleRecycle;
    public float recycleDistance;

    public bool isRender = true;
    public bool isActiveTargetEffect = true;
    public bool showFace;
    public SceneObject? faceTrans;
    public bool skillProtected;

    [NotAuthored] public bool Enabled = true; // false while it waits for its start
    [NotAuthored] public bool isPause; // also keeps the plan from taking it back by distance
    [NotAuthored] public bool isRecycle; // asks the plan to take it back at once
    [NotAuthored] public bool isSkillShoot; // a skill is on its way to it, so it hurts nobody any more
    [NotAuthored] public bool isPointActive; // it carries the hero, or is about to
    [NotAuthored] public bool isOnTargetPos;
    [NotAuthored] public bool isTriggered; // its result has fired; further contacts are ignored
    [NotAuthored] public CharacterControl? characterCtrl;

    public readonly List<int> CollisionPlayerNPCId = [];
    public readonly List<int> RaycastNPCIdList = [];

    private readonly ObstacleMovement movement;
    private readonly ObstacleLooks looks;
    private ClearDropObsCom? clearFare;

    public ObstacleComponent() => (Flight, Contact, movement, looks) = (new(this), new(this), new(this), new(this));

    public ObstacleFlight Flight { get; }
    public ObstacleContact Contact { get; }

    /// <summary>The record that was applied last. By it a plan knows whether the obstacle has been lent to another since.</summary>
    public ObstacleComponentFieldInfo? Record { get; private set; }

    public SceneObject ObstacleTrans => obstacleTrans ?? Owner;

    public PathMotion? Motion => type switch
    {
        ObstacleType.两点移动 => moveObstacleAttribute,
        ObstacleType.曲线移动 => splineObstacleAttribute,
        _ => null,
    };

    /// <summary>Its clips follow one another.</summary>
    public bool IsChained => Animation.animType == ObstacleAnimType.时间触发连环动画;

    private bool MayAct =>
        !isPause && (Master.IsGameRun || (Master.GameState == GameState.LevelComplete && Owner.Tag == Tags.InteractiveObstacle));

    public void Deserialize(ObstacleComponentFieldInfo obsInfo, bool isRunning)
    {
        (Record, obstacleID) = (obsInfo, obsInfo.obstacleID);
        obsInfo.ApplyTo(this, isRunning);
    }

    public ObstacleComponentFieldInfo Serialized() => ObstacleComponentFieldInfo.CreateObstacleComponentInfo(this);

    /// <summary>Returns every flag, timer and mover to its start.</summary>
    public void Init()
    {
        (isPause, isRecycle, isSkillShoot, isPointActive, isOnTargetPos, isTriggered) = (false, false, false, false, false, false);
        Flight.Reset();
        Contact.Reset();
        movement.Reset();
        Animation.EnableAnim();
        if (type == ObstacleType.多功能)
        {
            Enabled = false;
            Steps.EnableMoreDataList(this);
        }
        if (IsChained)
        {
            Enabled = false;
            Chain.EnableMultiAnim(this);
        }
        Effects.Enable();
        looks.Refresh();
    }

    public SceneObject GetObstacleTrans() => ObstacleTrans;

    public void SetClearFare(ClearDropObsCom? callback) => clearFare = callback;

    public void GetObstacle(CharacterControl runner) => Contact.Begin(runner);

    public void ExitObstacle(CharacterControl runner) => Contact.End(runner);

    public void RecurrentClearObstacleEvent(float distance) => RevivalClearing.Clear(this, distance);

    public void OnHitFly(Vector3 forward, Vector3 up) => Flight.Throw(forward, up);

    public void SetFlyDirection(Vector3 forward, Vector3 up) => Flight.Aim(forward, up);

    public void OnMechaHitFly(Shape? collider) => Flight.Punch(collider?.Bounds.Centre ?? Owner.Position);

    public void UpdatePreviewMechaHitFly() => Flight.FlyOnStage();

    public bool CheckHitFly() => Flight.isHitFly;

    public bool CheckPlayerHurt() => triggerResult is TriggerResult.角色受伤 or TriggerResult.不销毁加角色受伤 or TriggerResult.复活销毁加角色受伤;

    /// <summary>Whether a skill may clear it. Nothing is pulled from under the hero's feet.</summary>
    public bool CanUseSkill() =>
        !skillProtected && CheckPlayerHurt() && !CheckHitFly()
        && (PlayerControl.Instance is not { Owner: var hero } || !Train.Carries(this, hero));

    /// <summary>Whoever touches it from now on, before the skill does, throws it off the road unhurt.</summary>
    public void AwaitSkill() => Train.Of(this).ForEach(static part => part.isSkillShoot = true);

    public AIType GetAIType() => aiType;

    public void PlaySound() => Effects.PlaySound();

    /// <summary>Takes it off the road. Its plan gives it back to the pools later.</summary>
    public void Remove() => Owner.Active = false;

    public void ReturnToPool() => SpawnManager.Instance?.PutbackSpawnObject(Owner);

    public void RecycleObstacleAtTime(float time) => this.StartRoutine(Recycle(time));

    public void ActiveTriggerResult()
    {
        Enabled = true;
        if (type == ObstacleType.折线移动)
        {
            brokenLineAttribute.Reset();
        }
    }

    public void EndAutoMove()
    {
        if (isPointActive)
        {
            isPointActive = false;
            FollowRide.End();
        }
    }

    /// <summary>One of the allowed dodges, drawn evenly: 0 up, 1 down, 2 left, 3 right.</summary>
    public int GetMoveDir()
    {
        ReadOnlySpan<bool> allowed = [up, down, left, right];
        var toSkip = Chance.Range(0, allowed.Count(true));
        for (var dodge = 0; dodge < allowed.Length; dodge++)
        {
            if (allowed[dodge] && toSkip-- == 0)
            {
                return dodge;
            }
        }
        return NoDodge;
    }

    /// <summary>Its own two-point speed and those of the containers that carry it.</summary>
    public float GetMoveSpeed()
    {
        var speed = type == ObstacleType.两点移动 ? moveObstacleAttribute.Speed : 0;
        for (var above = Owner.Parent; above?.Get<ObstacleContainer>() is { } container; above = above.Parent)
        {
            speed += container.type == ObstacleContainerType.两点移动 ? container.moveObstacleAttribute.Speed : 0;
        }
        return speed;
    }

    public void SetObstacleColider(bool isActive)
    {
        foreach (var box in Owner.GetAllInChildren(into: Boxes))
        {
            box.IsOn = isActive;
        }
        Boxes.Clear();
    }

    // Called by cues of the templates' clips.
    public void onGetTargetPos() => isOnTargetPos = true;

    public void hideTotemsAniModel() => Animation.activeTotemsAniModels(false);

    public void showTotemsAniModel() => Animation.activeTotemsAniModels(true);

    protected override void Created()
    {
        movement.Bind();
        looks.FindParts();
        Animation.InitAnim(this);
        Effects.InitAudio(this);
    }

    protected override void Activated()
    {
        CollisionPlayerNPCId.Clear();
        RaycastNPCIdList.Clear();
    }

    protected override void Deactivated()
    {
        EndAutoMove();
        brokenLineAttribute.RecycleItem();
        clearFare?.Invoke(this);
        clearFare = null;
        SetObstacleColider(true);
    }

    protected override void BecameVisible()
    {
        if (type == ObstacleType.两点移动 && !isPointActive)
        {
            moveObstacleAttribute.OnBecameVisible();
        }
    }

    // A plain standing obstacle has no start that would wake it again, and a carrier must not strand the hero.
    protected override void BecameHidden() =>
        Enabled &= isPointActive || type == ObstacleType.折线移动 || (type == ObstacleType.静态障碍 && !IsChained);

    protected override void Step()
    {
        Animation.KeepPace();
        Contact.Lift.Step();
        if (CheckHitFly())
        {
            Flight.Fly();
            return;
        }
        if (!MayAct || HeroDistances.HeroOnLevelOf(Owner) is not { } hero)
        {
            return;
        }

        if (Enabled)
        {
            Act();
        }
        else
        {
            Enabled = movement.TryStart(hero);
        }
        if (IsLive)
        {
            UpdateLate(hero, Clock.Delta * GameControl.gameTimeScale);
        }
    }

    private void Act()
    {
        if (type == ObstacleType.多功能)
        {
            Steps.Update(this);
        }

        switch (triggerResult)
        {
            case TriggerResult.点击击飞:
                Flight.OnTapAttack();
                break;
            case TriggerResult.碰撞击飞 when isTriggered:
                Flight.OnTriggerAttack();
                break;
            case TriggerResult.收集 when isTriggered:
                isTriggered = false;
                ReturnToPool();
                break;
            case TriggerResult.生成收集物组 when isTriggered:
                Flight.OnPickUpAttack();
                break;
        }

        if (IsChained)
        {
            Chain.Update();
        }
    }

    private void UpdateLate(SceneObject hero, float deltaTime)
    {
        var isKnockedAway = isTriggered && triggerResult is TriggerResult.点击击飞 or TriggerResult.碰撞击飞;
        if (Enabled && Animation.UpdateRandomClips() && !isKnockedAway && SkillManager.Instance is not { isMechSkill: true })
        {
            movement.Step(deltaTime);
        }
        Animation.UpdateAnimation(hero);
        Effects.Update(hero);
    }

    private IEnumerator<Wait> Recycle(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ReturnToPool();
    }
}

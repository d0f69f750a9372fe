namespace Tumbleway.Game;

/// <summary>Plays an obstacle's idle clip and its active clip, as its <see cref="ObstacleAnimType"/> has it.</summary>
[Inline]
public sealed class ObstacleAnimation
{
    private const float UsualWakingDistance = 35;
    private static readonly ObstacleAnimClipData NoClip = new();

    /// <summary>
    /// If the template names none, the first in the obstacle; that one then also follows pauses and the run's pace.
    /// </summary>
    public ClipPlayer? anim;

    public ObstacleAnimType animType;
    public ObstacleAnimClipData animClip = NoClip;
    public ObstacleAnimClipData activeAnimClip = NoClip;
    public string[] idleAnimNames = [];

    /// <summary>The distance at which the hero wakes the obstacle.</summary>
    public float activeAnimDis = UsualWakingDistance;

    /// <summary>Whether it holds its first pose until woken, instead of playing its default clip.</summary>
    public bool animStop = true;

    /// <summary>Whether only a hero in its own lane wakes it.</summary>
    public bool isSingleTrackTrigger;

    public float standDelay;
    public float minRandomTime;
    public float maxRandomTime;
    public int totemsAniID = 1;
    public bool isFowardPlay = true;

    private ObstacleComponent obstacle = null!;
    private bool followsGame;
    private string? idleName;
    private float curStandDelay;
    private float curRandomTime;

    public bool isPlayActiveAnim { get; private set; }
    public bool isCanbeTap { get; private set; }

    private ClipState? Idle => StateOf(idleName);
    private ClipState? Active => StateOf(activeAnimClip.name);

    public void InitAnim(ObstacleComponent owner)
    {
        (obstacle, followsGame) = (owner, anim is null);
        anim ??= owner.Owner.GetInChildren<ClipPlayer>();
    }

    public void Deserialize(ObstacleComponentFieldInfo info)
    {
        (animType, animClip, activeAnimClip) =
            ((ObstacleAnimType)info.animType, info.animClip ?? NoClip, info.activeAnimClip ?? NoClip);
        (idleAnimNames, standDelay) = (info.idleAnimNames ?? [], info.standDelay);
        (minRandomTime, maxRandomTime) = (info.minRandomTime, info.maxRandomTime);
        (totemsAniID, isFowardPlay) = (info.totemsAniID, info.isFowardPlay);

        // Records that were never given a distance hold 1.
        activeAnimDis = info.activeAnimDis == 1 ? UsualWakingDistance : info.activeAnimDis;
    }

    public void Serialize(ObstacleComponentFieldInfo info)
    {
        (info.animType, info.animClip, info.activeAnimClip) = ((int)animType, animClip, activeAnimClip);
        (info.idleAnimNames, info.standDelay, info.activeAnimDis) = (idleAnimNames, standDelay, activeAnimDis);
        (info.minRandomTime, info.maxRandomTime) = (minRandomTime, maxRandomTime);
        (info.totemsAniID, info.isFowardPlay) = (totemsAniID, isFowardPlay);
    }

    public void EnableAnim()
    {
        (isPlayActiveAnim, isCanbeTap, curStandDelay, curRandomTime, idleName) = (false, false, 0, 0, animClip.name);
        if (obstacle.type == ObstacleType.积木动画)
        {
            animType = ObstacleAnimType.播放一次加距离触发;
            activeTotemsAniModels(false);
        }
        if (anim is not null && obstacle.type != ObstacleType.折线移动)
        {
            PrepareMode(anim);
        }
        if (obstacle.type == ObstacleType.积木动画 && anim is not null)
        {
            BuildingBlocks.LayOut(anim, totemsAniID, isAssembled: !isFowardPlay);
        }
    }

    public void KeepPace()
    {
        if (!followsGame || anim is null)
        {
            return;
        }

        var speed = Master.GameState == GameState.Pause ? 0 : GameControl.gameTimeScale;
        foreach (var state in anim.States)
        {
            state.Speed = MathF.CopySign(speed, state.Speed); // some blocks play backwards
        }
    }

    public void UpdateAnimation(SceneObject hero)
    {
        if (anim is null || obstacle.type == ObstacleType.折线移动)
        {
            return;
        }

        var isWoken = !isPlayActiveAnim && hero.IsNear(obstacle.ObstacleTrans.Position, activeAnimDis);
        switch (animType)
        {
            case ObstacleAnimType.待机循环 when !obstacle.isTriggered && !anim.IsPlaying():
                RestBetweenIdles();
                break;
            case ObstacleAnimType.播放一次加距离触发 when isWoken && obstacle.type == ObstacleType.积木动画:
                isPlayActiveAnim = true;
                BuildingBlocks.Assemble(anim, totemsAniID, isFowardPlay ? activeAnimClip.speed : -activeAnimClip.speed);
                break;
            case ObstacleAnimType.待机循环加距离触发 or ObstacleAnimType.播放一次加距离触发 when isWoken:
            case ObstacleAnimType.距离触发一个动画 when isWoken && IsInLane(hero):
            case ObstacleAnimType.循环抵达目标点触发 when obstacle.isOnTargetPos && !isPlayActiveAnim:
                Active?.Time = 0;
                PlayActive();
                break;
            case ObstacleAnimType.待机循环加碰撞触发 when obstacle.isTriggered:
                PlayActive();
                break;
            case ObstacleAnimType.待机循环加距离触发 or ObstacleAnimType.待机循环加碰撞触发 or ObstacleAnimType.循环抵达目标点触发 when !isPlayActiveAnim:
            case ObstacleAnimType.随机动画 when !obstacle.isTriggered:
                Play(Idle);
                break;
            case ObstacleAnimType.距离触发加待机循环 when isWoken && !obstacle.isTriggered && IsInLane(hero):
                obstacle.StartRoutine(PlayActive2Idle());
                break;
            case ObstacleAnimType.距离触发加循环抵达目标点静止 when isWoken:
                isPlayActiveAnim = true;
                Play(Idle);
                break;
            case ObstacleAnimType.距离触发加循环抵达目标点静止 when isPlayActiveAnim && obstacle.isOnTargetPos:
                anim.Stop();
                break;
            case ObstacleAnimType.距离触发加随机动画 when isWoken && IsInLane(hero):
                PlayActive();
                curRandomTime = Chance.Range(minRandomTime, maxRandomTime);
                break;
        }
    }

    /// <summary>In the mode with random clips, breaks the walk with one of them now and then.</summary>
    /// <returns>Whether the obstacle may move.</returns>
    public bool UpdateRandomClips()
    {
        if (animType != ObstacleAnimType.距离触发加随机动画 || anim is null)
        {
            return true;
        }

        if (curRandomTime > 0)
        {
            curRandomTime -= Clock.Delta;
        }
        else
        {
            if (Active is { } walk && anim.Current == walk && PickIdle() is { } interlude)
            {
                interlude.Wrap = WrapMode.Once;
                anim.Restart(interlude.Name);
                anim.Queue(walk.Name);
            }
            curRandomTime = Chance.Range(minRandomTime, maxRandomTime);
        }
        return Active is { } active && anim.Current == active;
    }

    public void OnRideBegan()
    {
        if (animType == ObstacleAnimType.原点触发一个动画 && !isPlayActiveAnim)
        {
            PlayActive();
        }
    }

    public void activeTotemsAniModels(bool isActive)
    {
        if (anim is not null)
        {
            BuildingBlocks.Show(anim.Owner, totemsAniID, isActive);
        }
    }

    private void PrepareMode(ClipPlayer player)
    {
        switch (animType)
        {
            case ObstacleAnimType.待机循环 when Idle is { } idle:
                (idle.Speed, idle.Wrap, isCanbeTap) = (animClip.speed, WrapMode.Once, true);
                player.Play(idle.Name);
                idle.Progress = Chance.Value;
                break;
            case ObstacleAnimType.待机循环加距离触发 or ObstacleAnimType.待机循环加碰撞触发:
                LoopIdle();
                HoldFirstPose(Active);
                break;
            case ObstacleAnimType.播放一次加距离触发:
                HoldFirstPose(Active);
                break;
            case ObstacleAnimType.距离触发加待机循环 or ObstacleAnimType.距离触发加随机动画 or ObstacleAnimType.距离触发一个动画 when !animStop:
                player[""]?.Speed = 1;
                player[""]?.Wrap = WrapMode.Loop;
                player.Restart();
                break;
            case ObstacleAnimType.距离触发加待机循环:
                HoldFirstPose(Active ?? Idle);
                break;
            case ObstacleAnimType.随机动画 when PickIdle() is { } idle:
                (idle.Wrap, idle.Progress) = (WrapMode.Loop, Chance.Value);
                break;
            case ObstacleAnimType.距离触发加循环抵达目标点静止 when Idle is not null:
                player.Stop();
                LoopIdle();
                break;
            case ObstacleAnimType.距离触发加随机动画 or ObstacleAnimType.距离触发一个动画 or ObstacleAnimType.原点触发一个动画:
                Active?.Wrap = animType == ObstacleAnimType.距离触发加随机动画 ? WrapMode.Loop : (WrapMode)activeAnimClip.wrapMode;
                player.Stop();
                HoldFirstPose(Active);
                break;
        }
    }

    private ClipState? StateOf(string? name) => string.IsNullOrEmpty(name) ? null : anim?[name];

    private ClipState? PickIdle()
    {
        idleName = idleAnimNames is [] ? idleName : Chance.Pick(idleAnimNames);
        return Idle;
    }

    private void LoopIdle()
    {
        Idle?.Speed = animClip.speed;
        Idle?.Wrap = WrapMode.Loop;
    }

    private void HoldFirstPose(ClipState? state)
    {
        if (state is not null)
        {
            state.Speed = activeAnimClip.speed;
            anim!.Stop();
            anim.Pose(state.Name, 0);
        }
    }

    private void Play(ClipState? state)
    {
        if (state is not null)
        {
            anim!.Play(state.Name);
        }
    }

    private void PlayActive()
    {
        isPlayActiveAnim = true;
        Play(Active);
    }

    private void RestBetweenIdles()
    {
        curStandDelay += Clock.Delta;
        if (curStandDelay >= standDelay)
        {
            curStandDelay = 0;
            Play(Idle);
        }
    }

    private bool IsInLane(SceneObject hero) => !isSingleTrackTrigger
        || MathF.Abs(hero.DirectionToLocal(obstacle.ObstacleTrans.Position - hero.Position).X)
        < PlayerControl.Instance!.roadWidth / 2;

    private IEnumerator<Wait> PlayActive2Idle()
    {
        PlayActive();
        if (Active is { } active)
        {
            yield return Wait.Seconds(active.Length);
        }
        Idle?.Wrap = WrapMode.Loop;
        Play(Idle);
        isCanbeTap = true;
    }
}

namespace Tumbleway.Game;

/// <summary>
/// What happens when a runner touches an obstacle. Hearts are never taken here: the runner's event receiver does that.
/// </summary>
public sealed class ObstacleContact(ObstacleComponent obstacle)
{
    // The kinds of a CharacterGetObstacleEvent.
    public const int HurtAndGo = 0;
    public const int HurtAndStay = 1;
    public const int TakeAllHearts = 2;

    public ClimbLift Lift { get; } = new(obstacle);

    private TriggerResultData Data => obstacle.triggerData;
    private bool SpeedsUp => obstacle.triggerResult == TriggerResult.加速;

    private static bool IsHeroBoosted => PlayerControl.Instance is { character.isEnergyAcc: true };

    public void Reset() => Lift.Reset();

    public void Begin(CharacterControl runner)
    {
        obstacle.characterCtrl = runner;
        if (obstacle.isTriggered)
        {
            return;
        }

        if (obstacle.triggerResult is not (TriggerResult.加速 or TriggerResult.减速))
        {
            Resolve(runner);
        }
        else if (!ChangeSpeed(runner))
        {
            return;
        }
        obstacle.Effects.OnContact();
    }

    /// <summary>A change of speed lasts no longer than the runner is on the pad.</summary>
    public void End(CharacterControl runner)
    {
        if (obstacle.triggerResult is TriggerResult.加速 or TriggerResult.减速 && !IsHeroBoosted)
        {
            runner.characterState.StartAcc(0, ViewFor(runner), SpeedsUp, false);
        }
    }

    /// <summary>A view of the obstacle's own, which only the hero brings about.</summary>
    private CameraParameterRecorder? ViewFor(CharacterControl runner) =>
        runner is PlayerControl && obstacle.cameraParamType != CameraParamType.无 ? obstacle.Owner.Get<CameraParameterRecorder>() : null;

    private void Resolve(CharacterControl runner)
    {
        var hero = runner as PlayerControl;
        switch (obstacle.triggerResult)
        {
            case TriggerResult.角色受伤:
                Hurt(runner, hero is not null && Lift.TryBegin() ? HurtAndStay : HurtAndGo);
                break;
            case TriggerResult.不销毁加角色受伤:
                obstacle.isTriggered = true;
                Hurt(runner, HurtAndStay);
                break;
            case TriggerResult.复活销毁加角色受伤:
                obstacle.isTriggered = true;
                Hurt(runner, TakeAllHearts);
                hero?.resurrectClearObstcleEvent = obstacle.RecurrentClearObstacleEvent;
                break;
            case TriggerResult.生成物体 when Data.newPrefab is { } template:
                TurnInto(template);
                break;
            case TriggerResult.碰撞击飞:
                obstacle.Flight.Kick();
                hero?.characterData.onGotComboObj(ComboType.Hit);
                break;
            case TriggerResult.弹跳:
                Bounce(runner, hero);
                break;
            case TriggerResult.收集 or TriggerResult.生成收集物组:
                PassingEffect.Show(Data.newPrefab, parent: null, obstacle.ObstacleTrans.Position);
                obstacle.isTriggered = true;
                break;
            case TriggerResult.中毒 when IsMeantForDebuff(runner):
                runner.characterData.debuffInfo.HitDebuff(obstacle.obstacleDebuff);
                obstacle.ReturnToPool();
                break;
            case TriggerResult.道路弯曲 when hero is not null:
                CurvedShaderManager.Instance?.SetCurved(obstacle.obstacleCurved);
                obstacle.ReturnToPool();
                break;
            case TriggerResult.播放屏幕特效 when hero is not null:
                CameraFollow.Instance?.ShowWaterEffect();
                obstacle.Flight.Tumble(hero);
                break;
            case TriggerResult.主角跟随 when hero is not null:
                obstacle.isPointActive = true;
                hero.running.ResetTrackId(obstacle.ObstacleTrans.Position);
                break;
            case TriggerResult.结束游戏 when hero is not null:
                GameControl.instance?.EndPkRunGame();
                break;
            case TriggerResult.结束游戏:
                runner.isPauseRuntimeAdd = true;
                break;
        }
    }

    private void Hurt(CharacterControl runner, int kind) =>
        GameEventDispatcher.dispatcherEvent(obstacle, CharacterGetObstacleEvent.Reused(obstacle, runner, kind, trackId: 0));

    /// <returns>False if the runner is too fast already to notice the pad.</returns>
    private bool ChangeSpeed(CharacterControl runner)
    {
        if (runner is PlayerControl)
        {
            MusicManager.PlayVaried(SpeedsUp ? "Speedup" : "Slowdown");
        }
        if (obstacle.CollisionPlayerNPCId.Contains(runner.Player_NPC_id))
        {
            return true;
        }

        obstacle.CollisionPlayerNPCId.Add(runner.Player_NPC_id);
        if (runner is PlayerControl)
        {
            LevelTarget.Count(LevelType.RunDistance, obstacle.obstacleID);
        }
        if (IsHeroBoosted || runner.character is { isRide: true } or { isDriverTiger: true } or { isSpeedUp: true })
        {
            return false;
        }
        ViewFor(runner)?.TriggerResult();
        runner.characterState.StartAcc(Data.accTime, ViewFor(runner), SpeedsUp, false);
        return true;
    }

    /// <summary>A burst is lent out, and goes back by itself; anything else stays where the obstacle was.</summary>
    private void TurnInto(Template template)
    {
        var place = obstacle.ObstacleTrans.Position;
        if (template.Root.GetInChildren<ParticleEmitter>(includeInactive: true) is { } burst && burst.Owner == template.Root)
        {
            PassingEffect.Show(template, parent: null, place);
        }
        else
        {
            template.Copy(place, Quaternion.Identity);
        }
        obstacle.Remove();
    }

    private void Bounce(CharacterControl runner, PlayerControl? hero)
    {
        obstacle.isTriggered = hero is not null;
        if ((runner.character.isRide && runner.shipsContrl is not { driverId: >= 1 })
            || Data is not { bounceStart: { } start, bounceTarget: { } target })
        {
            return;
        }

        runner.character.isCanShift = Data.isCanShift;
        hero?.characterData.onGotComboObj(ComboType.MeshRoom);
        ViewFor(runner)?.TriggerResult();
        GameEventDispatcher.dispatcherEvent(
            obstacle, CharacterBounceEvent.Reused(target.Position, start.Position, Data.gravity, Data.flySpeed, runner, ViewFor(runner)));
    }

    private bool IsMeantForDebuff(CharacterControl runner) => obstacle.obstacleDebuff.debuffType == ObstacleDebuffType.自己
        ? runner is PlayerControl
        : runner is PlebControl rival && rival.plebId == obstacle.obstacleDebuff.debuffOtherId;
}

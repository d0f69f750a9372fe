namespace Tumbleway.Game;

/// <summary>Only passes by: through the air, or down onto the road, along it and away. Hits don't divert it.</summary>
public sealed class DontMeetEnemyLogic(EnemyBase enemy) : EnemyLogicBase(enemy)
{
    private EnemyControl marker = null!;
    private DontMeetEnemyBaseData data = new();
    private BezierUtil? runBezier;
    private BezierUtil? exitBezier;
    private Vector3 pre_pos;

    private bool IsMoveOnlyType => data.moveType == DontMeetEnemyMoveType.仅空中移动;

    public void Init(EnemyControl marker, DontMeetEnemyBaseData data)
    {
        (this.marker, this.data, pre_pos) = (marker, data, trans.Position);
        if (!IsMoveOnlyType)
        {
            (runBezier, exitBezier) = (marker.GetRunBezier(), marker.GetExitBezier());
            runBezier.OnFinished(_ => ChangeTo(EnemyState.Exit));
            exitBezier.OnFinished(_ => Leave());
        }
        ChangeTo(EnemyState.Move);
    }

    public override void MoveStateLogic()
    {
        ApplyStateLogic(data.moveSpeed);
        FaceWay();
        if (marker.needFaceToPlayer)
        {
            Enemy.Face(FacingHero);
        }
    }

    public override void InitRunState() => curState = EnemyState.Run;

    public override void RunStateLogic() => Follow(runBezier, data.runSpeed);

    public void ExitStateLogic() => Follow(exitBezier, data.exitSpeed);

    public override void InitHurtState(float hurtTime) { }

    public override void HurtStateLogic(bool isFinish)
    {
        switch (curState)
        {
            case EnemyState.Exit:
                ExitStateLogic();
                break;
            case EnemyState.Run:
                RunStateLogic();
                break;
            default:
                MoveStateLogic();
                break;
        }
        if (isFinish && Enemy.curState == EnemyState.Hurt)
        {
            ChangeTo(curState);
        }
    }

    protected override void MoveStateFinished()
    {
        if (IsMoveOnlyType)
        {
            Leave();
        }
        else
        {
            ChangeTo(EnemyState.Run);
        }
    }

    private void Follow(BezierUtil? path, float speed)
    {
        if (path is not null)
        {
            trans.Position = path.GetPointAtDistance(speed * Clock.Delta);
            FaceWay();
        }
    }

    private void FaceWay()
    {
        Enemy.Face(trans.Position - pre_pos);
        pre_pos = trans.Position;
    }

    private void Leave()
    {
        if (LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            Enemy.Recycle();
            return;
        }
        if (Enemy.standClip is [var stand, ..])
        {
            Enemy.ani.Play(stand);
        }
        Enemy.ClearState();
    }
}

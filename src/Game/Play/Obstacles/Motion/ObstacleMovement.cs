namespace Tumbleway.Game;

/// <summary>Resets, starts and steps the way of moving that an obstacle's type names.</summary>
internal sealed class ObstacleMovement(ObstacleComponent obstacle)
{
    private Vector3 standingPlace;

    private ObstacleType Type => obstacle.type;
    private SceneObject? Moved => obstacle.obstacleTrans;

    /// <summary>Binds the movers to the obstacle, which stands where its template has it.</summary>
    public void Bind()
    {
        standingPlace = Moved?.LocalPosition ?? default;
        obstacle.moveObstacleAttribute.Init(obstacle, Moved);
        obstacle.brokenLineAttribute.Init(obstacle);
    }

    public void Reset()
    {
        Moved?.Active = true;
        Moved?.LocalPosition = Type == ObstacleType.静态障碍 ? standingPlace : Vector3.Zero;
        if (Type != ObstacleType.静态障碍)
        {
            Moved?.LocalRotation = Quaternion.Identity;
        }

        obstacle.Enabled = Type is not (ObstacleType.两点移动 or ObstacleType.曲线移动 or ObstacleType.折线移动);
        switch (Type)
        {
            case ObstacleType.两点移动:
                obstacle.moveObstacleAttribute.Reset();
                break;
            case ObstacleType.原地漂浮:
                obstacle.waveObstacleAttribute.Init(obstacle.Owner);
                break;
            case ObstacleType.曲线移动:
                obstacle.splineObstacleAttribute.Init(obstacle.Owner, Moved);
                break;
            case ObstacleType.折线移动:
                obstacle.Animation.anim?.Owner.Active = false; // comes into sight as it sets out, and is never seen stiff
                break;
        }
        obstacle.Motion?.Keyframe?.InitTargetPos(obstacle.Owner.GetInParents<Ground>(), obstacle.Animation.anim);
    }

    /// <returns>Whether what the obstacle waits for has happened.</returns>
    public bool TryStart(SceneObject hero) => obstacle.Motion?.activeType switch
    {
        ActiveType.距离激活 => obstacle.Motion.IsStartedBy(hero, obstacle.ObstacleTrans.Position),
        ActiveType.原点激活 => FollowRide.TryBegin(obstacle),
        ActiveType.无条件激活 => Type == ObstacleType.两点移动,
        ActiveType.关键帧激活 => obstacle.Motion.Keyframe?.Update() == true,
        null when Type == ObstacleType.折线移动 => TryStartWalk(hero),
        null when Type == ObstacleType.多功能 => obstacle.Steps.TryStart(obstacle),
        null when Type == ObstacleType.静态障碍 && obstacle.IsChained => obstacle.Chain.TryStart(obstacle),
        _ => false,
    };

    public void Step(float deltaTime)
    {
        obstacle.Motion?.Update(deltaTime);
        if (Type == ObstacleType.原地漂浮)
        {
            obstacle.waveObstacleAttribute.Update();
        }
        else if (Type == ObstacleType.折线移动)
        {
            obstacle.brokenLineAttribute.Logic(deltaTime);
        }
    }

    private bool TryStartWalk(SceneObject hero)
    {
        var isDue = obstacle.brokenLineAttribute.IsStartedBy(hero);
        if (isDue)
        {
            obstacle.brokenLineAttribute.Reset();
        }
        return isDue;
    }
}

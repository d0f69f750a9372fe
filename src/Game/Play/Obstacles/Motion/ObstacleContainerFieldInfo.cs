namespace Tumbleway.Game;

/// <summary>A plan's own record of one container.</summary>
public sealed class ObstacleContainerFieldInfo : ObstacleContainerFieldInfoData
{
    public static ObstacleContainerFieldInfo CreateObstacleContainerInfo(ObstacleContainer container)
    {
        var (owner, box) = (container.Owner, container.Owner.Require<BoxShape>());
        var info = new ObstacleContainerFieldInfo
        {
            containerId = container.containerId,
            parentContainerId = owner.Parent?.Get<ObstacleContainer>()?.containerId ?? 0,
            type = (int)container.type,
            localPosition = owner.LocalPosition,
            localRotation = owner.LocalRotation,
            localScale = owner.LocalScale,
            center = box.Centre,
            size = box.Size,
            AutoClose = true,
        };

        if (container.type == ObstacleContainerType.曲线移动)
        {
            info.Capture(container.splineObstacleAttribute);
        }
        else
        {
            info.Capture(container.moveObstacleAttribute);
        }
        return info;
    }

    private void Capture(MoveObstacleAttribute move)
    {
        (spaceType, moveStart, moveEnd, PointB) = ((int)move.spaceType, move.pointA, move.pointB, move.PointB);
        (moveSpeed, rotationSmooth) = (move.Speed, move.RoationSmooth);
        CaptureActivation(move);
    }

    private void Capture(SplineObstacleAttribute spline)
    {
        (AutoClose, moveSpeed) = (spline.AutoClose, spline.speed);
        (splineNodePos, splineNodeRot) = RecordPlacing.PosesOf(spline.mTransforms);
        if (spline.mTransforms is [])
        {
            BriscoLog.Log("移动障碍容器没有设置引导点，containerID = " + containerId); // it has no guide points
        }
        CaptureActivation(spline);
    }

    private void CaptureActivation(PathMotion motion)
    {
        (activeType, activeDistance, openDistanceMode) = ((int)motion.activeType, motion.ActiveDistance, motion.openDistanceMode);
        isLoop = motion.isLoop;
    }
}

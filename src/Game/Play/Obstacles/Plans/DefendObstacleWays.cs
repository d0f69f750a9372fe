using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>Moves the points of a defend stop's obstacle to the places in its record, and back.</summary>
public static class DefendObstacleWays
{
    private const string SpinAxis = "旋转轴";
    private const string EntryGuide = "进入引导点_";
    private const string ExitGuide = "离开引导点_";
    private const string KnockGuide = "击飞引导点_";

    public static void Lay(DefendEnemyObstacle obstacle, DefendEnemyObstacleData data)
    {
        var owner = obstacle.Owner;
        owner.SetLocalPose(data.localPosition, data.localRotation, data.localScale);
        Move(obstacle.stopPoint, data.stopPointPos, data.stopPointRot);
        Move(obstacle.hitPoint, data.hitPointPos, data.hitPointRot);
        Move(data.dontExit ? null : obstacle.exitPoint, data.exitPointPos, data.exitPointRot);
        if (data.RotWhenHited)
        {
            obstacle.rotCenter ??= new SceneObject(SpinAxis, owner);
            obstacle.rotCenter.LocalRotation = data.Rot_localRotation;
        }

        // It comes from a pool, with the points of its last use.
        foreach (var point in obstacle.runBezierPoints.Concat(obstacle.exitBezierPoints).Concat(obstacle.hitBezierPoints))
        {
            point.DestroyNow();
        }
        obstacle.runBezierPoints = owner.AddPathPoints(EntryGuide, data.runBezierPointsPos ?? [], data.runBezierPointsRot);
        obstacle.exitBezierPoints = owner.AddPathPoints(ExitGuide, data.exitBezierPointsPos ?? [], data.exitBezierPointsRot);
        obstacle.hitBezierPoints = owner.AddPathPoints(KnockGuide, data.hitBezierPointsPos ?? [], data.hitBezierPointsRot);
    }

    /// <summary>Writes the places that the points have now into a copy of the obstacle's record.</summary>
    public static void Capture(DefendEnemyObstacleData data, DefendEnemyObstacle obstacle)
    {
        (data.localPosition, data.localRotation) = PoseOf(obstacle.Owner);
        data.localScale = obstacle.Owner.LocalScale;
        (data.stopPointPos, data.stopPointRot) = PoseOf(obstacle.stopPoint);
        (data.hitPointPos, data.hitPointRot) = PoseOf(obstacle.hitPoint);
        if (!data.dontExit)
        {
            (data.exitPointPos, data.exitPointRot) = PoseOf(obstacle.exitPoint);
        }
        if (data.RotWhenHited)
        {
            data.Rot_localRotation = PoseOf(obstacle.rotCenter).Rotation;
        }
        (data.runBezierPointsPos, data.runBezierPointsRot) = PosesOf(obstacle.runBezierPoints);
        (data.exitBezierPointsPos, data.exitBezierPointsRot) = PosesOf(obstacle.exitBezierPoints);
        (data.hitBezierPointsPos, data.hitBezierPointsRot) = PosesOf(obstacle.hitBezierPoints);
    }

    private static void Move(SceneObject? point, Vector3 position, Quaternion rotation) =>
        point?.SetLocalPose(position, rotation, point.LocalScale);
}

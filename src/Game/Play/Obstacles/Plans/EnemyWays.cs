using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>Turns the points in an enemy's record into children of its marker, and back.</summary>
public static class EnemyWays
{
    private const string EntryGuide = "初始引导点-";
    private const string RunGuide = "跑动引导点-";
    private const string ExitGuide = "离开引导点-";

    // Values of crossType.
    private const int Passes = 1;
    private const int Chases = 2;
    private const int Stands = 4;
    private const int Besieges = 5;

    // Values of movePathType.
    private const int BetweenTwoPoints = 1;
    private const int AlongACurve = 2;

    public static void Lay(EnemyControl enemy, EnemyControlData data)
    {
        var marker = enemy.Owner;
        marker.SetLocalPose(data.localPosition, data.localRotation, Vector3.One);
        (enemy.trackPointIn.curIndex, enemy.trackPointIn.deltaDistance) = (data.curIndex, data.deltaDistance);
        enemy.start = marker.AddPoint("start", data.startPos, data.startRot);
        enemy.start.LocalScale = data.startScale;
        enemy.end = marker.AddPoint("end", data.endPos, data.endRot);
        enemy.bezierPoints = marker.AddPathPoints(EntryGuide, data.bezierPointsPos ?? [], data.bezierPointsRot);
        LayEncounter(enemy, data);
        enemy.Motion = MotionOf(enemy, data);
    }

    /// <summary>Writes the places that the points have now into a copy of the marker's record.</summary>
    public static void Capture(EnemyControlData data, EnemyControl enemy)
    {
        (data.localPosition, data.localRotation) = PoseOf(enemy.Owner);
        (data.curIndex, data.deltaDistance) = (enemy.trackPointIn.curIndex, enemy.trackPointIn.deltaDistance);
        (data.startPos, data.startRot) = PoseOf(enemy.start);
        data.startScale = enemy.start?.LocalScale ?? Vector3.One;
        (data.endPos, data.endRot) = PoseOf(enemy.end);
        (data.bezierPointsPos, data.bezierPointsRot) = PosesOf(enemy.bezierPoints);
        CaptureEncounter(data, enemy);
        CaptureMotion(data, enemy.Motion);
    }

    private static DontMeetEnemyBaseData? LandingOf(EnemyControlData data) =>
        data is { crossType: Passes, dontMeetEnemy.moveType: DontMeetEnemyMoveType.空中落地移动 } ? data.dontMeetEnemy : null;

    private static DefendEnemyBaseData? CrossingOf(EnemyControlData data) =>
        data is { crossType: Besieges, defendEnemy.moveType: DefendEnemyMoveType.曲线移动不攻击 } ? data.defendEnemy : null;

    private static void LayEncounter(EnemyControl enemy, EnemyControlData data)
    {
        var marker = enemy.Owner;
        if (LandingOf(data) is { } landing)
        {
            enemy.exitStart = marker.AddPoint("exitStart", landing.exitStartPos, landing.exitStartRot);
            enemy.exitEnd = marker.AddPoint("exitEnd", landing.exitEndPos, landing.exitEndRot);
            enemy.runBezierPoints = marker.AddPathPoints(RunGuide, landing.runBezierPointsPos ?? [], landing.runBezierPointsRot);
            enemy.exitBezierPoints = marker.AddPathPoints(ExitGuide, landing.exitBezierPointsPos ?? [], landing.exitBezierPointsRot);
        }
        else if (CrossingOf(data) is { } crossing)
        {
            enemy.runEnd = marker.AddPoint("runEnd", crossing.runEndPos, crossing.runEndRot);
            enemy.runBezierPoints = marker.AddPathPoints(RunGuide, crossing.runBezierPointsPos ?? [], crossing.runBezierPointsRot);
        }
    }

    private static void CaptureEncounter(EnemyControlData data, EnemyControl enemy)
    {
        if (LandingOf(data) is not null)
        {
            var landing = data.dontMeetEnemy = CopyOf(data.dontMeetEnemy);
            (landing.exitStartPos, landing.exitStartRot) = PoseOf(enemy.exitStart);
            (landing.exitEndPos, landing.exitEndRot) = PoseOf(enemy.exitEnd);
            (landing.runBezierPointsPos, landing.runBezierPointsRot) = PosesOf(enemy.runBezierPoints);
            if (enemy.exitBezierPoints is [_, ..] || landing.exitBezierPointsPos is not null)
            {
                (landing.exitBezierPointsPos, landing.exitBezierPointsRot) = PosesOf(enemy.exitBezierPoints);
            }
        }
        else if (CrossingOf(data) is not null)
        {
            var crossing = data.defendEnemy = CopyOf(data.defendEnemy);
            (crossing.runEndPos, crossing.runEndRot) = PoseOf(enemy.runEnd);
            (crossing.runBezierPointsPos, crossing.runBezierPointsRot) = PosesOf(enemy.runBezierPoints);
        }
    }

    private static PathMotion? MotionOf(EnemyControl enemy, EnemyControlData data)
    {
        switch (data.movePathType)
        {
            case BetweenTwoPoints:
                var move = new MoveObstacleAttribute { Speed = data.Speed, isLoop = data.isLoop };
                (move.PointA, move.PointB, move.pointA, move.pointB) = (data.PointA, data.PointB, data.pointA, data.pointB);
                return move;
            case AlongACurve:
                var curve = new SplineObstacleAttribute { speed = data.Speed, isLoop = data.isLoop, isLocal = true };
                var anchor = data.crossType switch { Chases => enemy.end!, Stands => enemy.start!, _ => enemy.Owner };
                curve.AutoClose = data.AutoClose;
                curve.PlaceGuides(data.splineNodePos ?? [], data.splineNodeRot, anchor);
                return curve;
            default:
                return null;
        }
    }

    private static void CaptureMotion(EnemyControlData data, PathMotion? motion)
    {
        switch (motion)
        {
            case MoveObstacleAttribute move:
                (data.PointA, data.PointB, data.pointA, data.pointB) = (move.PointA, move.PointB, move.pointA, move.pointB);
                (data.Speed, data.isLoop) = (move.Speed, move.isLoop);
                break;
            case SplineObstacleAttribute curve:
                (data.Speed, data.isLoop, data.AutoClose) = (curve.speed, curve.isLoop, curve.AutoClose);
                if (curve.mTransforms is [])
                {
                    BriscoLog.Log("移动怪物没有设置引导点"); // it has no guide points
                    break;
                }
                (data.splineNodePos, data.splineNodeRot) = PosesOf(curve.mTransforms);
                break;
        }
    }
}

namespace Tumbleway.Game;

/// <summary>The base of all that moves along the road without being a runner: walks a position from piece to piece.</summary>
public abstract class MovementBehaviour : Component
{
    public static void RefreshGroundNode(EnemyTrackInfo place) => place.Refresh();

    /// <returns>How far the position has moved. Without <paramref name="checkNextGround"/> it doesn't leave its piece.</returns>
    public static Vector3 MoveForward(EnemyTrackInfo place, float distance, bool checkNextGround = true)
    {
        if (place.curGround is null)
        {
            Log.ErrorOnce("A mover that has left the road was asked to go on.");
        }
        var point = place.trackPoint;
        var moved = Vector3.Zero;
        while (place.curGround is { } piece)
        {
            var left = place.wayPointDis - point.deltaDistance;
            if (left > distance)
            {
                point.deltaDistance += distance;
                return moved + place.moveDir * distance;
            }
            moved += place.moveDir * left;
            if (point.curIndex < place.LastSegment)
            {
                point.curIndex++;
            }
            else if (!checkNextGround)
            {
                break;
            }
            else if (piece.nextGround is { } next)
            {
                (place.curGround, place.curGroundNodes, point.curIndex) = (next, next.FirstPath, 0);
            }
            else
            {
                (place.curGround, point.deltaDistance) = (null, place.wayPointDis);
                break;
            }
            place.Refresh();
            point.deltaDistance = 0;
            distance -= left;
        }
        return moved;
    }

    /// <returns>The way gone back, pointing forward: the caller subtracts it.</returns>
    public static Vector3 MoveBack(EnemyTrackInfo place, float distance, bool checkPreGround = true)
    {
        var point = place.trackPoint;
        var moved = Vector3.Zero;
        while (place.curGround is { } piece)
        {
            if (point.deltaDistance >= distance)
            {
                point.deltaDistance -= distance;
                return moved + place.moveDir * distance;
            }
            moved += place.moveDir * point.deltaDistance;
            if (point.curIndex > 0)
            {
                point.curIndex--;
            }
            else if (!checkPreGround)
            {
                break;
            }
            else if (piece.preGround is { } previous)
            {
                (place.curGround, place.curGroundNodes) = (previous, previous.FirstPath);
                point.curIndex = place.LastSegment;
            }
            else
            {
                (place.curGround, point.deltaDistance) = (null, 0);
                break;
            }
            place.Refresh();
            distance -= point.deltaDistance;
            point.deltaDistance = place.wayPointDis;
        }
        return moved;
    }

    public static Vector3 GetNextDirection(EnemyTrackInfo place)
    {
        if (place.trackPoint.curIndex < place.LastSegment)
        {
            return DirectionOf(place.curGroundNodes, place.trackPoint.curIndex);
        }
        return place.curGround?.nextGround is { } next ? DirectionOf(next.FirstPath, 0) : place.moveDir;
    }

    public static Vector3 GetDirectionLerp(EnemyTrackInfo place) =>
        Vectors.Blend(place.moveDir, GetNextDirection(place), ShareOf(place));

    public static Quaternion GetNextQuaternoin(EnemyTrackInfo place) =>
        place.trackPoint.curIndex >= place.LastSegment && place.curGround?.nextGround is { } next
            ? next.FirstPath[1].Rotation
            : place.curGroundNodes[place.trackPoint.curIndex + 1].Rotation;

    public static Quaternion GetQuaternionLerp(EnemyTrackInfo place) =>
        Rotations.BlendLinear(place.curGroundNodes[place.trackPoint.curIndex].Rotation, GetNextQuaternoin(place), ShareOf(place));

    private static float ShareOf(EnemyTrackInfo place) => Maths.ShareOf(0, place.wayPointDis, place.trackPoint.deltaDistance);

    private static Vector3 DirectionOf(SceneObject[] nodes, int segment) =>
        (nodes[segment + 1].Position - nodes[segment].Position).Normalized;
}

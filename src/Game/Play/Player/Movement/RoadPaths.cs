namespace Tumbleway.Game;

/// <summary>What a lane change means on a piece with several paths.</summary>
public enum PathTurn
{
    Refused = -1,

    /// <summary>The piece has switched to the neighbouring path, and the lane is worked out anew.</summary>
    OtherPath = 0,
    SamePath = 1,
}

/// <summary>Keeps the current road piece on the path that the hero stands on.</summary>
public static class RoadPaths
{
    public const int NoPath = -1;

    private const string PathPrefix = "track";
    private const float PathProbeLength = 20;
    private const float HeightProbeLength = 10;
    private const float NeighbourProbeLength = 3;

    extension(CharacterState state)
    {
        public void CheckGroundPath(CharacterControl playerCtrl, bool ignoreShift)
        {
            var (character, runner) = (state.character, state.Owner);
            if (GroundManager.instance is not { curGround: { trackNodes.Length: > 1 } piece } road)
            {
                playerCtrl.curCollider = null;
                return;
            }
            if (character.isBounce || character.isFall || (character.isShiftMove && !ignoreShift))
            {
                return;
            }

            var own = playerCtrl.curCollider;
            var origin = runner.Position + runner.Up;
            var reach = PathProbeLength + (character.isFly ? character.flyHeight : 0);
            if (!Probe.Ray(origin, -runner.Up, out var hit, reach, Layer.Ground) || hit.Shape == playerCtrl.curCollider
                || !hit.Owner.IsWithin(piece.Owner) || state.GetPathId(playerCtrl, hit.Shape) is not (not NoPath and var path))
            {
                return;
            }
            if (path != piece.curRoadID)
            {
                if (IsInLanes(piece, piece.curRoadID, runner.Position, playerCtrl.roadWidth)
                    && !IsInLanes(piece, path, runner.Position, playerCtrl.roadWidth))
                {
                    // Where two ways join, one stays on one's own until its lanes have come near the other's.
                    playerCtrl.curCollider = own;
                    return;
                }
                piece.Reset(path);
                state.ResetTrackId(origin);
                road.ChangeCharaterState(piece.GetWaypointIndex(hit.Point));
            }
            CameraFollow.Instance?.ChangePath(hit.Point);
        }

        /// <summary>The path that a shape belongs to, or <see cref="NoPath"/>. The runner remembers the shape.</summary>
        public int GetPathId(CharacterControl playerCtrl, Shape collider)
        {
            playerCtrl.curCollider = collider;
            if (collider.Owner.GetInParents<BuildPathSelect>() is { } selector)
            {
                return selector.pathId != 0 ? selector.pathId : GroundManager.instance?.curGround?.roadID ?? NoPath;
            }
            return collider.Owner.GetInParents<ObstacleComponent>() is null && collider.Owner.Parent?.Parent?.Name is { } name
                && name.StartsWith(PathPrefix) && int.TryParse(name.AsSpan(PathPrefix.Length), out var path)
                    ? path
                    : NoPath;
        }

        public void ResetTrackId(Vector3 point)
        {
            if (state.character.GetMoveDirection(point) is { } sample)
            {
                GroundManager.instance?.curGround?.ResetTrackID(point, sample);
            }
        }

        public PathTurn GetTurnChangePathState(CharacterControl playerCtrl, bool isLeft)
        {
            if (GroundManager.instance?.curGround is not { pipeType: not PipeRoadType.无 } piece
                || state.character.isBounce || !playerCtrl.IsPlayer())
            {
                return PathTurn.SamePath;
            }

            var runner = state.Owner;
            var ground = Probe.Ray(runner.Position + runner.Up, -runner.Up, out var below, HeightProbeLength, Layer.Ground)
                ? below.Point
                : runner.Position;
            var beside = ground + runner.Right * (isLeft ? -playerCtrl.roadWidth : playerCtrl.roadWidth) + runner.Up;
            if (!Probe.Ray(beside, -runner.Up, out var hit, NeighbourProbeLength, Layer.Ground))
            {
                return PathTurn.Refused;
            }
            if (hit.Shape == playerCtrl.curCollider)
            {
                return PathTurn.SamePath;
            }

            var own = playerCtrl.curCollider;
            var path = state.GetPathId(playerCtrl, hit.Shape);
            if (path == NoPath || path == piece.curRoadID)
            {
                return PathTurn.SamePath;
            }
            if (piece.pipeType != PipeRoadType.变道换路径)
            {
                // Or a second try would take the other path's surface for the runner's own.
                playerCtrl.curCollider = own;
                return PathTurn.Refused;
            }
            piece.Reset(path);
            state.ResetTrackId(beside);
            return PathTurn.OtherPath;
        }
    }

    private static bool IsInLanes(Ground piece, int path, Vector3 position, float laneWidth)
    {
        const float BesideLane = 1.1f;
        if (!piece.HasPath(path))
        {
            return false;
        }
        var nearest = piece.trackNodes[path - 1].nodes[0];
        foreach (var node in piece.trackNodes[path - 1].nodes)
        {
            nearest = Vector3.DistanceSquared(node.Position, position) < Vector3.DistanceSquared(nearest.Position, position)
                ? node
                : nearest;
        }
        return MathF.Abs(Vector3.Dot(position - nearest.Position, nearest.Right)) <= laneWidth * BesideLane;
    }
}

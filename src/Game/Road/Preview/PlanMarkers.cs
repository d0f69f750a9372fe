namespace Tumbleway.Game;

/// <summary>
/// Marks what an obstacle plan holds besides the things themselves: their ways, the triggers, and where enemies come from.
/// </summary>
public static class PlanMarkers
{
    private const float SlowestBounce = 5;
    private const int BounceSteps = 16;
    private const int CurveSteps = 60;
    private const float KeyPointRadius = 0.5f;

    /// <summary>Metres a second of the hero for whom chains are tuned.</summary>
    private const float TunedSpeed = 30;

    private static readonly Colour Way = new(1, 0.95f, 0.1f);
    private static readonly Colour Curve = new(0.2f, 1, 0.3f);
    private static readonly Colour Trigger = new(0.2f, 0.6f, 1);
    private static readonly Colour Bounce = new(1, 0, 0);
    private static readonly Colour Reaction = new(0.2f, 0.3f, 1);
    private static readonly Colour Enemy = new(0.1f, 1, 0.2f);

    public static void DrawMarkers(this ObstacleGroup plan, CentreLine road, MarkerPen pen)
    {
        foreach (var obstacle in plan.Owner.GetAllInChildren<ObstacleComponent>())
        {
            DrawWay(obstacle.Motion, pen.At(obstacle.Owner), obstacle.Owner);
            if (obstacle.type == ObstacleType.折线移动)
            {
                DrawCorners(obstacle.brokenLineAttribute, pen.At(obstacle.Owner), obstacle.Owner);
            }
            if (obstacle.triggerResult == TriggerResult.弹跳)
            {
                DrawBounce(obstacle.triggerData, pen.At(obstacle.Owner), obstacle.Owner);
            }
            if (obstacle.triggerResult == TriggerResult.中毒)
            {
                pen.At(obstacle.Owner).Sphere(Vector3.Zero, obstacle.obstacleDebuff.debuffOtherRemoveDistance, Trigger);
            }
            if (obstacle.IsChained || obstacle.type == ObstacleType.多功能)
            {
                DrawChain(obstacle, pen.At(obstacle.Owner));
            }
            if (obstacle.Motion?.Keyframe is { } keyframe)
            {
                DrawKeyPoint(keyframe, obstacle, road, pen.At(obstacle.Owner));
            }
        }
        foreach (var group in plan.Owner.GetAllInChildren<ObstacleContainer>())
        {
            PathMotion way = group.type == ObstacleContainerType.曲线移动 ? group.splineObstacleAttribute : group.moveObstacleAttribute;
            DrawWay(way, pen.At(group.Owner), group.Owner);
        }
        foreach (var pile in plan.Owner.GetAllInChildren<BoxGroupHitFly>())
        {
            DrawFlights(pile, pen.At(pile.Owner));
        }
        foreach (var zone in plan.Owner.GetAllInChildren<CameraParameterRecorder>())
        {
            DrawCameraPath(zone, pen.At(zone.Owner));
        }
        foreach (var enemy in plan.Owner.GetAllInChildren<EnemyControl>())
        {
            pen.At(enemy.Owner).Box(Vector3.UnitY / 2, Vector3.One, Enemy);
        }
        foreach (var box in plan.Owner.GetAllInChildren<BoxShape>().Where(box => box.Owner.GetInParents<ObstacleComponent>() is null))
        {
            pen.At(box.Owner).Box(box.Centre, box.Size, Trigger);
        }
    }

    /// <summary>Where scenery slides to, and the lines that carry the hero.</summary>
    public static void DrawMarkers(this BuildGroup plan, MarkerPen pen)
    {
        foreach (var build in plan.Owner.GetAllInChildren<BuildComponent>())
        {
            if (build.moveType == BuildComponent.MoveType.TwoPoints)
            {
                pen.At(build.Owner).Line(Vector3.Zero, build.Owner.PointToLocal(build.Owner.Position + build.target), Way);
            }
        }
        foreach (var guide in plan.Owner.GetAllInChildren<RoadSplineTrigger>())
        {
            if (guide.TryBuildLine())
            {
                DrawCurve(guide.getPointAtTime, guide.Duration, pen.At(guide.Owner), guide.Owner);
            }
        }
    }

    /// <summary>
    /// An obstacle whose parts come one after another, where they go, and for one that is being tuned the distance at which they begin.
    /// </summary>
    private static void DrawChain(ObstacleComponent obstacle, MarkerPen pen)
    {
        pen.Box(Vector3.Zero, new(2, 0.2f, 2), Bounce);
        foreach (var link in obstacle.Chain.multiAnimList)
        {
            if (link is { isMove: true, animTarget: { Parent: { } frame } part })
            {
                pen.Line(obstacle.Owner.PointToLocal(part.Position),
                    obstacle.Owner.PointToLocal(frame.PointToWorld(part.LocalPosition + link.moveVec)), Bounce);
            }
        }
        if (obstacle.Owner.Get<ObstacleComponentTestTool>() is not null)
        {
            pen.Sphere(Vector3.Zero, TunedSpeed * obstacle.Chain.multiAnimTriggerData.activeTime, Bounce);
        }
    }

    /// <summary>Green where the hero meets the obstacle, red where the hero starts it, blue where it is too late to step aside.</summary>
    private static void DrawKeyPoint(KeyframeAnimAttribute keyframe, ObstacleComponent obstacle, CentreLine road, MarkerPen pen)
    {
        var (data, thing, reaction) = (keyframe.Data, obstacle.Owner, KeyframeAnimAttribute.RespondTime);
        var speed = data.playerSpeed > 0 ? data.playerSpeed : TunedSpeed;
        var meeting = road.SpotOf(thing.LocalPosition + thing.LocalRotation * data.position);
        pen.Sphere(data.position, KeyPointRadius, Curve);
        pen.Sphere(Before(data.time + reaction + keyframe.WindUp(obstacle.Animation.anim)), KeyPointRadius, Bounce);
        pen.Sphere(Before(reaction), KeyPointRadius, Reaction);

        Vector3 Before(float seconds) => Quaternion.Conjugate(thing.LocalRotation)
            * (road.PoseAt(meeting with { Along = meeting.Along - speed * seconds }).Position - thing.LocalPosition);
    }

    /// <summary>The way of each box of a pile that is run into.</summary>
    private static void DrawFlights(BoxGroupHitFly pile, MarkerPen pen)
    {
        foreach (var flight in pile.boxes)
        {
            flight.Init();
            var last = flight.startPos;
            for (var step = 1; step <= BounceSteps; step++)
            {
                var next = flight.PlaceAt(flight.duration * step / BounceSteps);
                pen.Line(pile.Owner.PointToLocal(last), pile.Owner.PointToLocal(next), Bounce);
                last = next;
            }
        }
    }

    /// <summary>From stop to stop of a camera that a zone leads along a path.</summary>
    private static void DrawCameraPath(CameraParameterRecorder zone, MarkerPen pen)
    {
        if (zone.useSpline)
        {
            foreach (var (from, to) in zone.mTransforms.Zip(zone.mTransforms.Skip(1)))
            {
                pen.Line(zone.Owner.PointToLocal(from.Position), zone.Owner.PointToLocal(to.Position), Curve);
            }
        }
    }

    /// <summary>The arc that a hero flies from a pad to its goal.</summary>
    private static void DrawBounce(TriggerResultData data, MarkerPen pen, SceneObject thing)
    {
        if (data is not { bounceStart: { } start, bounceTarget: { } target })
        {
            return;
        }
        var way = target.Position - start.Position;
        var seconds = way.Flat.Length() / MathF.Max(data.flySpeed, SlowestBounce);
        var last = start.Position;
        for (var step = 1; step <= BounceSteps; step++)
        {
            var share = (float)step / BounceSteps;
            var height = data.gravity * seconds * seconds / 2 * share * (1 - share);
            var next = start.Position + way * share + Vector3.UnitY * height;
            pen.Line(thing.PointToLocal(last), thing.PointToLocal(next), Bounce);
            last = next;
        }
    }

    private static void DrawWay(PathMotion? motion, MarkerPen pen, SceneObject thing)
    {
        switch (motion)
        {
            case MoveObstacleAttribute move:
                pen.Line(Vector3.Zero, move.PointB, Way);
                break;
            case SplineObstacleAttribute { mTransforms: [_, _, ..] } curve:
                DrawCurve(curve, pen, thing);
                break;
        }
    }

    /// <summary>The smooth path that is really taken, back to its start if it is closed.</summary>
    private static void DrawCurve(SplineObstacleAttribute curve, MarkerPen pen, SceneObject thing)
    {
        var path = thing.GetOrAdd<SplineObstacleInterpolator>();
        curve.SetupSplineInterpolator(path, curve.mTransforms);
        path.StartInterpolation(true, curve.WrapMode);
        DrawCurve(path.GetHermiteAtTime, curve.Duration, pen, thing);
    }

    private static void DrawCurve(Func<float, Vector3> placeAt, float duration, MarkerPen pen, SceneObject thing)
    {
        var last = placeAt(0);
        for (var step = 1; step <= CurveSteps; step++)
        {
            var next = placeAt(duration * step / CurveSteps);
            pen.Line(thing.PointToLocal(last), thing.PointToLocal(next), Curve);
            last = next;
        }
    }

    /// <summary>From corner to corner of one who walks.</summary>
    private static void DrawCorners(BrokenLineAttribute walk, MarkerPen pen, SceneObject thing)
    {
        var last = Vector3.Zero;
        foreach (var corner in walk.brokenLinePoints)
        {
            var next = thing.PointToLocal(corner.Position);
            pen.Line(last, next, Way);
            last = next;
        }
    }
}

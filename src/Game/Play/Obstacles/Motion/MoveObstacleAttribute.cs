namespace Tumbleway.Game;

/// <summary>Moves a part of an obstacle, or a whole container, to an end point and perhaps back and forth.</summary>
public sealed class MoveObstacleAttribute : PathMotion
{
    public MoveSpaceType spaceType;
    public Vector3 PointA = new(0, 0, 2);

    /// <summary>The end point, as an offset in the owner's own axes.</summary>
    public Vector3 PointB = new(0, 0, -2);

    public float Speed = 3;

    /// <summary>How quickly the part turns to face its way, per second; 0 turns nothing.</summary>
    public float RoationSmooth = 5;

    [NotAuthored] public SceneObject? child;

    // The same two points in the world.
    [NotAuthored] public Vector3 pointA;
    [NotAuthored] public Vector3 pointB;

    /// <summary>Where a container stands in its parent, from which its way counts; a part of an obstacle starts at the obstacle.</summary>
    private (Vector3 Position, Quaternion Rotation) home = (Vector3.Zero, Quaternion.Identity);

    private bool isReturning;
    private bool enableMove = true;
    private bool start;
    private float moveTimer;

    public MoveObstacleAttribute() => isLoop = true;

    /// <summary>Seconds from start to end in the timed form.</summary>
    public float Duration { get; private set; }

    public void Init(ObstacleComponent obs, SceneObject? child) => (targetObs, Self, this.child) = (obs, obs.Owner, child);

    public void Init(ObstacleContainer container) => Self = child = container.Owner;

    /// <summary>Starts the timed form, which only answers offsets: see <see cref="UpdateLocalPos"/>.</summary>
    public void Init(SceneObject tr, SceneObject? child)
    {
        (Self, this.child) = (tr, child);
        MeasurePoints(tr);
        (moveTimer, isReturning) = (0, false);
        Duration = Speed == 0 ? 0 : Vector3.Distance(pointA, pointB) / Speed;
    }

    public void Deserialize(ObstacleComponentFieldInfo obsInfo, SceneObject parent)
    {
        (pointA, pointB, PointB) = (obsInfo.moveStart, obsInfo.moveEnd, obsInfo.PointB);
        (spaceType, Speed, RoationSmooth) = ((MoveSpaceType)obsInfo.spaceType, obsInfo.moveSpeed, obsInfo.rotationSmooth);
        ReadActivation(obsInfo, parent);
    }

    public void Deserialize(ObstacleContainerFieldInfo obsInfo)
    {
        (pointA, pointB, PointB) = (obsInfo.moveStart, obsInfo.moveEnd, obsInfo.PointB);
        (spaceType, Speed, RoationSmooth) = ((MoveSpaceType)obsInfo.spaceType, obsInfo.moveSpeed, obsInfo.rotationSmooth);
        ReadActivation(obsInfo);
    }

    public override void Reset()
    {
        base.Reset();
        (isReturning, enableMove, start) = (false, true, true);
    }

    public override void Update(float deltaTime)
    {
        if (start && Self is not null)
        {
            start = false;
            MeasurePoints(Self);
            home = child == Self ? (Self.LocalPosition, Self.LocalRotation) : (Vector3.Zero, Quaternion.Identity);
        }
        if (!enableMove || child is null || HoldsForKeyframe(deltaTime))
        {
            return;
        }

        if (spaceType == MoveSpaceType.相对世界位置移动)
        {
            MoveInWorld(child, deltaTime);
        }
        else
        {
            MoveInOwnFrame(child, deltaTime);
        }
        CarryHero(child);
    }

    /// <returns>Whether a one-way move has finished.</returns>
    public bool UpdateLocalPos(out Vector3 localOffsetPos)
    {
        moveTimer = Math.Clamp(moveTimer + (isReturning ? -Clock.Delta : Clock.Delta), 0, Duration);
        localOffsetPos = GetLocalPos(moveTimer);
        var hasArrived = isReturning ? moveTimer <= 0 : moveTimer >= Duration;
        if (hasArrived && isLoop)
        {
            isReturning = !isReturning;
        }
        return hasArrived && !isLoop;
    }

    public Vector3 GetLocalPos(float moveTimer) =>
        Duration == 0 || child is null ? Vector3.Zero : child.Rotation * PointB * (moveTimer / Duration);

    protected override float WholeTime => Speed > 0 ? PointB.Length() / Speed : 0;

    protected override Vector3 PlaceAfter(float seconds) => PointB.Normalized * MathF.Min(PointB.Length(), Speed * seconds);

    public void OnBecameVisible()
    {
        if (Self is not null)
        {
            child?.Position = Self.Position;
        }
    }

    private void MeasurePoints(SceneObject frame)
    {
        pointA = frame.Position;
        pointB = pointA + frame.Rotation * PointB;
        child?.Position = pointA;
    }

    private void MoveInWorld(SceneObject part, float deltaTime)
    {
        var (goal, way) = isReturning ? (pointA, pointA - pointB) : (pointB, pointB - pointA);
        part.Position += way.Normalized * Speed * deltaTime;
        if (Vector3.Dot(way, goal - part.Position) <= 0)
        {
            part.Position = goal;
            Arrive();
        }
        part.Rotation = Turned(part.Rotation, pointB - pointA, deltaTime);
    }

    private void MoveInOwnFrame(SceneObject part, float deltaTime)
    {
        var (goal, way) = isReturning ? (Vector3.Zero, -PointB) : (PointB, PointB);
        part.Position += part.DirectionToWorld(way.Normalized) * Speed * deltaTime;
        if (Vector3.Dot(way, goal - Quaternion.Conjugate(home.Rotation) * (part.LocalPosition - home.Position)) <= 0)
        {
            part.LocalPosition = home.Position + home.Rotation * goal;
            Arrive();
        }
        part.LocalRotation = Turned(part.LocalRotation, PointB, deltaTime);
    }

    private void Arrive()
    {
        if (isLoop || isReturning)
        {
            isReturning = !isReturning;
            return;
        }

        enableMove = false;
        targetObs?.EndAutoMove();
        targetObs?.isOnTargetPos = true;
    }

    private Quaternion Turned(Quaternion rotation, Vector3 outbound, float deltaTime) =>
        enableMove && RoationSmooth > 0 && outbound.Normalized != Vector3.Zero
            ? Rotations.BlendLinear(rotation, Rotations.Look(isReturning ? -outbound : outbound), RoationSmooth * deltaTime)
            : rotation;
}

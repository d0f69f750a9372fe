namespace Tumbleway.Game;

/// <summary>Moves a child object along a smooth path through guide points, once or round and round.</summary>
public sealed class SplineObstacleAttribute : PathMotion
{
    private const string ImportedPrefix = "ScenePoint__";

    private static readonly Vector2 Evenly = new(0, 1);

    /// <summary>Path time per second.</summary>
    public float speed = 1;

    /// <summary>Path time of the whole path.</summary>
    public float Duration = 10;

    public ObstacleWrapMode WrapMode;
    public bool AutoClose = true;

    /// <summary>It doesn't turn into its way, as what shows the hero a face.</summary>
    public bool keepsFacing;

    /// <summary>Whether the path is made of the guides' local positions, so that it yields offsets.</summary>
    public bool isLocal;

    public SceneObject[] mTransforms = [];

    [NotAuthored] public SceneObject? Child;
    [NotAuthored] public float updateTime;

    /// <summary>Null while there is no usable path.</summary>
    private SplineObstacleInterpolator? mSplineInterp;

    public void Init(SceneObject tr, SceneObject? child)
    {
        (Self, Child, targetObs) = (tr, child, tr.Get<ObstacleComponent>());
        Reset();
    }

    public void Deserialize(ObstacleComponentFieldInfo obsInfo, SceneObject trans)
    {
        (AutoClose, speed) = (obsInfo.AutoClose, obsInfo.moveSpeed);
        PlaceGuides(obsInfo.splineNodePos ?? [], obsInfo.splineNodeRot, trans);
        ReadActivation(obsInfo, trans);
    }

    public void Deserialize(ObstacleContainerFieldInfo obsInfo, SceneObject trans)
    {
        (AutoClose, speed) = (obsInfo.AutoClose, obsInfo.moveSpeed);
        PlaceGuides(obsInfo.splineNodePos ?? [], obsInfo.splineNodeRot, trans);
        ReadActivation(obsInfo);
    }

    public override void Reset()
    {
        base.Reset();
        (updateTime, mSplineInterp) = (0, null);
        if (Self is null)
        {
            return;
        }
        if (mTransforms.Length < 2)
        {
            Log.ErrorOnce($"Invalid number of points: the path of '{Self.TemplateName}' needs at least two, so it stands still.");
            return;
        }

        mSplineInterp = Self.GetOrAdd<SplineObstacleInterpolator>();
        SetupSplineInterpolator(mSplineInterp, mTransforms);
        mSplineInterp.StartInterpolation(true, WrapMode);
    }

    public override void Update(float deltaTime)
    {
        if (mSplineInterp is null || Child is null || HoldsForKeyframe(deltaTime))
        {
            return;
        }

        Child.SetPose(getPointAtTime(updateTime), keepsFacing ? Child.Rotation : GetQuaternionAtTime(updateTime));
        if (Advance(deltaTime))
        {
            targetObs?.EndAutoMove();
        }
        CarryHero(Child);
    }

    /// <returns>Whether a path that doesn't loop has finished.</returns>
    public bool UpdateLocalPos(out Vector3 localOffsetPos)
    {
        localOffsetPos = getPointAtTime(updateTime);
        if (mTransforms is [var first, ..] && first.Parent != Self)
        {
            localOffsetPos = first.Rotation * localOffsetPos;
        }
        return Advance(Clock.Delta);
    }

    public void SetupSplineInterpolator(SplineObstacleInterpolator interp, SceneObject[] trans)
    {
        interp.Reset();
        var legs = AutoClose ? trans.Length : trans.Length - 1;
        var facing = Quaternion.Identity;
        for (var i = 0; i < trans.Length; i++)
        {
            var guide = trans[i];
            if (i < legs)
            {
                facing = Rotations.Look(trans[(i + 1) % trans.Length].Position - guide.Position, guide.Up);
            }
            interp.AddPoint(isLocal ? guide.LocalPosition : guide.Position, facing, Duration / legs * i, Evenly);
        }

        if (AutoClose)
        {
            interp.SetAutoCloseMode(Duration);
        }
    }

    /// <summary>A pooled obstacle keeps its guides from one placement to the next.</summary>
    public void PlaceGuides(Vector3[] positions, Quaternion[]? rotations, SceneObject owner)
    {
        for (var i = positions.Length; i < mTransforms.Length; i++)
        {
            mTransforms[i].DestroyNow();
        }

        Array.Resize(ref mTransforms, positions.Length);
        for (var i = 0; i < positions.Length; i++)
        {
            mTransforms[i] ??= new SceneObject(GuideName(i), owner);
            mTransforms[i].SetLocalPose(positions[i], RecordPlacing.TurnAt(rotations, i), Vector3.One);
        }
    }

    public void SetupSplineController(SceneObject[] guides) => mTransforms = guides;

    public void Clear() => mTransforms = [];

    public void Inverse() => Array.Reverse(mTransforms);

    /// <summary>Orders guides that a modelling tool has called "ScenePoint__" and a number.</summary>
    public void Sort() => mTransforms = [.. mTransforms.OrderBy(guide => int.Parse(guide.Name.AsSpan(ImportedPrefix.Length)))];

    public void RenameChildren()
    {
        foreach (var (index, guide) in mTransforms.Index())
        {
            guide.Name = GuideName(index);
        }
    }

    public Vector3 getPointAtTime(float time) => mSplineInterp?.GetHermiteAtTime(time) ?? Vector3.Zero;

    public Quaternion GetQuaternionAtTime(float time) => mSplineInterp?.GetQuaternionAtTime(time) ?? Quaternion.Identity;

    public Vector3 getPoint(float percent) => getPointAtTime(Duration * percent);

    public Quaternion getQuaternion(float percent) => GetQuaternionAtTime(Duration * percent);

    protected override float WholeTime => speed > 0 ? Duration / speed : 0;

    protected override Vector3 PlaceAfter(float seconds)
    {
        if (Self is not { } owner || mTransforms.Length < 2)
        {
            return Vector3.Zero;
        }
        var path = owner.GetOrAdd<SplineObstacleInterpolator>();
        SetupSplineInterpolator(path, mTransforms);
        path.StartInterpolation(true, WrapMode);
        return owner.PointToLocal(path.GetHermiteAtTime(Math.Clamp(speed * seconds, 0, Duration)));
    }

    private static string GuideName(int index) => $"pivot{index + 1:D2}";

    private bool Advance(float seconds)
    {
        updateTime += speed * seconds;
        if (isLoop && updateTime >= Duration)
        {
            updateTime -= Duration;
        }
        return !isLoop && updateTime >= Duration;
    }
}

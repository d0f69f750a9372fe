namespace Tumbleway.Game;

public enum SpawnOrientationMode
{
    NODE,
    TANGENT,
}

public enum SpawnWrapMode
{
    ONCE,
    LOOP,
}

/// <summary>A smooth line through point objects, which are evenly spread over its duration.</summary>
[Inline]
public sealed class SpawnSplineController
{
    private static readonly Vector2 EvenPace = new(0, 1);

    public float Duration = 10;
    public SpawnOrientationMode OrientationMode;
    public SpawnWrapMode WrapMode;
    public bool AutoClose;
    public SceneObject[] mTransforms = [];

    private readonly GoldSplineInterpolator line = new();

    public void SetupSplineController(SceneObject[] points) => mTransforms = points;

    public void Clear() => mTransforms = [];

    /// <summary>Lays the line through the points as they stand now.</summary>
    public void Setup(bool isRot)
    {
        line.Reset();
        var step = Duration / (mTransforms.Length - (AutoClose ? 0 : 1));
        foreach (var (index, point) in mTransforms.Index())
        {
            line.AddPoint(point.Position, RotationAt(index), step * index, EvenPace);
        }
        if (AutoClose)
        {
            line.SetAutoCloseMode(step * mTransforms.Length);
        }
        line.StartInterpolation(isRot, WrapMode == SpawnWrapMode.LOOP ? GoldeWrapMode.LOOP : GoldeWrapMode.ONCE);
    }

    public Vector3 getPoint(float percent) => getPointAtTime(Duration * percent);

    public Quaternion getQuaternion(float percent) => GetQuaternionAtTime(Duration * percent);

    public Vector3 getPointAtTime(float time) => line.GetHermiteAtTime(time);

    public Quaternion GetQuaternionAtTime(float time) => line.GetQuaternionAtTime(time);

    private Quaternion RotationAt(int index)
    {
        var point = mTransforms[index];
        var hasNext = AutoClose || index < mTransforms.Length - 1;
        return OrientationMode == SpawnOrientationMode.TANGENT && hasNext
            ? Rotations.Look(mTransforms[(index + 1) % mTransforms.Length].Position - point.Position, point.Up)
            : point.Rotation;
    }
}

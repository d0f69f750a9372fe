namespace Tumbleway.Game;

public enum ObstacleWrapMode { ONCE, LOOP }

/// <summary>The path of the object it stands on. Call Reset, add the points, start it, then ask for any time.</summary>
public sealed class SplineObstacleInterpolator : Component
{
    private readonly GoldSplineInterpolator spline = new();

    public string mState => spline.mState;

    public void Reset() => spline.Reset();

    /// <inheritdoc cref="GoldSplineInterpolator.SplineNode"/>
    public void AddPoint(Vector3 pos, Quaternion quat, float timeInSeconds, Vector2 easeInOut) =>
        spline.AddPoint(pos, quat, timeInSeconds, easeInOut);

    /// <inheritdoc cref="GoldSplineInterpolator.SetAutoCloseMode"/>
    public void SetAutoCloseMode(float joiningPointTime) => spline.SetAutoCloseMode(joiningPointTime);

    /// <inheritdoc cref="GoldSplineInterpolator.SetExplicitMode"/>
    public void SetExplicitMode() => spline.SetExplicitMode();

    public void StartInterpolation(bool bRotations, ObstacleWrapMode mode) =>
        spline.StartInterpolation(bRotations, mode == ObstacleWrapMode.LOOP ? GoldeWrapMode.LOOP : GoldeWrapMode.ONCE);

    public Vector3 GetHermiteAtTime(float timeParam) => spline.GetHermiteAtTime(timeParam);

    public Quaternion GetQuaternionAtTime(float timeParam) => spline.GetQuaternionAtTime(timeParam);
}

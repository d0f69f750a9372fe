/*
 * Feeds marker positions and rotations, each with a time, to an interpolator and reads the curve
 * back from it. SetupSplineController only keeps the markers; Setup must follow before points are
 * asked for, and again after markers move. The getters then query the interpolator given last.
 */
namespace Tumbleway.Game;

public enum GoldeOrientationMode
{
    /// <summary>Each marker's own rotation.</summary>
    NODE,

    /// <summary>Looking at the next marker.</summary>
    TANGENT,
}

/// <summary>Turns a row of markers into a curve on which they lie at equal times.</summary>
[Inline]
public sealed class GoldSplineController
{
    private static readonly Vector2 NoEase = new(0, 1);

    /// <summary>The time that the whole curve spans.</summary>
    public float Duration = 10;

    public GoldeOrientationMode OrientationMode;
    public GoldeWrapMode WrapMode = GoldeWrapMode.ONCE;

    /// <summary>The curve returns to its first marker.</summary>
    public bool AutoClose;

    private GoldSplineInterpolator mSplineInterp = new();
    private IReadOnlyList<SceneObject> mTransforms = [];

    /// <summary>
    /// The caller's list itself is kept, so later changes to it show at the next Setup.
    /// </summary>
    public void SetupSplineController(IReadOnlyList<SceneObject> markers) => mTransforms = markers;

    public void Setup(bool isRot, GoldSplineInterpolator interpolator)
    {
        mSplineInterp = interpolator;
        SetupSplineInterpolator(interpolator, mTransforms);
        interpolator.StartInterpolation(isRot, WrapMode);
    }

    public void SetupSplineInterpolator(GoldSplineInterpolator interpolator, IReadOnlyList<SceneObject> markers)
    {
        interpolator.Reset();
        // An open curve needs two markers or more. Five markers over 10 seconds lie 2.5 apart, the
        // last at 10; closed, they lie 2 apart, the last at 8, which leaves 2 for the way back.
        var step = Duration / (AutoClose ? markers.Count : markers.Count - 1);
        for (var i = 0; i < markers.Count; i++)
        {
            var (marker, next) = (markers[i], markers[(i + 1) % markers.Count]);
            // The last marker of an open curve has nothing ahead of it and keeps its own rotation.
            var looksAhead = OrientationMode == GoldeOrientationMode.TANGENT && (AutoClose || i < markers.Count - 1);
            var rotation = looksAhead ? Rotations.Look(next.Position - marker.Position, marker.Up) : marker.Rotation;
            interpolator.AddPoint(marker.Position, rotation, step * i, NoEase);
        }
        if (AutoClose)
        {
            interpolator.SetAutoCloseMode(Duration);
        }
    }

    /// <summary>
    /// The value is a share from 0 to 1, not a number out of 100: 0.5 of 10 seconds asks for time
    /// 5.
    /// </summary>
    public Vector3 getPoint(float percent) => getPointAtTime(Duration * percent);

    public Quaternion getQuaternion(float percent) => GetQuaternionAtTime(Duration * percent);

    public Vector3 getPointAtTime(float time) => mSplineInterp.GetHermiteAtTime(time);

    public Quaternion GetQuaternionAtTime(float time) => mSplineInterp.GetQuaternionAtTime(time);

    public void Clear() => mTransforms = [];
}

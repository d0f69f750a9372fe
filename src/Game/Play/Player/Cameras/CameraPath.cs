namespace Tumbleway.Game;

/// <summary>
/// One trip of the chase camera along a zone's nodes: first straight to the start, then along the curve. It moves the camera under its
/// rig, which goes on following the hero. At the end the rig takes over from where the camera is.
/// </summary>
internal sealed class CameraPath
{
    private readonly GoldSplineInterpolator curve = new();
    private readonly CameraParameterRecorder zone;
    private readonly CameraFollow camera;
    private readonly Quaternion preRot;
    private readonly Vector3 start;
    private readonly float approachSeconds;
    private readonly float pathSeconds;
    private float curTime;

    public CameraPath(CameraParameterRecorder zone, CameraFollow camera)
    {
        (this.zone, this.camera, preRot) = (zone, camera, Eye(camera).Rotation);
        if (zone.mTransforms.Length < 2 || zone.Duration <= 0)
        {
            return;
        }
        curve.Reset();
        foreach (var (index, node) in zone.mTransforms.Index())
        {
            curve.AddPoint(PlaceOf(node), node.Rotation, zone.GetSplineNodeTime(index), Vector2.UnitY);
        }
        if (zone.AutoClose)
        {
            curve.SetAutoCloseMode(zone.GetSplineNodeTime(zone.mTransforms.Length));
        }
        curve.StartInterpolation(bRotations: true, GoldeWrapMode.ONCE);

        (start, pathSeconds) = (IsInWorld ? Eye(camera).Position : Vector3.Zero, zone.Duration);
        approachSeconds = zone.startSpeed > 0 ? Vector3.Distance(start, PlaceOf(zone.mTransforms[0])) / zone.startSpeed : 0;
    }

    private bool IsInWorld => zone.moveType == CameraParameterRecorder.MoveType.InWorld;

    /// <returns>Whether the trip is over; one without nodes or time is over at once, and one whose road is gone too.</returns>
    public bool UpdateSpline()
    {
        curTime += Clock.Delta;
        if (curTime >= approachSeconds + pathSeconds || !zone.Exists)
        {
            return true;
        }
        var (first, onPath) = (zone.mTransforms[0], curTime - approachSeconds);
        var place = onPath < 0 ? Vectors.Blend(start, PlaceOf(first), curTime / approachSeconds) : curve.GetHermiteAtTime(onPath);
        var eye = Eye(camera);
        eye.Position = IsInWorld ? place : eye.Position + camera.Owner.Rotation * place;
        eye.Rotation = onPath < 0
            ? Rotations.BlendLinear(preRot, first.Rotation, curTime / approachSeconds)
            : curve.GetQuaternionAtTime(onPath);
        return false;
    }

    private static SceneObject Eye(CameraFollow camera) => camera.cam.Owner;

    private Vector3 PlaceOf(SceneObject node) => IsInWorld ? node.Position : node.LocalPosition;
}

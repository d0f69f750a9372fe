namespace Tumbleway.Game;

/// <summary>One trip of the chase camera along a zone's nodes: first straight to the start, then along the curve.</summary>
internal sealed class CameraPath
{
    private readonly GoldSplineInterpolator curve = new();
    private readonly CameraParameterRecorder zone;
    private readonly CameraFollow camera;
    private readonly SceneObject rig;
    private readonly Quaternion preRot;
    private readonly Vector3 start;
    private readonly float approachSeconds;
    private readonly float pathSeconds;
    private float curTime;

    public CameraPath(CameraParameterRecorder zone, CameraFollow camera)
    {
        (this.zone, this.camera, rig, preRot) = (zone, camera, camera.Owner, camera.cam.Owner.Rotation);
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

        (start, pathSeconds) = (IsInWorld ? rig.Position : Vector3.Zero, zone.Duration);
        approachSeconds = zone.startSpeed > 0 ? Vector3.Distance(start, PlaceOf(zone.mTransforms[0])) / zone.startSpeed : 0;
    }

    private bool IsInWorld => zone.moveType == CameraParameterRecorder.MoveType.InWorld;

    /// <returns>Whether the trip is over; one without nodes or time is over at once.</returns>
    public bool UpdateSpline()
    {
        curTime += Clock.Delta;
        if (curTime >= approachSeconds + pathSeconds || !zone.Exists)
        {
            return true;
        }
        var (first, onPath) = (zone.mTransforms[0], curTime - approachSeconds);
        var place = onPath < 0 ? Vectors.Blend(start, PlaceOf(first), curTime / approachSeconds) : curve.GetHermiteAtTime(onPath);

        // The follow has put the rig in place, but it still has the path's own turn of the step before.
        rig.Position = IsInWorld ? place : rig.Position + Rotations.Look(camera.curTargetPos - rig.Position) * place;
        rig.Rotation = onPath < 0
            ? Rotations.BlendLinear(preRot, first.Rotation, curTime / approachSeconds)
            : curve.GetQuaternionAtTime(onPath);
        return false;
    }

    private Vector3 PlaceOf(SceneObject node) => IsInWorld ? node.Position : node.LocalPosition;
}

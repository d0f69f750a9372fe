namespace Tumbleway.Game;

/// <summary>The view of a hero who is out of hearts. The camera glides into it, and snaps back exactly at the revival.</summary>
public sealed class DeadCameraChanger : CameraSettings
{
    private const int WayProbes = 8;
    private const float HighestFall = 20;

    /// <summary>Close over a roof, the camera would show little else.</summary>
    private const float RoomBelowEye = 1.3f;

    private LiveView? saved;

    /// <returns>Whether the way round to the hero's face is free.</returns>
    public bool ChangeCamera()
    {
        if (CameraFollow.Instance is { } camera)
        {
            Log.d($"保存相机参数={targetPos}");
            SaveCameraParam();
            // Who is chased sits with the face to the chasers, and so does the view look back already.
            camera.Setup = PlayerControl.Instance is { shipsContrl.IsInCart: true } ? Setup with { targetRot = camera.targetRot } : Setup;
            camera.farClipPlane = QualityManager.isLow ? camera.lowCameraFar : camera.farClipPlane;

            camera.shiftAngle = PlayerControl.Instance is { } hero ? FreeWayRound(hero, camera) : shiftAngle;
            return camera.shiftAngle != 0;
        }
        return false;
    }

    /// <summary>Only the first view counts, or a second death would save this one.</summary>
    public void SaveCameraParam()
    {
        if (CameraFollow.Instance is { } camera)
        {
            saved ??= new LiveView(
                camera.Setup,
                new Vector4(camera.currentDistance, camera.currentHeight, camera.currentShift, camera.currentRotationAngle),
                camera.cam.FieldOfView, camera.cam.Far, camera.target.LocalPosition, camera.target.LocalRotation);
        }
    }

    public void RestoreCameraParam()
    {
        if (CameraFollow.Instance is not { } camera
            || saved is not var (setup, stand, fieldOfView, far, targetPosition, targetRotation))
        {
            return;
        }
        saved = null;
        camera.Setup = setup;
        (camera.currentDistance, camera.currentHeight, camera.currentShift, camera.currentRotationAngle) =
            (stand.X, stand.Y, stand.Z, stand.W);
        (camera.cam.FieldOfView, camera.cam.Far) = (fieldOfView, far);
        (camera.target.LocalPosition, camera.target.LocalRotation) = (targetPosition, targetRotation);
        camera.Heights.Restart(camera.target.Position.Y);
        camera.AdjustCameraPos();
    }

    /// <summary>It leads over the road, not through the houses. With wagons in it, the camera stays behind.</summary>
    private float FreeWayRound(PlayerControl hero, CameraFollow camera)
    {
        var lane = hero.character.trackId;
        return lane >= 0 && !IsWayBlocked(hero.Owner, camera, shiftAngle) ? shiftAngle
            : lane <= 0 && !IsWayBlocked(hero.Owner, camera, -shiftAngle) ? -shiftAngle
            : 0;
    }

    private bool IsWayBlocked(SceneObject hero, CameraFollow camera, float angle)
    {
        var chest = hero.PointToWorld(targetPos);
        if (Probe.Down(hero.Position + Vector3.UnitY, out var road, HighestFall, LayerMask.Of(Layer.Ground)))
        {
            chest.Y += road.Point.Y - hero.Position.Y; // who was hit in a jump sits down on the road
        }
        for (var i = 1; i <= WayProbes; i++)
        {
            // The camera still comes nearer while it goes round.
            var left = 1 - (float)i / WayProbes;
            var away = float.Lerp(distance, camera.currentDistance, MathF.Pow(left, distanceDamping / shiftDamping));
            var up = float.Lerp(height, camera.currentHeight, MathF.Pow(left, heightDamping / shiftDamping));
            var toCamera = hero.Rotation * Rotations.FromEuler(0, angle * (1 - left), 0) * new Vector3(0, up - RoomBelowEye, -away);
            if (Probe.Ray(chest, toCamera, out _, toCamera.Length(), LayerMask.Of(Layer.Ground), triggersToo: false))
            {
                return true;
            }
        }
        return false;
    }

    private sealed record LiveView(CameraParam Setup, Vector4 Stand, float FieldOfView,
        float Far, Vector3 TargetPosition, Quaternion TargetRotation);
}

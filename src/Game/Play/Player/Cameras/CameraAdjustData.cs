namespace Tumbleway.Game;

/// <summary>A level's own set-up of the chase camera: a row of "data/CameraAdjust".</summary>
public sealed class CameraAdjustData
{
    [RowId] public int id;
    public int MaxFOV = 70;
    public List<float> targetPos = [];
    public List<float> targetRot = [];
    public float distance = 10;
    public float height = 5;
    public float shiftAngle;
    public float lookHeight;
    public float targetLookHeight;
    public float heightDamping = 2;
    public float shiftDamping = 3;
    public float distanceDamping = 10;
    public bool isFollowTarget = true;
    public float lerpDamping = 1;
    public bool isAutoRotate = true;
    public float fieldOfView;
    public float farClipPlane;
    public List<float> camLocalPosition = [];
    public List<float> camLocalRotation = [];

    /// <summary>A list of the wrong length leaves its value alone.</summary>
    public void Deserialize(CameraFollow cameraFollow)
    {
        cameraFollow.Setup = cameraFollow.Setup with
        {
            distance = distance,
            height = height,
            shiftAngle = shiftAngle,
            isFollowTarget = isFollowTarget,
            isAutoRotate = isAutoRotate,
            distanceDamping = distanceDamping,
            heightDamping = heightDamping,
            shiftDamping = shiftDamping,
            lerpDamping = lerpDamping,
            fileOfView = fieldOfView,
            farClipPlane = farClipPlane,
        };
        (cameraFollow.MaxFOV, cameraFollow.lookHeight, cameraFollow.targetLookHeight) = (MaxFOV, lookHeight, targetLookHeight);
        (cameraFollow.cam.FieldOfView, cameraFollow.cam.Far) = (cameraFollow.fileOfView, cameraFollow.farClipPlane);
        Pose(cameraFollow.target, targetPos, targetRot);
        Pose(cameraFollow.cam.Owner, camLocalPosition, camLocalRotation);
    }

    /// <summary>Notes the camera as it is now, to make a row of it.</summary>
    public void Serialize(CameraFollow cameraFollow)
    {
        var (setup, lens, target) = (cameraFollow.Setup, cameraFollow.cam, cameraFollow.target);
        (distance, height, shiftAngle) = (setup.distance, setup.height, setup.shiftAngle);
        (distanceDamping, heightDamping, shiftDamping) = (setup.distanceDamping, setup.heightDamping, setup.shiftDamping);
        (isFollowTarget, isAutoRotate, lerpDamping) = (setup.isFollowTarget, setup.isAutoRotate, setup.lerpDamping);
        (MaxFOV, lookHeight, targetLookHeight) = (cameraFollow.MaxFOV, cameraFollow.lookHeight, cameraFollow.targetLookHeight);
        (fieldOfView, farClipPlane) = (lens.FieldOfView, lens.Far);
        (targetPos, targetRot) = PoseOf(target);
        (camLocalPosition, camLocalRotation) = PoseOf(lens.Owner);
    }

    private static (List<float> Position, List<float> Rotation) PoseOf(SceneObject posed)
    {
        var (place, turn) = (posed.LocalPosition, posed.LocalRotation);
        return ([place.X, place.Y, place.Z], [turn.X, turn.Y, turn.Z, turn.W]);
    }

    private static void Pose(SceneObject posed, List<float> position, List<float> rotation)
    {
        posed.LocalPosition = position is [var x, var y, var z] ? new Vector3(x, y, z) : posed.LocalPosition;
        posed.LocalRotation = rotation is [var i, var j, var k, var w] ? new Quaternion(i, j, k, w) : posed.LocalRotation;
    }
}

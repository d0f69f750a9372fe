namespace Tumbleway.Game;

/// <summary>The fields of a <see cref="CameraParam"/> on a component, where templates and road records can fill them.</summary>
public abstract class CameraSettings : Component
{
    public float distance = 8.99f;
    public float height = 3.45f;
    public float shiftAngle;
    public bool isFollowTarget = true;
    public bool isAutoRotate = true;
    public float fileOfView;
    public float farClipPlane;
    public Vector3 targetPos;

    /// <summary>Euler angles.</summary>
    public Vector3 targetRot;

    /// <summary>The share of the way left that is made good in a second; 0 never moves.</summary>
    public float distanceDamping = 10;
    public float heightDamping = 1;
    public float shiftDamping = 3;
    public float targetPosDamping = 10;
    public float targetRotDamping = 3;
    public float fieldOfViewDamping = 10;
    public float farDamping = 10;
    public float lerpDamping = 1;

    public CameraParam Setup
    {
        get => new()
        {
            distance = distance,
            height = height,
            shiftAngle = shiftAngle,
            isFollowTarget = isFollowTarget,
            isAutoRotate = isAutoRotate,
            fileOfView = fileOfView,
            farClipPlane = farClipPlane,
            targetPos = targetPos,
            targetRot = targetRot,
            lerpDamping = lerpDamping,
            distanceDamping = distanceDamping,
            heightDamping = heightDamping,
            shiftDamping = shiftDamping,
            farDamping = farDamping,
            targetPosDamping = targetPosDamping,
            targetRotDamping = targetRotDamping,
            fieldOfViewDamping = fieldOfViewDamping,
        };
        set
        {
            (distance, height, shiftAngle) = (value.distance, value.height, value.shiftAngle);
            (isFollowTarget, isAutoRotate, lerpDamping) = (value.isFollowTarget, value.isAutoRotate, value.lerpDamping);
            (targetPos, targetRot) = (value.targetPos, value.targetRot);
            (distanceDamping, heightDamping, shiftDamping) = (value.distanceDamping, value.heightDamping, value.shiftDamping);
            (targetPosDamping, targetRotDamping) = (value.targetPosDamping, value.targetRotDamping);
            (fieldOfViewDamping, farDamping) = (value.fieldOfViewDamping, value.farDamping);

            // A set-up that says nothing of the lens leaves it as it is, instead of closing it.
            fileOfView = value.fileOfView > 0 ? value.fileOfView : fileOfView;
            farClipPlane = value.farClipPlane > 0 ? value.farClipPlane : farClipPlane;
        }
    }
}

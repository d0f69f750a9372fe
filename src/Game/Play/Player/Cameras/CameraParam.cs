namespace Tumbleway.Game;

/// <summary>A whole set-up of the chase camera: where it stands, what it looks at, and how quickly it gets there.</summary>
public record struct CameraParam()
{
    public float distance;
    public float height;

    /// <summary>Degrees round the target.</summary>
    public float shiftAngle;

    public bool isFollowTarget = true;
    public bool isAutoRotate = true;
    public float fileOfView;
    public float farClipPlane;

    /// <summary>The target's pose under the hero.</summary>
    public Vector3 targetPos;
    public Vector3 targetRot;

    public float lerpDamping;
    public float distanceDamping;
    public float heightDamping;
    public float shiftDamping;
    public float targetPosDamping;
    public float targetRotDamping;
    public float fieldOfViewDamping;
    public float farDamping;

    /// <summary>This set-up, reached at the pace of another.</summary>
    public readonly CameraParam WithDampingOf(CameraParam other) => this with
    {
        distanceDamping = other.distanceDamping,
        heightDamping = other.heightDamping,
        shiftDamping = other.shiftDamping,
        targetPosDamping = other.targetPosDamping,
        targetRotDamping = other.targetRotDamping,
        fieldOfViewDamping = other.fieldOfViewDamping,
        farDamping = other.farDamping,
    };
}

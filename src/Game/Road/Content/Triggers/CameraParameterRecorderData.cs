namespace Tumbleway.Game;

/// <summary>A change of the camera: a flight along a spline, or other settings for following the hero.</summary>
public sealed class CameraParameterRecorderData : DataRecord
{
    public string? name;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public int type; // 0 holds for this plan, 1 for all
    public bool useSpline;
    public Vector3 colliderCenter;
    public float colliderRadius;

    [StoredWhen(nameof(useSpline), true)] public int moveType; // 0 moves with the hero, 1 stays
    [StoredWhen(nameof(useSpline), true)] public bool AutoClose;
    [StoredWhen(nameof(useSpline), true)] public Vector3[]? mTransformsPos;
    [StoredWhen(nameof(useSpline), true)] public Quaternion[]? mTransformsRot;
    [StoredWhen(nameof(useSpline), true)] public float[]? duration; // seconds for each point; 1 when missing
    [StoredWhen(nameof(useSpline), true)] public float startSpeed;
    [StoredWhen(nameof(useSpline), true)] public float endSpeed;

    [StoredWhen(nameof(useSpline), false)] public float distance;
    [StoredWhen(nameof(useSpline), false)] public float height;
    [StoredWhen(nameof(useSpline), false)] public float shiftAngle;
    [StoredWhen(nameof(useSpline), false)] public float distanceDamping;
    [StoredWhen(nameof(useSpline), false)] public float heightDamping;
    [StoredWhen(nameof(useSpline), false)] public float shiftDamping;
    [StoredWhen(nameof(useSpline), false)] public bool isFollowTarget;
    [StoredWhen(nameof(useSpline), false)] public float lerpDamping;
    [StoredWhen(nameof(useSpline), false)] public bool isAutoRotate;
    [StoredWhen(nameof(useSpline), false)] public bool restorePreParam;
    [StoredWhen(nameof(useSpline), false)] public float fileOfView;
    [StoredWhen(nameof(useSpline), false)] public float farClipPlane;
    [StoredWhen(nameof(useSpline), false)] public Vector3 targetPos;
    [StoredWhen(nameof(useSpline), false)] public Vector3 targetRot; // Euler angles in degrees
    [StoredWhen(nameof(useSpline), false)] public float targetPosDamping;
    [StoredWhen(nameof(useSpline), false)] public float targetRotDamping;
    [StoredWhen(nameof(useSpline), false)] public float fieldOfViewDamping;
    [StoredWhen(nameof(useSpline), false)] public float farDamping;
    [StoredWhen(nameof(useSpline), false)] public bool restoreDemping;

    public bool isSkillPush;
    public bool isTimeTrigger;
    public float appearTime;
}

public sealed class CameraParameterRecorderFactory : DefaultDataSerializableFactory<CameraParameterRecorderData>;

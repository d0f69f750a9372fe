namespace Tumbleway.Game;

/// <summary>A scenery template and where it stands.</summary>
public abstract class SceneryRecord : DataRecord
{
    public string? buildName;
    public Vector3 localPosition;
    public Vector3 localRotation; // Euler angles in degrees
    public Vector3 localScale;
}

/// <summary>Plain scenery.</summary>
public sealed class BuildInfoData : SceneryRecord
{
    public BuildComponentInfoData? buildCompInfo;
}

/// <summary>How a piece of scenery moves.</summary>
public class BuildComponentInfoData : DataRecord
{
    public int moveType; // 0 between two points, 1 turning, 2 still
    public int rotateType; // the axis: 0 x, 1 y, 2 z
    public int cameraParamType; // CameraParamType
    public Vector3 target;
    public float speed;
    public float acceration;
    public float activeDis;
    public ObstacleAnimClipData? animClip;
    public ObstacleAnimClipData? activeAnimClip;
}

/// <summary>Scenery that chooses a path of the road.</summary>
public sealed class BuildPathSelectData : SceneryRecord
{
    public int pathId;
}

/// <summary>Scenery with holes, some of which are hidden.</summary>
public sealed class BuildHoleControlData : SceneryRecord
{
    public string[]? hideHolesIndex;
}

public sealed class BuildInfoFactory : DefaultDataSerializableFactory<BuildInfoData>;

public sealed class BuildComponentFactory : DefaultDataSerializableFactory<BuildComponentInfoData>;

public sealed class BuildPathSelectFactory : DefaultDataSerializableFactory<BuildPathSelectData>;

public sealed class BuildHoleControlFactory : DefaultDataSerializableFactory<BuildHoleControlData>;

namespace Tumbleway.Game;

/// <summary>Moves the obstacles attached to it as one group, between two points or along a curve.</summary>
public class ObstacleContainerFieldInfoData : DataRecord
{
    public int containerId;
    public int parentContainerId; // 0 or less: none
    public int type; // ObstacleContainerType
    public int spaceType; // MoveSpaceType
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public bool openDistanceMode;
    public Vector3 center;
    public Vector3 size;
    public int activeType; // ActiveType
    public float activeDistance;
    public float moveSpeed;
    public Vector3 moveStart;
    public Vector3 moveEnd;
    public Vector3 PointB;
    public float rotationSmooth;
    public bool isLoop;
    public bool AutoClose;
    public Vector3[]? splineNodePos;
    public Quaternion[]? splineNodeRot;
}

public sealed class ObstacleContainerFieldInfoFactory : DefaultDataSerializableFactory<ObstacleContainerFieldInfoData>;

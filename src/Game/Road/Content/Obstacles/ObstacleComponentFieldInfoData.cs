namespace Tumbleway.Game;

/// <summary>One planned obstacle. Its template decides which of these features it has; the others keep their defaults.</summary>
public class ObstacleComponentFieldInfoData : DataRecord
{
    public bool isSpawned;
    public bool isHide;
    public int containerId; // 0: none
    [Pooled(SpawnType.障碍物)] public int obstacleID;
    public float moveSpeed;
    public float activeDistance;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public float colliderRadius = 1;
    public Vector3 colliderCenter;
    public Vector3 colliderSize = new(3, 3, 1);
    public int activeType; // ActiveType
    public TriggerTargetData? triggerTargetInfo;

    // Moving between two points or along a curve.
    public int spaceType; // MoveSpaceType
    public Vector3 moveStart;
    public Vector3 moveEnd;
    public Vector3 PointB; // from the start, in the obstacle's own axes
    public float rotationSmooth;
    public bool isLoop;
    public bool AutoClose = true;
    public Vector3[]? splineNodePos;
    public Quaternion[]? splineNodeRot;

    // Walking a broken line, to throw or grab something.
    public int openType; // BrokenLineOpenType
    public Vector3[]? brokenLinePos;
    public BrokenLineAnimEventData[]? brokenLineAnimEvent;
    public CatchObstacleInfoData? catchObsInfo;
    public int spawnType; // BrokenLineSpawnType
    [Pooled(SpawnType.收集物)] public int spawnID; // what it loses; all plans have pickups there
    public int catchAnimID; // the corner, from 1
    public float startSpeed;

    // What it does to the hero.
    public Vector3 bounceTarget;
    public Vector3 bounceStart;
    public Vector3 openMechanism1;
    public Vector3 openMechanism2;
    public Vector3 openMechanism3;
    public Vector3 openMechanism4;
    public int mechanismCount; // one bit for each switch in use
    public bool isCanShift;
    public float upSpeed = 15;
    public float flySpeed = 15;
    public float gravity = 15;
    public float accTime = 0.7f;

    // How computer runners may answer it.
    public bool up;
    public bool down;
    public bool left;
    public bool right;
    public int aiType; // AIType

    public bool random;
    public float randomRate; // 0 to 1
    public int totemsAniID = 1;
    public float activeAnimDis = 1;
    public bool isFowardPlay = true;
    public float standDelay;
    public bool isActiveTargetEffect = true;
    public int resurrectionType; // ResurrectionType
    public Vector3 resurrectPos;
    public ObstacleMoreData[] moreDataList = [];
    public ObstacleComponentCurvedVO obstacleCurved = new();
    public ObstacleComponentDebuffVO obstacleDebuff = new();

    // Animation and effects.
    public int animType; // ObstacleAnimType
    public ObstacleAnimClipData? animClip;
    public ObstacleAnimClipData? activeAnimClip;
    public string[]? idleAnimNames;
    public ObstacleMultiAnimData multiAnimDef = new();
    public ObstacleMultiAnimData[] multiAnimList = [];
    public ObstacleMultiAnimTriggerData multiAnimTriggerData = new();
    public float minRandomTime;
    public float maxRandomTime;
    public int particleType; // ParticleType
    public float activeParticleDis;
    public bool isRender = true;

    public bool openDistanceMode;
    public KeyframeAnimAttributeData? keyframeAttribute;
    public int cameraParamType; // CameraParamType
    public CameraParameterRecorderData? cameraParameterRecorderData;
    public bool skillProtected;
    public bool useOwnShowDistance;
    public float showDistance;
    public bool showFace;
}

public sealed class ObstacleComponentFieldInfoFactory : DefaultDataSerializableFactory<ObstacleComponentFieldInfoData>;

namespace Tumbleway.Game;

/// <summary>A solid box that runners can stand on.</summary>
public class BoxColliderData : DataRecord
{
    public string? name;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
}

/// <summary>A box that ends the run of whoever falls into it.</summary>
public sealed class DeadTriggerData : BoxColliderData
{
    public Vector3 resurrectPosition; // in the zone's own frame
}

/// <summary>A box that swipes for the hero.</summary>
public sealed class RoadChangeData : DataRecord
{
    public int swipeDir; // SwipeDir
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
}

/// <summary>A line that the hero follows after touching its box.</summary>
public sealed class RoadSplineData : PlacedRecord
{
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
    public Vector3[]? splineNodesPos;
    public Quaternion[]? splineNodesRot;
    public float speed;
    public int trackId;
}

/// <summary>A box that pushes a school of fish.</summary>
public sealed class FishPushData : DataRecord
{
    public int type;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
}

public sealed class BoxColliderFactory : DefaultDataSerializableFactory<BoxColliderData>;

public sealed class DeadTriggerFactory : DefaultDataSerializableFactory<DeadTriggerData>;

public sealed class RoadChangeFactory : DefaultDataSerializableFactory<RoadChangeData>;

public sealed class RoadSplineFactory : DefaultDataSerializableFactory<RoadSplineData>;

public sealed class FishPushFactory : DefaultDataSerializableFactory<FishPushData>;

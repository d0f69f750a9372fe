namespace Tumbleway.Game;

/// <summary>One scenery plan of a road piece: decoration, and the volumes that belong to the road itself.</summary>
[DataSerializable(visible = false)]
public class BuildGroupData : DataRecord
{
    public BuildInfoData[]? buildList;
    public DeadTriggerData[]? deadZone;
    public BoxColliderData[]? boxCollider;
    public RoadChangeData[]? roadChange;
    public RoadSplineData[]? roadSpline;
    public FishPushData[]? fishPush;
    public BuildPathSelectData[]? buildPathSelect;
    public BuildHoleControlData[]? buildHoleControl;
    [DataSerializable] public int buildStyle; // BuildStyle; counts only while the streamer has no style of its own
    public string? quarter; // the sky with the ground and the light of these streets; none for those of the whole country
}

public class BuildGroupFactory : DefaultDataSerializableFactory<BuildGroupData>;

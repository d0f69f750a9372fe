namespace Tumbleway.Game;

/// <summary>A road piece taken apart into objects, so that each can be picked and moved, until it is put together again.</summary>
internal sealed class RoadInParts
{
    private static readonly Colour Distance = new(1, 0, 1);
    private static readonly Colour Second = new(0, 1, 0);

    private readonly SegmentGeneratorEditorBehavior mirror;

    public RoadInParts(SegmentSequence segment, SpawnManager pools)
    {
        mirror = new SceneObject(segment.id ?? "Road").Add<SegmentGeneratorEditorBehavior>();
        mirror.SetDataSerializable(segment);
        mirror.CreateProxyGameObjects();
        mirror.EditUpdate();
        SpawnManager.instance ??= pools;
        Plan?.DeserializeObstacles();
        Scenery?.DeserializeBulids();
        Obstacles.ForEach(obstacle => obstacle.Active = true);
        FindKeyPoints(new(Segment));
    }

    public SegmentSequence Segment => (SegmentSequence)mirror.segmentGenerator!;

    public ObstacleGroup? Plan => FirstOf<ObstacleGroup>(nameof(SegmentSequence.obstacles));

    public BuildGroup? Scenery => FirstOf<BuildGroup>(nameof(SegmentSequence.builds));

    public List<SceneObject> Obstacles =>
        Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true).ConvertAll(obstacle => obstacle.Owner) ?? [];

    /// <summary>All that stands on the plans, and the corners that those who walk pass.</summary>
    public List<SceneObject> Things => [.. Obstacles, .. OtherThings, .. Corners];

    public List<SceneObject> Waypoints => RecordsWhere(static record => record is TrackWaypoint);

    /// <summary>Chunks and plans.</summary>
    public List<SceneObject> Parts => RecordsWhere(static record => record is not TrackWaypoint);

    /// <summary>Coins, enemies, triggers, houses, trees and all else but the obstacles.</summary>
    private IEnumerable<SceneObject> OtherThings =>
    [
        .. (Plan?.Owner.Children ?? []).Where(thing => thing.Get<ObstacleComponent>() is null),
        .. Scenery is { } builds ? builds.Owner.Children.OrderByDescending(builds.CheckBuild) : Enumerable.Empty<SceneObject>(),
    ];

    private IEnumerable<SceneObject> Corners =>
        Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true)
            .SelectMany(obstacle => obstacle.brokenLineAttribute.brokenLinePoints) ?? [];

    /// <summary>The records take over what was done to their objects.</summary>
    /// <returns>Whether anything has changed.</returns>
    public bool Follow() => mirror.EditUpdate();

    /// <summary>A value of the record was changed, and its object takes that over.</summary>
    public void Follow(DataSerializableProxyBehavior proxy, IDataSerializable record)
    {
        // A record that is a value was changed in its box.
        proxy.SetDataSerializable(record);
        RecordPlace.Give(record, proxy.Owner);
        mirror.SaveProxyGameObjects(isSaveButton: false);
        mirror.EditUpdate();
    }

    /// <summary>A piece on which nothing stands yet gets a plan for obstacles and one for scenery.</summary>
    public void GivePlans()
    {
        foreach (var plans in (string[])[nameof(SegmentSequence.obstacles), nameof(SegmentSequence.builds)])
        {
            if (mirror.GetArrayBehavior(plans) is { } row && row.GetSortedProxies() is [])
            {
                row.AddEmptyProxy();
            }
        }
    }

    public SegmentSequence PutTogether()
    {
        var road = new CentreLine(Segment);
        Plan?.Owner.GetAllInChildren<EnemyControl>().ForEach(enemy => enemy.FindPlaceOn(road));
        FindKeyPoints(road);
        mirror.SaveProxyGameObjects(isSaveButton: true);
        var segment = Segment;
        mirror.Owner.DestroyNow();
        return segment;
    }

    public void ShowMarkers(bool areShown) =>
        mirror.Owner.GetAllInChildren<DataSerializableBehavior>().ForEach(part => part.isShowGizmos = areShown);

    /// <param name="distance">Metres between the lines across the road; 0 draws none.</param>
    /// <param name="second">The same for the lines that tell the time.</param>
    public void Draw(MarkerPen pen, float distance, float second, bool withThings)
    {
        mirror.DrawLines(pen);
        mirror.DrawDistances(pen, distance, Distance);
        mirror.DrawDistances(pen, second, Second);
        mirror.Owner.GetAllInChildren<DataSerializableProxyBehavior>().ForEach(proxy => proxy.DrawMarkers(pen));
        if (withThings)
        {
            Plan?.DrawMarkers(new CentreLine(Segment), pen);
            Scenery?.DrawMarkers(pen);
        }
    }

    private T? FirstOf<T>(string plans) where T : Component =>
        mirror.GetArrayBehavior(plans)?.GetSortedProxies() is [var first, ..] ? first.Owner.Get<T>() : null;

    private List<SceneObject> RecordsWhere(Predicate<IDataSerializable?> isMeant) =>
        mirror.Owner.GetAllInChildren<DataSerializableProxyBehavior>()
            .FindAll(proxy => isMeant(proxy.GetDataSerializable()))
            .ConvertAll(proxy => proxy.Owner);

    /// <summary>Where the hero shall meet what a keyframe starts.</summary>
    private void FindKeyPoints(CentreLine road) => Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true)
        .ForEach(obstacle => obstacle.Motion?.KeyFrameAnimLogic(obstacle.Owner, road));
}

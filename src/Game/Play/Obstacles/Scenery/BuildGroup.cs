using static Tumbleway.Game.BuildGroupTransition;
using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>One scenery plan of a road piece. It lends its scenery from the pools, all at once or as the hero comes.</summary>
public sealed class BuildGroup : Component
{
    private const float ShowReach = 200;
    private const float Tail = 50;

    // In a chase the camera looks back.
    private const float RunAfterReach = 50;
    private const float RunAfterTail = 200;

    public BuildInfo[] buildList = [];
    public BuildPathSelectData[] buildPathSelect = [];
    public BuildHoleControlData[] buildHoleControl = [];
    public DeadTrigger[] deadZone = [];
    public SceneObject[] boxCollider = [];
    public RoadChangeTrigger[] roadChange = [];
    public RoadSplineTrigger[] roadSpline = [];
    public BuildStyle curBuildSyle;

    /// <summary>The three lists of scenery in one, slot for slot with <see cref="builds"/>.</summary>
    public SceneryRecord[] Records { get; private set; } = [];

    public BuildLoadType buildLoadType { get; private set; }
    public SceneObject?[] builds { get; private set; } = [];

    /// <summary>Shows the normal or the snowy variant of a piece of scenery that has them.</summary>
    public static void SetSnowState(SceneObject buildTra)
    {
        var isSnowy = GroundManager.instance is { PlayerTriggleBuildStyle: not BuildStyle.普通 };
        var (normal, snowy) = (buildTra.Child("Normal"), buildTra.Child("Xue"));
        normal?.Active = !isSnowy;
        snowy?.Active = isSnowy;
        (isSnowy ? snowy : normal)?.GetInParents<LightmapData>()?.LoadLightmapData();
    }

    public static bool ShowBuildInRunning(SceneObject hero, Vector3 buildPosition) =>
        HeroDistances.IsRunAfterLevel ? hero.LeadOf(buildPosition) < RunAfterReach : hero.IsNear(buildPosition, ShowReach);

    public static bool HideBuildInRunning(SceneObject hero, Vector3 buildPosition) =>
        hero.LeadOf(buildPosition) < -(HeroDistances.IsRunAfterLevel ? RunAfterTail : Tail);

    public void CreateBuildGroup(BuildGroupData? data)
    {
        if (data is null)
        {
            return;
        }

        var imposed = GroundManager.instance?.settingBuildStyle ?? BuildStyle.None;
        curBuildSyle = imposed == BuildStyle.None ? (BuildStyle)data.buildStyle : imposed;
        SetRecords(
            MakeEach(data.buildPathSelect, CopyOf),
            MakeEach(data.buildHoleControl, CopyOf),
            CopyEach<BuildInfo, BuildInfoData>(data.buildList, TransBuildInfo));

        deadZone = this.AddEach<DeadTrigger, DeadTriggerData>(data.deadZone, PlanNames.Pit, Layer.Obstacle, TransDeadTriggerInfo);
        boxCollider = MakeEach(
            data.boxCollider, record => Filled(new SceneObject(PlanNames.Blocker, Owner), record, TransBoxColliderInfo));
        roadChange = this.AddEach<RoadChangeTrigger, RoadChangeData>(
            data.roadChange, PlanNames.LaneChange, Layer.Obstacle, TransRoadChangeInfo);
        roadSpline = this.AddEach(
            data.roadSpline, PlanNames.RoadGuide, Layer.Obstacle,
            (RoadSplineTrigger guide, RoadSplineData record) => guide.Deserialize(record, Owner));
        Owner.ExpectChildren(Records.Length);
    }

    public void SetRecords(BuildPathSelectData[] paths, BuildHoleControlData[] holes, BuildInfo[] plain)
    {
        (buildPathSelect, buildHoleControl, buildList) = (paths, holes, plain);
        Records = [.. paths, .. holes, .. plain];
        builds = new SceneObject?[Records.Length];
    }

    /// <summary>Puts a piece of scenery under the plan, as its record has it.</summary>
    public void Place(SceneObject build, SceneryRecord record)
    {
        build.SetParent(Owner, keepWorldPose: false);
        build.Place(record);
        switch (record)
        {
            case BuildPathSelectData path:
                build.GetInChildren<BuildPathSelect>()?.pathId = path.pathId;
                break;
            case BuildHoleControlData holes:
                build.Get<BuildHoleControl>()?.SetHideHoles(holes.hideHolesIndex ?? []);
                break;
        }

        build.Active = true;
        if (record is BuildInfo plain)
        {
            build.Get<BuildComponent>()?.Deserialize(plain.buildCompInfo);
        }
        build.Get<TimeTravelEntranceGroup>()?.ShowPickupGroups();
    }

    public void Init(BuildLoadType buildLoadType)
    {
        this.buildLoadType = buildLoadType;
        DestroyBuildExcept(null);
    }

    public bool IsBuildLoadStatic() => buildLoadType == BuildLoadType.仅允许静态加载;

    public void ShowBuild()
    {
        for (var slot = 0; slot < Records.Length; slot++)
        {
            if ((builds[slot] ??= Lend(Records[slot])) is { } build)
            {
                SetSnowState(build);
            }
        }
    }

    public void DestroyBuild()
    {
        DestroyBuildExcept(null);
        Owner.Active = false;
    }

    public void DestroyBuildExcept(SceneObject? build)
    {
        for (var slot = 0; slot < Records.Length; slot++)
        {
            if (build is null || builds[slot] != build)
            {
                GiveBack(slot);
                (Records[slot].isSpawned, Records[slot].isHide) = (false, false);
            }
        }
    }

    /// <summary>Puts up what the hero has come near, and gives back what it has left behind.</summary>
    public void FollowHero()
    {
        if (IsBuildLoadStatic() || PlayerControl.Instance?.Owner is not { } hero)
        {
            return;
        }

        for (var slot = 0; slot < Records.Length; slot++)
        {
            var record = Records[slot];
            if (!record.isSpawned && IsDue(record, hero))
            {
                (record.isSpawned, builds[slot]) = (true, Lend(record));
            }
            else if (builds[slot] is { } build && IsLeftBehind(record, build.Position, hero))
            {
                // A hero who only turned round for an opening finds it there again.
                (record.isHide, record.isSpawned) = (true, record is not BuildInfo);
                GiveBack(slot);
            }
        }
    }

    protected override void Step() => FollowHero();

    // Scenery that is run on comes and goes with the obstacles.
    private static bool IsLeftBehind(SceneryRecord record, Vector3 position, SceneObject hero) => record is BuildInfo
        ? HideBuildInRunning(hero, position)
        : hero.LeadOf(position) < 0 && !hero.IsNear(position, ObstacleGroup.HideDistance);

    private bool IsDue(SceneryRecord record, SceneObject hero)
    {
        var position = Owner.PointToWorld(record.localPosition);
        return record is BuildInfo
            ? ShowBuildInRunning(hero, position) && !HideBuildInRunning(hero, position)
            : hero.IsNear(position, ObstacleGroup.ShowDistance);
    }

    private SceneObject? Lend(SceneryRecord record)
    {
        if (SpawnManager.Instance?.GetBuildObjectByName(record.buildName) is not { } build)
        {
            Log.ErrorOnce($"A plan of {Owner.Parent?.TemplateName} names the scenery '{record.buildName}', which doesn't exist.");
            return null;
        }

        Place(build, record);
        return build;
    }

    private void GiveBack(int slot)
    {
        builds[slot]?.Get<TimeTravelEntranceGroup>()?.HidePickupGroups();

        // A piece that is put away a moment after the run's end finds everything taken back.
        SpawnManager.Instance?.Pools.ReturnIfLent(builds[slot]);
        builds[slot] = null;
    }
}

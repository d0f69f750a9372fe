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

    public DeadTrigger[] deadZone = [];
    public SceneObject[] boxCollider = [];
    public RoadChangeTrigger[] roadChange = [];
    public RoadSplineTrigger[] roadSpline = [];
    public BuildStyle curBuildSyle;

    /// <summary>The name of the sky that belongs to this quarter of the country's towns; null for none of its own.</summary>
    public string? quarter;

    private BuildSlot[] slots = [];
    private SceneObject?[]? standing;
    private Material? quarterSky;

    /// <summary>All scenery: what chooses a path, then what has holes, then the rest.</summary>
    public IReadOnlyList<BuildSlot> Slots => slots;

    /// <summary>What stands in each slot now. Most plans of a road are never laid, and need no room for it.</summary>
    public SceneObject?[] builds => standing ??= new SceneObject?[slots.Length];

    public BuildLoadType buildLoadType { get; private set; }

    /// <summary>Its light falls on the streets of this plan, and what it swaps is their ground.</summary>
    public Material? QuarterSky => quarter is null ? null : quarterSky ??= Material.Load(GameControl.SkyFolder + quarter);

    // For tools.
    public BuildInfo[] buildList => RecordsOf<BuildInfo>();
    public BuildPathSelectData[] buildPathSelect => RecordsOf<BuildPathSelectData>();
    public BuildHoleControlData[] buildHoleControl => RecordsOf<BuildHoleControlData>();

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
        quarter = data.quarter;
        SetRecords(
        [
            .. MakeEach(data.buildPathSelect, CopyOf),
            .. MakeEach(data.buildHoleControl, CopyOf),
            .. CopyEach<BuildInfo, BuildInfoData>(data.buildList, TransBuildInfo),
        ]);

        deadZone = this.AddEach<DeadTrigger, DeadTriggerData>(data.deadZone, PlanNames.Pit, Layer.Obstacle, TransDeadTriggerInfo);
        boxCollider = MakeEach(
            data.boxCollider, record => Filled(new SceneObject(PlanNames.Blocker, Owner), record, TransBoxColliderInfo));
        roadChange = this.AddEach<RoadChangeTrigger, RoadChangeData>(
            data.roadChange, PlanNames.LaneChange, Layer.Obstacle, TransRoadChangeInfo);
        roadSpline = this.AddEach(
            data.roadSpline, PlanNames.RoadGuide, Layer.Obstacle,
            (RoadSplineTrigger guide, RoadSplineData record) => guide.Deserialize(record, Owner));
    }

    public void SetRecords(IReadOnlyCollection<SceneryRecord> records)
    {
        slots = [.. records.Select(record => new BuildSlot(record))];
        standing = null;
    }

    /// <summary>Puts a piece of scenery under the plan, as its slot has it.</summary>
    public void Place(SceneObject build, in BuildSlot slot)
    {
        build.SetParent(Owner, keepWorldPose: false);
        build.SetLocalPose(slot.localPosition, Rotations.FromEuler(slot.localRotation), slot.localScale);
        switch (slot.Kind)
        {
            case BuildPathSelectData path:
                build.GetInChildren<BuildPathSelect>()?.pathId = path.pathId;
                break;
            case BuildHoleControlData holes:
                build.Get<BuildHoleControl>()?.SetHideHoles(holes.hideHolesIndex ?? []);
                break;
        }

        build.Active = true;
        if (slot.Kind is BuildInfo plain)
        {
            // Anything may move; the next who borrows it finds it still again.
            (plain.IsStill ? build.Get<BuildComponent>() : build.GetOrAdd<BuildComponent>())?.Deserialize(plain.buildCompInfo);
        }
        build.Get<TimeTravelEntranceGroup>()?.ShowPickupGroups();
    }

    public void Init(BuildLoadType buildLoadType)
    {
        this.buildLoadType = buildLoadType;
        DestroyBuildExcept(null);
        Owner.ExpectChildren(slots.Length);
    }

    public bool IsBuildLoadStatic() => buildLoadType == BuildLoadType.仅允许静态加载;

    public void ShowBuild()
    {
        for (var slot = 0; slot < slots.Length; slot++)
        {
            if ((builds[slot] ??= Lend(slots[slot])) is { } build)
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
        for (var slot = 0; slot < slots.Length; slot++)
        {
            if (build is null || builds[slot] != build)
            {
                GiveBack(slot);
                (slots[slot].isSpawned, slots[slot].isHide) = (false, false);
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

        for (var i = 0; i < slots.Length; i++)
        {
            ref var slot = ref slots[i];
            if (!slot.isSpawned && IsDue(slot, hero))
            {
                (slot.isSpawned, builds[i]) = (true, Lend(slot));
            }
            else if (builds[i] is { } build && IsLeftBehind(slot, build.Position, hero))
            {
                // A hero who only turned round for an opening finds it there again.
                (slot.isHide, slot.isSpawned) = (true, slot.Kind is not BuildInfo);
                GiveBack(i);
            }
        }
    }

    /// <summary>Scenery at such places stands there no more, until the piece is laid anew.</summary>
    public void Clear(Predicate<Vector3> isInTheWay)
    {
        for (var slot = 0; slot < slots.Length; slot++)
        {
            if (slots[slot].Kind is BuildInfo && isInTheWay(Owner.PointToWorld(slots[slot].localPosition)))
            {
                GiveBack(slot);
                slots[slot].isSpawned = true;
            }
        }
    }

    protected override void Step() => FollowHero();

    // Scenery that is run on comes and goes with the obstacles.
    private static bool IsLeftBehind(in BuildSlot slot, Vector3 position, SceneObject hero) => slot.Kind is BuildInfo
        ? HideBuildInRunning(hero, position)
        : hero.LeadOf(position) < 0 && !hero.IsNear(position, ObstacleGroup.HideDistance);

    private bool IsDue(in BuildSlot slot, SceneObject hero)
    {
        var position = Owner.PointToWorld(slot.localPosition);
        return slot.Kind is BuildInfo
            ? ShowBuildInRunning(hero, position) && !HideBuildInRunning(hero, position)
            : hero.IsNear(position, ObstacleGroup.ShowDistance);
    }

    private T[] RecordsOf<T>() where T : SceneryRecord => [.. slots.Select(slot => slot.ToRecord()).OfType<T>()];

    private SceneObject? Lend(in BuildSlot slot)
    {
        if (SpawnManager.Instance?.GetBuildObjectByName(slot.Kind.buildName) is not { } build)
        {
            Log.ErrorOnce($"A plan of {Owner.Parent?.TemplateName} names the scenery '{slot.Kind.buildName}', which doesn't exist.");
            return null;
        }

        Place(build, slot);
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

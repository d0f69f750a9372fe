namespace Tumbleway.Game;

/// <summary>
/// Walks an obstacle from corner to corner while its clips follow each other. It may carry something, which it lets fall at one of its
/// steps, or set out with empty hands and grab what it meets.
/// </summary>
[Inline]
public sealed class BrokenLineAttribute
{
    private const string CornersName = "BrokeLinePoint";
    private const string TriggerBoxName = "Trigger_Box";
    private const int Coin = 1;

    /// <summary>Degrees a second in which the figure turns to where it walks.</summary>
    private const float TurnSpeed = 500;

    /// <summary>The hand.</summary>
    public SceneObject? catchTrans;

    /// <summary>What falls also flies on with the hero's speed.</summary>
    public bool isInertia;

    [NotAuthored] public BrokenLineOpenType openType;
    [NotAuthored] public BrokenLineSpawnType spawnType = BrokenLineSpawnType.收集物;
    [NotAuthored] public ActiveType activeType;

    private ObstacleComponent? obs;
    private Action<PickupSpawn>? forget;
    private SceneObject? triggerTarget;
    private static readonly List<Shape> Shapes = [];

    private readonly List<Vector3> brokenLinePos = [];
    private BrokenLineAnimEventData[] brokenLineEvent = [];
    private BrokenLineAnimEventData? curAnimEvent;
    private int spawnID;
    private int catchAnimID;
    private int eventIndex;
    private int lineIndex;
    private float activeDistance;
    private bool openDistanceMode;
    private float startSpeed;
    private float gravity;
    private float curStartSpeed;
    private float offset_y;
    private Vector3 direction;
    private Vector3 target;
    private Vector3 inertiaDir;

    public List<SceneObject> brokenLinePoints { get; } = [];

    /// <summary>The clips that follow each other on the way.</summary>
    public IReadOnlyList<BrokenLineAnimEventData> Steps => brokenLineEvent;

    public bool isMoveEnd { get; private set; }
    public bool isItemFall { get; private set; }
    public SceneObject? curItem { get; private set; }

    private SceneObject Self => obs!.Owner;

    /// <summary>It stands on a road that is played, not in the road's workshop.</summary>
    private bool IsInPlay => brokenLinePos.Count > 0;

    private ClipPlayer? Anim => obs!.Animation.anim;

    /// <summary>Whoever collects the item takes it out of the hand.</summary>
    public void Init(ObstacleComponent owner) => (obs, forget) = (owner, _ => curItem = null);

    public bool IsStartedBy(SceneObject hero) =>
        activeType == ActiveType.距离激活 && hero.HasApproached(Self.Position, activeDistance, openDistanceMode);

    public void Deserialize(ObstacleComponentFieldInfo info, SceneObject self, bool isRunning)
    {
        PlaceCorners(self, info.brokenLinePos ?? []);
        brokenLinePos.Clear();
        if (isRunning)
        {
            brokenLinePos.Add(self.Position);
            foreach (var corner in brokenLinePoints)
            {
                brokenLinePos.Add(corner.Position);
            }
        }
        brokenLineEvent = info.brokenLineAnimEvent ?? [];
        if (info.catchObsInfo is { } hand)
        {
            catchTrans?.SetLocalPose(hand.localPosition, Rotations.FromEuler(hand.localRotation), hand.localScale);
        }
        (activeDistance, openDistanceMode, activeType) = (info.activeDistance, info.openDistanceMode, (ActiveType)info.activeType);
        (openType, spawnType) = ((BrokenLineOpenType)info.openType, (BrokenLineSpawnType)info.spawnType);
        (spawnID, catchAnimID, startSpeed, gravity) = (info.spawnID, info.catchAnimID, info.startSpeed, info.gravity);
        (isMoveEnd, curAnimEvent) = (false, null);
        triggerTarget?.Active = activeType == ActiveType.触发器激活;
        if (activeType == ActiveType.触发器激活 && info.triggerTargetInfo is { } box)
        {
            triggerTarget ??= new SceneObject(TriggerBoxName, self) { Layer = Layer.Obstacle };
            triggerTarget.Place(box);
            triggerTarget.SetTriggerBox(box.center, box.size);
            triggerTarget.GetOrAdd<ActiveTrigger>();
        }
        if (brokenLinePoints.Count == 0 && brokenLineEvent.Length > 0)
        {
            Log.ErrorOnce($"{self.TemplateName} has no corners to walk to.");
        }
    }

    public void Serialize(ObstacleComponentFieldInfo info)
    {
        info.brokenLinePos = [.. brokenLinePoints.Select(corner => corner.LocalPosition)];
        info.brokenLineAnimEvent = brokenLineEvent;
        info.catchObsInfo = catchTrans is null ? null : new()
        {
            localPosition = catchTrans.LocalPosition,
            localRotation = Rotations.ToEuler(catchTrans.LocalRotation),
            localScale = catchTrans.LocalScale,
        };
        (info.activeDistance, info.openDistanceMode, info.activeType) = (activeDistance, openDistanceMode, (int)activeType);
        (info.openType, info.spawnType, info.spawnID, info.catchAnimID) = ((int)openType, (int)spawnType, spawnID, catchAnimID);
        (info.startSpeed, info.gravity) = (startSpeed, gravity);
        if (triggerTarget?.Get<BoxShape>() is { } box && activeType != ActiveType.距离激活)
        {
            info.triggerTargetInfo = box.Owner.WritePose(new TriggerTargetData { center = box.Centre, size = box.Size });
        }
    }

    /// <summary>Starts the walk from its beginning.</summary>
    public void Reset()
    {
        (isItemFall, eventIndex, lineIndex) = (false, 0, 1);
        Anim?.Stop();
        Anim?.Owner.Active = true;
        ChangeAnimEvent();
        isMoveEnd = CheckDirection();
        FaceTheWay(360);
        if (openType == BrokenLineOpenType.扔物品)
        {
            CreateItem();
            curStartSpeed = startSpeed;
        }
    }

    public void Logic(float dt)
    {
        if (isMoveEnd)
        {
            if (Anim?.Owner is { Active: true } figure)
            {
                figure.Active = false;
                if (openType == BrokenLineOpenType.抓物品)
                {
                    RecycleItem();
                }
            }
            return;
        }
        if (curAnimEvent is null)
        {
            return;
        }
        Self.Position += direction * curAnimEvent.moveSpeed * dt;
        FaceTheWay(TurnSpeed * dt);
        if (Vector3.Dot(direction, target - Self.Position) < 0)
        {
            Self.Position = target;
            isMoveEnd = CheckDirection();
            if (!isMoveEnd && curAnimEvent.type == (int)BrokenLineType.折点触发)
            {
                ChangeAnimEvent();
            }
        }
        if (curAnimEvent.type == (int)BrokenLineType.动画播放完触发 && Anim is not { Current: not null })
        {
            ChangeAnimEvent();
        }
        if (isItemFall && curItem is not null)
        {
            Fall(curItem, dt);
        }
    }

    public void RecycleItem()
    {
        if (curItem is not null)
        {
            SpawnManager.Instance?.PutbackSpawnObject(curItem);
            curItem = null;
        }
    }

    /// <summary>Grabs a matching thing that it touches, if its hand is free. Coins are always taken.</summary>
    public void OnCatchItemTrigger(Shape other)
    {
        if (openType != BrokenLineOpenType.抓物品 || !IsInPlay)
        {
            return;
        }
        if (spawnType == BrokenLineSpawnType.障碍物)
        {
            if (other.Owner.Tag is Tags.Obstacle or Tags.InteractiveObstacle && curItem is null
                && other.Owner.GetInParents<ObstacleComponent>() is { } found && found.obstacleID == spawnID
                && found.Owner.Parent is { } holder && holder.Name != catchTrans?.Name)
            {
                found.Owner.Active = false;
                CreateItem();
            }
        }
        else if (other.Owner.Get<PickupSpawn>() is { } pickup)
        {
            if (pickup.spawnID == Coin)
            {
                pickup.OnContackTroublemaker();
            }
            else if (pickup.spawnID == spawnID && curItem is null && pickup.OnContackTroublemaker())
            {
                CreateItem();
                curItem?.Get<PickupSpawn>()?.Init(false);
            }
        }
    }

    /// <summary>For tools: another corner right behind one.</summary>
    public SceneObject AddNewObject(SceneObject corner)
    {
        var added = corner.Copy(corner.Parent);
        added.LocalPosition += Vector3.UnitZ * 4;
        brokenLinePoints.Insert(brokenLinePoints.IndexOf(corner) + 1, added);
        return added;
    }

    /// <summary>For tools: one corner less, of which the last stays.</summary>
    public void ClearObject(SceneObject corner)
    {
        if (brokenLinePoints.Count > 1 && brokenLinePoints.Remove(corner))
        {
            corner.DestroyNow();
        }
    }

    /// <summary>For tools: another step like one, right behind it.</summary>
    public void AddNewObject(BrokenLineAnimEventData step) => brokenLineEvent =
        [.. brokenLineEvent.SelectMany(each => each == step ? new[] { each, each.Copy() } : [each])];

    /// <summary>For tools: one step less, of which the last stays.</summary>
    public void ClearObject(BrokenLineAnimEventData step) =>
        brokenLineEvent = brokenLineEvent.Length > 1 ? [.. brokenLineEvent.Where(each => each != step)] : brokenLineEvent;

    private void PlaceCorners(SceneObject self, Vector3[] places)
    {
        var corners = self.Child(CornersName) ?? new SceneObject(CornersName, self);
        while (corners.Children.Count < places.Length)
        {
            _ = new SceneObject($"point_{corners.Children.Count + 1}", corners);
        }
        brokenLinePoints.Clear();
        for (var i = 0; i < places.Length; i++)
        {
            corners.Children[i].SetLocalPose(places[i], Quaternion.Identity, Vector3.One);
            brokenLinePoints.Add(corners.Children[i]);
        }
    }

    private void ChangeAnimEvent()
    {
        if (eventIndex >= brokenLineEvent.Length)
        {
            return;
        }
        if (openType == BrokenLineOpenType.扔物品 && catchAnimID == eventIndex + 1 && curItem is not null)
        {
            isItemFall = true;
            curItem.SetParent(Self.Parent);
            inertiaDir = Self.Forward.Flat.Normalized;
        }
        curAnimEvent = brokenLineEvent[eventIndex++];
        if (Anim?[curAnimEvent.animName ?? ""] is { } state)
        {
            (state.Speed, state.Wrap) = (curAnimEvent.animSpeed, curAnimEvent.loop ? WrapMode.Loop : WrapMode.Once);
            Anim.Restart(state.Name);
        }
    }

    /// <returns>Whether the way has ended.</returns>
    private bool CheckDirection()
    {
        if (lineIndex >= brokenLinePos.Count)
        {
            return true;
        }
        direction = (brokenLinePos[lineIndex] - brokenLinePos[lineIndex - 1]).Normalized;
        target = brokenLinePos[lineIndex++];
        return false;
    }

    private void FaceTheWay(float mostDegrees)
    {
        if (Anim?.Owner is { } figure && direction.Flat.LengthSquared() > 0.01f)
        {
            figure.Rotation = Rotations.TurnTowards(figure.Rotation, Rotations.Look(direction.Flat), mostDegrees);
        }
    }

    private void CreateItem()
    {
        RecycleItem();
        if (spawnID == 0)
        {
            return;
        }
        curItem = SpawnManager.Instance?.GetSpawnObject((SpawnType)spawnType, spawnID);
        if (curItem is null)
        {
            Log.ErrorOnce("对象创建失败");
            return;
        }
        curItem.SetParent(catchTrans ?? Self, keepWorldPose: false);
        curItem.ResetLocalPose();
        curItem.Active = true;
        curItem.Get<PickupSpawn>()?.Init(true, forget);
        offset_y = curItem.GetAllInChildren(into: Shapes).Find(static shape => shape.IsTrigger) is { } body
            ? curItem.Position.Y - body.Bounds.Min.Y
            : 0;
        Shapes.Clear();
    }

    private void Fall(SceneObject item, float dt)
    {
        var depth = curStartSpeed * dt + gravity * dt * dt * 0.5f;
        curStartSpeed += gravity * dt;
        if (Probe.Ray(item.Position - Vector3.UnitY * offset_y, -Vector3.UnitY, out var ground, depth, Layer.Ground))
        {
            item.Position = ground.Point + Vector3.UnitY * offset_y;
            isItemFall = false;
            return;
        }
        item.Position -= Vector3.UnitY * depth;
        if (isInertia && PlayerControl.Instance is { } hero)
        {
            item.Position += inertiaDir * hero.currentSpeed * dt;
        }
    }
}

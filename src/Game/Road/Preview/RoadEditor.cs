namespace Tumbleway.Game;

/// <summary>
/// A small workshop for a road piece that is shown alone with the developer tools. The flight stops, waypoints and obstacles are picked
/// and moved by keys, the rules of the road correct them, and the road follows. What is saved here is a file of its own: the shipped
/// pieces come from their plans.
/// </summary>
public sealed class RoadEditor : Component
{
    private const float MetresPerSecond = 6;
    private const float DegreesPerSecond = 30;

    private static readonly Vector3 Seat = new(0, 12, -16);
    private static readonly Colour Marked = new(1, 0.85f, 0.1f);

    public RoadPreview Preview = null!;
    public SceneObject Sheet = null!;
    public Label Status = null!;
    public InputField File = null!;

    /// <summary>What the chosen value is called, and the value itself.</summary>
    public Label ValueName = null!;
    public InputField Value = null!;
    public MarkerPen Pen = null!;
    public SquareGridding Grid = null!;
    public JumpTipGizmos JumpArc = null!;

    /// <summary>Metres, and seconds at the pace of the jump, between the lines across the road.</summary>
    public float size = 40;
    public float interval = 1;

    private SegmentGeneratorEditorBehavior? mirror;
    private SceneObject? chosen;
    private Picking picking;
    private int valueNumber;
    private int kindToAdd;
    private bool marksSeconds;
    private bool marksDistances = true;
    private bool wasTyping;
    private bool areMarked = true;
    private string message = "";

    private enum Picking { Waypoints, Things, Parts }

    /// <summary>The road is being worked on, not flown along.</summary>
    public bool IsEditing => mirror is not null;

    private ObstacleGroup? Plan => FirstOf<ObstacleGroup>(nameof(SegmentSequence.obstacles));

    private BuildGroup? Scenery => FirstOf<BuildGroup>(nameof(SegmentSequence.builds));

    private List<SceneObject> Obstacles =>
        Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true).ConvertAll(obstacle => obstacle.Owner) ?? [];

    /// <summary>What one who walks does on the way, while a value of that is shown.</summary>
    private BrokenLineAnimEventData? ChosenStep => Chosen?.Holder as BrokenLineAnimEventData;

    /// <summary>The corners that those who walk pass.</summary>
    private IEnumerable<SceneObject> Corners =>
        Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true)
            .SelectMany(obstacle => obstacle.brokenLineAttribute.brokenLinePoints) ?? [];

    private bool picksObstacles => picking == Picking.Things;

    private RecordValue? Chosen =>
        chosen.OrNull() is { } thing && RecordValues.Of(thing) is [_, ..] values ? values[valueNumber % values.Count] : null;

    /// <summary>Coins, enemies, triggers, houses, trees and all else that stands on the plans.</summary>
    private IEnumerable<SceneObject> OtherThings =>
    [
        .. (Plan?.Owner.Children ?? []).Where(thing => thing.Get<ObstacleComponent>() is null),
        .. Scenery is { } builds ? builds.Owner.Children.OrderByDescending(builds.CheckBuild) : Enumerable.Empty<SceneObject>(),
    ];

    private List<SceneObject> Choices => mirror is null ? []
        : picksObstacles ? [.. Obstacles, .. OtherThings, .. Corners]
        : mirror.Owner.GetAllInChildren<DataSerializableProxyBehavior>()
            .FindAll(proxy => proxy.GetDataSerializable() is TrackWaypoint == (picking == Picking.Waypoints))
            .ConvertAll(proxy => proxy.Owner);

    public void Toggle()
    {
        if (IsEditing)
        {
            var segment = TakeDown();
            Preview.Replace(segment, withObstacles: true);
            Preview.IsOn = true;
        }
        else if (Preview.Segment is { } segment)
        {
            Preview.IsOn = false;
            Preview.Replace(segment, withObstacles: false);
            TakeApart(segment);
        }
    }

    /// <summary>Writes the road to the file that is named in the field, if it is sound.</summary>
    public void Save()
    {
        if (mirror is null)
        {
            return;
        }

        var (kind, index) = (picking, Choices.IndexOf(chosen!));
        var segment = TakeDown();
        message = SegmentCheck.FaultOf(segment) is { } fault ? $"Not saved: {fault}" : Write(segment);
        TakeApart(segment);
        picking = kind;
        chosen = Choices.ElementAtOrDefault(index) ?? chosen;
        ShowValue(0);
    }

    /// <summary>Picks the next waypoint or obstacle, or an earlier one.</summary>
    public void Pick(int step)
    {
        var choices = Choices;
        chosen = choices.Count == 0 ? null : choices[(choices.IndexOf(chosen!) + step + choices.Count) % choices.Count];
        valueNumber = 0;
        ShowValue(0);
    }

    /// <summary>After the waypoints come the things on the plans, then chunks and plans themselves.</summary>
    public void PickOtherKind()
    {
        (picking, chosen) = ((Picking)(((int)picking + 1) % Enum.GetValues<Picking>().Length), null);
        Pick(1);
    }

    /// <summary>Shows the next value of what is chosen, or an earlier one.</summary>
    public void ShowValue(int step)
    {
        var count = chosen.OrNull() is { } thing ? RecordValues.Of(thing).Count : 0;
        valueNumber = count == 0 ? 0 : (valueNumber + step + count) % count;
        (ValueName.Text, Value.Text) = (Chosen?.Label ?? "", Chosen?.Text ?? "");
    }

    /// <summary>The chosen value takes over what was typed, and the road follows.</summary>
    public void TakeValue()
    {
        if (mirror is null || Chosen is not { } value || value.Text == Value.Text)
        {
            return;
        }
        if (value.Set(Value.Text) is { } mistake)
        {
            message = $"{value.Label}: {mistake}";
            return;
        }
        if (chosen!.Get<DataSerializableProxyBehavior>() is { } proxy && proxy.GetDataSerializable() is { } record)
        {
            // A record that is a value was changed in its box.
            proxy.SetDataSerializable(record);
            RecordPlace.Give(record, proxy.Owner);
            mirror.SaveProxyGameObjects(isSaveButton: false);
            mirror.EditUpdate();
            Preview.ShowRoad((SegmentSequence)mirror.segmentGenerator!);
        }
        message = $"{value.Label} = {value.Text}";
    }

    /// <summary>A chunk or a plan changes places with the one before or behind it.</summary>
    public void Reorder(int step)
    {
        if (picking == Picking.Parts && chosen.OrNull()?.Parent?.Get<DataSerializableArrayBehavior>() is { } row)
        {
            row.Reorder(chosen!, step);
            Follow();
        }
    }

    /// <summary>Another track like that of the chosen chunk.</summary>
    public void AddTrack()
    {
        if (picking == Picking.Parts && chosen.OrNull()?.Parent?.Get<DataSerializableArrayBehavior>() is { } track
            && track.Owner.Parent?.Get<DataSerializableArrayBehavior>() is { isArray2: true } tracks)
        {
            tracks.AddCopyOf(track);
            Follow();
        }
    }

    public void Move(Vector3 way, float degrees)
    {
        if (chosen.OrNull() is { } thing)
        {
            thing.LocalPosition += thing.LocalRotation * way;
            thing.LocalEuler += new Vector3(0, degrees, 0);
            Follow();
        }
    }

    /// <summary>Puts a new thing of the kind that is named where the chosen one stands.</summary>
    public void AddNew()
    {
        GivePlans();
        if (Plan is { } plan && Scenery is { } scenery)
        {
            var place = chosen.OrNull() is { } near ? (near.Position, near.Rotation) : (Vector3.Zero, Quaternion.Identity);
            (picking, chosen) = (Picking.Things, PlanMenu.Add(PlanMenu.Kinds[kindToAdd], plan, scenery));
            chosen.SetPose(place.Item1, place.Item2);
            Follow();
        }
    }

    /// <summary>Names the next kind for <see cref="AddNew"/>.</summary>
    public void ChooseKind()
    {
        kindToAdd = (kindToAdd + 1) % PlanMenu.Kinds.Count;
        message = $"N adds: {PlanMenu.Kinds[kindToAdd]}";
    }

    /// <summary>Another waypoint, obstacle or step like the chosen, right behind it.</summary>
    public void Add()
    {
        if (ChosenStep is { } step)
        {
            chosen!.Require<ObstacleComponent>().brokenLineAttribute.AddNewObject(step);
            return;
        }
        if (WalkOf(chosen.OrNull()) is { } walk)
        {
            chosen = walk.AddNewObject(chosen!);
            Follow();
            return;
        }
        if (chosen.OrNull() is not { } thing || (picksObstacles && thing.Get<ObstacleComponent>() is null))
        {
            return;
        }

        if (picksObstacles)
        {
            var copy = thing.Copy(thing.Parent);
            copy.Require<ObstacleComponent>().Deserialize(thing.Require<ObstacleComponent>().Serialized(), isRunning: false);
            copy.LocalPosition = thing.LocalPosition + thing.LocalRotation * new Vector3(0, 0, 8);
            chosen = copy;
        }
        else if (thing.Parent?.Get<DataSerializableArrayBehavior>() is { } row)
        {
            chosen = row.InsertAfter(thing).Owner;
        }
        Follow();
    }

    /// <summary>A chunk keeps its first and its last waypoint, a track its last chunk, and who walks the last step.</summary>
    public void Remove()
    {
        if (ChosenStep is { } step)
        {
            chosen!.Require<ObstacleComponent>().brokenLineAttribute.ClearObject(step);
            ShowValue(0);
            return;
        }
        if (WalkOf(chosen.OrNull()) is { } walk)
        {
            var corner = chosen!;
            Pick(-1);
            walk.ClearObject(corner);
            Follow();
            return;
        }
        var least = picking switch { Picking.Things => 0, Picking.Waypoints => 2, _ => 1 };
        if (chosen.OrNull() is { } thing && (picksObstacles || thing.Parent!.Children.Count > least))
        {
            Pick(-1);
            thing.DestroyNow();
            Follow();
        }
    }

    /// <summary>Marks the chosen obstacle as the one whose chain is tuned; pressed again, all others of its kind take that over.</summary>
    public void Tune()
    {
        if (chosen.OrNull()?.Get<ObstacleComponent>() is not { } tuned)
        {
            return;
        }
        var isNew = chosen!.Get<ObstacleComponentTestTool>() is null;
        var tool = chosen.GetOrAdd<ObstacleComponentTestTool>();
        tool.copyToList = [.. Obstacles.Select(other => other.Require<ObstacleComponent>())
            .Where(other => other != tuned && other.obstacleID == tuned.obstacleID)];
        tool.CheckMultAnim();
        if (!isNew)
        {
            tool.CopyToFunc();
        }
        message = isNew ? "Y again: all others of its kind follow its chain" : $"{tool.copyToList.Length} follow its chain";
    }

    protected override void Step()
    {
        // The key that ends the typing means nothing else.
        var isTyping = File.IsEditing || Value.IsEditing;
        (isTyping, wasTyping) = (isTyping || wasTyping, isTyping);
        if (!Device.HasDeveloperTools || isTyping)
        {
            return;
        }
        if (Input.WasPressed(Key.Enter))
        {
            Toggle();
        }
        Sheet.Active = IsEditing;
        if (IsEditing)
        {
            ReadKeys();
            Draw();
        }
        Pen.Finish();
    }

    private static BrokenLineAttribute? WalkOf(SceneObject? corner) =>
        corner?.GetInParents<ObstacleComponent>()?.brokenLineAttribute is { } walk && walk.brokenLinePoints.Contains(corner) ? walk : null;

    private static float Axis(Key more, Key less) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

    private void ReadKeys()
    {
        var way = new Vector3(Axis(Key.Right, Key.Left), Axis(Key.R, Key.F), Axis(Key.Up, Key.Down)) * MetresPerSecond * Clock.Delta;
        var degrees = Axis(Key.C, Key.Z) * DegreesPerSecond * Clock.Delta;
        if (way != Vector3.Zero || degrees != 0)
        {
            Move(way, degrees);
        }

        Action? action = Input.WasPressed(Key.E) ? () => Pick(1)
            : Input.WasPressed(Key.Q) ? () => Pick(-1)
            : Input.WasPressed(Key.Tab) ? PickOtherKind
            : Input.WasPressed(Key.I) ? Add
            : Input.WasPressed(Key.N) ? AddNew
            : Input.WasPressed(Key.B) ? ChooseKind
            : Input.WasPressed(Key.X) ? Remove
            : Input.WasPressed(Key.G) ? () => Grid.showGizmos = !Grid.showGizmos
            : Input.WasPressed(Key.J) ? () => ShowValue(-1)
            : Input.WasPressed(Key.K) ? () => ShowValue(1)
            : Input.WasPressed(Key.O) ? () => Reorder(-1)
            : Input.WasPressed(Key.P) ? () => Reorder(1)
            : Input.WasPressed(Key.U) ? AddTrack
            : Input.WasPressed(Key.M) ? () => ShowMarkers(!areMarked)
            : Input.WasPressed(Key.D) ? () => marksDistances = !marksDistances
            : Input.WasPressed(Key.T) ? () => marksSeconds = !marksSeconds
            : Input.WasPressed(Key.Y) ? Tune
            : Input.WasPressed(Key.V) ? () => Preview.ShowFlat()
            : null;
        action?.Invoke();
    }

    /// <summary>A piece on which nothing stands yet gets a plan for obstacles and one for scenery.</summary>
    private void GivePlans()
    {
        foreach (var plans in (string[])[nameof(SegmentSequence.obstacles), nameof(SegmentSequence.builds)])
        {
            if (mirror?.GetArrayBehavior(plans) is { } row && row.GetSortedProxies() is [])
            {
                row.AddEmptyProxy();
            }
        }
    }

    /// <summary>The records take over what was done to their objects, and the road is built anew.</summary>
    private void Follow()
    {
        message = "";
        if (mirror!.EditUpdate())
        {
            Preview.ShowRoad((SegmentSequence)mirror.segmentGenerator!);
        }
    }

    private void Draw()
    {
        mirror!.DrawLines(Pen);
        mirror.DrawDistances(Pen, marksDistances ? size : 0, new Colour(1, 0, 1));
        mirror.DrawDistances(Pen, marksSeconds ? JumpArc.speed_Move * interval : 0, new Colour(0, 1, 0));
        mirror.Owner.GetAllInChildren<DataSerializableProxyBehavior>().ForEach(proxy => proxy.DrawMarkers(Pen));
        if (picksObstacles)
        {
            Plan?.DrawMarkers(new CentreLine((SegmentSequence)mirror.segmentGenerator!), Pen);
            Scenery?.DrawMarkers(Pen);
        }
        if (chosen.OrNull() is { } thing)
        {
            Pen.At(thing).Box(Vector3.UnitY, new(3, 2, 3), Marked);
            JumpArc.Owner.SetPose(thing.Position, thing.Rotation);
            JumpArc.Draw(Pen);
            Grid.Owner.SetPose(thing.Position, Quaternion.Identity);
            Preview.Camera.SetPose(thing.PointToWorld(Seat), thing.Rotation * Rotations.FromEuler(32, 0, 0));
        }
        Grid.Draw(Pen);
        var place = chosen.OrNull()?.LocalPosition ?? default;
        Status.Text = message != "" ? message
            : FormattableString.Invariant($"{chosen.OrNull()?.Name}  {place.X:0.0}  {place.Y:0.0}  {place.Z:0.0}");
    }

    private T? FirstOf<T>(string plans) where T : Component =>
        mirror?.GetArrayBehavior(plans)?.GetSortedProxies() is [var first, ..] ? first.Owner.Get<T>() : null;

    private void TakeApart(SegmentSequence segment)
    {
        mirror = new SceneObject(segment.id ?? "Road").Add<SegmentGeneratorEditorBehavior>();
        mirror.SetDataSerializable(segment);
        mirror.CreateProxyGameObjects();
        mirror.EditUpdate();
        SpawnManager.instance ??= Preview.Pools;
        Plan?.DeserializeObstacles();
        Scenery?.DeserializeBulids();
        Obstacles.ForEach(obstacle => obstacle.Active = true);
        FindKeyPoints(new((SegmentSequence)mirror.segmentGenerator!));
        ShowMarkers(areMarked);
        (chosen, picking) = (null, Picking.Waypoints);
        Pick(1);
    }

    private void ShowMarkers(bool areShown)
    {
        areMarked = areShown;
        mirror!.Owner.GetAllInChildren<DataSerializableBehavior>().ForEach(part => part.isShowGizmos = areShown);
    }

    /// <summary>Where the hero shall meet what a keyframe starts.</summary>
    private void FindKeyPoints(CentreLine road) => Plan?.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true)
        .ForEach(obstacle => obstacle.Motion?.KeyFrameAnimLogic(obstacle.Owner, road));

    private SegmentSequence TakeDown()
    {
        var road = new CentreLine((SegmentSequence)mirror!.segmentGenerator!);
        Plan?.Owner.GetAllInChildren<EnemyControl>().ForEach(enemy => enemy.FindPlaceOn(road));
        FindKeyPoints(road);
        mirror.SaveProxyGameObjects(isSaveButton: true);
        var segment = (SegmentSequence)mirror.segmentGenerator!;
        mirror.Owner.DestroyNow();
        mirror = null;
        return segment;
    }

    private string Write(SegmentSequence segment)
    {
        try
        {
            SafeFile.Write(File.Text, SegmentFile.Write(segment));
            return $"Saved: {Path.GetFullPath(File.Text)}";
        }
        catch (Exception error) when (SafeFile.IsFileError(error) || error is ArgumentException)
        {
            return $"Not saved: {error.Message}";
        }
    }
}

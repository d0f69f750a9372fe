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

    private readonly (Key Key, Action Press)[] keys;
    private RoadInParts? road;
    private SceneObject? chosen;
    private Picking picking;
    private int valueNumber;
    private int kindToAdd;
    private bool marksSeconds;
    private bool marksDistances = true;
    private bool wasTyping;
    private bool areMarked = true;
    private string message = "";

    public RoadEditor() => keys =
    [
        (Key.E, () => Pick(1)),
        (Key.Q, () => Pick(-1)),
        (Key.Tab, PickOtherKind),
        (Key.I, Add),
        (Key.N, AddNew),
        (Key.B, ChooseKind),
        (Key.X, Remove),
        (Key.G, () => Grid.showGizmos = !Grid.showGizmos),
        (Key.J, () => ShowValue(-1)),
        (Key.K, () => ShowValue(1)),
        (Key.O, () => Reorder(-1)),
        (Key.P, () => Reorder(1)),
        (Key.U, AddTrack),
        (Key.M, () => road!.ShowMarkers(areMarked = !areMarked)),
        (Key.D, () => marksDistances = !marksDistances),
        (Key.T, () => marksSeconds = !marksSeconds),
        (Key.Y, Tune),
        (Key.V, () => Preview.ShowFlat()),
    ];

    private enum Picking { Waypoints, Things, Parts }

    /// <summary>The road is being worked on, not flown along.</summary>
    public bool IsEditing => road is not null;

    /// <summary>What one who walks does on the way, while a value of that is shown.</summary>
    private BrokenLineAnimEventData? ChosenStep => Chosen?.Holder as BrokenLineAnimEventData;

    private bool picksObstacles => picking == Picking.Things;

    private RecordValue? Chosen =>
        chosen.OrNull() is { } thing && RecordValues.Of(thing) is [_, ..] values ? values[valueNumber % values.Count] : null;

    private List<SceneObject> Choices => road is null ? [] : picking switch
    {
        Picking.Waypoints => road.Waypoints,
        Picking.Things => road.Things,
        _ => road.Parts,
    };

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
        if (road is null)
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
        if (road is null || Chosen is not { } value || value.Text == Value.Text)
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
            road.Follow(proxy, record);
            Preview.ShowRoad(road.Segment);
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
        road?.GivePlans();
        if (road is { Plan: { } plan, Scenery: { } scenery })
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
        tool.copyToList = [.. road!.Obstacles.Select(other => other.Require<ObstacleComponent>())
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

        keys.FirstOrDefault(static entry => Input.WasPressed(entry.Key)).Press?.Invoke();
    }

    /// <summary>The records take over what was done to their objects, and the road is built anew.</summary>
    private void Follow()
    {
        message = "";
        if (road!.Follow())
        {
            Preview.ShowRoad(road.Segment);
        }
    }

    private void Draw()
    {
        road!.Draw(Pen, marksDistances ? size : 0, marksSeconds ? JumpArc.speed_Move * interval : 0, withThings: picksObstacles);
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

    private void TakeApart(SegmentSequence segment)
    {
        road = new(segment, Preview.Pools);
        road.ShowMarkers(areMarked);
        (chosen, picking) = (null, Picking.Waypoints);
        Pick(1);
    }

    private SegmentSequence TakeDown()
    {
        var segment = road!.PutTogether();
        road = null;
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

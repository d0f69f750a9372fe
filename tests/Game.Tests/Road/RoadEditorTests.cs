/*
 * Drives the road editor through the methods behind its controls and checks the segment that comes
 * out. The constructor opens a preview of one piece with the developer tools on; `Open` replaces
 * it with another. A test switches editing on with `Toggle`, picks and changes something, and
 * calls `Toggle` again before it looks at `Preview.Segment`. What `Add`, `Remove` and `Move` act
 * on depends on the current pick, so the order of the calls matters.
 */
namespace Tumbleway.Game.Tests;

public class RoadEditorTests : GameTest
{
    private readonly RoadEditor editor;

    public RoadEditorTests()
    {
        Device.HasDeveloperTools = true;
        Assert.True(RoadPreview.Open(["Segments/Road_1_3"]));
        editor = World.First<RoadEditor>()!;
        // Gives the new editor a moment to run before a test uses it.
        Run(0.1f);
    }

    /// <summary>
    /// Follows the editor made in the constructor, not one returned by `Open`.
    /// </summary>
    private RoadPreview Preview => editor.Preview;

    [Fact]
    public void AMovedBendIsFlownAlongAndSaved()
    {
        // Copied as a number before editing, so that the move can be measured against it.
        var before = Preview.Segment!.chunks![0][0].waypoints[^1].position;
        editor.Toggle();
        editor.Pick(1);
        editor.Move(new(8, 0, 0), degrees: 20);
        editor.File.Text = Path.Combine(Device.DataFolder, "bend.bytes");
        Run(0.1f);
        var chosen = editor.Status.Text;
        editor.Save();
        // A move by nothing must not change the status, so the text from before saving has to be
        // there still.
        editor.Move(Vector3.Zero, degrees: 0);
        Run(0.1f);
        Assert.Equal(chosen, editor.Status.Text);
        editor.Toggle();

        Assert.Equal(before.X + 8, Preview.Segment!.chunks![0][0].waypoints[^1].position.X, 0.01f);
        var farthest = 0f;
        // The camera has to swing out beyond 7 of the 8 units by which the bend was moved, which
        // shows that the flight follows the edited road.
        RunUntil(() => (farthest = MathF.Max(farthest, Preview.Camera.Position.X)) > 7, limit: 30);
        var saved = (SegmentSequence)SegmentFile.Read("bend", File.ReadAllBytes(editor.File.Text))!;
        Assert.Equal(SegmentFile.Write(Preview.Segment), SegmentFile.Write(saved));
    }

    [Fact]
    public void ObstaclesAreMovedAddedAndRemoved()
    {
        var before = Preview.Segment!.obstacles![0].obstacleInfoList!;
        editor.Toggle();
        editor.PickOtherKind();
        editor.Move(new(0, 0, 1), degrees: 0);
        editor.Add();
        editor.Pick(-1);
        editor.Pick(-1);
        editor.Remove();
        editor.Pick(1);
        editor.Remove();
        editor.Toggle();

        var after = Preview.Segment!.obstacles![0].obstacleInfoList!;
        // One is added and two are removed, so one fewer remains.
        Assert.Equal(before.Length - 1, after.Length);
        Assert.Contains(after, record => record.localPosition == before[0].localPosition + Vector3.UnitZ);
        // The copy lands 8 further along than the thing it was made from, which had been moved by
        // 1: 1 + 8 = 9.
        Assert.Contains(after, record => record.localPosition == before[0].localPosition + new Vector3(0, 0, 9));
    }

    /// <summary>They have a duel's prop with a number of its own, a magpie that grabs coins when the road is played, and special things with parts.</summary>
    [Theory]
    [InlineData(187)]
    [InlineData(129)]
    [InlineData(1223)]
    [InlineData(90)]
    public void APieceThatNobodyTouchedStaysAsItWasAndTakesWhatIsAdded(int piece)
    {
        var workshop = Open(piece);
        var (props, things) = Describe();
        workshop.Toggle();
        // The road runs on for a while with editing on, so anything that playing it changes would
        // show up in the comparison below.
        Run(0.5f);
        workshop.Toggle();
        Assert.Equal((props, things), Describe());

        workshop.Toggle();
        workshop.AddNew();
        workshop.Toggle();
        Assert.NotEqual(things, Describe().Things);

        (string Props, string Things) Describe()
        {
            var plan = workshop.Preview.Segment!.obstacles![0];
            // Describes the plan by prop numbers, the length of each array, the coins in each row
            // and the keyframe times. A missing list prints no length and an empty one prints 0,
            // so the two count as different.
            return (string.Join(' ', plan.propSpawnInfos?.Select(static prop => prop.spawnID) ?? []),
                string.Join(' ', ReflectionUtils.GetArrayFields(plan).Select(static list => $"{list.field.Name}:{((Array?)list.Value)?.Length}"))
                    + string.Join(' ', plan.pickupGroups?.Select(static row => row.position!.Length) ?? [])
                    + string.Join(' ', plan.obstacleInfoList?.Select(static thing => thing.keyframeAttribute?.time) ?? []));
        }
    }

    [Fact]
    public void APlanWhoseObstaclesAreAllRemovedHasNone()
    {
        var workshop = Open(203);
        workshop.Toggle();
        workshop.PickOtherKind();
        // The count is taken once, before the first removal, and then only counts down.
        for (var left = workshop.Preview.Segment!.obstacles![0].obstacleInfoList!.Length; left > 0; left--)
        {
            workshop.Remove();
            // Moves on to another thing, so that the next `Remove` has something to take.
            workshop.Pick(1);
        }
        workshop.Toggle();
        Assert.Empty(workshop.Preview.Segment!.obstacles![0].obstacleInfoList ?? []);
    }

    [Fact]
    public void ValuesChunksAndTracksAreChanged()
    {
        var chunks = Preview.Segment!.chunks![0].Length;
        editor.Toggle();
        editor.Pick(1);
        // The label belongs to `halfWidth`, as the check for 7 below shows.
        Type("道路半宽", "7");
        editor.PickOtherKind();
        editor.PickOtherKind();
        editor.Reorder(1);
        editor.Add();
        editor.AddTrack();
        editor.Toggle();

        var road = Preview.Segment!;
        Assert.Equal((2, chunks + 1), (road.chunks!.Length, road.chunks[0].Length));
        Assert.Equal(road.chunks[0].Length, road.chunks[1].Length);
        // The widened stretch was the first one; `Reorder(1)` moved it one place on, so it is now
        // at index 1.
        Assert.Equal(7, road.chunks[0][1].waypoints[1].halfWidth);

        void Type(string name, string value)
        {
            // Stops after 20 steps, so a label that is never found makes the test fail instead of
            // hang.
            for (var step = 0; step < 20 && editor.ValueName.Text != name; step++)
            {
                editor.ShowValue(1);
            }
            editor.Value.Text = value;
            editor.TakeValue();
        }
    }

    [Fact]
    public void AWalkerGetsAnotherCorner()
    {
        var workshop = Open(129);
        workshop.Toggle();
        workshop.PickOtherKind();
        workshop.Pick(-1);
        workshop.Add();
        workshop.Move(new(0, 0, 3), degrees: 0);
        workshop.Toggle();
        // `Add` has to lengthen the path of this obstacle to three corners here, not only put a
        // second obstacle beside it.
        Assert.Contains(
            workshop.Preview.Segment!.obstacles![0].obstacleInfoList!, record => record is { obstacleID: 123, brokenLinePos.Length: 3 });
    }

    [Fact]
    public void ACopiedWalkerWalksTheSameWay()
    {
        var workshop = Open(129);
        var before = Walks();
        PickFirstStep(workshop);
        // Names of step values contain ": ". Going on to a value without it makes `Add` copy the
        // whole walker and not one of its steps.
        while (workshop.ValueName.Text.Contains(": "))
        {
            workshop.ShowValue(1);
        }
        workshop.Add();
        workshop.Toggle();
        // `Walks` sorts by corners and then by steps, so the expected list is right only while no
        // walker in the piece sorts after (3, 3).
        Assert.Equal([.. before, (3, 3)], Walks());

        (int Corners, int Steps)[] Walks() => [.. workshop.Preview.Segment!.obstacles![0].obstacleInfoList!
            .Where(static record => record.brokenLineAnimEvent is [_, ..])
            .Select(static record => (record.brokenLinePos!.Length, record.brokenLineAnimEvent!.Length)).Order()];
    }

    [Fact]
    public void AWalkerGetsAnotherStepAndLosesIt()
    {
        var workshop = Open(129);
        var before = StepsOfTheWalker();
        ChangeItsFirstStep(workshop.Add);
        // The added step is a copy of the first one, so the first name appears twice in a row.
        Assert.Equal([before[0], .. before], StepsOfTheWalker());
        ChangeItsFirstStep(workshop.Remove);
        Assert.Equal(before, StepsOfTheWalker());

        string?[] StepsOfTheWalker() => [.. workshop.Preview.Segment!.obstacles![0].obstacleInfoList!
            .First(record => record.brokenLineAnimEvent is [_, ..]).brokenLineAnimEvent!.Select(step => step.animName)];

        void ChangeItsFirstStep(Action change)
        {
            PickFirstStep(workshop);
            change();
            workshop.Toggle();
        }
    }

    /// <summary>
    /// Switches editing on and leaves it on, so the caller has to call `Toggle` to finish. It steps
    /// through the values until a name starts with "1: ", and goes to the next thing after every 40
    /// values; 1000 tries are enough for 25 things.
    /// </summary>
    private static void PickFirstStep(RoadEditor workshop)
    {
        workshop.Toggle();
        workshop.PickOtherKind();
        for (var tries = 0; tries < 1000 && !workshop.ValueName.Text.StartsWith("1: "); tries++)
        {
            workshop.ShowValue(1);
            if (tries % 40 == 39)
            {
                workshop.Pick(1);
            }
        }
    }

    [Fact]
    public void EveryPieceOfTheGameCanBeWrittenBack()
    {
        var pieces = Content.List("Segments", SegmentFile.Extension).ToArray();
        // `Assert.All` passes on an empty list, so a wrong folder would otherwise go unnoticed.
        Assert.NotEmpty(pieces);
        Assert.All(pieces, name =>
        {
            var piece = (SegmentSequence)SegmentFile.Read(name, Content.ReadBytes(name, SegmentFile.Extension)!)!;
            // A fixed seed makes each run check the same piece.
            piece.Init(randomSeed: 0);
            Assert.Null(SegmentCheck.FaultOf(piece));
        });
    }

    [Fact]
    public void APieceWithoutPlansHasNoThingsToPickUntilSomethingIsAdded()
    {
        // Taken away before editing starts, so the editor has to cope with both lists being null
        // when it picks among things.
        Preview.Segment!.obstacles = null;
        Preview.Segment.builds = null;
        editor.Toggle();
        editor.PickOtherKind();
        editor.Pick(1);
        editor.PickOtherKind();
        editor.Toggle();
        Assert.NotEmpty(Preview.Segment!.chunks!);

        editor.Toggle();
        editor.AddNew();
        editor.Toggle();
        Assert.NotEmpty(Preview.Segment.obstacles![0].pickupGroups!);
    }

    [Fact]
    public void EveryOtherThingCanBeAddedMovedAndTakenAway()
    {
        editor.Toggle();
        editor.PickOtherKind();
        foreach (var _ in PlanMenu.Kinds)
        {
            editor.AddNew();
            editor.Move(new(0, 0, 3), degrees: 0);
            // Goes on to the next kind, so that the loop adds each kind in the menu once.
            editor.ChooseKind();
        }
        editor.Toggle();

        var (plan, scenery) = (Preview.Segment!.obstacles![0], Preview.Segment.builds![0]);
        var lists = ReflectionUtils.GetArrayFields(plan).Concat(ReflectionUtils.GetArrayFields(scenery));
        // Lists that the menu is not expected to fill; the other array fields of the plan and the
        // scenery must have something in them.
        string[] placedOtherwise = ["propSpawnInfos", "buffPropInfos", "defendEnemyObstacle", "buildPathSelect", "buildHoleControl", "fishPush"];
        Assert.All(lists.Where(list => !placedOtherwise.Contains(list.field.Name)), list => Assert.NotEmpty((Array)list.Value!));
        var view = plan.cameraParameterRecord![^1];
        Assert.True(view is { isFollowTarget: true, distance: > 5, fileOfView: > 40, farClipPlane: > 100 }, "The new camera zone doesn't see the hero.");
        var enemy = plan.enemys![^1];
        Assert.Equal(1, enemy.enemyId);
        Assert.True(enemy.localPosition.Z > 3);
        // `trackLength` has to follow the enemy when it is moved, to within 1 unit.
        Assert.Equal(enemy.localPosition.Z, enemy.trackLength, 1f);
        Assert.Null(SegmentCheck.FaultOf(Preview.Segment));

        var guides = scenery.roadSpline!.Length;
        editor.Toggle();
        editor.PickOtherKind();
        editor.Pick(-1);
        editor.Remove();
        editor.Toggle();
        // Removing the last guide may leave null in place of an empty list, which counts as 0.
        Assert.Equal(guides - 1, Preview.Segment.builds[0].roadSpline?.Length ?? 0);
    }

    [Fact]
    public void ARoadThatCannotBeRunOnIsNotSaved()
    {
        editor.Toggle();
        editor.Pick(1);
        // Lifting the end of the first stretch by 300 makes a slope that `Save` must refuse.
        editor.Move(new(0, 300, 0), degrees: 0);
        editor.File.Text = Path.Combine(Device.DataFolder, "cliff.bytes");
        editor.Save();
        Run(0.1f);
        Assert.False(File.Exists(editor.File.Text));
        Assert.Contains("too steep", editor.Status.Text);
    }

    [Fact]
    public void WithoutTheDeveloperToolsNothingCanBeChanged()
    {
        // Switched off only after the preview was opened with the tools on, so the flag has to be
        // looked at when the key is pressed.
        Device.HasDeveloperTools = false;
        Input.FeedKey(Key.Enter, isDown: true);
        Run(0.1f);
        Assert.False(editor.IsEditing || editor.Sheet.Active);
    }

    private RoadEditor Open(int piece)
    {
        // The old preview has to be gone at once, or `World.First` could return its editor again.
        // The `editor` field keeps pointing to the old one, so a test must use the editor returned
        // here.
        Preview.Owner.DestroyNow();
        Assert.True(RoadPreview.Open([$"Segments/Road_1_{piece}"]));
        Run(0.1f);
        return World.First<RoadEditor>()!;
    }
}

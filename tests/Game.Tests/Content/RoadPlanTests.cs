using System.Xml.Linq;
using Tumbleway.RoadPlans;

namespace Tumbleway.Game.Tests;

public class RoadPlanTests : RoadPlanTest
{
    private const float Rounding = 0.01f;

    [Fact]
    public void EveryPieceIsSoundAndAsItsPlanSays() => Assert.All(Piece.ReadAll(kit), piece =>
    {
        var segment = Load(piece.Name);
        Assert.Empty(new PieceCheck(segment, kit).Faults(piece.Length));
        var difference = Differences(KeysOf(piece.Build()), KeysOf(segment), piece.Name).FirstOrDefault();
        Assert.True(difference is null, $"{difference} is not as planned. Run art/build road {piece.Number}.");
    });

    [Fact]
    public void EveryLevelCanBePlayedAndIsAsItsLineSays()
    {
        var (levels, writer) = (LevelWriter.ReadAll(kit), new LevelWriter(kit));
        Assert.All(levels, level =>
        {
            Assert.Null(ModelLevelManager.instance.FaultOf(level.Id));
            Assert.Empty(writer.FaultsOf(level));
            var difference = level.OwnPieces
                .SelectMany(piece => Differences(KeysOf(piece.Segment), KeysOf(Load(piece.Name)), piece.Name)).FirstOrDefault();
            Assert.True(difference is null, $"{difference} is not as planned. Run art/build levels {level.Id}.");
        });
        Assert.Equal($"{LevelWriter.Table(levels)}", $"{XElement.Parse(Content.ReadText($"data/{ModelLevelManager.FILE_NAME}", ".xml")!)}");
    }

    [Fact]
    public void EveryPieceCanBeTakenApartByAnAuthorAndPutTogetherUnchanged()
    {
        Template.Require("Road/Pools").Copy();
        Assert.All(Content.List(RoadPreview.Folder, SegmentFile.Extension).Select(Path.GetFileName), name =>
        {
            var editor = new SceneObject(name!).Add<SegmentGeneratorEditorBehavior>();
            editor.SetDataSerializable(Load(name!));
            editor.CreateProxyGameObjects();
            editor.SaveProxyGameObjects(isSaveButton: true);
            Assert.Empty(Differences(KeysOf(Load(name!)), KeysOf((Segment)editor.GetDataSerializable()!), name!));
            editor.Owner.DestroyNow();
        });
    }

    [Fact]
    public void APieceIsDressedForHavingItsLightBakedAndPutBackUnchanged()
    {
        Template.Require("Road/Pools").Copy();
        var baking = new SceneObject("Baking").Add<RoadBakingReceiver>();
        var road = new SceneObject("Road_1_3", baking.Owner);
        var editor = road.Add<SegmentGeneratorEditorBehavior>();
        editor.SetDataSerializable(Load("Road_1_3"));
        var tools = road.Add<RoadBakingTools>(made => made.buildId = 1);
        Assert.InRange(tools.buildId, 0, tools.GetBuildGroupCount() - 1);
        tools.CreateRoadModel();
        Assert.False(road.Child("Chunks")!.Active);
        tools.SaveRoadModel();
        Assert.Empty(road.Children);

        // Angles come back between 0 and 360.
        var (before, after) = (Load("Road_1_3"), (SegmentSequence)editor.GetDataSerializable()!);
        foreach (var (own, kept) in before.builds![1].buildList!.Zip(after.builds![1].buildList!))
        {
            Assert.InRange(Rotations.Angle(Rotations.FromEuler(own.localRotation), Rotations.FromEuler(kept.localRotation)), 0, 0.1f);
            kept.localRotation = own.localRotation;
        }
        Assert.Empty(Differences(KeysOf(before), KeysOf(after), "Road_1_3"));

        tools.CreateRoadModel();
        baking.SaveData();
        var light = baking.GetRoadBakingData("Road_1_3", 1)!;
        Assert.NotEmpty(light.roadBakingData!);
        Assert.NotEmpty(light.buildBakingData!);
    }

    [Fact]
    public void ThePoolsKnowEveryObstacleByTheSameId()
    {
        var pools = Template.Require("Road/Pools").Root.Require<SpawnManager>();
        Assert.All(kit.Obstacles.Values, kind => Assert.Equal(kind.Name, pools.GetObstacleName(kind.Id)));
    }

    [Fact]
    public void TheEndlessRoadUsesTwentyPiecesWithPlansTheyHaveAndGrowsHarder()
    {
        var road = Template.Require("Road/Endless").Copy().Require<MapRandom>();
        var plans = Piece.ReadAll(kit).ToDictionary(piece => piece.Number);
        List<MapConfig[]> runs = [];
        for (int run = 0; run < 60; run++)
        {
            road.ResetMapRandom(run % road.sceneBuildIDsCountryArr.Length, 0);
            runs.Add([.. Enumerable.Range(0, 80).Select(_ => road.GetNextMapContent()!).Where(piece => piece.type != MapType.特殊)]);
        }

        var pieces = runs.SelectMany(run => run).ToLookup(piece => $"Road_{piece.sceneID}_{piece.mapID}");
        Assert.True(pieces.Count > 20);
        Assert.All(pieces, uses =>
        {
            var segment = Load(uses.Key);
            Assert.All(uses, piece =>
            {
                Assert.InRange(piece.obstacleID, 1, segment.obstacles!.Length);
                Assert.InRange(piece.decorationID, 1, segment.builds!.Length);
                Assert.InRange(piece.speed, 15, kit.TopSpeed);
            });
        });
        Assert.All(runs, run =>
        {
            // There a new player is lent a flight.
            Assert.Equal(plans[run[1].mapID].PlanNumber("first"), run[1].obstacleID);
            Assert.NotEmpty(Load($"Road_1_{run[1].mapID}").obstacles![run[1].obstacleID - 1].gamePushItem!);
            Assert.All(run[2..5], piece => Assert.Equal("easy", plans[piece.mapID].DifficultyOf(piece.obstacleID)));
            Assert.Equal(run[..40].Select(piece => piece.speed).Order(), run[..40].Select(piece => piece.speed));
            Assert.True(run[40..].Count(piece => piece.obstacleID == 3) > 6);
        });
    }

    [Fact]
    public void ChainedPiecesMeetWithoutAGap()
    {
        World.Reset();
        Assert.True(RoadPreview.Open([RoadPreview.Folder]));
        // A piece that forks has a second way, which runs beside the first.
        var chunks = World.All<TrackChunkBehavior>().Where(chunk => chunk.Owner.Parent?.Name == "track1").ToList();

        Assert.True(chunks.Count > 60);
        const float CoarsenessFarOut = 0.02f; // the last pieces lie some 60 km away
        Assert.All(chunks.Zip(chunks.Skip(1)), pair =>
        {
            var (end, start) = (pair.First.trackPoints[^1], pair.Second.trackPoints[0]);
            // The middle lane's edges, as the open sea is wider than a road.
            AssertNear(pair.First.Owner.PointToWorld(end.leftSegment), pair.Second.Owner.PointToWorld(start.leftSegment), CoarsenessFarOut);
            AssertNear(pair.First.Owner.PointToWorld(end.rightSegment), pair.Second.Owner.PointToWorld(start.rightSegment), CoarsenessFarOut);
            Assert.True(pair.First.trackPoints.Length % 2 == 1, "A tile is cut in half at a joint.");
        });
    }

    [Fact]
    public void AFeatureClearsItsRoomAndStandsWhereItIsNamed()
    {
        var plan = Plan("road\n  360 street\nobstacles easy\n  hop hop hop hop\n  feature 100 SlidingCrates").obstacles![0];

        var loose = plan.obstacleInfoList!.Where(record => record.containerId == 0).ToList();
        Assert.NotEmpty(loose);
        Assert.DoesNotContain(loose, record => record.localPosition.Z is > 88 and < 114);
        var groups = plan.obstacleContainerList!.Where(static group => group.parentContainerId == 0).ToList();
        Assert.NotEmpty(groups);
        Assert.All(groups, static group => Assert.Equal(100, group.localPosition.Z));
    }

    [Fact]
    public void ClimbingWallsAreAsNearInEveryCountry()
    {
        var walls = Load("Road_1_53").builds!.Select(static plan => plan.buildList!.Where(IsClimbed)
            .Select(static wall => (wall.localPosition, wall.localScale)).ToList()).ToList();
        Assert.NotEmpty(walls[0]);
        Assert.All(walls, places => Assert.Equal(walls[0], places));

        static bool IsClimbed(BuildInfoData build) =>
            Template.Require($"Build/{build.buildName}").Root.Children.Any(static part => part.Layer == Layer.Climp);
    }

    [Fact]
    public void SmallerWhalesSwimWhereTheLargeOnesHaveNoRoom()
    {
        const int Harbour = 2;
        var segment = new Piece("test.txt", "piece 98\nroad\n  360 path sides=avenue\n", kit).Build();
        var whales = segment.builds![Harbour].buildList!.Where(static build => build.buildName == "Whale")
            .Select(build => new CentreLine(segment).SpotOf(build.localPosition)).ToLookup(static spot => spot.Aside > 0, static spot => spot.Along);
        Assert.All(new[] { false, true }, side =>
        {
            float[] places = [0, .. whales[side].Order(), Piece.UsualLength];
            Assert.InRange(places.Zip(places.Skip(1), static (here, next) => next - here).Max(), 0, 30);
        });
    }

    [Fact]
    public void CoinsArcOverAJumpAndClimbATrain()
    {
        var coins = Plan("road\n  360 street\nobstacles easy\n  hop ride").obstacles![0].pickupGroups!
            .SelectMany(group => group.position!.Select(coin => group.localPosition + coin)).Where(coin => coin.X == 0).ToList();

        Assert.InRange(HeightNear(36), 3, 1 + kit.JumpHeight);
        Assert.DoesNotContain(coins, static coin => coin.Z is > 20 and < 32); // they would hide the obstacle
        Assert.Equal(1, HeightNear(100));
        Assert.Equal(4.2f, HeightNear(130), 0.05f);

        float HeightNear(float z) => coins.MinBy(coin => MathF.Abs(coin.Z - z)).Y;
    }

    [Fact]
    public void OnAStreetCoinsAlwaysLeadOverSomethingButSeldomOverWhatHurts()
    {
        var piece = new Piece("test.txt", $"piece 99\n{Street}obstacles easy parks=0-0\n  hop ~duck", kit);
        Assert.Equal(["Barrier?", "Puddle", "Crate", "Gate?", "Crate"], Things(piece.Build()));
        Assert.Equal(["Barrier", "Crate", "Gate", "Crate"], Things(piece.Build(isForLevel: true)));

        // What is drawn from the cast may be another one of its kind.
        IEnumerable<string> Things(SegmentSequence segment) => segment.obstacles![0].obstacleInfoList!.Select(thing => kit.Obstacle(thing.obstacleID)! switch
        {
            { Name: "Puddle" } => "Puddle",
            { Answer: RoadPlans.Answer.Jump } => "Barrier",
            { Answer: RoadPlans.Answer.Roll } => "Gate",
            _ => "Crate",
        } + (thing.random ? "?" : ""));
    }

    [Theory]
    [InlineData("swerve ~fence", 84, "Take Take Avoid")] // the block stands on the other side, as the coins end on the left
    [InlineData("ride\n  ease 36 60", 60, "Take Roof Take")] // a train that coins climb keeps its ramp
    public void CoinsLeadIntoNothing(string patterns, int along, string lanes)
    {
        var segment = Plan($"{Street}obstacles easy parks=0-0\n  {patterns}");
        var course = new Course(kit, new CentreLine(segment), segment.obstacles![0].obstacleInfoList!);
        Assert.Equal(lanes, string.Join(' ', Beat.Lanes.Select(lane => course.At(lane, along))));
    }

    [Fact]
    public void VehiclesAreParkedInIdleLanesAndAskForNoFurtherMove()
    {
        var segment = Plan("road\n  360 street\nobstacles easy\n  coins fence coins coins");
        var records = segment.obstacles![0].obstacleInfoList!;
        var course = new Course(kit, new CentreLine(segment), records);

        Assert.True(records.Count(record => kit.Obstacle(record.obstacleID)!.Answer == RoadPlans.Answer.Roof) > 6);
        Assert.Equal([1, 1, 2], Beat.Lanes.Select(course.FewestMoves));
        Assert.Empty(Faults(segment));
    }

    [Theory]
    [InlineData("road\n  360 stret", "test.txt:3: 'stret' is none of")]
    [InlineData("road\n  360 street bnd=3", "test.txt:3: 'bnd' is none of")]
    [InlineData("road\n  360 street\nscenery\n  10 Castle", "test.txt:5: there is no Build/Castle")]
    [InlineData("road\n  360 street\nobstacles easy\n  put enemys 10 hp=3", "test.txt:5: hp:")]
    [InlineData("road\n  360 street\nobstacles easy\n  put pickupGroups 10 spawnID=Aple", "test.txt:5: spawnID: Road/Pools.xml has no Aple")]
    [InlineData("road\n  360 street\nobstacles easy\n  special 10 Castle", "test.txt:5: there is no Obstacle/Special/Castle")]
    [InlineData("road\n  360 street\nobstacles easy\n  place 10 Crate else=Tram", "test.txt:5: Tram must ask for the same")]
    [InlineData("road\n  360 street\nobstacles easy\n  group 10 swings to=6,0,0\n    special 0 Cans", "test.txt:6: a group can't carry it")]
    public void MistakesNameTheirLine(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<PlanMistake>(() => Plan(text)).Message);

    private static SegmentSequence Load(string name) =>
        (SegmentSequence)SegmentFile.Read(name, Content.ReadBytes($"Segments/{name}", SegmentFile.Extension)!)!;

    // The keyed objects are lent until the serializer's next operation, so they are copied out.
    private static object? KeysOf(Segment segment) => Plain(DataObject.FromBytes(DataSerializer.Serialize(segment)));

    private static object? Plain(object? value) => value switch
    {
        DataObject record => record.data
            .ToDictionary(entry => entry.key, entry => Plain(entry.oValue ?? entry.fValue + entry.iValue))
            .Append(new("(kind)", record.type)).ToDictionary(),
        Array items => items.Cast<object>().Index().ToDictionary(item => $"{item.Index}", item => Plain(item.Item)),
        _ => value,
    };

    /// <summary>The paths of the values that differ by more than the rounding of another machine could explain.</summary>
    private static IEnumerable<string> Differences(object? planned, object? stored, string path) => (planned, stored) switch
    {
        (Dictionary<string, object?> ours, Dictionary<string, object?> theirs) => ours.Keys.Union(theirs.Keys)
            .SelectMany(key => Differences(ours.GetValueOrDefault(key), theirs.GetValueOrDefault(key), $"{path}/{key}")),
        (float ours, float theirs) => MathF.Abs(ours - theirs) <= Rounding ? [] : [path],
        _ => Equals(planned, stored) ? [] : [path],
    };
}

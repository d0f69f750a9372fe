using System.Xml.Linq;
using Tumbleway.RoadPlans;

namespace Tumbleway.Game.Tests;

public class RoadPlanTests : GameTest
{
    private const float Rounding = 0.01f;
    private const string Street = "road\n  360 street\n";
    private const string Fork = "road\n  80 bridge\n  80 bridge aside=6\n  40 bridge\n  80 bridge aside=-6\n  80 bridge\n"
        + "branch\n  80 bridge hidden=true\n  80 bridge aside=-6\n  40 bridge\n  80 bridge aside=6\n  80 bridge hidden=true\n";

    private readonly Kit kit;

    public RoadPlanTests() => kit = new();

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

    [Theory]
    [InlineData("320 street", "not 360")]
    [InlineData("360 street bend=10", "add up to 0")]
    [InlineData("180 street bend=60; 180 street bend=-60", "could cross")]
    [InlineData("40 street bend=30; 320 street bend=-30", "too sharp")]
    [InlineData("40 street rise=8; 320 street rise=-8", "too steep")]
    [InlineData("360 street\nbranch\n  360 bridge aside=6", "branch 1: it ends 6.0 m from")]
    [InlineData("360 street\nbranch\n  120 bridge aside=9; 120 bridge hidden=true; 120 bridge aside=-9", "is hidden, and no other way has ground there")]
    public void TheCheckFindsBadRoads(string stretches, string fault) =>
        Assert.Contains(Faults(Plan($"road\n  {stretches.Replace("; ", "\n  ")}")), found => found.Contains(fault));

    [Fact]
    public void SceneryMustNotReachIntoALaneAtAnyMomentOfItsClips()
    {
        const string Quay = "road\n  360 street\nscenery\n  100 CastingBoat size=1.6 ";
        Assert.Contains(Faults(Plan(Quay + "out=-10.5 turn=75")), static fault => fault.Contains("over the kerb"));
        Assert.Empty(Faults(Plan(Quay + "out=-13 turn=25")));
    }

    [Fact]
    public void ABranchHasPatternsOfItsOwnAndIsCheckedLikeTheRoad()
    {
        string wall = string.Concat(Beat.Lanes.Select(lane => $"  branch put obstacleInfoList 180 {lane} obstacleID={kit.Obstacles["Crate"].Id}\n"));
        var segment = Plan(Fork + "obstacles easy cast=treat\n  coins\n  branch coins coins coins coins\n" + wall);

        var coins = segment.obstacles![0].pickupGroups!.Select(group => group.localPosition).ToList();
        Assert.Contains(coins, coin => coin.X < -5);
        Assert.All(Faults(segment), fault => Assert.EndsWith("of branch 1", fault));
        Assert.NotEmpty(Faults(segment));
    }

    [Theory]
    [InlineData("pickupGroups 100 spawnType=55 spawnID=99 position=0,0,0", "收集物 99")]
    [InlineData("propSpawnInfos 100 spawnID=99", "道具 99")]
    [InlineData("buffPropInfos 100 spawnID=99", "道具赛道具 99")]
    [InlineData("enemyTurns 100 enemyIDs=14;99", "小怪 99")]
    [InlineData("bossList 100 bossId=99", "no Boss/Boss99.xml")]
    public void TheCheckFindsWhatNoPoolHas(string thing, string fault) =>
        Assert.Contains(Faults(Plan($"road\n  360 street\nobstacles easy\n  put {thing}")), found => found.Contains(fault));

    [Theory]
    [InlineData("Crate Crate -", "- - -", true)]
    [InlineData("Crate Crate Crate", "- - -", false)]
    [InlineData("Crate Crate Barrier", "Crate Crate Barrier", true)]
    [InlineData("Crate Crate -", "- Crate Crate", false)]
    [InlineData("Crate Barrier Crate", "Crate Beam Crate", false)]
    [InlineData("Crate Ramp Crate", "Crate Wagon Crate", true)]
    [InlineData("Crate - Crate", "Crate Wagon Crate", false)]
    public void TheCheckFindsRowsThatCannotBePassedEightMetresApart(string first, string second, bool canPass)
    {
        var lines = new[] { (Along: 100, Row: first), (Along: 108, Row: second) }.SelectMany(row => row.Row.Split(' ').Index()
            .Where(cell => cell.Item != "-")
            .Select(cell => $"  put obstacleInfoList {row.Along} {cell.Index - 1} obstacleID={kit.Obstacles[cell.Item].Id}\n"));
        Assert.Equal(canPass, !Faults(Plan("road\n  360 street\nobstacles easy\n" + string.Concat(lines))).Any());
    }

    [Theory]
    [InlineData(Street, "place 100 0 Tram; place 116 0 Tram; place 126 -1 Crate", "lane -1 at 76 m is shut in, and stopped at 124 m")]
    [InlineData(Street, "place 100 0 Tram; place 116 0 Tram; place 126 -1 Barrier", null)] // one jumps
    [InlineData(Street, "place 100 0 Tram; place 126 -1 Crate", null)]
    [InlineData(Street, "place 100 0 Tram; place 116 0 Tram; group 126 -2 comes to=3,0,0;   place 0 0 Crate", "lane -1 at")] // it slides before one
    [InlineData(Street + "scenery\n  20 TubBegin\n  200 TubEnd\n", "place 100 0 Tram; place 116 0 Tram; place 126 -1 Barrier", "lane -1 at")] // no jumps in a tub
    [InlineData(Fork, "place 86 1 Crate", "lane 1 at 76 m")] // where the ways part
    [InlineData(Fork, "place 286 1 Crate", "lane 1 at 276 m")] // and where they meet
    [InlineData(Fork, "place 100 1 Crate", null)]
    [InlineData(Fork, "branch place 150 0 Tram; branch place 166 0 Tram; branch place 176 -1 Crate", "of branch 1")]
    public void NobodyIsShutInWhereverOneComesFrom(string road, string things, string? where)
    {
        var traps = Faults(Plan($"{road}obstacles treat cast=treat\n  {things.Replace("; ", "\n  ")}"))
            .Where(static fault => fault.Contains("is shut in"));
        Assert.Contains(where ?? "none", string.Join("; ", traps.DefaultIfEmpty("none")));
    }

    [Fact]
    public void ALevelIsRefusedThatShutsItsHeroIn()
    {
        const string Line = "level 1 GetCoins speed=16,18 expert=100 3:easy\n  3 clear 60 100\n";
        const string Trap = "  3 place 100 0 Tram\n  3 place 116 0 Tram\n  3 place 126 -1 Crate\n";
        Assert.Empty(FaultsOf(Line));
        Assert.Contains(FaultsOf(Line + Trap), static fault => fault.StartsWith("Level1, Road_1_1011: ") && fault.Contains("lane -1"));

        IEnumerable<string> FaultsOf(string text) => new LevelWriter(kit).FaultsOf(new(
            PlanLine.Parse(text, "test.txt")[0], kit, Piece.ReadAll(kit).ToDictionary(static piece => $"{piece.Number}"),
            Template.Require("Road/Endless").Root.Require<MapRandom>().sceneBuildIDsCountryArr));
    }

    [Theory]
    [InlineData("100 0 Pinata; 108 0 Beam", "the Pinata at 100 m leads into what stands at 108 m")]
    [InlineData("100 0 Pinata; 94 0 Crate", "the Pinata at 100 m leads into what stands at 94 m")]
    [InlineData("100 0 Pinata; 108 1 Beam; 135 0 Beam", null)]
    [InlineData("100 0 Trampoline; 106 0 Beam", "the Trampoline at 100 m leads into")]
    [InlineData("100 0 Trampoline; 124 0 Crate", null)] // flown over
    [InlineData("100 0 Trampoline; 158 0 Crate", "the Trampoline at 100 m leads into")]
    [InlineData("330 0 Trampoline", "leads too far onto the next piece")]
    public void WhatAnArrowCallsToHidesNothing(string things, string? fault)
    {
        var faults = Faults(Plan($"road\n  360 street\nobstacles easy\n  place {things.Replace("; ", "\n  place ")}")).ToList();
        Assert.Equal(fault is not null, faults.Count > 0);
        Assert.All(faults, found => Assert.Contains(fault!, found));
    }

    [Theory]
    [InlineData("0 -2 Crate; 0 -1 Crate; 0 1 Crate; 0 2 Crate", true)]
    [InlineData("0 -2 Crate; 0 -1 Crate; 0 Crate; 0 1 Crate; 0 2 Crate", false)]
    public void AGroupMustLeaveAWayThroughWhereverItIs(string crates, bool canPass)
    {
        var places = string.Concat(crates.Split("; ").Select(crate => $"    place {crate}\n"));
        var segment = Plan($"road\n  360 street\nobstacles easy\n  group 100 -1 comes to=6,0,0\n{places}");
        Assert.Equal(canPass, !Faults(segment).Any());
    }

    [Theory]
    [InlineData("group 100 0 comes to=3,0,0 speed=3\n    place 0 0 Crate", null)]
    [InlineData("group 100 0 comes to=3,0,0 speed=3 wakes=60\n    place 0 0 Crate", "the Crate at 0 m doesn't rest")] // still on its way
    [InlineData("group 100 0 swings to=3,0,0\n    place 0 0 Crate", "the Crate at 0 m doesn't rest")]
    [InlineData("group 100 0 swings to=3,0,0\n    row 0 0 Coin", null)] // hurts nobody
    [InlineData("group 100 0 circles way=-3,0,0;0,0,-8;3,0,0;0,0,8 speed=5\n    place 0 0 Buoy", "the Buoy at 0 m doesn't rest")]
    [InlineData("group 100 0 comes to=0,0,-60 speed=10\n    group 0 0 swings to=3,0,0\n      place 0 0 ToyCar", "the ToyCar at 0 m doesn't rest")]
    [InlineData("place 100 0 SpinningTop PointB=3,0,0 moveSpeed=3 isLoop=true activeDistance=150", "the SpinningTop at 100 m doesn't rest")]
    [InlineData("toys 100 paces:Crate:0", "the toy at 100 m moves from lane to lane")]
    public void WhatHurtsStaysInItsLaneForTheHerosLastMetres(string thing, string? fault)
    {
        var faults = Faults(Plan($"road\n  360 street\nobstacles easy\n  {thing}")).ToList();
        Assert.Equal(fault is not null, faults.Count > 0);
        Assert.All(faults, found => Assert.Contains(fault!, found));
    }

    [Theory]
    [InlineData("100 TubBegin; 200 TubEnd", "nobody who enters in lane")]
    [InlineData("100 SnowballBegin; 200 SnowballEnd", null)]
    [InlineData("20 TubBegin; 100 TubEnd", null)]
    [InlineData("20 TubBegin", "no gate ends what TubBegin at 20 m begins")]
    [InlineData("20 TubEnd", "TubEnd at 20 m ends what no gate has begun")]
    [InlineData("20 TubBegin; 100 SwimEnd", "no gate ends what TubBegin")]
    public void NothingAsksForAJumpWhereGatesForbidIt(string gates, string? fault)
    {
        var hurdles = string.Concat(Beat.Lanes.Select(lane => $"  put obstacleInfoList 150 {lane} obstacleID={kit.Obstacles["Hurdle"].Id}\n"));
        var faults = Faults(Plan($"road\n  360 street\nscenery\n  {gates.Replace("; ", "\n  ")}\nobstacles easy\n{hurdles}"));
        Assert.Equal(fault is not null, faults.Any(found => fault is null || found.Contains(fault)));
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

    private SegmentSequence Plan(string text) => new Piece("test.txt", "piece 99\n" + text, kit).Build();

    private IEnumerable<string> Faults(SegmentSequence segment) => new PieceCheck(segment, kit).Faults(Piece.UsualLength);
}

using Tumbleway.RoadPlans;

namespace Tumbleway.Game.Tests;

/// <summary>What the check refuses, so that every road can be passed.</summary>
public class PieceCheckTests : RoadPlanTest
{
    private const string Fork = "road\n  80 bridge\n  80 bridge aside=6\n  40 bridge\n  80 bridge aside=-6\n  80 bridge\n"
        + "branch\n  80 bridge hidden=true\n  80 bridge aside=-6\n  40 bridge\n  80 bridge aside=6\n  80 bridge hidden=true\n";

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
}

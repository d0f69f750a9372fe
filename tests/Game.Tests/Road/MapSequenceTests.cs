using static Tumbleway.Game.MapType;

namespace Tumbleway.Game.Tests;

public class MapSequenceTests : GameTest
{
    private readonly MapRandom road;

    public MapSequenceTests() => road = new SceneObject("Road").Add<MapRandom>();

    [Fact]
    public void ListsFollowEachOtherAndSpeedUpOnceFinished()
    {
        road.mapContentArrList = [List(Entry(指定, 1), Entry(指定, 2)), List(), List(Entry(指定, 3))];
        (road.mapContentArrList[0].useSpeed2, road.mapContentArrList[2].SceneID) = (true, 7);
        var first = road.GetNextMapContent()!;
        Step();

        Assert.Equal([(1, 1, 0, 10), (2, 1, 0, 10), (3, 7, 0, 10), (1, 1, 1, 20)],
            Next(3).Prepend(first).Select(piece => (piece.mapID, piece.sceneID, piece.loop, (int)piece.speed)));
        Assert.Null(road.GotoNewSceneAndMap(0, 1));
        Assert.Equal(3, road.GotoNewSceneAndMap(3, 1)!.mapID);
        road.ResetMapRandom(0, 0);
        Assert.Equal((2, 0), (road.SkipMap(1)!.mapID, road.sceneLoopCount[0]));
    }

    [Fact]
    public void LibrariesAreDrawnByShareAndPackagesRunToTheirEnd()
    {
        road.mapLib = [new("4_1,4_2_3_2,5_1", "")];
        road.mapPackage = [new("10_1,11_1", ""), new("20_1,21_1", "")];
        road.mapContentArrList = [List(Entry(随机, 1), Entry(打组, 2), Entry(随机组, 1))];
        var rounds = Next(5 * 600).Chunk(5).ToList();

        Assert.InRange(rounds.Count(round => round[0].mapID == 4), 360, 440);
        Assert.All(rounds.Where(round => round[0].obstacleID == 2),
            round => Assert.Equal((3, 2), (round[0].decorationID, round[0].pathID)));
        Assert.Equal(["20 21 10 11", "20 21 20 21"],
            rounds.Select(round => string.Join(' ', round.Skip(1).Select(piece => piece.mapID))).Distinct().Order());
        Assert.Equal(1 + 2 + 4, road.GetRoadCount(1));
        Assert.Equal([4, 4, 5], road.GetNextAllMapContents().Select(piece => piece.mapID));
        Assert.Throws<InvalidOperationException>(road.GetNextAllMapContents);
    }

    [Fact]
    public void WhatWasRunLatelyDoesNotComeAgainSoon()
    {
        road.avoidsRepeats = true;
        road.mapLib = [new("1_1,2_1,3_1,4_1,5_1,5_2", "")];
        road.mapContentArrList = [List(Entry(随机, 1))];
        var pieces = Next(30);
        road.ResetMapRandom(0, 0);
        pieces = [.. pieces.Concat(Next(30))];

        Assert.Equal(5, pieces.DistinctBy(piece => piece.mapID).Count());
        Assert.All(Enumerable.Range(0, 58), first => Assert.Equal(3, pieces.Skip(first).Take(3).DistinctBy(piece => piece.mapID).Count()));
    }

    [Fact]
    public void TheNextDaysFirstRunLeadsElsewhere()
    {
        var days = Enumerable.Range(0, 12).Select(static _ =>
        {
            var road = new SceneObject("Road").Add<MapRandom>();
            road.avoidsRepeats = true;
            road.mapLib = [new("1_1,2_1,3_1,4_1,5_1,6_1", "")];
            road.mapContentArrList = [List(Entry(随机, 1))];
            road.ResetMapRandom(0, 0);
            int[] run = [road.GetNextMapContent()!.mapID, road.GetNextMapContent()!.mapID];
            road.ResetMapRandom(0, 0);
            return run;
        }).ToList();
        Assert.All(days.Zip(days.Skip(1)), static pair => Assert.Empty(pair.First.Intersect(pair.Second)));
    }

    [Fact]
    public void TheNextPieceLiesInAnotherQuarterIfThereIsOne()
    {
        (road.avoidsRepeats, road.quarters) = (true, 4);
        road.mapLib = [new("1_1,2_1,3_1,4_1,5_1,6_1,7_1,8_1", ""), new("4_1,8_1", "")];
        road.mapContentArrList = [List(Entry(随机, 1))];
        var quarters = Next(60).Select(static piece => piece.mapID % 4).ToList();

        Assert.DoesNotContain(quarters.Zip(quarters.Skip(1)), static pair => pair.First == pair.Second);
        Assert.Equal(4, quarters.Distinct().Count());
        road.mapContentArrList = [List(Entry(随机, 2))];
        Assert.All(Next(6), static piece => Assert.Equal(0, piece.mapID % 4));
    }

    [Fact]
    public void FromTheParkOneComesIntoTownOrToTheWater()
    {
        road.avoidsRepeats = true;
        road.surroundings = [new("1,2,3", ""), new("4,5,6", ""), new("7,8", "")];
        road.mapLib = [new("1_1,2_1,3_1,4_1,5_1,6_1,7_1,8_1", "")];
        road.mapContentArrList = [List(Entry(随机, 1))];
        var places = Next(60).Select(piece => Array.FindIndex(road.surroundings, place => place.Plans.Contains(piece.mapID))).ToList();

        Assert.DoesNotContain(places.Zip(places.Skip(1)), static pair => pair.First == pair.Second);
    }

    [Fact]
    public void ACountrysStyleDressesThePositionsItReaches()
    {
        road.mapContentArrList = [List(Entry(指定, 1), Entry(指定, 2), Entry(指定, 3))];
        road.mapContentArrList[0].useBuildStyle = true;
        road.sceneBuildIDsCountryArr = [new(), new() { sceneBuildIDsArr = [new("4", ""), new("7,8", "")] }];
        road.ResetMapRandom(1, 2);

        Assert.Equal([7, 8, 1], Next(3).Select(piece => piece.decorationID));
    }

    [Fact]
    public void MarkersCoverSectionsThatCanBeCountedAndRepeated()
    {
        var marker = new MapContent(特殊, 8, 1, 2, 0.5f, 1, 1, true) { info = "note" };
        road.mapContentArrList = [List(Entry(指定, 1), marker, Entry(指定, 2), Entry(指定, 3), Entry(指定, 4))];
        road.isShowDistanceFlag = true;
        Assert.Equal([1, 2, 3], road.GetSpecialRoadsIndex(0, [8]));
        Assert.Equal((4, 1), (road.GetDistanceRoadCount(), road.GetDistanceRoadCount(8)));

        var given = road.SkipMap(1)!;
        Assert.Equal((特殊, 0, 2, 0.5f, "note"), (given.type, given.obstacleID, given.speed, given.pipeSpeed, given.info));
        road.AddMapData(8, 2);
        road.SetMapData(8);
        Assert.Equal([2, 3, 2, 3, 2], Next(5).Select(piece => piece.mapID));
    }

    [Fact]
    public void PiecesThatCanFollowThemselvesAreBuiltTwiceAndCirclingForksEnd()
    {
        var branch = new SceneObject().Add<MapRandom>();
        road.mapLib = [new("5_1,6_1", "")];
        road.mapContentArrList = [List(Entry(指定, 7), Entry(指定, 7), Entry(指定, 8), Entry(随机, 1), Entry(指定, 5), Fork("-1,0,9"))];
        branch.mapContentArrList = [List(Entry(指定, 30), Fork("0,1"))];
        Dictionary<int, Dictionary<int, LoadMapInfo>> wanted = [];
        road.GetAllMapID(wanted, new Dictionary<int, MapRandom> { [0] = branch, [1] = road });

        Assert.Equal([(7, 2), (8, 1), (5, 2), (6, 1), (30, 1)], wanted[1].Values.Select(piece => (piece.mapID, piece.num)));
        ExpectError("MapRandom id = 9is not exist.");

        static MapContent Fork(string ids) => new() { type = 分叉路, info = ids };
    }

    [Fact]
    public void BrokenDataIsReportedInsteadOfHanging()
    {
        road.mapContentArrList = [List(), List()];
        Assert.Null(road.GetNextMapContent());
        ExpectError("has no pieces");

        Assert.Equal([1, 0, 0], new MapLib("1_2,3,4_5", "").Pieces.Select(piece => piece.MapID));
        ExpectError("'3'");
    }

    private static MapContent Entry(MapType type, int id) =>
        new() { type = type, mapID = id, speed = 10, speed2 = 20, distanceFlag = true };

    private static MapContentArr List(params MapContent[] entries) => new() { mapContents = entries };

    private List<MapConfig> Next(int count) => [.. Enumerable.Range(0, count).Select(_ => road.GetNextMapContent()!)];
}

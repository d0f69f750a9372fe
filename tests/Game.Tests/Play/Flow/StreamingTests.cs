/*
 * Covers how the road is laid ahead of the hero and taken away behind. LayRoad gives the road a
 * sequence of pieces and markers, and the tests then move the hero on and compare the map numbers
 * of the pieces that follow. Markers produce no piece themselves; they decide whether and how the
 * pieces they cover are laid. The later tests replace the sequence by that of a fork, a race or a
 * level.
 */
namespace Tumbleway.Game.Tests;

public class StreamingTests : StreamerTest
{
    [Fact]
    public void PiecesAreJoinedEndToStartAndLinkedBothWays()
    {
        // Twenty pieces for twenty-five steps, so the joint where the sequence starts over is
        // checked too.
        LayRoad([.. Enumerable.Range(1, 20).Select(map => Piece(map))]);
        for (var i = 0; i < 25; i++)
        {
            var (piece, next) = (Road.curGround!, Road.curGround!.nextGround!);
            AssertNear(piece.EndPoint.Position, next.StartPoint.Position, 0.01f);
            AssertNear(piece.EndPoint.Forward, next.StartPoint.Forward);
            Assert.Same(piece, next.preGround);
            Assert.Same(next, EnterNextPiece());
            Assert.InRange(PiecesInTheWorld(), 2, 3);
        }
    }

    [Fact]
    public void APieceComesWhenTheEndIsNearAndGoesWhenItIsFarBehind()
    {
        LayRoad(Piece(1), Piece(2, speed: 27), Piece(3));
        var passed = EnterNextPiece();
        var last = Ahead()[^1];
        // The hero stands just inside the last piece, still far from its end: nothing new may
        // come, and the piece passed is marked old but stays in the world. The speed of 27 shows
        // that this is piece 2.
        PutHeroAt(last.StartPoint, beyond: 1);
        Run(0.3f);
        Assert.Equal((last, 27), (Ahead().Single(), Hero.currentSpeed));
        Assert.True(passed is { isOld: true, Owner.Active: true });

        // The first node within showNormalGroundDis of the end is enough to call for piece 3.
        PutHeroAt(last.trackNode.First(node => Vector3.Distance(node.Position, last.endPos) < Road.showNormalGroundDis));
        Run(0.2f);
        Assert.Equal([2, 3], Ahead().Select(piece => piece.mapID));
        // A piece that goes back loses its mark and its link, and its neighbour's link to it is
        // cut as well. Otherwise the road would still point to a piece that may be laid again
        // elsewhere.
        Assert.True(passed is { isOld: false, Owner.Active: false, nextGround: null });
        Assert.Null(last.preGround);
        Assert.False(Road.FirstPlace!.Active);
    }

    [Fact]
    public void ShortPiecesNeverPileUpAhead()
    {
        // With this distance the end of the road counts as near wherever the hero is, so only the
        // limit on pieces can stop the laying.
        Road.showNormalGroundDis = 5000;
        LayRoad(Piece(1));
        Run(1);
        Assert.Equal(3, PiecesInTheWorld());
    }

    [Fact]
    public void LayingTheRoadAgainReturnsTheOldOne()
    {
        LayRoad(Piece(1), Piece(2));
        MapsOfNextPieces(3);
        Road.RemoveAllRoadWinthDisJug();
        // The second call finds no road and must do no harm.
        Road.RemoveAllRoadWinthDisJug();
        Assert.Equal(0, PiecesInTheWorld());

        LayRoad(Piece(1), Piece(2));
        LayRoad(Piece(3), Piece(4));
        // Map 0 is the starting piece, which lies before the sequence.
        Assert.Equal([0, 3, 4], Ahead().Select(piece => piece.mapID));
        Assert.Equal(3, PiecesInTheWorld());
    }

    [Fact]
    public void AMissingPieceIsReportedAndTheRoadGoesOnWithoutIt()
    {
        LayRoad(Piece(1), Piece(999), Piece(2));
        // The sequence wraps after 2, and the missing piece is passed over without leaving a gap.
        Assert.Equal([1, 2, 1], MapsOfNextPieces(3));
        ExpectError("Road_1_999");
    }

    /// <summary>
    /// The marker covers piece 1 alone. Maps of 1, 2, 1, 2 mean that the section is laid each time
    /// round, 2, 2, 2, 2 that it is skipped, and 1, 2, 2, 2 that it is laid on the first round
    /// only.
    /// </summary>
    [Theory]
    [InlineData(SpecialKind.Tutorial, new[] { 2, 2, 2, 2 })]
    [InlineData(SpecialKind.SkipStart, new[] { 1, 2, 1, 2 })]
    [InlineData(SpecialKind.Endless, new[] { 1, 2, 1, 2 })]
    [InlineData(SpecialKind.SkipStory, new[] { 1, 2, 1, 2 })]
    [InlineData(SpecialKind.Once, new[] { 1, 2, 2, 2 })]
    [InlineData(SpecialKind.LoopFirstTime, new[] { 2, 2, 2, 2 })]
    [InlineData(SpecialKind.Assist, new[] { 2, 2, 2, 2 })]
    [InlineData(SpecialKind.NormalRun, new[] { 1, 2, 1, 2 })]
    public void MarkersRunOrSkipTheirSection(SpecialKind kind, int[] maps)
    {
        LayRoad(Marker(kind, covers: 1), Piece(1), Piece(2));
        Assert.Equal(maps, MapsOfNextPieces(4));
    }

    [Fact]
    public void ATutorialRunGetsItsSectionOnceAndSkipsTheUsualStart()
    {
        Road.isTutorial = true;
        LayRoad(Marker(SpecialKind.Tutorial, 1), Piece(1), Marker(SpecialKind.SkipStart, 1), Piece(2), Piece(3));
        // First round: the tutorial's piece 1 is laid, the usual start, piece 2, is left out, and
        // 3 follows. Second round: the tutorial is over, so 1 is left out and 2 and 3 are laid.
        Assert.Equal([1, 3, 2, 3], MapsOfNextPieces(4));
    }

    [Fact]
    public void TheStoryTakesThePlaceOfTheFishUntilItWasSeen()
    {
        MapContent[] road = [Marker(SpecialKind.SkipStory, 1), Piece(1), Marker(SpecialKind.SkipFish, 1), Piece(2), Piece(3)];
        LayRoad(road);
        // While the story is unseen, its piece 1 carries the key of the cutscene and the fish
        // piece 2 is left out.
        Assert.Equal([(0, ""), (1, "FirstCutScene"), (3, "")], Ahead().Select(piece => (piece.mapID, piece.key)));

        // Saving the key marks the story as seen, which turns the choice round: 1 is left out and
        // 2 is laid.
        PlayerUtils.Save("FirstCutScene", 1);
        LayRoad(road);
        Assert.Equal([2, 3], MapsOfNextPieces(2));
    }

    [Fact]
    public void AChoiceLaysTwoDifferentCandidatesOrOneAlternative()
    {
        PlayerUtils.Save("FirstCutScene", 1);
        // The marker covers candidates 1 to 3 and then one alternative, 4. At chance 1 two
        // different candidates are laid and 4 is dropped; at chance 0 the candidates are dropped
        // and 4 is laid. Either way the road goes on with 5.
        LayRoad(Marker(SpecialKind.Choose, 3, chance: 1, alternatives: 1), Piece(1), Piece(2), Piece(3), Piece(4), Piece(5));
        var maps = MapsOfNextPieces(3);
        Assert.True(maps is [<= 3, <= 3, 5] && maps[0] != maps[1]);

        LayRoad(Marker(SpecialKind.Choose, 3, chance: 0, alternatives: 1), Piece(1), Piece(2), Piece(3), Piece(4), Piece(5));
        Assert.Equal([4, 5], MapsOfNextPieces(2));
    }

    [Fact]
    public void WhatAChoiceLeavesOutIsNotTakenForTheStreetBefore()
    {
        PlayerUtils.Save("FirstCutScene", 1);
        var sequence = Road.startMapRandom;
        (sequence.surroundings, sequence.mapLib) = ([], [new("1_1,2_1,3_1,4_1,5_1,6_1,7_1,8_1", "")]);
        MapContent street = new() { type = MapType.随机, mapID = 1, speed = 20 };
        // At chance 0 the first two streets are left out and the third is laid as the alternative.
        // A street that was left out must not count as the neighbour when the next is drawn.
        LayRoad(Marker(SpecialKind.Choose, 2, chance: 0, alternatives: 1), street, street, street, street);
        // The remainder by 4 sorts the eight maps into four pairs, such as 1 and 5, and no two
        // neighbours may come from the same pair.
        var quarters = MapsOfNextPieces(40).Select(static map => map % 4).ToList();

        Assert.DoesNotContain(quarters.Zip(quarters.Skip(1)), static pair => pair.First == pair.Second);
    }

    [Fact]
    public void BossGroupsCycleUntilTheBossIsDoneEvenWhenNoSceneryIsAllowed()
    {
        // The endless sequence holds a boss marker and no piece at all, so setting it up must not
        // depend on finding scenery.
        Road.startMapRandom.mapContentArrList = [new() { mapContents = [Marker(SpecialKind.Boss, 40)] }];
        Road.InitEndlessModel();
        LayRoad(Marker(SpecialKind.Boss, 2), Piece(1), Piece(2), Piece(3));
        Assert.Equal([1, 2, 1], MapsOfNextPieces(3));
        Road.groundType = GroundType.Normal;
        // The group of 1 and 2 was left after 1, so 2 still comes before the road goes on with 3.
        Assert.Equal([2, 3], MapsOfNextPieces(2));
    }

    [Fact]
    public void AForkSwitchesTheSequenceAfterItsOwnPieceAndTheWayHomeGoesOnWhereItLeft()
    {
        Road.mapRandomManager = Road.Owner.Add<MapRandomManager>(
            forks => forks.mapRandomList = [NewSequence(Piece(7), Fork("-1"), Piece(8))]);
        LayRoad(Piece(1), Fork("0,-1"), Piece(2), Piece(3));
        // Piece 2 follows the fork and still belongs to it; then sequence 0 takes over with 7. Its
        // own fork lays 8 and, by "-1", leads back to the first sequence, which resumes at 3.
        Assert.Equal([1, 2, 7, 8, 3], MapsOfNextPieces(5));

        static MapContent Fork(string info) => new() { type = MapType.分叉路, info = info };
    }

    [Fact]
    public void ASequenceOfNothingButMarkersEndsWithAnErrorInsteadOfAHang()
    {
        LayRoad(Marker(SpecialKind.Tutorial), Marker(SpecialKind.Endless));
        Run(0.1f);
        // Only the starting piece is there, and the search for a next one has to give up.
        Assert.Single(Ahead());
        ExpectError("holds no piece");
    }

    [Fact]
    public void TheDistanceLeftCountsDownOverTheFlaggedPieces()
    {
        LayRoad(Piece(1), Piece(2), Piece(3));
        // That is 1113 at first. Five units into the second piece two of the three are left, so 33
        // + 720 - 5 = 748.
        Assert.Equal(33 + 3 * 360, Road.LastRoadDistance());
        EnterNextPiece();
        PutHeroAt(Road.curGround!.nextGround!.StartPoint, beyond: 5);
        Assert.Equal(33 + 2 * 360 - 5, Road.LastRoadDistance(), 0.1);
    }

    [Fact]
    public void APlayerStaysInTheFirstCountryUntilTheyHaveRunFar()
    {
        var skies = () => Enumerable.Range(0, 8).Select(_ =>
        {
            Road.Initialize(false);
            return (RunSequences.Country, Atmosphere.Sky);
        }).Distinct().ToArray();
        // Single demands that all eight draws agree in both country and sky.
        Assert.Equal(0, skies().Single().Country);

        DynamicData.RunDistance = 3000;
        // The distance run only counts once this call has compared it with the limit.
        Road.UpdateEndlessLevelDistance();
        Assert.True(GameControl.instance!.EndlessLevelDistanceReached);
        Assert.True(skies().DistinctBy(seen => seen.Sky).Count() > 1);
    }

    [Fact]
    public void ARaceKeepsTheCountryThatWasDrawnForIt()
    {
        Road.PKMapRandomPool = [NewSequence(Piece(7))];
        Road.InitPKModel();
        Road.Initialize(false);
        Assert.Equal((GameControl.FallbackCountry, 7), (RunSequences.Country, Ahead()[1].mapID));
    }

    [Fact]
    public void ALevelLaysItsOwnSequence()
    {
        var level = NewSequence(Piece(9)).Owner;
        // The number at the end of the name is the one InitLevelModel asks for.
        level.Name = "Level3";
        level.SetParent(Road.Owner);
        var tool = Road.Owner.Add<PreloadingResources>();
        tool.AddMapRandomInfoOneKey();
        tool.mapRandomList[0].buildStatic = false;
        Road.InitLevelModel(3);
        Assert.True(Road.IsBuildStatic());
        GameControl.instance!.isLevelMode = true;
        // The sequence's own buildStatic is heeded in level mode only, hence true before and false
        // after.
        Assert.False(Road.IsBuildStatic());

        Road.Initialize(false);
        Assert.Equal(9, Ahead()[1].mapID);
    }
}

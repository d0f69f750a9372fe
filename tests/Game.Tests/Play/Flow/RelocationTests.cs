namespace Tumbleway.Game.Tests;

public class RelocationTests : StreamerTest
{
    private static readonly Vector3 Gate = new(500, 40, 900);

    public RelocationTests() => LayRoad(Piece(1), Piece(2), Piece(3), Piece(4));

    [Fact]
    public void AFlightHasARoadOfItsOwnAndComesBackToTheOldOne()
    {
        var below = EnterNextPiece();
        PutHeroAt(below.trackNode[^2]);
        Step();
        var takeOff = Hero.Owner.Position;
        var flight = NewFlight();
        var (started, finished) = (false, false);

        Assert.True(Road.EnterFlyScene(flight, () => started = true));
        Assert.False(Road.EnterFlyScene(NewFlight(), null));
        Assert.Equal(GameState.FlyScene, Master.GameState);
        RunUntil(() => started);
        Assert.Equal([9, 9], Ahead().Select(piece => piece.mapID));
        Assert.Equal(takeOff.Y + 1000, Hero.Owner.Position.Y, 1.0);

        var eye = CameraFollow.Instance!.Owner;
        eye.Rotation = Rotations.FromEuler(20, 40, 0); // the flight's road has bent away
        Road.ExitFlyScene(flight, () => finished = true);
        AssertNear(Hero.Owner.Forward.Flat.Normalized, eye.Forward.Flat.Normalized, 0.01f);
        Assert.True(finished && Master.IsGameRun);
        Assert.Same(below, Road.curGround);
        AssertNear(takeOff, Hero.Owner.Position, 0.2f);
        Master.GameState = GameState.Pause;
        Assert.Equal([2, 3], MapsOfNextPieces(2));
        Assert.DoesNotContain(World.All<Ground>(), piece => piece.mapID == 9);
    }

    [Fact]
    public void ARainbowFlightPaysMoreAndEndsWithGraceAndTheRoadsSpeed()
    {
        var below = EnterNextPiece();
        (Road.rainbowFlySpeed, Road.rainbowFlyTime) = (40, 2);
        var flight = Hero.rainbowFly = NewFlight();
        (flight.startUpSpeedCurve, flight.flyheight) = (Curve.Constant(20), 3);
        var takeOff = Hero.Owner.Position.Y;
        Master.GameState = GameState.Running;
        Hero.StartFly2(10);
        Assert.Equal((GameState.FlyScene, true), (Master.GameState, flight.isStartFlyUp));
        Step(2);
        Assert.True(Hero.Owner.Position.Y > takeOff);

        RunUntil(() => Master.IsGameRun);
        Run(1);
        Assert.Equal((40, 1.5f, false), (Hero.currentSpeed, Hero.curFlyingObject!.GetCoinsAddition(), flight.isStartFlyUp));
        Assert.True(Hero.Owner.Position.Y > takeOff + 900);

        RunUntil(() => !Hero.character.isRainbowFly, limit: 3);
        Assert.Same(below, Road.curGround);
        Assert.Equal((below.moveSpeed, true), (Hero.currentSpeed, Hero.character.healthy.time > 4));
    }

    [Fact]
    public void AShuttleFlightBeginsWithAShowAndFliesOnAlongCoins()
    {
        EnterNextPiece();
        WriteContent("Coins.xml", "<Object name='Coins'><FlyCoinsRoad start='Start' end='End' />"
            + "<Object name='Start' /><Object name='End' position='0 0 60' /></Object>");
        (Road.rainbowFlySpeed, Road.rainbowFlyTime) = (30, 1);
        var stage = new SceneObject("Stage") { Active = false };
        var flight = new SceneObject("Shuttle").Add<ShuttleFly>(flight =>
        {
            (flight.mapRandom, flight.shuttltroad, flight.normalFlyTime) = (NewSequence(Piece(9)), stage, 2);
            flight.coinsRoadPrefabs = [Content.Load<Template>("Coins")!];
        });
        var isOver = false;
        Master.GameState = GameState.Running;
        Hero.curFlyingObject = flight;
        flight.Init(Hero, () => isOver = true);
        Assert.Equal((true, 0), (stage.Active, Hero.currentSpeed));

        RunUntil(() => flight.isNormalFly, limit: 5);
        Assert.Equal((false, 30, false), (stage.Active, Hero.currentSpeed, isOver));
        Run(0.5f);
        Assert.InRange(World.All<FlyCoinsRoad>().Count, 3, 5);

        RunUntil(() => isOver, limit: 3);
        Step();
        Assert.Empty(World.All<FlyCoinsRoad>());
    }

    [Fact]
    public void ARunThatEndsInMidFlightLeavesNoPieceBehind()
    {
        Road.EnterFlyScene(NewFlight(), null);
        Step(3);
        Gameplay.EndGame();
        Assert.Equal(0, PiecesInTheWorld());
    }

    [Fact]
    public void TheNextRoadIsWholeAfterARunThatEndedInAShuttleFlight()
    {
        (Road.rainbowFlySpeed, Road.rainbowFlyTime) = (30, 2);
        var flight = new SceneObject("Shuttle").Add<ShuttleFly>(flight => flight.mapRandom = NewSequence(Piece(9)));
        Master.GameState = GameState.Running;
        Hero.curFlyingObject = flight;
        flight.Init(Hero, () => { });
        Step(3);
        Gameplay.EndGame();
        Road.Initialize(false);
        Run(0.5f);
        Assert.Same(Road.firstGround, Road.curGround);
        Assert.Equal(3, PiecesInTheWorld());
    }

    [Fact]
    public void TimeTravelGoesRoundItsSequenceOnceAndThenLaysThePieceItReplaced()
    {
        EnterNextPiece();
        Road.subMapRandoms = [NewSequence(Piece(7), Piece(8))];
        Road.TimeTravelStart(0, Gate, Quaternion.Identity, TimeTravelExitType.默认);
        AssertNear(Gate, Road.curGround!.nextGround!.StartPoint.Position);
        Assert.Equal([7, 8, 2, 3], MapsOfNextPieces(4));
        Assert.False(Road.isTimeTravel);
    }

    [Fact]
    public void ATimeTravelWithAnExitEndsItsRoadAndGoesOnFromThere()
    {
        EnterNextPiece();
        Road.subMapRandoms = [NewSequence(Piece(7))];
        Road.TimeTravelStart(0, Gate, Quaternion.Identity, TimeTravelExitType.出口在道路尽头);
        Assert.Null(EnterNextPiece().nextGround);

        Road.TimeTravelExit(-Gate, Quaternion.Identity);
        AssertNear(-Gate, Road.curGround!.nextGround!.StartPoint.Position);
        Assert.Equal([2, 3], MapsOfNextPieces(2));
    }

    [Fact]
    public void ARestartLaysTheRoadFromTheBackPointIfThereIsOne()
    {
        var before = Ahead();
        Road.Reset();
        Assert.Equal(before, Ahead());

        LayRoad(Piece(1), Marker(SpecialKind.Back), Piece(2), Piece(3), Piece(4));
        var backPoint = Ahead()[2].Owner.Position;
        MapsOfNextPieces(3);
        Road.Reset();
        Assert.Equal([2, 3], Ahead().Select(piece => piece.mapID));
        AssertNear(backPoint, Road.curGround!.Owner.Position);
        AssertNear(Road.curGround.EndPoint.Position, Road.curGround.nextGround!.StartPoint.Position, 0.01f);
    }

    [Fact]
    public void ALoopRestartReplacesTheHerosPieceByTheLoop()
    {
        LayRoad(Marker(SpecialKind.LoopFirstTime, 2), Piece(7), Piece(8), Piece(1), Piece(2));
        var place = EnterNextPiece().Owner.Position;
        Road.SetLoopNextTime((int)SpecialKind.LoopFirstTime);
        Assert.Equal(7, Road.curGround!.mapID);
        AssertNear(place, Road.curGround.Owner.Position);
        Assert.Equal([8, 7], MapsOfNextPieces(2));
    }

    [Fact]
    public void LeavingTheRainbowPutsTheHeroOnAPieceThatContinuesTheRoad()
    {
        var current = EnterNextPiece();
        Road.EnterRainbowRoad(false);
        AssertNear(current.EndPoint.Position.Flat, Hero.Owner.Position.Flat, 0.01f);
        Assert.Equal(3, EnterNextPiece().mapID);
    }

    [Fact]
    public void AShuttleLandsOnANewRoadAtTheStartOfTheNextList()
    {
        Road.mapRandom.mapContentArrList = [.. Road.mapRandom.mapContentArrList, new() { mapContents = [Piece(7), Piece(8)] }];
        PutHeroAt(EnterNextPiece().trackNode[^2]);
        var takeOff = Hero.Owner.Position;
        var shuttle = new SceneObject("Shuttle").Add<ShuttleFly>(flight => flight.mapRandom = NewSequence(Piece(9)));
        Road.EnterFlyScene(shuttle, null);
        RunUntil(() => Master.IsGameRun);

        Road.ExitFlyScene(shuttle, null);
        Assert.Equal([7, 8], Ahead().Select(piece => piece.mapID));
        AssertNear(takeOff + Vector3.UnitY * shuttle.backCameraHeight, Hero.Owner.Position, 0.3f);
        Run(4);
        Assert.True(Master.IsGameRun);
        Assert.Equal([7, 8], World.All<Ground>().Select(piece => piece.mapID).Order());
        Assert.InRange(Hero.playerTrackInfo!.GetPreDistance(), 80, 150);
    }

    [Fact]
    public void AShuttleLandsOnAHillAndNotBelowIt()
    {
        const int Hill = 23;
        Road.mapRandom.mapContentArrList = [.. Road.mapRandom.mapContentArrList, new() { mapContents = [Piece(Hill), Piece(8)] }];
        Road.hideNormalGroundDis = 40;
        PutHeroAt(EnterNextPiece().trackNode[^2]);
        var takeOff = Hero.Owner.Position;
        var shuttle = new SceneObject("Shuttle").Add<ShuttleFly>(flight =>
            (flight.mapRandom, flight.backCameraHeight) = (NewSequence(Piece(9)), 0));
        Road.EnterFlyScene(shuttle, null);
        RunUntil(() => Master.IsGameRun);

        Road.ExitFlyScene(shuttle, null);
        Run(2);
        Assert.Equal(Hill, Road.curGround!.mapID);
        Assert.InRange(Hero.Owner.Position.Y, takeOff.Y, takeOff.Y + 6);
    }

    [Fact]
    public void ALevelRestartsWithTheHeroAliveAtTheEndOfItsBackPoint()
    {
        LayRoad(Piece(1), Marker(SpecialKind.Back), Piece(2), Piece(3), Piece(4));
        MapsOfNextPieces(3);
        (Master.GameState, Hero.character.trackId) = (GameState.Die, 1);

        Gameplay.OnClickRetreat();
        AssertNear(Road.curGround!.EndPoint.Position, Hero.Owner.Position, 0.2f);
        Run(3);
        Assert.Equal((GameState.Running, 3, 0), (Master.GameState, Road.curGround.mapID, Hero.character.trackId));
        Assert.InRange(Hero.playerTrackInfo!.GetPreDistance(), 30, 70);
        Assert.Equal(1, PiecesInTheWorld());
    }

    [Fact]
    public void BetweenTwoScenesNoPieceIsAddedUntilTheNextIsEntered()
    {
        Road.isToNextScene = true;
        Road.ReadyToNextScene();
        Assert.Empty(Ahead());

        Road.GoToNextScene();
        Assert.Equal([2], Ahead().Select(piece => piece.mapID));
        Road.ReadyToNextScene();
        Assert.Equal([3], Ahead().Select(piece => piece.mapID));
    }

    private static RainbowFly NewFlight() =>
        new SceneObject("Flight").Add<RainbowFly>(flight =>
            (flight.mapRandom, flight.backPlayerHeight) = (NewSequence(Piece(9)), 0));
}

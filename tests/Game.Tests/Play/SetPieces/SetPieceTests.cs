/*
 * Lays one special piece of road, mostly with a plain one behind it, and lets the hero run until
 * the piece takes hold. The tests then check two things: what the piece changes in control, pose,
 * pace or country, and that the usual state is back once it is passed or cut short. RunUntil
 * carries them from one condition to the next, and the map id of the current ground tells where
 * the hero is. A few set up a slingshot, a pet or boxes directly, without such a piece.
 */
namespace Tumbleway.Game.Tests;

/// <summary>The pieces of road on which the hero does something else than run, without anybody who steers.</summary>
public class SetPieceTests : RunTest
{
    /// <summary>
    /// These numbers are map ids: Piece lays a road by them and curGround.mapID gives them back.
    /// </summary>
    private const int Drawbridge = 120;
    private const int Ruler = 121;
    private const int Tub = 122;
    private const int Ring = 123;
    private const int Slide = 124;
    private const int Melon = 125;
    private const int Gate = 126;
    private const int Boxes = 128;
    private const int BusyStreet = 129;

    public SetPieceTests() => StartBareRun();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOpenBridgeIsCoveredForWhoeverHasATimeOfGrace(bool hasGrace)
    {
        LayRoad(Piece(Drawbridge, obstacles: 1, scenery: 1), Piece(0));
        RunUntil(() => Road.curGround!.mapID == Drawbridge);
        // Set only once the bridge is the current ground, and in both cases, so that nothing left
        // over decides the result.
        GameHelper.isCoverShow = hasGrace;
        var depth = 0f;
        // The condition also keeps the lowest height so far. It ends with a fall below -0.5 or on
        // the next piece, so both outcomes stop the run before the time limit.
        RunUntil(() => (depth = MathF.Min(depth, Hero.Owner.Position.Y)) < -0.5f || Road.curGround!.mapID == 0, limit: 40);
        Assert.Equal(!hasGrace, depth < -0.5f);
    }

    [Theory]
    [InlineData(Ruler, true, false, "Balance")]
    [InlineData(Tub, false, true, "Row")]
    [InlineData(Ring, false, true, "Swim")]
    public void AStretchHasItsOwnWayOfMovingAndGivesTheUsualOneBack(int piece, bool isSteeredFreely, bool isOnWater, string pose)
    {
        LayRoad(Piece(piece, scenery: 1), Piece(0));
        // The ride would last 60 seconds, so if it is over at the stretch, it was the stretch that
        // ended it.
        Hero.skillControl.driverTigerDura = 60;
        Hero.skillControl.startDriverTiger();
        RunUntil(() => Hero.isBalanceShift || Hero.isRowing, limit: 40);
        Assert.Equal((isSteeredFreely, isOnWater, false), (Hero.isBalanceShift, Hero.isRowing, Hero.character.isDriverTiger));
        // Asks for the ride again in the middle of the stretch; the pose a second later has to be
        // the stretch's own all the same.
        Hero.skillControl.startDriverTiger();
        Run(1);
        Assert.Equal(pose, Hero.HeroAnimation!.animator!.State.Name);

        RunUntil(() => Road.curGround!.mapID == 0, limit: 40);
        Assert.Equal((false, false, 0), (Hero.isBalanceShift, Hero.isRowing, Hero.character.trackId));
        Assert.Equal("Run_Ani_Normal", Hero.HeroAnimation.animator.State.Name);
    }

    [Theory]
    [InlineData("fall")]
    [InlineData("flight")]
    [InlineData("end")]
    public void WhateverEndsAStretchEarlyPutsTheUsualWayOfMovingBack(string end)
    {
        LayRoad(Piece(Tub, scenery: 1), Piece(0));
        RunUntil(() => Hero.isRowing, limit: 40);
        // Three ways out before the piece is over: a death, a flight, and a reset of the hero.
        // Each has to do the same tidying up.
        switch (end)
        {
            case "fall":
                Hero.character.healthy.HealthyValue = 0;
                Hero.OnDead(DeathType.Land);
                break;
            case "flight":
                Hero.skillControl.StartFly(3, FlightKind.Skill);
                Run(1);
                break;
            default:
                Hero.Reset();
                break;
        }
        Step();
        Assert.False(Hero.isRowing);
        // The flag alone is not enough: the tub hangs in the hero's container and has to be gone
        // from there as well.
        Assert.DoesNotContain(Hero.container.Children, child => child.Name.StartsWith("Tub"));
    }

    /// <summary>
    /// A flight of 3 seconds comes down while the tub's piece is still below, one of 5 seconds
    /// beyond it.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(5, false)]
    public void WhoeverFliesIsNotInATubUntilTheLandingOnTheWater(float seconds, bool landsOnWater)
    {
        LayRoad(Piece(Tub, scenery: 1), Piece(0));
        RunUntil(() => Road.curGround!.mapID == Tub);
        Hero.skillControl.StartFly(seconds, FlightKind.Skill);
        RunUntil(() => Hero.character.isFly, limit: 2);
        while (Hero.character.isFly)
        {
            Assert.False(Hero.isRowing);
            Step();
        }
        // Time enough to come down from the flight, for the tub waits for the landing and not for
        // the end of isFly.
        Run(1.5f);
        Assert.Equal(landsOnWater, Hero.isRowing);
        if (landsOnWater)
        {
            Hero.character.healthy.HealthyValue = 0;
            Hero.OnDead(DeathType.Land);
            Run(1);
            Assert.False(Hero.isRowing);
            // Whoever is revived on the same water has to sit in the tub again, though the piece
            // was entered long ago.
            Hero.Resurrection(false, true);
            Run(0.5f);
            Assert.True(Hero.isRowing);
        }
        RunUntil(() => Road.curGround!.mapID == 0, limit: 40);
        Assert.False(Hero.isRowing);
    }

    [Fact]
    public void ASlideCarriesTheHeroOverTheRoadAndPutsItDownAgain()
    {
        LayRoad(Piece(Slide, scenery: 1), Piece(0));
        RunUntil(() => Hero.isRoadSpline, limit: 40);
        // Control and flying are both withheld while the slide has the hero; the check after the
        // slide wants both given back.
        Assert.Equal((false, true), (Hero.character.isCanControl, Hero.skillControl.isFlyClosed));
        RunUntil(() => Hero.Owner.Position.Y > 8, limit: 5);
        // Even high above the road, the place on the track has to keep within one unit of the
        // hero, or the run would go on from the wrong spot.
        Assert.InRange(Hero.Owner.LeadOf(Hero.playerTrackInfo!.GetCurrentPosition()), -1, 1);
        RunUntil(() => Road.curGround!.mapID == 0, limit: 30);
        Assert.Equal((false, true, false), (Hero.isRoadSpline, Hero.character.isCanControl, Hero.skillControl.isFlyClosed));
        Assert.InRange(Hero.Owner.Position.Y, -0.5f, 0.5f);
    }

    [Fact]
    public void AGateLeadsUnderTheSeaAndTheWayBackToTheRunsOwnCountry()
    {
        GameControl.instance!.timeTravelId = 7;
        LayRoad(Piece(Gate, scenery: 1), Piece(1), Piece(2));
        RunUntil(() => Road.curGround!.mapID == Gate);
        // Kept to compare by reference: the way back has to restore this very sky, not one like
        // it.
        var sky = Atmosphere.Sky;
        // Steers into track 1, so that the run leads through the gate.
        Hero.MoveToTargetTrack(1, 60);

        RunUntil(() => Road.isTimeTravel, limit: 30);
        Assert.NotEqual(RunSequences.Country, Road.SubMapcityID);
        Assert.NotSame(sky, Atmosphere.Sky);
        // The next piece has to be furnished already while the hero is arriving.
        AssertHasItsScenery(Road.nextMapGround!);
        Run(1);
        // The hero came in on track 1 and goes on in the middle with control given back.
        Assert.Equal((true, 0), (Hero.character.isCanControl, Hero.character.trackId));
        Assert.True(Hero.bubbleEffect!.Active);

        // Piece 1 was laid behind the gate before the journey, so reaching it means that the old
        // road goes on where it was left.
        RunUntil(() => Road.curGround!.mapID == 1, limit: 90);
        Assert.False(Hero.bubbleEffect.Active);
        Assert.Equal((false, false, false), (Road.isTimeTravel, Hero.character.isHaidi, Hero.skillControl.isFlyClosed));
        Assert.Same(sky, Atmosphere.Sky);
    }

    [Fact]
    public void AGateThatLeadsNowhereStaysShut()
    {
        // Without any country to choose from, the same way through the gate must end on the next
        // piece as if there were no gate.
        Road.subMapRandoms = [];
        LayRoad(Piece(Gate, scenery: 1), Piece(1));
        RunUntil(() => Road.curGround!.mapID == Gate);
        Hero.MoveToTargetTrack(1, 60);
        RunUntil(() => Road.curGround!.mapID == 1, limit: 40);
        Assert.False(Hero.character.isTimeTravel);
    }

    [Fact]
    public void NobodyTravelsAwayFromABossOrLosesControlAtItsGate()
    {
        LayRoad(Piece(Gate, scenery: 1), Piece(1));
        RunUntil(() => Road.curGround!.mapID == Gate);
        // Changed when the gate's piece is already under the hero, so the gate has to look at the
        // ground type as it is on passing.
        Road.groundType = GroundType.Boss;
        Hero.MoveToTargetTrack(1, 60);
        RunUntil(() => Road.curGround!.mapID == 1, limit: 40);
        // Control is checked too, since a journey refused halfway could leave the hero unable to
        // steer.
        Assert.Equal((true, false, false), (Hero.character.isCanControl, Hero.character.isTimeTravel, Road.isTimeTravel));
        Assert.False(Hero.skillControl.isFlyClosed);
    }

    [Fact]
    public void ASlingshotLetsGoOfAHeroWhoseRunEnds()
    {
        var sling = new SceneObject("Sling");
        sling.Add<StateMachinePlayer>();
        var control = sling.Add<SlingShotControl>();
        control.playerBones = new SceneObject("Pouch", sling);
        // Remembered because Reset has to hang the hero back under this same object.
        var usual = Hero.Owner.Parent;
        control.letPlayerInto();
        // The hero is switched off while it sits in the sling.
        Assert.Equal((true, false), (control.isPlayerInSlingShot, Hero.IsOn));

        Hero.Reset();
        Assert.Equal((false, true), (control.isPlayerInSlingShot, Hero.IsOn));
        Assert.Same(usual, Hero.Owner.Parent);
    }

    /// <summary>Luma waits with a parcel; when Luma runs, it is Pip.</summary>
    [Theory]
    [InlineData(0, "Hero")]
    [InlineData(1, "Pip")]
    public void NobodyWaitsForThemselves(int runner, string waits)
    {
        // Has to come before the copy is made, for the parcel chooses its friend by the runner.
        GameDataManager.setVal(G_DataType.Role_Id, runner);
        var friend = Template.Require("Obstacle/Special/Parcel").Copy().Child("Friend")!;
        Assert.Equal(waits, Assert.Single(friend.Children, child => child.Active).Name);
    }

    /// <summary>
    /// The same sling is used twice, first with keys and then with a pointer. Sit, Pull and Fly
    /// each check the state they leave behind, so a failure shows at which stage it arose.
    /// </summary>
    [Fact]
    public void ASlingshotIsPulledAndShotByKeysAndFurtherOnByADrag()
    {
        var sling = Template.Require("Build/Slingshot").Copy(Hero.Owner.Position, Hero.Owner.Rotation).Require<SlingShotControl>();
        Sit();
        Input.FeedKeyStroke(Key.Down);
        Pull();
        Input.FeedKeyStroke(Key.Up);
        Fly();

        (sling.Owner.Active, sling.Owner.Position) = (false, Hero.Owner.Position);
        // Off, moved to where the first shot has carried the hero, and on again: nothing of the
        // first round may hinder the second.
        sling.Owner.Active = true;
        Sit();
        Input.FeedPointer(new(300, 900), true);
        // The press needs a step of its own, so that the move after it is seen as a drag. The
        // pointer stays down during the pull, and letting go is the shot.
        Step();
        Input.FeedPointer(new(300, 740), true);
        Pull();
        Input.FeedPointer(new(300, 740), false);
        Fly();

        void Sit()
        {
            sling.letPlayerInto();
            Master.GameState = GameState.Pause;
            Input.FeedKeyStroke(Key.Space); // chooses something in the pause screen
            // Stays paused for a second longer than the sling's waiting time. Neither that time
            // nor the key pressed meanwhile may have pulled the sling when the run goes on.
            Run(sling.waitTime + 1);
            Master.GameState = GameState.Running;
            Run(0.3f);
            Assert.False(sling.isInSlingShotReady);
        }

        void Pull()
        {
            Run(0.6f);
            Assert.True(sling.isInSlingShotReady);
        }

        void Fly()
        {
            Run(0.6f);
            Assert.Equal((false, true), (sling.isPlayerInSlingShot, Hero.IsOn));
        }
    }

    [Fact]
    public void WithoutTheMenusAPistolPutsAThrowerIntoTheHerosHand()
    {
        PistolProp.SwitchEnemyMode(Hero);
        // Called twice on purpose: the hand must still hold a single gun.
        PistolProp.SwitchEnemyMode(Hero);
        Assert.Equal("Gun_1", Assert.Single(Hero.Owner.Descendant("xx_gun")!.Children).TemplateName);
        Assert.Equal(0, Hero.equipId);
    }

    [Fact]
    public void APileOfBoxesBurstsWhateverRunsIntoIt()
    {
        // Far enough ahead that the hero itself cannot reach the pile during these few steps.
        var place = Hero.Owner.Position + new Vector3(0, 0, 200);
        var pile = Template.Require("Obstacle/BoxWall").Copy(place, Quaternion.Identity).GetInChildren<BoxGroupHitFly>()!;
        Step(2);
        // Shows that the pile does not burst by itself, so the toy below is what sets it off.
        Assert.DoesNotContain(pile.boxes, box => box.isRunning);
        // A bare sphere that senses is enough; the pile does not ask for the hero.
        new SceneObject("Toy") { Position = place + Vector3.UnitY }.Add<SphereShape>(toy => toy.Senses = true);
        Step(2);
        Assert.All(pile.boxes, box => Assert.True(box.isRunning));

        // They hide no lane for longer than a moment.
        Assert.All(pile.boxes, box => Assert.True(MathF.Abs(box.PlaceAt(0.2f).X - place.X) > 5.5f));
    }

    [Fact]
    public void InSlashingLevelsAPetKeepsItsPlaceAndSendsOthersAheadOneByOne()
    {
        new SceneObject("Rules").Add<LevelModelManager>().type = LevelType.Enemy;
        LayRoad(Piece(0), Piece(0));
        var pet = new SceneObject("Pet").Add<PetControl>();
        // An uneven offset, so that axes mixed up or signs turned would show.
        pet.runOffset = new(3, 1, 5);
        Run(1);
        var place = pet.Owner.Position - Hero.Owner.Position;
        Assert.InRange(Vector3.Distance(place, pet.runOffset), 0, 1);

        pet.petEffect = Template.Require("Skill/running_pet");
        // The first helper goes at once on track -1, the second half a second later on track 1. So
        // 0.3 seconds show one of them, and 0.7 seconds both.
        pet.petSkillConfig = [new() { trackType = -1 }, new() { trackType = 1, interval = 0.5f }];
        // Refused as long as there is neither level mode nor a figure for the pet; with both in
        // place the same call succeeds.
        Assert.False(pet.UseSkill(2, 1));
        GameControl.instance!.isLevelMode = true;
        Hero.shipsContrl.petModelCtrl = new SceneObject("Figure").Add<PetModelController>();
        Assert.True(pet.UseSkill(2, 1));
        Run(0.3f);
        Assert.Equal([-1], World.All<SkillPet>().Select(sent => sent.trackId));
        Run(0.4f);
        // Sorted, because the order in which the world lists its objects does not matter here.
        Assert.Equal([-1, 1], World.All<SkillPet>().Select(sent => sent.trackId).Order());
        RunUntil(() => !pet.isSkill, limit: 3);
        Assert.Empty(World.All<SkillPet>());
    }

    [Fact]
    public void WhoIsLiftedAwayFromAFlyingMelonHasTheUsualTimeBack()
    {
        LayRoad(Piece(Melon, scenery: 1), Piece(0));
        // The pattern is false for no melon at all as well as for one that cannot be cut yet.
        RunUntil(() => CuterItem.Current is { isCanCut: true }, limit: 40);
        // Lifts the hero off while the melon still holds the clock, so the melon has to let go of
        // it without being cut or missed.
        RainbowManger.instance!.EnterRainbowRoad(1);
        Run(0.1f);
        Assert.Equal((1, null), (Clock.Scale, CuterItem.Current));
    }

    [Fact]
    public void WhoeverCutsAMelonGetsItsCoinsAndWhoeverWaitsRunsOnUnhurt()
    {
        // One round without a cut and one with four, each on a newly laid road within the same
        // run.
        foreach (var cuts in (int[])[0, 4])
        {
            LayRoad(Piece(Melon, scenery: 1), Piece(0));
            RunUntil(() => CuterItem.Current is { isCanCut: true }, limit: 40);
            // Taken in each round, since coins add up over both.
            var (coins, hearts) = (GameDataManager.getVali(G_DataType.Coin_Collection), Hero.character.healthy.HealthyValue);
            Master.GameState = GameState.Pause;
            Step();
            // A pause has to suspend the melon's slow motion, or the pause screen would be slowed
            // as well.
            Assert.Equal(1, Clock.Scale);
            Master.GameState = GameState.Running;
            for (var cut = 0; cut < cuts; cut++)
            {
                // Cuts 0 and 2 come from the key, 1 and 3 from a finger, so both ways have to
                // count alike.
                if (cut % 2 == 0)
                {
                    Input.FeedKeyStroke(Key.Space);
                }
                else
                {
                    Stroke(CameraFollow.Instance!.cam!.WorldToScreen(CuterItem.Current!.Owner.Position).XY);
                }
                Run(0.05f);
            }

            RunUntil(() => CuterItem.Current is null, limit: 40);
            Assert.Equal((1, true), (Clock.Scale, Hero.character.isCanControl));
            Run(3);
            Assert.Equal(hearts, Hero.character.healthy.HealthyValue);
            // Five coins a cut: 4 * 5 = 20 in the second round and none in the first.
            Assert.Equal(cuts * 5, GameDataManager.getVali(G_DataType.Coin_Collection) - coins);
        }
    }

    /// <summary>A finger as quick as a child's, which is never seen on the place itself.</summary>
    private static void Stroke(Vector2 place)
    {
        // The finger jumps across 0.6 of the screen's width in one step. Samples lie only left and
        // right of the place, so the cut has to be found on the line between them.
        var side = new Vector2(Device.ScreenSize.X * 0.3f, 0);
        Input.FeedPointer(place - side, true);
        Step();
        Input.FeedPointer(place + side, true);
        Step();
        Input.FeedPointer(place + side, false);
        Step();
    }

    [Fact]
    public void AFriendWhoIsCalledBurstsTheBoxesAndTheRunGoesOnAtItsPace()
    {
        LayRoad(Piece(Boxes, obstacles: 1, scenery: 1), Piece(0));

        // The whistle hangs in the left lane, beside a crate.
        RunUntil(() => Hero.playerTrackInfo is { curGround.mapID: Boxes } place && place.GetPreDistance() > 70, limit: 20);
        // Called for only after 70 units on this piece, so that the swipe leads to the whistle's
        // lane beside the crate.
        Hero.HandleSwipe(SwipeDir.Left);
        RunUntil(() => World.First<AssistantPlayer>() is not null, limit: 20);
        var wall = World.First<BoxGroupHitFly>()!;
        // With the friend on its way the wall's own trigger is shut, and the boxes wait for the
        // friend.
        Assert.True(wall.isTriggerClosed);
        // The pace drops while the friend is there; the last check wants exactly 1 again after it
        // has left.
        RunUntil(() => GameControl.gameTimeScale < 0.5f, limit: 5);
        Assert.True(World.First<AssistantPlayer>()!.Owner.GetInChildren<BlobShadow>()!.Blob.IsOn);
        RunUntil(() => wall.boxes.All(box => box.isRunning), limit: 20);
        // Looks at the end of each box's flight: no more than one unit above its start, and not
        // endlessly far down.
        Assert.All(wall.boxes, box => Assert.InRange(box.PlaceAt(box.duration).Y, -50, box.startPos.Y + 1));
        RunUntil(() => World.First<AssistantPlayer>() is null, limit: 20);
        Assert.Equal(1, GameControl.gameTimeScale);
    }

    [Fact]
    public void OnABusyStreetThingsAreDroppedTakenAndLandJustBeforeTheHero()
    {
        LayRoad(Piece(BusyStreet, obstacles: 1, scenery: 1), Piece(0));
        RunUntil(() => Walker("Postman") is { isItemFall: true }, limit: 30);
        // Held on to here, because Walker finds only those who still carry something and may
        // return null after the drop.
        var diamond = Walker("Postman")!.curItem!;
        // Also true when no such walker is found any more, so a postman with empty hands ends the
        // wait too.
        RunUntil(() => Walker("Postman") is not { isItemFall: true }, limit: 3);
        Assert.InRange(diamond.Position.Y, 0, 2);

        RunUntil(() => Find("Boot") is { } boot && boot.ObstacleTrans.Position.Y < 0.1f, limit: 30);
        // Landed between 10 and 35 units ahead: near enough to matter, far enough to be dodged.
        Assert.InRange(Find("Boot")!.Owner.Position.Z - Hero.Owner.Position.Z, 10, 35);

        RunUntil(() => Find("PieStand") is { } pie && pie.Owner.Position.Z - Hero.Owner.Position.Z < 7, limit: 30);
        // Jumps with less than 7 units to go, so that the hero meets the pie stand from the air.
        Hero.HandleSwipe(SwipeDir.Up);
        RunUntil(() => World.All<OnCollideCamera>().Any(part => part.isFall), limit: 3);
        Run(2);
        // Two seconds later no fallen part may still be showing its effect.
        Assert.DoesNotContain(World.All<OnCollideCamera>(), part => part.showEffect);

        // Looks only ahead of the hero, so that one of the same name already passed is not taken
        // for the next.
        static ObstacleComponent? Find(string name) => World.All<ObstacleComponent>()
            .Find(found => found.Owner.TemplateName == name && found.Owner.Position.Z > Hero.Owner.Position.Z);
        static BrokenLineAttribute? Walker(string name) => World.All<ObstacleComponent>()
            .Find(found => found.Owner.TemplateName == name && found.brokenLineAttribute.curItem is not null)?.brokenLineAttribute;
    }

    [Fact]
    public void OnTheRulerKeysAndAHeldPointerSteerAndNobodyFallsOff()
    {
        LayRoad(Piece(Ruler, scenery: 1), Piece(0));
        RunUntil(() => Hero.isBalanceShift, limit: 40);
        // Holds the key much longer than it takes to reach the edge: the hero has to stop there,
        // between 2 and 5 units from the middle.
        Input.FeedKey(Key.Left, true);
        Run(2);
        Assert.InRange(Hero.Owner.Position.X, -5, -2);
        Input.FeedKey(Key.Left, false);

        // A pointer held at 95 % of the screen's width has to bring the hero from the left edge
        // over to the right one. The key is let go first, or the two would pull against each
        // other.
        Input.FeedPointer(Device.ScreenSize * new Vector2(0.95f, 0.3f), true);
        Run(2);
        Assert.InRange(Hero.Owner.Position.X, 2, 5);
    }
}

/*
 * Lets a running hero meet obstacles and checks the hearts left, the hero's place and what becomes
 * of the obstacle. Put and Show lay one obstacle or a whole plan ahead, RunTo and RunPast move the
 * world on, and key strokes or taps stand for the player. The first two tests are tables of
 * obstacles and contact results; those after them cover what needs more setup, such as trains,
 * pads, flights, helpers and revival. The last few deal with marks on the road and the tiger's
 * seat.
 */
namespace Tumbleway.Game.Tests;

/// <summary>Every contact result, met by a hero who really runs into it.</summary>
public sealed class ObstacleContactTests : ObstacleTest
{
    /// <summary>
    /// A null key means that the hero runs straight on. The keys show which way past is open: a
    /// wide barrier, for one, also catches a hero who steps aside, while a beam has to be ducked
    /// under.
    /// </summary>
    [Theory]
    [InlineData("Barrier", null, 1)]
    [InlineData("Barrier", Key.Up, 0)]
    [InlineData("Barrier", Key.Down, 1)]
    [InlineData("Barrier", Key.Left, 0)]
    [InlineData("BarrierWide", Key.Left, 1)]
    [InlineData("HoppingCones", Key.Up, 0)]
    [InlineData("Beam", null, 1)]
    [InlineData("Beam", Key.Down, 0)]
    [InlineData("Banner", Key.Up, 1)]
    [InlineData("PipeArch", Key.Down, 0)]
    [InlineData("CrateStack", Key.Up, 1)]
    [InlineData("CrateStack", Key.Right, 0)]
    [InlineData("Van", null, 1)]
    [InlineData("Van", Key.Right, 0)]
    [InlineData("Stomper", Key.Down, 1)]
    [InlineData("Pinata", null, 0)]
    public void EachObstacleHasItsWayPast(string name, Key? answer, int heartsLost)
    {
        var obstacle = Put(name, 30);
        // The key comes 8 units ahead of the obstacle, so that the jump, slide or change of lane
        // is under way when the hero gets there.
        RunTo(obstacle.Owner.Position.Z - 8);
        if (answer is { } key)
        {
            Input.FeedKeyStroke(key);
        }

        RunPast(obstacle);

        Assert.Equal(Hearts - heartsLost, HeartsLeft);
    }

    [Theory]
    [InlineData(TriggerResult.角色受伤, 2, false)]
    [InlineData(TriggerResult.不销毁加角色受伤, 2, true)]
    [InlineData(TriggerResult.复活销毁加角色受伤, 0, false)]
    [InlineData(TriggerResult.生成物体, 3, false)]
    [InlineData(TriggerResult.点击击飞, 3, true)]
    [InlineData(TriggerResult.收集, 3, false)]
    [InlineData(TriggerResult.生成收集物组, 3, false)]
    [InlineData(TriggerResult.中毒, 3, true)]
    [InlineData(TriggerResult.道路弯曲, 3, false)]
    [InlineData(TriggerResult.打击BOSS, 3, true)]
    [InlineData(TriggerResult.播放屏幕特效, 3, false)]
    [InlineData(TriggerResult.无结果, 3, true)]
    public void AResultCostsHeartsOrNotAndTheObstacleStaysOrGoes(TriggerResult result, int hearts, bool stays)
    {
        // All cases get the same prefab to create, so that the bush appearing in one case only is
        // down to the result and not to the data.
        var obstacle = Put(Define($"triggerResult='{result}'", "<triggerData newPrefab='Build/Bush' />"), 10);

        RunUntil(() => obstacle.characterCtrl is not null);
        // Contact is noted first; two more steps let its result take effect.
        Step(2);

        // An obstacle that was knocked away may still be live while it flies, so it only counts as
        // staying if it is live and not in flight.
        Assert.Equal((hearts, stays), (HeartsLeft, obstacle.IsLive && !obstacle.CheckHitFly()));
        Assert.Equal(result == TriggerResult.生成物体, World.Find("Bush(Clone)") is not null);
    }

    [Fact]
    public void OtherResultsSplashTheScreenBendTheRoadAndEndTheRace()
    {
        RunPast(Put(Define("triggerResult='播放屏幕特效'"), 10));
        Assert.True(CameraFollow.Instance!.waterEffect!.Active);

        RunPast(Put(Define("triggerResult='道路弯曲'"), 10, record =>
            record.obstacleCurved = new() { target = new(7, 0), duration = 0.1f }));
        // The bend takes 0.1 seconds to reach its target of 7, which is over by the time the hero
        // is past.
        Assert.Equal(7, Material.Globals.GetVector("_Offset").X, 0.01f);

        // The end of the race is tested with a manager in place, so it is set before the contact.
        new SceneObject().Add<NPCManager>(racers => NPCManager.instance = racers);
        RunPast(Put(Define("triggerResult='结束游戏'"), 10));
        Assert.True(GameHelper.isPkEnd);
    }

    [Fact]
    public void ARampLeadsOntoTheRoofsOfATrain()
    {
        var plan = Show(Record("Ramp", 20), Record("Wagon", 28.4f), Record("WagonGreen", 36.4f));

        RunTo(plan.obstacleComps[2]!.Owner.Position.Z);
        // A wagon's roof is at 3.2, and the hero must still be up there at the second one, having
        // crossed the joint.
        Assert.Equal(3.2f, Place.Y, 0.15f);
        // A second later the train has ended, and dropping off its end must cost no heart.
        Run(1);

        Assert.Equal(0, Place.Y, 0.15f);
        Assert.Equal(Hearts, HeartsLeft);
    }

    /// <summary>
    /// The ramp's foot lies 4.5 units before its centre. A step aside is tried 1 unit before the
    /// foot, 1.5 past it, where the ramp is still low, and 5 past it, beyond the centre, where its
    /// side is a wall.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(1.5f, true)]
    [InlineData(5, false)]
    public void OneHopsOntoARampFromBesideItsFootAndBumpsAgainstItFurtherUp(float pastFoot, bool getsUp)
    {
        var plan = Show(Record("Ramp", 20, ToTheRight), Record("Wagon", 28.4f, ToTheRight));
        RunTo(plan.obstacleComps[0]!.Owner.Position.Z - 4.5f + pastFoot);
        Input.FeedKeyStroke(Key.Right);
        RunTo(plan.obstacleComps[1]!.Owner.Position.Z);

        // The hero's own Z is used on both sides, so only lane and height are compared: up on the
        // roof at X = 3, or bumped back to the ground at X = 0.
        AssertNear(getsUp ? new(3, 3.2f, Place.Z) : new(0, 0, Place.Z), Place, 0.15f);

        static void ToTheRight(ObstacleComponentFieldInfoData record) => record.localPosition.X = 3;
    }

    /// <summary>Else one would run up to where a wagon was, and fall before the next.</summary>
    [Fact]
    public void AHelperClearsAWholeTrainOrNoneOfItWhileTheHeroIsOnIt()
    {
        var plan = Show(Record("Ramp", 20), Record("Wagon", 28.4f), Record("WagonGreen", 36.4f), Record("Wagon", 36.4f, record =>
            record.localPosition += Vector3.UnitX * 3));
        var (wagon, beside) = (plan.obstacleComps[1]!, plan.obstacleComps[3]!);

        Assert.True(wagon.CanUseSkill());
        // Eight units before the wagon is the middle of its ramp. The hero is not on a wagon yet,
        // but the ramp counts as part of the train.
        RunTo(wagon.Owner.Position.Z - 8);
        Assert.False(wagon.CanUseSkill());
        Assert.True(beside.CanUseSkill());

        HoldHero();
        // The hero is put back before the ramp so that the train is free again.
        Hero.Owner.Position -= Vector3.UnitZ * 15;
        SkillHits.KnockAway(wagon, Vector3.UnitZ, Vector3.UnitY);
        // Hitting one wagon takes the ramp and the other wagon along; the wagon in the next lane
        // stays.
        Assert.Equal([true, true, true, false], plan.obstacleComps.Select(part => part!.CheckHitFly()));
    }

    [Theory]
    [InlineData("BoostPad", 1)]
    [InlineData("Puddle", -1)]
    public void PadsChangeTheSpeedForAWhile(string name, int direction)
    {
        // The usual speed is read after the pad is laid but before the hero touches it.
        var (pad, usual) = (Put(name, 10), Hero.GetCurrentSpeed());

        RunUntil(() => pad.characterCtrl is not null);
        Run(0.3f);
        // The factor turns a loss into a gain, so one comparison serves both pads: a drop of 4
        // times -1 gives 4, which is more than 3.
        Assert.True((Hero.GetCurrentSpeed() - usual) * direction > 3, $"{usual} became {Hero.GetCurrentSpeed()}");

        Run(4);
        Assert.Equal(usual, Hero.GetCurrentSpeed(), 1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APadLendsItsViewToWhoFeelsIt(bool isBoosted)
    {
        var pad = Put(
            "BoostPad", 10, record => (record.cameraParamType, record.cameraParameterRecorderData) = (1, new() { distance = 13 }));
        // A hero who is already dashing does not feel the pad, so the camera must not take its
        // view either.
        if (isBoosted)
        {
            Hero.characterState.StartAcc(3, null, speedUp: true, isenergySpeed: true);
        }
        RunUntil(() => pad.characterCtrl is not null);
        Assert.Equal(!isBoosted, CameraFollow.Instance!.isCameraRecorderChange);
        Run(4);
        Assert.False(CameraFollow.Instance.isCameraRecorderChange);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void OfThoseWhoRideTheFirstAnimalIsTooHeavyForATrampoline(int ride, bool bounces)
    {
        (Hero.character.isRide, Hero.shipsContrl.driverId) = (true, ride);
        var pad = Put("Trampoline", 10, record => (record.bounceTarget, record.flySpeed, record.gravity) = (new(0, 0, 48), 30, 24));
        // The pad is triggered in both cases; what differs by the driver is whether it throws.
        RunUntil(() => pad.isTriggered);
        Step(2);
        Assert.Equal(bounces, Hero.character.isBounce);
    }

    [Fact]
    public void ATrampolineThrowsTheHeroOverABusToItsTarget()
    {
        var pad = Put("Trampoline", 10, record => (record.bounceTarget, record.flySpeed, record.gravity) = (new(0, 0, 48), 30, 24));
        // The bus stands 24 units past the trampoline, halfway to the target, so a throw that is
        // too low would hit it.
        Put("Bus", 34);

        RunUntil(() => Hero.character.isBounce);
        // The first wait sees the throw begin; without it this one would be over before it
        // started.
        RunUntil(() => !Hero.character.isBounce);

        AssertNear(pad.Record!.localPosition + new Vector3(0, 0, 48), Place, 3);
        Assert.Equal(Hearts, HeartsLeft);
    }

    [Fact]
    public void AFerryCarriesTheHeroOverABlockAndLetsGo()
    {
        var ferry = Put("SkyFerry", 10, record =>
        {
            (record.activeType, record.AutoClose, record.moveSpeed) = ((int)ActiveType.原点激活, false, 4);
            // The nodes are relative to the ferry. It is 6 units up between 20 and 40, and the
            // block 30 units past it stands below the middle of that stretch.
            record.splineNodePos = [Vector3.Zero, new(0, 6, 20), new(0, 6, 40), new(0, 0, 60)];
        });
        var block = Put("CrateStack", 40);
        // The gap between place and counted distance is noted now, and should be the same at the
        // end if the ride counts as distance run.
        var uncounted = Place.Z - DynamicData.RunDistance;

        RunUntil(() => Hero.character.isAutoMove);
        Assert.True(Hero.Owner.Forward.Y < 0.1f, "The hero, and the eye behind it, tilts at once.");
        RunPast(block);
        Assert.True(Hero.character.isAutoMove && Place.Y > 5);
        // The way ends 60 units past the ferry, so at 80 the hero must have been let go and be
        // back on the ground.
        RunTo(ferry.Record!.localPosition.Z + 80);

        Assert.Equal((false, Hearts), (Hero.character.isAutoMove, HeartsLeft));
        Assert.Equal(0, Place.Y, 0.15f);
        Assert.Equal(Place.Z - uncounted, DynamicData.RunDistance, 2.5f);
    }

    [Fact]
    public void ABoxTurnsIntoThoseOfItsPickupGroupsThatWaitForIt()
    {
        var plan = Show(new ObstacleGroupData
        {
            obstacleInfoList = [Record(Define("triggerResult='生成收集物组'"), 10)],
            pickupGroups = [Coins(isTriggerCreate: true), Coins(isTriggerCreate: false)],
        });
        var box = plan.obstacleComps[0]!;
        // Besides the group that waits for the box, the list names one that does not and the
        // plan's own object, and both have to be passed over.
        box.triggerData.pickupTrigger = [.. plan.pickupGroups.Select(group => group.Owner), plan.Owner];
        Assert.DoesNotContain(plan.pickupGroups, group => group.isSpawned);

        RunPast(box);

        Assert.Equal((false, Hearts), (box.IsLive, HeartsLeft));
        // Two positions make two coins, in the waiting group only.
        Assert.Equal([2, 0], plan.pickupGroups.Select(group => group.Owner.Children.Count));

        // At 400 units ahead the coins are out of the hero's reach and can still be counted
        // afterwards.
        static PickupSpawnGroupData Coins(bool isTriggerCreate) => new()
        {
            localPosition = Ahead(400),
            localScale = Vector3.One,
            spawnID = 1,
            position = [Vector3.Zero, Vector3.UnitZ],
            isTriggerCreate = isTriggerCreate,
        };
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void BuildingBlocksHurtWhereTheirSetStands(int set, int heartsLost)
    {
        const string Wall = "<BoxShape isTrigger='true' centre='0 1 0' size='2 2 1' />";
        WriteContent("Animations/Blocks.xml", "<Clips><Clip name='积木动画一' length='1' /><Clip name='积木动画二' length='1' /></Clips>");
        var name = Define("type='积木动画'", body: $"""
            <ClipPlayer clips="Animations/Blocks" /><Object name="jimu1" /><Object name="jimu2" />
            <Object name="Collider_1" tag="Obstacle" position="-6 0 0">{Wall}</Object>
            <Object name="Collider_2" tag="Obstacle" position="-3 0 0">{Wall}</Object>
            """);
        // The blocks stand at X = 6, which puts the wall of set 1, at -6, in the hero's lane and
        // that of set 2, at -3, in the lane beside. Set 1 therefore hurts and set 2 does not.
        var blocks = Put(name, 50, record => (record.totemsAniID, record.localPosition.X) = (set, 6));

        // The set must have been chosen and shown before the hero gets there.
        RunUntil(() => blocks.ObstacleTrans.Child($"jimu{set}")!.Active);
        RunPast(blocks);

        Assert.Equal(Hearts - heartsLost, HeartsLeft);
    }

    [Fact]
    public void ATouchKicksALightObstacleAhead()
    {
        var ball = Put(Define("triggerResult='碰撞击飞'", "<triggerData flySpeed='40' />"), 10);

        RunUntil(() => ball.isTriggered);
        Run(1);
        // Only the body flies: after 1 second at a speed of 40 it is 40 units ahead of its owner,
        // which stays where it was.
        AssertNear(ball.Owner.Position + new Vector3(0, 7.5f, 40), ball.ObstacleTrans.Position, 1.5f);
        Run(1.1f);

        Assert.Equal((false, Hearts), (ball.IsLive, HeartsLeft));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void ATapBurstsATargetWhereItIsDrawnOnTheBentRoad(float miss, bool bursts)
    {
        // The bend changes where things are drawn, so it is set before the tap's place on the
        // screen is worked out.
        Material.Globals.SetNumber("_CurvatureX", 3);
        var target = Put("Pinata", 45, record =>
            (record.animType, record.animClip) = ((int)ObstacleAnimType.待机循环, new() { name = "idle" }));

        // The tap is aimed 2 units above the ground, and a miss shifts it 5 units sideways, clear
        // of the target.
        Input.FeedTap(Camera.Main!.WorldToScreen(target.Owner.Position + new Vector3(miss, 2, 0)).XY);
        Step(3);

        Assert.Equal(bursts, target.isTriggered);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AThrownOrPunchedObstacleRisesHarmsNobodyAndGoes(bool byMecha)
    {
        var crate = Put("Crate", 3);
        if (byMecha)
        {
            crate.OnMechaHitFly(crate.Owner.GetInChildren<Shape>());
        }
        else
        {
            crate.OnHitFly(Vector3.UnitZ, Vector3.UnitY);
        }

        Run(0.8f);
        // The two throws differ in force: after 0.8 seconds the crate is near 10 units up from a
        // mecha's punch and near 48 from the other hit.
        Assert.Equal(byMecha ? 10 : 48, crate.Owner.Position.Y, 2.5f);
        // A crate in flight is no target for a second skill.
        Assert.False(crate.CanUseSkill());
        Run(1.3f);

        Assert.Equal((false, Hearts), (crate.IsLive, HeartsLeft));
    }

    [Fact]
    public void PoisonReachesTheRunnerItIsMeantFor()
    {
        // The odd value of 77 is a mark: finding it on the hero proves that this very record was
        // handed over.
        var flask = Put(Define("triggerResult='中毒'"), 10, record =>
            record.obstacleDebuff = new() { debuffType = ObstacleDebuffType.自己, debuffMax = 77 });
        RunUntil(() => !flask.IsLive, limit: 1);
        Assert.Equal(77, Hero.characterData.debuffInfo.debuffVO.debuffMax);
    }

    [Fact]
    public void ADashIsNoShield()
    {
        var barrier = Put("Barrier", 20);
        // The dash lasts 10 seconds and so is still on when the barrier is met.
        Hero.characterState.StartAcc(10, null, speedUp: true, isenergySpeed: true);
        RunPast(barrier);
        Assert.Equal(Hearts - 1, HeartsLeft);
    }

    [Fact]
    public void AnInvincibleHeroWhoMayClimbIsLiftedOntoARoof()
    {
        var tram = Put("Tram", 20);
        Hero.character.healthy.SetInvincible(5);
        PlayerControl.isOpenPlayerJumpTruck = true;

        RunTo(tram.Record!.localPosition.Z + 4);

        Assert.Equal(3.2f, Place.Y, 0.3f);
        // The permission to climb is used up by one lift, so it has to be given anew for the next.
        Assert.Equal((false, Hearts), (PlayerControl.isOpenPlayerJumpTruck, HeartsLeft));
    }

    [Fact]
    public void ARevivalClearsWhatHurtsUpToItsDistance()
    {
        var plan = Show(
            Record("Crate", 60), Record("Crate", -10), Record("Crate", 40), Record("Crate", 55), Record("BoostPad", 20),
            Record("Crate", 30, record => record.skillProtected = true));
        ObstacleComponent[] obstacles = [.. plan.obstacleComps!];

        obstacles[0].RecurrentClearObstacleEvent(50);

        // Cleared are the first crate, although it is 60 away, as the call is made on it, the one
        // behind the hero and the one at 40. The crate at 55 is beyond the distance of 50, the pad
        // does not hurt, and the last crate is protected.
        Assert.Equal([false, false, false, true, true, true], obstacles.Select(obstacle => obstacle.IsLive));
    }

    [Fact]
    public void ATriggerBoxStartsItsObstacleWhenTheHeroEnters()
    {
        var car = Put("ToyCar", 50, record =>
        {
            record.activeType = (int)ActiveType.触发器激活;
            // The box is placed relative to the car: centred 30 units before it and 1 deep, so its
            // near side is 30.5 units away. The hero should set off the car at about 31.
            record.triggerTargetInfo = new() { localPosition = new(0, 0, -30), localScale = Vector3.One, size = new(9, 4, 1) };
        });

        RunUntil(() => car.Enabled);

        Assert.Equal(car.Owner.Position.Z - 31, Place.Z, 1f);
    }

    [Fact]
    public void APitTakesAllHeartsAndNamesThePlaceToGetUp()
    {
        var scenery = new SceneObject("Scenery").Add<BuildGroup>();
        // The place to get up is given in the pit's own directions. Turned by 90 degrees, (-10, 0,
        // 0) becomes (0, 0, 10); the scale of 2 widens the pit but must not double this distance.
        var pit = new DeadTriggerData
        {
            localPosition = Ahead(10),
            localRotation = Rotations.FromEuler(0, 90, 0),
            localScale = new(2),
            colliderSize = Vector3.One,
            resurrectPosition = new(-10, 0, 0),
        };
        scenery.CreateBuildGroup(new() { deadZone = [pit] });

        // The limit makes the wait fail if the hero runs across the pit.
        RunUntil(() => HeartsLeft == 0, limit: 1);

        AssertNear(pit.localPosition + new Vector3(0, 0, 10), scenery.deadZone[0].GetResurrectPosition());
        Assert.Equal(DeathType.Fall, Hero.deathType);
    }

    [Fact]
    public void JumpMarksLieOnTheRoadsSlopeAndStayThereWhenTheirObstacleIsHit()
    {
        var slope = new SceneObject("Slope") { Layer = Layer.Ground };
        slope.Add<BoxShape>(static ground => ground.Size = new(9, 0.1f, 20));
        // The slope is raised by 1 and tilted by 6 degrees, so a mark that ignored it would be
        // found at the wrong height and angle.
        slope.SetPose(Ahead(34) + Vector3.UnitY, Rotations.FromEuler(new(-6, 0, 0)));
        var barrier = Put("Barrier", 40);
        Step();
        // Stays tells the jump mark from the shadow, which is painted too but goes with the
        // obstacle.
        var mark = barrier.Owner.FindInChildren<RoadPaint>(static paint => paint.Stays)!.Owner;
        var place = mark.Position;
        Assert.Equal(slope.Forward.Y, mark.Forward.Y, 0.01f);
        Assert.InRange(place.Y, 0.8f, 1.6f);

        // With the slope gone the hero meets the barrier on the flat road. The mark must keep its
        // old place, neither dropping to the road nor flying off with the barrier.
        slope.DestroyNow();
        RunUntil(() => barrier.Flight.isHitFly);
        Run(0.3f);
        AssertNear(place, mark.Position, 0.01f);
    }

    [Fact]
    public void MarksAndShadowsLieOverTheWavesOfARiver()
    {
        var river = new SceneObject("River") { Layer = Layer.Ground };
        river.Add<BoxShape>(static ground => ground.Size = new(9, 0.1f, 20));
        river.Add<GroundWave>();
        river.Position = Ahead(34) + Vector3.UnitY;
        var painted = Put("Barrier", 40).Owner.GetAllInChildren<RoadPaint>();
        Step();
        Assert.Equal(2, painted.Count);
        var waves = World.First<WaveCurve>()!;
        // The peaks of both curves are added as if they fell together, which gives a height the
        // waves cannot exceed. The 0.05 below is half the box's thickness, from its centre to its
        // surface.
        var highest = waves.Height * (Highest(waves.Curve1) + Highest(waves.Curve_H));
        Assert.All(painted, paint => Assert.True(paint.Owner.Position.Y > river.Position.Y + 0.05f + highest));

        // Samples the curve at eleven even points from 0 to its end, both included.
        static float Highest(Curve curve) => Enumerable.Range(0, 11).Max(tenth => curve.Evaluate(curve.EndTime * tenth / 10));
    }

    /// <summary>Or he would comfort the hero from the inside of a tram.</summary>
    [Fact]
    public void TheTigerSitsWhereThereIsRoom()
    {
        var tiger = Template.Require("Animal/Prefab/AnimalPrefab").Copy(Hero.Owner).Require<AnimalModelController>();
        tiger.Play(AnimatorEventType.Tiger_CatchRole);
        Assert.Equal(0, tiger.Owner.LocalEuler.Y, 0.1f);

        // The hero is held so that the bus stays beside him.
        HoldHero();
        Put("Bus", 0, static record => record.localPosition.X = -3);
        tiger.Hide();
        // The seat is chosen when the tiger is called, so it has to be hidden and called again to
        // notice the bus on its usual side.
        tiger.Play(AnimatorEventType.Tiger_CatchRole);
        Assert.NotEqual(0, tiger.Owner.LocalEuler.Y, 0.1f);
    }
}

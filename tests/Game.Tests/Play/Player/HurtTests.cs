/*
 * Drives a running hero into obstacles, pits and falls and checks what a hit costs, how a death
 * plays out and how the run goes on afterwards. The tests steer the game through helpers from
 * HeroTest: Crash delivers a hit, Run and Step let game time pass, and Pose, Flags, Health and
 * View show the outcome. Time matters throughout, because grace after a hit, the fall, the revival
 * and its cover last for set spans, so the lengths passed to Run lie just before or just after
 * such a limit.
 */
namespace Tumbleway.Game.Tests;

public sealed class HurtTests() : HeroTest(withServices: true)
{
    /// <summary>
    /// Reads the alpha of the mask colour on the first skinned mesh of the hero's boat. It is above
    /// zero while the hit flash shows and back at zero once it has faded.
    /// </summary>
    private static float Flash => Hero.shipsContrl.Boat!.GetInChildren<SkinnedMeshRenderer>()!.OwnMaterial.GetColour("_MaskColor").A;

    [Fact]
    public void WhoWasToldTwiceToStandStillStumbles()
    {
        Hero.StopRun();
        // The second order reaches a hero who already stands, so the stumble must still win over a
        // standing pose that was asked for twice.
        for (var order = 0; order < 2; order++)
        {
            HeroHold.SetStanding(Hero, true);
            Run(0.5f);
        }
        Crash();
        Run(0.2f);
        Assert.Equal("Hurt", Pose);
    }

    [Fact]
    public void AHitIsFeltAtOnceAndCostsOneHeartInTwoSeconds()
    {
        using var sound = new SilentSound();
        Crash();
        Step();
        Assert.Equal("Hurt", Pose);
        Assert.True(Flash > 0);
        Assert.NotEqual(Vector3.Zero, View.shakeOffset);
        Assert.Contains("hurt", sound.Played);

        // Three seconds pass while the game is paused and must not use up the grace of two
        // seconds. Only the 1.8 seconds after Restore count, so the second crash still falls
        // within the grace and the hero keeps two hearts.
        Master.SaveAndPause();
        Run(3);
        Master.Restore();
        Run(1.8f);
        Crash();
        Assert.Equal(2, Health.HealthyValue);

        // Another half second brings the total to about 2.3 seconds, past the grace. Flash and
        // shake have ended by then, and the next crash costs a heart again.
        Run(0.5f);
        Assert.Equal((0, Vector3.Zero), (Flash, View.shakeOffset));
        Crash();
        Assert.Equal(1, Health.HealthyValue);
    }

    /// <summary>
    /// Each row names a flag, the kind of hit, the hearts left of three and the grace left in
    /// seconds. A ride takes an ordinary hit and gives 1.5 seconds, but does not help against a hit
    /// that takes all hearts. The magnet protects from nothing, so its row shows the plain result:
    /// 3 - 1 = 2 hearts and 2 seconds.
    /// </summary>
    [Theory]
    [InlineData(nameof(Character.isInvicinble), ObstacleContact.TakeAllHearts, 3, 0)]
    [InlineData(nameof(Character.isDriverTiger), ObstacleContact.HurtAndGo, 3, 0)]
    [InlineData(nameof(Character.isChangeToMecha), ObstacleContact.TakeAllHearts, 3, 0)]
    [InlineData(nameof(Character.isShield), ObstacleContact.TakeAllHearts, 3, 1.5f)]
    [InlineData(nameof(Character.IsSlider), ObstacleContact.HurtAndGo, 3, 1.5f)]
    [InlineData(nameof(Character.isRide), ObstacleContact.HurtAndGo, 3, 1.5f)]
    [InlineData(nameof(Character.isRide), ObstacleContact.TakeAllHearts, 0, 0)]
    [InlineData(nameof(Character.isMagnet), ObstacleContact.HurtAndStay, 2, 2)]
    public void WhatTheHeroHasOnMayTakeTheHit(string flag, int kind, int hearts, float grace)
    {
        // The flag is looked up as a public field, so turning one of these into a property makes
        // the lookup return null and the test fail here.
        typeof(Character).GetField(flag)!.SetValue(Flags, true);
        Crash(kind);

        // No time is run before this check, so the grace is compared at its full length and not
        // after some of it has passed.
        Assert.Equal((hearts, grace), (Health.HealthyValue, Health.time));
    }

    [Fact]
    public void TheLastHeartLeadsToAnOfferAndARevivalBackToTheSameView()
    {
        // Taken before the crash, as the fall moves the camera. The revival is later measured
        // against these two values.
        var (lens, stand) = (View.cam.FieldOfView, View.Owner.Position - Feet);
        Crash(ObstacleContact.TakeAllHearts);
        Run(2.9f);
        Assert.Equal((GameState.Die, "DeadWait"), (Master.GameState, Pose));
        // The camera normally stays behind the hero. By now it has swung round to the front, which
        // is what the revival has to undo.
        Assert.True(View.Owner.Position.Z > Feet.Z);
        Hero.StartDieCamera();

        Run(0.2f);
        Assert.Equal(GameState.Pause, Master.GameState);
        // Recording goes on until something can be pressed, so the last sample is the one that
        // holds the offer's buttons.
        Assert.NotEmpty(Record(PointerRouter.Pressable, () => PointerRouter.Pressable().Count == 0)[^1]);

        var place = Feet;
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        // The hero gets up on the spot where it fell, with the lens of before and five seconds of
        // grace. These are checked before the next step, while the grace is still whole.
        Assert.Equal((place, lens, 5), (Feet, View.cam.FieldOfView, Health.time));
        AssertNear(stand, View.Owner.Position - Feet, 0.05f);
        Run(0.2f);
        Assert.Equal((GameState.Running, "Resurrection"), (Master.GameState, Pose));
        Assert.Equal(LTUIInterface.instance!.getRoleBlood(GameDataManager.getCurrentRoleId()), Health.HealthyValue);
        Assert.Equal(1, GameDataManager.getVali(G_DataType.Resurrect_Count));

        // The cover is shown for coverShowTime of running game time. A pause of that full length
        // must leave it up, and the same span after Restore must take it down.
        Master.SaveAndPause();
        Run(GameHelper.coverShowTime);
        Master.Restore();
        Assert.True(GameHelper.isCoverShow);
        Run(GameHelper.coverShowTime);
        Assert.False(GameHelper.isCoverShow);
    }

    [Fact]
    public void WhoFallsInABounceGetsUpWithTheUsualView()
    {
        var zone = new SceneObject("Zone").Add<CameraParameterRecorder>(view => view.distance = 15);
        zone.TriggerResult();
        // Thirty metres at a speed of 20 take 1.5 seconds, so after the half second below the hero
        // is still in the air and the zone's view is still on when the crash comes.
        Raise(new CharacterBounceEvent(Feet + Vector3.UnitZ * 30, Feet, gravity: 30, speedX: 20, Hero, zone));
        Run(0.5f);
        Assert.True(Flags.isBounce && View.isCameraRecorderChange);
        Crash(ObstacleContact.TakeAllHearts);
        Run(2);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        Assert.False(Flags.isBounce || View.isCameraRecorderChange);
    }

    [Fact]
    public void ARevivedHeroGetsUpWhateverElseItIsToldAtThatMoment()
    {
        Crash(ObstacleContact.TakeAllHearts);
        Run(2);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        // The order to run comes in the same step as the revival, before the hero has got up. It
        // must not leave the hero stuck in another pose.
        Hero.Animate(AnimatorEventType.Run);
        Run(1);
        Assert.Equal("Run_Ani_Normal", Pose);
    }

    [Fact]
    public void TheTigerKeepsItsRiderSeatedUntilTheyFallIntoAPit()
    {
        Hero.skillControl.startDriverTiger();
        Run(1);
        Assert.Equal(Feet.Y, Hero.shipsContrl.Owner.Descendant("Tiger")!.Position.Y, 0.2f);
        // Both orders, to stand and to go on, would change the pose of a hero on foot. The rider
        // has to stay seated through each.
        foreach (var isStanding in new[] { true, false })
        {
            HeroHold.SetStanding(Hero, isStanding);
            Run(0.5f);
            Assert.Equal("Tiger", Pose);
        }
        Hero.skillControl.StartFly(1, FlightKind.Skill);
        Run(3);
        Assert.Equal("Tiger", Pose);
        Hero.Animate(AnimatorEventType.Fall, 1);
        Run(0.5f);
        Assert.Equal("Tiger", Pose);

        // A pit ends the ride where the flight and the fall pose did not. After the revival
        // neither the tiger nor the invincibility that came with it may remain.
        Raise(new CharacterGetDeathEvent(DeathType.Fall));
        Hero.OnDead(DeathType.Fall);
        Run(1);
        Assert.Equal(GameState.Die, Master.GameState);
        Assert.StartsWith("Dead", Pose);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        Run(2);
        Assert.Equal(("Run_Ani_Normal", false, false), (Pose, Flags.isDriverTiger, Flags.isInvicinble));
    }

    [Fact]
    public void NobodyDiesOfABlowOnceTheLineIsCrossed()
    {
        // With a single heart left this blow would be the last one, so an unchanged heart and
        // state show that it was ignored.
        Health.HealthyValue = 1;
        Master.GameState = GameState.LevelComplete;
        GameEventDispatcher.dispatcherEvent(this, new CharacterGetHurtEvent(1));
        Step();
        Assert.Equal((1, GameState.LevelComplete), (Health.HealthyValue, Master.GameState));
    }

    [Fact]
    public void AHeroWhoGetsUpByItselfDoesSoOnceAndPastTheHole()
    {
        Hero.isAutoResurrect = true;
        // The box lies three metres ahead and is nine metres wide, so the hero runs into it in
        // whichever lane.
        Box(new Vector3(0, 0, 3), new Vector3(9, 3, 1), Tags.DeathCollider, Layer.Obstacle);
        RunUntil(() => Hero.IfDie);
        var hole = Feet;

        RunUntil(() => Master.IsGameRun, limit: 1.7f);
        // The hero is set down 30 metres beyond the place of death, clear of the box that killed
        // it. The flag is used up by this, so a second death would not be answered in the same
        // way.
        AssertNear(hole + Vector3.UnitZ * 30, Feet, 0.2f);
        Assert.False(Hero.isAutoResurrect);
    }

    [Fact]
    public void ARevivalWithoutAModelStillLetsTheRunGoOn()
    {
        Crash(ObstacleContact.TakeAllHearts);
        Step();
        // The model goes while the hero lies dead, so the revival has nothing to animate and must
        // still bring the game back to running. Called with isPlayer false, it gives back one
        // heart.
        Hero.shipsContrl.DestoryPlayer();
        Hero.Resurrection(isAddResurrectCount: false, isPlayer: false);
        Run(0.2f);

        Assert.Equal((GameState.Running, 1), (Master.GameState, Health.HealthyValue));
    }

    [Fact]
    public void TenSecondsOffTheRoadEndTheRun()
    {
        Hero.ResetPosition(Feet - Vector3.UnitY * 300);
        // The limit is bracketed: at 9.9 seconds the run still goes on, at 10.1 it has ended.
        Run(9.9f);
        Assert.True(Master.IsGameRun);
        Run(0.2f);
        Assert.False(Master.IsGameRun);
    }

    [Fact]
    public void ARelayGivesANewHeroAllItsHeartsAndAReturningOneThoseItHad()
    {
        // The one heart belongs to the first hero. It has to be remembered while role 102 runs
        // with full hearts, and found again on the return to role 100.
        Health.HealthyValue = 1;
        RelayTo(102);
        Assert.Equal((2, LTUIInterface.instance!.getRoleBlood(102)), (Hero.shipsContrl.playerId, Health.HealthyValue));

        RelayTo(100);
        Assert.Equal((0, 1), (Hero.shipsContrl.playerId, Health.HealthyValue));

        static void RelayTo(int role)
        {
            GameDataManager.setVal(G_DataType.Role_Id, role);
            Assert.True(Hero.PlayerRelay(true));
            Step();
        }
    }

    [Fact]
    public void AHeroWithoutAModelIsReplacedByTheFirst()
    {
        GameDataManager.setVal(G_DataType.Role_Id, 120);
        Hero.shipsContrl.createPlayer();

        // The failed load has to be reported, and the hero then falls back to the model with id 0.
        ExpectError("人物模型加载失败");
        Assert.Equal(0, Hero.characterModelCtrl!.m_roleID);
    }

    [Fact]
    public void ARunThatEndedInTheAirOrOnTheFloorLeavesNothingToTheNext()
    {
        // The hero dies with a lane change and a jump under way, so lane, jump and ground contact
        // all hold values that the next run must not inherit.
        Press(Key.Left);
        Press(Key.Up);
        Crash(ObstacleContact.TakeAllHearts);
        Run(1);
        Gameplay.EndGame();
        Gameplay.InitNormalGround();
        Gameplay.ShowMainModelUI(RoleAni.Select);
        Gameplay.ShowSelectScene(true, default);
        Run(1);
        StartRun();
        Run(1);

        Assert.True(Hero is { IfDie: false, character: { IsJump: false, trackId: 0 }, charCtrl.IsGrounded: true });
        AssertNear(View.InitCameraPos, View.Owner.Position - Feet, 0.2f);
    }
}

/*
 * Follows the skateboard from collecting energy to the end of a ride, and through whatever
 * interrupts it. Energy makes the board ready and puts it on the hero's back, UseSlide or the B
 * key moves it under the feet, and time or a hit ends the ride. The parent of Model therefore
 * tells the state: SliderBackPos for carried or waiting, SliderFeetPos for ridden. A tub, the
 * tiger, a wall or a mech must not leave the rider standing on the board meanwhile. Tests that
 * only need a ride begin with Ride.
 */
namespace Tumbleway.Game.Tests;

public class SkateboardRideTests : HeroTest
{
    public SkateboardRideTests() : base(withServices: true)
    {
    }

    private static PlayerSliderControl Board => Hero.shipsContrl.PlayerSliderCtrl!;
    private static SceneObject Model => Board.PlayerSlideModelCtr.SliderTra!;

    [Fact]
    public void EnergyMakesTheBoardReadyAndMoreOfItMakesTheRideLonger()
    {
        Assert.Equal(5, EnergyOfABolt()); // the first ride comes soon
        // With the 5 from the bolt this makes ActivieEnergy - 1, one short of ready. The next two
        // portions go beyond the limit, and the progress still reads 1.
        Board.AddEnergy(Board.ActivieEnergy - 6);
        Assert.False(Board.IsStay);
        Board.AddEnergy(5);
        Board.AddEnergy(5);
        Assert.Equal(1, Gameplay.GetSlideProgress());
        // The board needs about a second to appear on the back after it becomes ready.
        Run(1.2f);
        Assert.True(Model.Active);
        Assert.Equal("SliderBackPos", Model.Parent!.Name);

        Press(Key.B);
        Assert.True(Flags.IsSlider && Gameplay.SkateboardIsUsing() && Gameplay.IsTutorSlideGame());
        Assert.Equal(("SliderFeetPos", 1), (Model.Parent!.Name, DataController.instance.SkateBoardUsedTimes));
        // Stops one second before the ride would end, so a little progress is left.
        Run(Board.Dur - 1);
        Assert.InRange(Gameplay.GetSlideProgress(), 0.05f, 0.1f);
        // Energy picked up during a ride lengthens it by SliderAddTime. Half a second then remains
        // after the next run, and the 1.2 seconds that follow go beyond the end.
        Board.AddEnergy(1);
        Run(Board.SliderAddTime + 0.5f);
        Assert.True(Board.IsSliding);
        Run(1.2f);
        Assert.False(Board.IsSliding || Flags.IsSlider || Flags.IsSlideDown || Model.Active);
        Assert.Equal(0, Gameplay.GetSlideProgress());
        Assert.Equal(1, EnergyOfABolt());

        static int EnergyOfABolt()
        {
            // Compares the energy before and after, so the result does not depend on how full the
            // board is. A bolt gives 5 before the first ride and 1 afterwards.
            var before = Board.CurCollectEnergy;
            PickupSpawn.Take(PickupId.BoardEnergy)!.OnContackPlayer();
            return Board.CurCollectEnergy - before;
        }
    }

    [Fact]
    public void AHitCostsTheBoardInPlaceOfAHeart()
    {
        // Pretends that an earlier ride took place, because the very first one is not ended by a
        // hit.
        DataController.instance.SkateBoardUsedTimes = 1;
        Ride();
        Crash();
        Assert.False(Board.IsSliding || Flags.IsSlider);
        Assert.Equal(3, Health.HealthyValue);
        // Lets the grace after the lost board pass, so that the second crash costs a heart.
        Run(2);
        Crash();
        Assert.Equal(2, Health.HealthyValue);
        Assert.DoesNotContain(Hero.Owner.Children, child => child.Name == "Lost" && child.Active);
    }

    [Fact]
    public void TheFirstRideLastsWhateverTheHeroRunsInto()
    {
        Ride();
        Crash();
        Assert.True(Board.IsSliding && Flags.IsSlider);
        Assert.Equal(3, Health.HealthyValue);
    }

    [Fact]
    public void ARideWaitsWhileTheHeroSitsInATub()
    {
        Ride();
        Run(1);
        Hero.Ways.Enter(static (figure, isOn) => figure.playRowing(isOn), null);
        // The ride's time must read exactly the same two seconds later: the ride is halted, not
        // just hidden.
        var ridden = Board.CurSlideTime;
        Run(2);
        Assert.Equal(("Row", "SliderBackPos", ridden), (Pose, Model.Parent!.Name, Board.CurSlideTime));

        Hero.Ways.Leave();
        Run(1);
        Assert.True(Board.IsSliding && Flags.IsSlider && Board.CurSlideTime > ridden);
        Assert.Equal("SliderFeetPos", Model.Parent.Name);
    }

    [Fact]
    public void ARideWaitsWhileTheHeroSitsOnTheTiger()
    {
        Ride();
        Run(1);
        Hero.skillControl.startDriverTiger();
        Run(1);
        Assert.Equal(("Tiger", "SliderBackPos"), (Pose, Model.Parent!.Name));

        // Ending the tiger has to bring the rider back onto the same ride without a new UseSlide.
        Hero.skillControl.Tiger.End();
        Run(0.5f);
        Assert.True(Board.IsSliding && Flags.IsSlider);
        Assert.Equal(("Run_Ani_Normal", "SliderFeetPos"), (Pose, Model.Parent!.Name));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARideWaitsWhileTheHeroClimbsAWall(bool beginsBefore)
    {
        if (beginsBefore)
        {
            Ride();
        }
        // The wall is 30 metres long with its middle at Z 20, so it ends at 20 + 15 = 35.
        var end = Box(new Vector3(2, 0, 20), new Vector3(0.4f, 8, 30), layer: Layer.Climp).Position.Z + 15;
        RunUntil(() => Flags.isClimp);
        Run(0.7f);
        if (!beginsBefore)
        {
            // Here the ride is asked for in the middle of the climb. The pose must stay that of
            // climbing, and the board appears under the feet only after the wall.
            Board.AddEnergy(Board.ActivieEnergy);
            Gameplay.UseSlide();
        }
        Assert.All(Record(() => Pose, () => Feet.Z < end - 1), pose => Assert.Equal("Climb", pose));

        RunUntil(() => !Flags.isClimp);
        Run(1);
        Assert.Equal((true, "Run_Ani_Normal", "SliderFeetPos"), (Flags.IsSlider, Pose, Model.Parent!.Name));
    }

    [Fact]
    public void AMechTakesTheRiderInAndNobodyStandsOnABoardInIt()
    {
        Ride();
        Run(1);
        Assert.Equal("OK", Hero.StartChangeToMecha(4));
        Run(0.2f);
        Assert.Equal("车出场", Pose);
        Run(1);
        // A full board and a request to ride must not put the hero on it inside the mech. Once the
        // mech is gone, UseSlide works without further energy.
        Board.AddEnergy(Board.ActivieEnergy);
        Gameplay.UseSlide();
        Run(0.2f);
        Assert.Equal(("Mecha_Stand", false), (Pose, Flags.IsSlider));

        RunUntil(() => !Flags.isChangeToMecha);
        Gameplay.UseSlide();
        Assert.True(Flags.IsSlider);
    }

    [Fact]
    public void TheRiderCarvesFlipsAndDucksAndRunsOnAfterwards()
    {
        Ride();
        Run(0.6f);
        Assert.Equal("Run_Ani_Normal", Pose);
        Press(Key.Left);
        Run(0.1f);
        Assert.Equal("CarveLeft", Pose);
        Run(0.6f);
        Press(Key.Up);
        Run(0.2f);
        Assert.Equal("Jump", Pose);
        // Waits for the jump to end, since the duck is to be seen from the riding pose.
        RunUntil(() => Pose == "Run_Ani_Normal");
        Press(Key.Down);
        Run(0.2f);
        Assert.Equal("Duck", Pose);
        RunUntil(() => !Board.IsSliding);
        Run(1);
        Assert.Equal("Run_Ani_Normal", Pose);
        Assert.NotNull(Hero.HeroAnimation!.animator!.FindClip("Sprint"));
    }

    [Fact]
    public void AFlightAndAnotherHeroFindTheBoardAsItWas()
    {
        Board.AddEnergy(Board.ActivieEnergy);
        Run(1.2f);
        // A flight hides the board without spending it, so it has to show again afterwards.
        Board.DealWithSliderModelToFly();
        Assert.False(Model.Active);
        Board.DealWithSliderModelToFlyEnd();
        Assert.True(Model.Active);
        DataController.instance.SkateBoardMgr!.GameAddMat(7037, 1);

        // The other hero has its own model, so the board must move to that model's back and still
        // be ready. What was collected in this run stays too.
        Hero.shipsContrl.Relay(1);
        Assert.True(Board.IsStay && Model.Active);
        Assert.Same(Hero.shipsContrl.Model!.SlideBackPar, Model.Parent);
        Assert.Single(DataController.instance.SkateBoardMgr.GetGameGots());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoBoardHangsOverTheHeadOfWhoFlies(bool wasReadyBefore)
    {
        // The board becomes ready either before the flight or during it. In both cases it stays
        // hidden in the air and turns up on the back after landing.
        if (wasReadyBefore)
        {
            Board.AddEnergy(Board.ActivieEnergy);
            Run(1.2f);
        }
        Hero.skillControl.StartFly(4, FlightKind.Flyer);
        RunUntil(() => Flags.isFly);
        Board.AddEnergy(Board.ActivieEnergy);
        Run(1.2f);
        Assert.False(Model.Active);

        RunUntil(() => !Flags.isFly);
        Run(0.1f);
        Assert.Equal((true, "SliderBackPos"), (Model.Active, Model.Parent!.Name));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoTakesOverForAFallenHeroGetsTheBoardToo(bool wasRiding)
    {
        Board.AddEnergy(Board.ActivieEnergy);
        if (wasRiding)
        {
            Gameplay.UseSlide();
        }
        Run(1.2f);
        Raise(new CharacterGetDeathEvent(DeathType.Fall));
        Hero.OnDead(DeathType.Fall);
        Run(1);
        LTUIInterface.instance.StartRelay(1);
        Run(2);
        // A ride under way is lost with the fallen hero, while a board that was only ready passes
        // to the next one.
        Assert.Equal((!wasRiding, !wasRiding, false), (Board.IsStay, Model.Active, Flags.IsSlider));

        Board.AddEnergy(Board.ActivieEnergy);
        Gameplay.UseSlide();
        Assert.True(Model.IsActiveInWorld);
        Assert.Same(Hero.shipsContrl.Model!.SlideFeetPar, Model.Parent);
    }

    /// <summary>Near a level's line a ride would only be lost.</summary>
    [Fact]
    public void NoRideBeginsOnceTheBoardIsPutAway()
    {
        Board.AddEnergy(Board.ActivieEnergy);
        Run(1.2f);
        Board.PutAway();
        // Once put away, the board takes no more energy, so the key finds nothing to start and no
        // ride is counted.
        Board.AddEnergy(100);
        Run(1.2f);
        Press(Key.B);
        Assert.Equal((false, false, 0, 0), (Model.Active, Flags.IsSlider, Gameplay.GetSlideProgress(), DataController.instance.SkateBoardUsedTimes));
    }

    [Fact]
    public void RowsOfCoinsTurnIntoEnergyNowAndThen()
    {
        Assert.False(Board.CanChangCoinToSliderEnergy(9));
        RunUntil(() => Board.IsChangeTimeDone);
        Assert.False(Board.CanChangCoinToSliderEnergy(4));
        // Five coins in a row are enough and four are not, but only when the waiting time is over.
        // A successful change starts the wait anew, which is why even nine are refused right after
        // it.
        Assert.True(Board.CanChangCoinToSliderEnergy(5));
        Assert.False(Board.CanChangCoinToSliderEnergy(9));
    }

    private static void Ride()
    {
        Board.AddEnergy(Board.ActivieEnergy);
        Gameplay.UseSlide();
        // Fails here if no ride began, so that a later check is not blamed for it.
        Assert.True(Flags.IsSlider);
    }
}

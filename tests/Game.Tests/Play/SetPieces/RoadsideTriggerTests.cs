/*
 * Puts single triggers in the way of a running hero and checks what they change as it passes. The
 * constructor starts a bare run on two plain pieces; Put then sets a trigger at a distance ahead,
 * and the test runs until its effect shows or a time limit is over. What a trigger needs, such as
 * a flight, a ride or gear to wear, is arranged before the hero gets there.
 */
namespace Tumbleway.Game.Tests;

/// <summary>What waits invisibly on a road, and acts on the hero who runs through.</summary>
public class RoadsideTriggerTests : RunTest
{
    public RoadsideTriggerTests()
    {
        StartBareRun();
        LayRoad(Piece(0), Piece(0));
    }

    [Fact]
    public void TheFirstSnowballEverIsExplainedAndChangesNothingAboutTheRun()
    {
        List<bool> told = [];
        // Keeps the announcements in their order, so that a begin told twice or an end told first
        // would show.
        GameEventDispatcher.addListener(SnowBallChangeEvent.Name, (_, change) => told.Add(((SnowBallChangeEvent)change).isSnowBall));
        var begin = Put("<SnowBallTrigger />", 20).Require<SnowBallTrigger>();
        Put("<SnowBallTrigger isSnowBall=\"false\" />", 40);

        RunUntil(() => told.Count == 1, limit: 5);
        // The hint is up and the first time is used up, while the hero's way of moving stays as it
        // was.
        Assert.Equal((true, false), (begin.isTutorial, begin.isFirstBalance));
        Assert.False(Hero.isRowing || Hero.isBalanceShift);
        RunUntil(() => told.Count == 2, limit: 5);
        Assert.Equal([true, false], told);
    }

    /// <summary>Its words lie over the road.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 5)]
    public void TheFirstSwimsHintLeavesWhenTheHeroHasSteeredOrElseSoonAfter(bool steers, float longestSeconds)
    {
        var begin = Put("<SwimingTrigger />", 20).Require<SwimingTrigger>();
        RunUntil(() => begin.isTutorial, limit: 5);
        // Presses left, then right, half a second apart. The check at the top of the second round
        // shows that one direction alone does not send the hint away.
        for (var move = 0; steers && move < 2; move++)
        {
            Assert.True(begin.isTutorial);
            Input.FeedKeyStroke(move == 0 ? Key.Left : Key.Right);
            Run(0.5f);
        }
        RunUntil(() => !begin.isTutorial, longestSeconds);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void OnAStretchWithoutRideSkillsOnlyTheFirstAnimalEndsItsFlight(int ride, bool fliesOn)
    {
        Hero.skillControl.StartFly(20, FlightKind.Skill);
        RunUntil(() => Hero.character.isFly, limit: 2);
        (Hero.character.isRide, Hero.shipsContrl.driverId) = (true, ride);
        Put("<DriverStopTrigger driverStopType=\"Enter\" />", 100);
        Put("<DriverStopTrigger driverStopType=\"Exit\" />", 200);

        RunUntil(() => Hero.character.isRideStop, limit: 5);
        // One more step, since the end of the flight may follow the flag.
        Step();
        Assert.Equal(fliesOn, Hero.character.isFly);
        RunUntil(() => !Hero.character.isRideStop, limit: 20);
    }

    [Fact]
    public void GearThatLiesOnTheRoadIsPutOnByWhoeverRunsThroughIt()
    {
        WriteContent("Equipment/Equipment_3.xml", "<Object />");
        var worn = new SceneObject("Worn") { Active = false };
        // The figure has one thing to wear, with id 2 and switched off; putting it on has to
        // switch it on.
        Hero.characterModelCtrl!.modelTrans!.Require<EquipModeInfo>().equip_Game = [new() { equipId = 2, equip = worn }];
        Road.isEquipRoad = true;
        var stand = Put("<CreateEquipTrigger />", 20).Require<CreateEquipTrigger>();
        Assert.Equal(3, stand.equip!.LocalScale.X);

        RunUntil(() => stand.equip is null, limit: 5);
        // The hero's equipId is a set of bits here: id 2 appears as 1 << 2 = 4.
        Assert.Equal((true, 1 << 2), (worn.Active, Hero.equipId));
    }

    [Fact]
    public void AHoleBeforeAGateLosesItsPlateAndCostsOneHeartAndTheGate()
    {
        // The dead zone starts its ray from the object three units above the gate, over a plate on
        // the Ground layer.
        var gate = Template.Parse("""
            <Object>
              <TimeTravelEntranceGroup />
              <Object name="Plate" layer="Ground"><BoxShape centre="0 0.2 0" size="9 0.2 6" /></Object>
              <Use template="Build/Parts/Gate"><TimeTravelDeadZoneTrigger rayPoint="Above" /><Object name="Above" position="0 3 0" /></Use>
            </Object>
            """).Copy();
        gate.Position = new(0, 0, Hero.Owner.Position.Z + 30);
        var plate = gate.Children[0];
        var hearts = Hero.character.healthy.HealthyValue;
        Step(3);
        // The plate has to be gone long before the hero, still almost 30 units away, can step on
        // it.
        Assert.False(plate.Active);

        RunUntil(() => !gate.Active, limit: 5);
        Run(1);
        Assert.Equal(hearts - 1, Hero.character.healthy.HealthyValue);
        // With the gate gone the plate is back, so the road is whole again for whoever comes
        // after.
        Assert.True(plate.Active);
    }

    /// <summary>
    /// The distance counts from where the hero is at the moment of the call, so two triggers put
    /// down in a row keep their order.
    /// </summary>
    private static SceneObject Put(string trigger, float along)
    {
        var made = Template.Parse($"<Use template=\"Build/Parts/Gate\">{trigger}</Use>").Copy();
        made.Position = new(0, 0, Hero.Owner.Position.Z + along);
        return made;
    }
}

/*
 * Puts the hero on an animal, makes it grow, and lets an obstacle end the ride.
 */
namespace Tumbleway.Game.Tests;

public class RideAnimalTests : RunTest
{
    [Fact]
    public void ItCarriesTheHeroUntilSomethingIsInTheWay()
    {
        StartRun();
        var rig = Hero.shipsContrl;
        Assert.True(new VessaUIGameInterface().UseDriver(1));
        Assert.Equal(("driverBone", true), (rig.PlayerContainer.Parent!.Name, Hero.character.isRide));

        // Whatever starts the skill's clip twice, the animal grows once.
        var ride = rig.driverModelCtrl!;
        ride.onSkillStartAniStart();
        ride.onSkillStartAniStart();
        Assert.Equal(1.5f, rig.DriverContainer.LocalScale.X);

        // Clears the flash first, so the invincibility found below comes from the lost ride.
        rig.healthy.ResetFlash();
        rig.CheckHitObs();
        Step();
        // The obstacle takes the animal and not the rider: the hero hangs on the rig again and is
        // invincible for now.
        Assert.Equal((rig.Owner, false, true), (rig.PlayerContainer.Parent, Hero.character.isRide, rig.healthy.isInvincible));
        Assert.Equal(1, rig.DriverContainer.LocalScale.X);
    }
}

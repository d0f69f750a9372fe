/*
 * On contact with the hero's body it sets isRideStop from driverStopType, and on Enter it may also
 * end a ride already under way.
 */
namespace Tumbleway.Game;

public enum DriverStopType { Enter, Exit }

/// <summary>Begins or ends a stretch on which a ride's skill can't be used.</summary>
public sealed class DriverStopTrigger : Component
{
    public DriverStopType driverStopType;

    protected override void ContactBegan(Shape other)
    {
        if (!other.IsHeroBody() || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        hero.character.isRideStop = driverStopType == DriverStopType.Enter;
        // An Exit trigger has just cleared isRideStop, so it fails here; on Enter, only driverId 0
        // is ended.
        if (hero.character is { isRideStop: true, isRide: true } && hero.shipsContrl.driverId == 0)
        {
            hero.skillControl.EndFly();
            hero.skillControl.endSkill(SkillType.RIDE_DRIVER);
        }
    }
}

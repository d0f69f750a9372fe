namespace Tumbleway.Game;

/// <summary>Lets flights from here on go higher.</summary>
public sealed class EagleTrigger : Component
{
    /// <summary>The ride animal that can climb while it flies.</summary>
    private const int Eagle = 0;

    public float height;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && PlayerControl.Instance is { skillControl: { } skills } hero)
        {
            skills.targetFlyHeight = height + skills.flyHeight;
            skills.isFlyUp |= hero.character.isRide && hero.shipsContrl.driverId == Eagle;
        }
    }
}

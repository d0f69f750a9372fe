namespace Tumbleway.Game;

/// <summary>Flies straight ahead for a while and then waits to be thrown again.</summary>
public sealed class WeaponBulletControl : Component
{
    /// <summary>Metres a second.</summary>
    public float bulletSpeed = 40;

    /// <summary>The seconds left.</summary>
    public float bulletTime = 4;

    protected override void Step()
    {
        bulletTime -= Clock.Delta;
        if (bulletTime <= 0)
        {
            Owner.Active = false;
        }
        else
        {
            Owner.Position += Owner.Forward * bulletSpeed * Clock.Delta;
        }
    }
}

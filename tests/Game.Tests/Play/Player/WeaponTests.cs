/*
 * Lets a toy weapon shoot, checks the pace and the way of its bullets, then puts it away and calls
 * up another.
 */
namespace Tumbleway.Game.Tests;

public class WeaponTests : HeroTest
{
    [Fact]
    public void AShotASecondFliesStraightAheadAndIsUsedAgain()
    {
        WriteContent("Weapon/Weapon1.xml", """<Object><Object name="weaponStart" position="0 0 0.5" /></Object>""");
        var toy = Hero.Owner.Add<WeaponControl>();
        toy.bulletTime = 1.5f;
        toy.Init();
        Step(2);
        var first = Assert.Single(Shots);
        Assert.InRange(first.Owner.Position.Z - Feet.Z, 0, 3);
        Run(1);
        Assert.Equal(2, Shots.Count);
        Assert.InRange(first.Owner.Position.Z - Feet.Z, 15, 25);
        Run(1.5f);
        // The first bullet's 1.5 seconds are over by now, and later shots still need no third one.
        Assert.Equal(2, Shots.Count);

        toy.HideWeapon();
        toy.SetHasBullet(false);
        Run(2);
        Assert.DoesNotContain(Shots, shot => shot.Owner.Active);
        toy.CreatWeapon(0);
        Assert.True(toy.hasWeapon);
    }

    /// <summary>
    /// Goes from one bullet to its parent, so that bullets switched off beside it are counted as
    /// well.
    /// </summary>
    private static List<WeaponBulletControl> Shots =>
        World.First<WeaponBulletControl>() is { } shot
            ? shot.Owner.Parent!.GetAllInChildren<WeaponBulletControl>(includeInactive: true)
            : [];
}

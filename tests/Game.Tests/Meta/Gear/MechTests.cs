namespace Tumbleway.Game.Tests;

public class MechTests : GameTest
{
    public MechTests() => StartServices();

    private static MechConfig Rumble => MechManage.instance.getMechByItemId((int)ItemIDCustom.Mech)!;

    [Fact]
    public void EachHeroOfTheCarouselHasAMechAndEchoHasNone()
    {
        for (var hero = 0; hero < MechManage.instance.getMechCount(); hero++)
        {
            var mech = RoleManager.instance.getRoleAttrsByItemID(RoleManager.FirstRoleId + hero)!.mechConfig!;
            Assert.Equal(hero + 1, mech.index);
            Assert.Equal(SkillTypeV2.Mech, mech.Skill!.skillTypeV2);
        }
        Assert.Equal(6, MechManage.instance.getMechCount());
        Assert.Null(RoleManager.instance.getRoleAttrsByItemID(RoleManager.FirstRoleId + 6)!.mechConfig);
    }

    [Fact]
    public void AHigherLevelMakesTheRideLongerAndTheRestShorter()
    {
        Rumble.dealSuccess(DealReason.Unlock, 1);
        var (ride, rest) = (Rumble.Skill!.duration, Rumble.Skill.cdTime);
        Rumble.dealSuccess(DealReason.QuickUpgrade, 5);

        Assert.Equal((10, 18), (ride, Rumble.Skill.duration));
        Assert.True(Rumble.Skill.cdTime < rest);
    }

    [Fact]
    public void OneMechAtATimeIsOnTrialUntilItsRideIsOver()
    {
        MechManage.StartTrial(Rumble);
        Assert.Equal((true, false), (MechManage.isFreeUse(Rumble.itemID), MechManage.isFreeUse(Rumble.itemID + 1)));
        Assert.False(Rumble.isGet());

        Restart();
        StartServices();
        Assert.True(MechManage.isFreeUse(Rumble.itemID));
        MechManage.EndTrial();
        Assert.False(MechManage.isFreeUse(Rumble.itemID));
    }
}

namespace Tumbleway.Game.Tests;

public class ClubTests : HubTest
{
    private static DataController Profile => DataController.instance;

    /// <summary>The shop always leads to the club.</summary>
    [Theory]
    [InlineData(799, false)]
    [InlineData(800, true)]
    public void OtherScreensShowTheClubOnlyToWhoCanPayForIt(int diamonds, bool isShown)
    {
        OpenHub();
        Give(ItemID.Diamond, diamonds - GameHelper.s_itemDiamond.Count);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        Play("press Map; wait 1; press L1; wait 1");
        Assert.Equal(isShown, UI_ModelLevelShowPanel.instance!.m_rewardVIP.Owner.Active);
        Play("key Escape; wait 0.5; key Escape; wait 1; press Play; wait 0.5; press Duels; wait 0.5");
        Assert.Equal(isShown, CanPress("Club"));
        Play("key Escape; wait 0.5; key Escape; wait 0.5; press Shop; wait 0.5");
        Assert.True(CanPress("VipClub"));
    }

    /// <summary>Joined on one day, and of use on the next: a gift, another go, and levels that take no stamina.</summary>
    [Fact]
    public void AMemberHasAGoodSecondDay()
    {
        OpenHub();
        Give(ItemID.Diamond, 800);
        Play("press Shop; wait 0.5; press VipClub; wait 1; press Buy; press Hooray; wait 1; key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, "PetGlim"), (TopPanel, PetManager.instance.Chosen?.Iitem.name));

        Now = Now.AddDays(1);
        Profile.UpdatePerDay();
        var coins = Coins;
        Play("press Shop; wait 0.5; press VipClub; wait 1; press Collect; wait 1; key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal(coins + 300, Coins);

        Play("wait 3; press Start; until GameRunPanel; wait 4");
        Hero.character.healthy.SetDead(default);
        Play("press Gift; wait 3");
        Assert.Equal((true, false), (Master.IsGameRun, Profile.vipcanTodayResurrec));

        var points = PhysicalSystem.instance.getPhysicalPoint();
        Assert.Equal(EnterGameResult.Success, ModelLevelManager.instance.CheckCanGame(usePhysic: true, 5));
        Assert.Equal(points, PhysicalSystem.instance.getPhysicalPoint());
    }
}

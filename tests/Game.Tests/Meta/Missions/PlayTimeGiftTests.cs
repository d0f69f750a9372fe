namespace Tumbleway.Game.Tests;

public class PlayTimeGiftTests : HubTest
{
    private static Online_Reward_Mananger Gifts => Online_Reward_Mananger.instance;

    [Fact]
    public void EachGiftWaitsForItsTimeAndIsTakenOnce()
    {
        StartServices();
        List<(int Minutes, int Coins)> given = [];
        foreach (var minutes in (int[])[3, 10, 30, 59, 59])
        {
            var wait = Gifts.SecondsLeft / 60;
            Now = Now.AddMinutes(minutes).AddSeconds(-1);
            Assert.Empty(Gifts.TrueGetNormalReward());
            Now = Now.AddSeconds(1);
            given.Add((wait, Gifts.TrueGetNormalReward()[0].Count));
            Assert.Empty(Gifts.TrueGetNormalReward());
        }
        Assert.Equal([(3, 50), (10, 60), (30, 80), (59, 100), (59, 100)], given);
        Assert.Equal(2000 + 390, Coins);
    }

    [Fact]
    public void AClockSetBackWaitsNoLongerThanUsual()
    {
        StartServices();
        Now = new DateTime(2026, 1, 11, 12, 0, 0);
        _ = Gifts.SecondsLeft;
        Now = Now.AddMinutes(3);
        Gifts.TrueGetNormalReward();
        Assert.Equal(600, Gifts.SecondsLeft);

        Now = Now.AddHours(-2);
        Assert.Equal(600, Gifts.Watch());
        Now = Now.AddMinutes(4);
        Assert.Equal(360, Gifts.SecondsLeft);
    }

    [Fact]
    public void WhoWaitsOverMidnightGoesOnWaiting()
    {
        StartServices();
        Now = new DateTime(2026, 1, 11, 23, 58, 30);
        Assert.Equal(180, Gifts.SecondsLeft);
        Now = Now.AddMinutes(2);
        Assert.Equal(60, Gifts.SecondsLeft);
        Now = Now.AddMinutes(1);
        Assert.NotEmpty(Gifts.TrueGetNormalReward());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGiftWhoseTimeHasComeStaysTheSameOvernight(bool wasSeen)
    {
        StartServices();
        Now = new DateTime(2026, 1, 11, 12, 0, 0);
        _ = Gifts.SecondsLeft;
        Now = Now.AddMinutes(3);
        Gifts.TrueGetNormalReward();
        Now = Now.AddMinutes(10);
        Assert.True(!wasSeen || Gifts.Watch() == 0);

        Now = Now.AddDays(7);
        Assert.True(Gifts.isCanGetFree);
        Assert.Equal([60, 1], Gifts.TrueGetNormalReward().Select(item => item.Count));
        Assert.False(Gifts.isCanGetFree);
    }

    [Fact]
    public void TheHubLeadsToTheGiftAndSellsALargerOneMeanwhile()
    {
        OpenHub();
        Play("press Gifts; press PlayTime; wait 0.5; press Buy; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((2300, 15, false), (Coins, GameHelper.s_itemDiamond.Count, CanPress("Open")));

        Now = Now.AddMinutes(3);
        Play("wait 0.2; key Enter; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((2350, false), (Coins, CanPress("Open")));

        ItemManager.instance.AddItem(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Assert.False(CanPress("Buy"));
        Play("press Leave; wait 0.5; press PlayTime; wait 0.5; press Buy; wait 0.5");
        Assert.Equal((2350, UIShortfall.c_name), (Coins, TopPanel));
        Play("key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void AGiftCallsFromItsTrayAsSoonAsItIsReady()
    {
        OpenHub();
        Assert.False(IsCalling());
        Now = Now.AddMinutes(3);
        Run(1.5f);
        Assert.True(IsCalling());
        Play("press Gifts; press PlayTime; wait 0.5; press Open; key Escape; wait 1.5");
        Assert.False(IsCalling());

        static bool IsCalling() => Hub.Owner.Descendant("PlayTime")!.Child("RedPoint")!.Active;
    }
}

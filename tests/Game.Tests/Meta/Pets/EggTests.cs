namespace Tumbleway.Game.Tests;

public class EggTests : HubTest
{
    private const int Fragment = 1047;

    private static PetRewardManager Eggs => PetRewardManager.instance;

    private static int Diamonds => CountOf((int)ItemID.Diamond);

    [Fact]
    public void ThreeTenDrawsBringTheLamplighterAndNoFragmentsAfterwards()
    {
        StartServices();
        var draws = Enumerable.Range(0, 7).Select(_ => Eggs.Draw(OpenEggParam.Luma, EggType.Advanced)).ToList();
        Assert.All(draws, draw => Assert.Equal(10, draw.Rewards.Count));
        Assert.Equal([false, false, true, false, false, false, false], draws.Select(draw => draw.IsComplete));
        Assert.Equal((1, 0), (CountOf(Luma), CountOf(Fragment)));
        Assert.DoesNotContain(draws.Skip(3), draw => draw.Rewards.Exists(reward => reward.itemId == Fragment));
    }

    [Fact]
    public void WhoHasTheLamplighterKeepsTheFragmentsThatAreLeft()
    {
        StartServices();
        ItemManager.instance.AddItem(Fragment, 120);
        ItemManager.instance.AddItem(Luma, 1);
        Assert.False(Eggs.Draw(OpenEggParam.Luma, EggType.Advanced).IsComplete);
        Assert.Equal((1, 120), (CountOf(Luma), CountOf(Fragment)));
    }

    [Fact]
    public void WhoPressesTheEggOpensTheFreeOneAndIsNeverAskedToBuyTen()
    {
        OpenHub();
        Give(ItemID.Diamond, 100);
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Run(1);
        void PressTheEgg() => PointerRouter.Tap(OpenEggUI.instance!.Nest.Layout().CanvasBounds.Centre);
        PressTheEgg();
        Play("wait 3");
        Assert.Equal((EggRewardUI.c_name, false), (TopPanel, OpenEggUI.instance!.isNormalFree()));

        Play("press Next; wait 5");
        PressTheEgg();
        Run(1);
        Assert.Equal(OpenEggUI.c_name, TopPanel);
    }

    [Fact]
    public void TheFreeEggComesBackTheNextDay()
    {
        OpenHub();
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        var before = Diamonds;
        Play("wait 0.3; press One; wait 3; press Next; wait 0.5");
        Assert.Equal((before, false), (Diamonds, OpenEggUI.instance!.isNormalFree()));

        Play("press One; wait 3; press Next; wait 0.5");
        Assert.Equal(before - 6, Diamonds);

        Now += TimeSpan.FromHours(21);
        Assert.True(OpenEggUI.instance.isNormalFree());

        // A clock that goes back makes nobody wait longer than a day.
        Play("wait 1.2; press One; wait 3; press Next; wait 0.5");
        Now -= TimeSpan.FromDays(40);
        Assert.True(OpenEggUI.FreeFrom(20) <= Clock.Now + TimeSpan.FromHours(20));
    }

    [Fact]
    public void TheLastFragmentCallsTheLamplighterWhereverItCameFrom()
    {
        OpenHub();
        Give((ItemID)Fragment, 99);
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Assert.False(OpenEggUI.instance!.Come.Active);
        ItemManager.instance.AddItem(Fragment, 1);
        OpenEggUI.instance.Refresh();
        Play("wait 0.3; press Come; wait 2");
        Assert.Equal((1, 0, false), (CountOf(Luma), CountOf(Fragment), OpenEggUI.instance.Come.Active));
    }

    [Fact]
    public void AfterTenEggsTheFreeOneIsStillOfferedFree()
    {
        OpenHub();
        Give(ItemID.Diamond, 100);
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Play("wait 0.3; press Ten; press OK; wait 8");
        var one = EggRewardUI.instance!.m_buttonOne;
        Assert.Equal(("Free!", false), (one.m_labelButton!.ShownText, one.m_objectPay!.Active));
    }

    [Fact]
    public void ADrawThatIsCutOffKeepsPriceAndPrizesTogether()
    {
        OpenHub();
        Give(ItemID.Diamond, 100);
        var before = Diamonds;
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Play("wait 0.3; press Ten; press OK; wait 0.6");
        Restart();
        StartServices();
        Assert.Equal((before - 50, 34), (Diamonds, CountOf(Fragment)));
        Assert.Equal(33,
            Eggs.Draw(OpenEggParam.Luma, EggType.Advanced).Rewards.Where(reward => reward.itemId == Fragment).Sum(reward => reward.Count));
    }

    private static int CountOf(int itemId) => ItemManager.instance.GetItem(itemId).Count;
}

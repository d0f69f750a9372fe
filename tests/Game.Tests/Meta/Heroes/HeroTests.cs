namespace Tumbleway.Game.Tests;

public class HeroTests : GameTest
{
    private const int Pip = 100;
    private const int Luma = 101;
    private const int Bo = 102;
    private const int HeroFragments = 1047;
    private const int RankCrown = 1048;

    public HeroTests() => StartServices();

    private static RoleManager Roles => RoleManager.instance;

    private static ItemManager Items => ItemManager.instance;

    [Fact]
    public void APriceIsMissedEarnedByAVideoAndPaidAndAllIsThereAfterARestart()
    {
        using (var journal = RestartFromDisk())
        {
            var magnet = Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Magnet);
            List<bool> answers = [];
            Items.AddItem(ItemID.Coin, 300 - GameHelper.s_itemCoin.Count);
            Run(1);

            GameHelper.dealPay(magnet, DealReason.Upgrade, answers.Add);
            World.First<UIShortfall>()!.OnClickOK();
            Run(6);
            GameHelper.dealPay(magnet, DealReason.Upgrade, answers.Add);
            GameHelper.dealPay(Roles.getRoleAttr(Pip)!, DealReason.Upgrade, answers.Add);

            Assert.Equal([false, true, true], answers);
        }

        using (RestartFromDisk())
        {
            Assert.Equal(300 + 1500 - 600 - 600, GameHelper.s_itemCoin.Count);
            Assert.Equal(12, Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Magnet).CurDurTime);
            Assert.Equal(1050, AdditionManager.instance.CalcScoreResult(1000), 0.01f);
        }
    }

    /// <summary>Gifts hold pieces of Luma. They go on being worth something when she is there.</summary>
    [Fact]
    public void APieceOfAHeroWhoHasJoinedComesAsPetCoins()
    {
        ModelLevelReward Gift() => ModelLevelRewardManage.instance.getRewardByLevel(1)!;
        Gift().getReward();
        Assert.Equal((5, 0), (Items.GetItem(HeroFragments).Count, Items.GetItem(ItemID.Suipian1).Count));

        Items.AddItem(Luma, 1);
        Gift().getReward();
        Assert.Equal((5, 1), (Items.GetItem(HeroFragments).Count, Items.GetItem(ItemID.Suipian1).Count));
    }

    [Fact]
    public void EveryHeroCanBeBoughtAndRaisedToTheTop()
    {
        Items.AddItem(ItemID.Coin, 10_000_000);
        Items.AddItem(ItemID.Diamond, 100_000);
        Items.AddItem(HeroFragments, 100);
        Items.AddItem(RankCrown, 1);
        foreach (var role in Roles.Roles)
        {
            var skill = SkillConfigManager.getSkill(role.skillID)!;
            GameHelper.dealPay(role, DealReason.Unlock, Assert.True);
            GameHelper.dealPay(role, DealReason.UnlockExtended, Assert.True);
            GameHelper.dealPay(skill, DealReason.Unlock, Assert.True);
            foreach (var data in (IPayData[])[role, skill, .. Roles.RolePropDic[role.itemID].Values])
            {
                for (var level = 1; level < GameHelper.getMaxLevelLogic(data); level++)
                {
                    GameHelper.dealPay(data, DealReason.Upgrade, Assert.True);
                }

                Assert.True(data.isGet() && GameHelper.isMaxLevel(data));
            }

            Assert.True(role.isGetExtened());
            Assert.Equal(Enum.GetValues<TypeProp>(), Roles.RolePropDic[role.itemID].Keys);
        }

        Assert.Empty(GameHelper.getListAvailableUpgrade(Roles));
    }

    [Theory]
    [InlineData(3, 6)]
    [InlineData(7, 10)]
    public void AQuickUpgradeReachesIntoTheNextStageIfThereIsOne(int from, int to)
    {
        Items.AddItem(ItemID.Diamond, 1000);
        Items.UpgradeItemTo(Pip, from);

        GameHelper.dealPay(Roles.getRoleAttr(0)!, DealReason.QuickUpgrade);

        Assert.Equal(to, Items.GetItem(Pip).Level);
    }

    [Fact]
    public void TrialsAreHandedOutOnceAndNoneOutlastsARestart()
    {
        Assert.True(Roles.getRoleAttr(Bo)!.isFreeUse);
        Roles.getRoleAttr(Bo)!.FreeUseCountRecord = 0;
        (Roles.curFreeRoleID, Roles.curRoleID) = (Bo, 0);

        Restart();
        StartServices();

        Assert.Equal((0, false, Pip), (Roles.getRoleAttr(Bo)!.FreeUseCount, Roles.hasFreeRoleID(), Roles.ICurrentID));
    }

    [Fact]
    public void ARelayTakesOwnedHeroesFirstAndEachOnlyOnce()
    {
        Items.AddItem(101, 1);
        Items.AddItem(Bo, 1);
        List<int> order = [];

        while (order.Count < 20 && Roles.getNextShowRoleRelay() is { } next)
        {
            order.Add(next.itemID);
            GameDataManager.setVal(G_DataType.Role_Id, next.itemID);
        }

        Assert.Equal([Bo, 105, 104, 103], order);
    }

    [Fact]
    public void ThreeRelaysUseUpTheDay()
    {
        for (var relay = 0; relay < 3; relay++)
        {
            Assert.True(Roles.isCanRelay());
            Roles.SetRelayCount();
        }

        Assert.False(Roles.isCanRelay());
        Now = Now.AddDays(1);
        Assert.True(Roles.isCanRelay());
    }

    [Fact]
    public void AHelperIsNeverTheHeroOfTheRun() =>
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(104, Roles.GetRandomHelpRoleId(Bo)));

    private static SettingsJournal RestartFromDisk()
    {
        Restart();
        var journal = SettingsJournal.Open(Device.DataFolder);
        Settings.Store = journal;
        StartServices();
        return journal;
    }
}

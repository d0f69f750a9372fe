namespace Tumbleway.Game.Tests;

public class PaymentTests : GameTest
{
    private const int Fragment = 1040;
    private const string Untouched = "100 10 5";

    private readonly Trinket trinket = new();
    private readonly List<bool> answers = [];

    public PaymentTests()
    {
        StartServices();
        Hold((int)ItemID.Coin, 100);
        Hold((int)ItemID.Diamond, 10);
        Hold(Fragment, 5);
    }

    /// <summary>Coins, diamonds and fragments.</summary>
    private static string Held =>
        string.Join(' ', new[] { (int)ItemID.Coin, (int)ItemID.Diamond, Fragment }.Select(id => ItemManager.instance.GetItem(id).Count));

    [Theory]
    [InlineData(10, 0, 0, 10, false, false, 9)]
    [InlineData(10, 10, 0, 10, true, false, 10)]
    [InlineData(10, 13, 1, 20, false, false, 7)]
    [InlineData(10, 20, 1, 20, true, false, 10)]
    [InlineData(10, 30, 2, 30, false, true, 10)]
    [InlineData(10, 31, 2, 30, false, true, 10)]
    [InlineData(0, 4, 0, 0, false, true, -4)]
    public void LevelsFallIntoStages(
        int stageLevels, int level, int rebirths, int stageEnd, bool rebirthIsNext, bool isMax, int left)
    {
        var data = new Trinket { StageLevels = stageLevels, Iitem = { Level = level } };

        Assert.Equal((rebirths, stageEnd), (GameHelper.getRebornCount(data), GameHelper.getRebornLevel(data)));
        Assert.Equal((rebirthIsNext, isMax), (GameHelper.isRebornLevel(data), GameHelper.isMaxLevel(data)));
        Assert.Equal(left, GameHelper.getButtonSubscript(data));
    }

    [Theory]
    [InlineData(DealReason.Unlock, 3, false, DealReason.Unlock, Trinket.UnlockPrice, 3)]
    [InlineData(DealReason.Upgrade, 3, false, DealReason.Upgrade, Trinket.UpgradePrice, 4)]
    [InlineData(DealReason.QuickUpgrade, 13, false, DealReason.QuickUpgrade, Trinket.QuickUpgradePrice, 20)]
    [InlineData(DealReason.QuickUpgrade, 13, true, DealReason.QuickReborn, Trinket.QuickRebornPrice, 20)]
    [InlineData(DealReason.QuickUpgrade, 23, true, DealReason.QuickUpgrade, Trinket.QuickUpgradePrice, 30)]
    [InlineData(DealReason.UnlockExtended, 3, false, DealReason.Other, Deal.NoPrice, -1)]
    public void AWishComesToADeal(DealReason asked, int level, bool rebirthIsQuick, DealReason charged, int priceId, int toLevel) =>
        Assert.Equal(
            new Deal(charged, priceId, toLevel),
            Deal.For(new Trinket { RebirthIsQuick = rebirthIsQuick, Iitem = { Level = level } }, asked));

    [Theory]
    [InlineData(0, 0, 0, 0, true, Untouched, null)]
    [InlineData(100, 10, 5, 0, true, "0 0 0", null)]
    [InlineData(101, 11, 0, 0, false, Untouched, ItemID.Coin)]
    [InlineData(100, 11, 0, 0, false, Untouched, ItemID.Diamond)]
    [InlineData(100, 0, 6, 0, false, Untouched, null)]
    [InlineData(101, 0, 6, 0, false, Untouched, null)] // no video for coins that wouldn't do
    [InlineData(0, 0, 0, 6, true, Untouched, null)]
    [InlineData(40, 5, 0, 6, true, "60 10 5", null)]
    [InlineData(0, 5, 0, 6, true, "100 5 5", null)]
    [InlineData(101, 5, 0, 6, false, Untouched, ItemID.Coin)]
    [InlineData(0, 0, 5, 6, true, "100 10 0", null)]
    [InlineData(0, 0, 6, 6, false, Untouched, null)]
    public void APaymentChargesOnceGrantsOnceAndAnswersOnce(
        int coins, int diamonds, int fragments, float money, bool succeeds, string held, ItemID? offered)
    {
        SetPrice(coins, diamonds, fragments, money);

        GameHelper.dealPay(trinket, DealReason.Upgrade, answers.Add);

        AssertOutcome(succeeds, held);
        Assert.Equal(offered, UIManager.instance.GetPanel(UIShortfall.c_name) is { Active: true } offer ? (ItemID)offer.Require<UIShortfall>().Shortfall.Item : null);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, true, Untouched)]
    [InlineData(40, 5, 0, 0, true, "60 10 5")]
    [InlineData(40, 0, 5, 0, true, "60 10 0")]
    [InlineData(101, 0, 5, 0, true, "100 10 0")]
    [InlineData(0, 11, 0, 0, false, Untouched)]
    [InlineData(0, 0, 6, 0, false, Untouched)]
    [InlineData(0, 0, 0, 6, false, Untouched)]
    public void TheDirectPaymentTakesFragmentsOrCurrency(
        int coins, int diamonds, int fragments, float money, bool succeeds, string held)
    {
        List<(int, int)> changes = [];
        GameHelper.addListenerLevelChange((_, from, to) => changes.Add((from, to)));

        GameHelper.dealPay(SetPrice(coins, diamonds, fragments, money), trinket, 2, DealReason.Upgrade, answers.Add);

        AssertOutcome(succeeds, held);
        Assert.Equal(succeeds ? [(1, 2)] : [], changes);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, true)]
    [InlineData(101, 10, 0, 0, true)]
    [InlineData(101, 0, 5, 6, true)]
    [InlineData(101, 0, 0, 0, false)]
    [InlineData(1, 0, 0, 6, false)]
    public void WhatThePlayerCanAffordIsKnownBeforehand(int coins, int diamonds, int fragments, float money, bool affordable)
    {
        SetPrice(coins, diamonds, fragments, money);

        Assert.Equal(affordable, GameHelper.isUpgradeDontPay(trinket));
    }

    [Fact]
    public void AMissingPriceIsReportedAndRefused()
    {
        GameHelper.dealPay(trinket, DealReason.Other, answers.Add);

        ExpectError("no price -1");
        AssertOutcome(false, Untouched);
    }

    [Fact]
    public void TheChargeAndTheGrantAreSavedAsOne()
    {
        Hold((int)ItemID.Coin, 100_000);
        var store = new CountingStore();
        foreach (var key in Settings.Store.Keys)
        {
            store.Apply(SettingChanges.Of(key, Settings.GetLetters(key)));
        }
        Settings.Store = store;
        store.Entries = 0;

        GameHelper.dealPay(RoleManager.instance.getRoleAttr(102)!, DealReason.Unlock, answers.Add);

        Assert.Equal((true, 1), (Assert.Single(answers), store.Entries));
    }

    [Fact]
    public void WhateverIsBoughtIsSpentOnceForTheGoals()
    {
        var (coins, diamonds) = (Spent(AchievementType.ConsumeCoin), Spent(AchievementType.ConsumeDiamond));

        GameHelper.dealPay(trinket.Iitem.itemId, SetPrice(0, 3, 0, 0), PayPosCustom.AUTO, answers.Add);
        ItemManager.instance.UseItem(ItemID.Diamond, 2);
        SetPrice(40, 0, 0, 0);
        GameHelper.dealPay(trinket, DealReason.Upgrade);
        SetPrice(50, 0, 0, 6);
        GameHelper.dealPay(trinket, DealReason.Upgrade);

        Assert.Equal((coins + 90, diamonds + 5), (Spent(AchievementType.ConsumeCoin), Spent(AchievementType.ConsumeDiamond)));

        static int Spent(AchievementType type) =>
            DataController.instance.AchievementMgr!.GetAchieveList().Single(goal => goal.Type == type).Progress;
    }

    private static void Hold(int itemId, int count) =>
        ItemManager.instance.AddItem(itemId, count - ItemManager.instance.GetItem(itemId).Count);

    private PayConfigItem SetPrice(int coins, int diamonds, int fragments, float money)
    {
        var price = new PayConfigItem
        {
            id = Trinket.UpgradePrice,
            priceInCoin = coins,
            priceInDiamond = diamonds,
            priceInMoney = money,
            buyInFragmentId = fragments > 0 ? Fragment : 0,
            priceInFragment = fragments,
        };
        FileUtil.writeConfigToFile(PayConfigManager.Pay_Config_File_Name, new[] { price });
        FileUtil.ReloadConfig(PayConfigManager.Pay_Config_File_Name);
        return price;
    }

    private void AssertOutcome(bool succeeds, string held)
    {
        Assert.Equal([succeeds], answers);
        Assert.Equal(succeeds ? [(DealReason.Upgrade, 2)] : [], trinket.Grants);
        Assert.Equal(held, Held);
    }

    private sealed class CountingStore : SettingsStore
    {
        public int Entries { get; set; }

        public override void Apply(SettingChanges changes)
        {
            Entries++;
            base.Apply(changes);
        }
    }
}

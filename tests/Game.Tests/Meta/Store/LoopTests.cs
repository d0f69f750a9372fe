namespace Tumbleway.Game.Tests;

/// <summary>Ways in which the tables could let coins or diamonds breed without end.</summary>
public class LoopTests : GameTest
{
    private const int CoinsPerDiamond = 100;
    private const int CoinsForASparePiece = 1000;
    private const double MostReturned = 0.6;

    public LoopTests() => StartServices();

    [Fact]
    public void WhatIsBoughtGivesBackMuchLessThanItsPrice()
    {
        var draws = FileUtil.LoadRows<ChestBoxJackpot>("ChestBoxJackpot").ConvertAll(static jackpot =>
            jackpot.jackpotItemList.Sum(static entry => entry.weight * Worth(entry.itemid, entry.itemcount)) / 100.0);
        var chests =
            from chest in FileUtil.LoadRows<ChestBoxShowItem>("ChestBoxShowItem")
            where chest.boxType is BoxType.Coins or BoxType.Diamonds
            select ($"chest {chest.boxId}", Worth((int)chest.Currency, chest.boxPrice),
                NumberList.Parse<int>(chest.rewardCount, separator: '_').Sum(place => draws[place]));
        var gifts =
            from gift in FileUtil.LoadRows<OnlineRewardData>("Online_Reward_Config")
            from choice in gift.doubleRewards.Split('#')
            select ($"gift {gift.index}", Price(gift.payDoubleID),
                RewardList.Parse(choice, ',', Online_Reward_Mananger.File_Name).Sum(static item => (double)Worth(item.itemId, item.Count)));
        var packs =
            from pack in FileUtil.LoadRows<PackageConfigUI>("PackageAttr")
            select ($"pack {pack.itemID}", Price(pack.unlockPayID),
                pack.listItemReward.Sum(static item => (double)Worth(item.itemId, item.Count)));
        var eggs =
            from eggsOfTen in FileUtil.LoadRows<EggRewardPack>("roleEggRewardPackConfig")
            select ($"eggs {eggsOfTen.id}", Price(2101), eggsOfTen.getItems().Sum(static item => (double)Worth(item.Id, item.Count)));

        var singleEggs =
            from row in FileUtil.LoadRows<OpenEggConfig>("openEggConfig")
            from items in (string[])[row.roleEggItems, row.petEggItems, row.evolveEggItems, row.weaponEggItems]
            select ($"one of {items}", Price(2100),
                OpenEggInfo.NumberedEntries(items).Sum(static entry => entry[2] / 100.0 * Worth(entry[0], entry[1])));

        var sold = chests.Concat(gifts).Concat(packs).Concat(eggs).Concat(singleEggs).ToList();

        Assert.True(sold.Count > 20);
        Assert.DoesNotContain(sold, static goods => goods.Item3 > MostReturned * goods.Item2);
    }

    [Fact]
    public void NoHeroIsHadForTheCoinsThatOneBeginsWith()
    {
        var prices = RoleManager.instance.Roles.Select(static hero => Price(hero.getPayConfigIDUnlock()))
            .Where(static price => price > 0).ToList();
        Assert.True(prices.Count > 2 && prices.Min() > GameHelper.s_itemCoin.Count);
    }

    [Fact]
    public void EveryDrawHasItsFullHundred() => Assert.All(
        FileUtil.LoadRows<ChestBoxJackpot>("ChestBoxJackpot"),
        static jackpot => Assert.Equal(100, jackpot.jackpotItemList.Sum(static entry => entry.weight)));

    [Fact]
    public void EveryVideoHasItsNumberADay()
    {
        var shop = VideoOffer.All.Select(static offer => offer.Position);
        var unlimited = Enum.GetValues<CommonVideoType>().Except(shop)
            .Where(static position => PushDataManager.findConvertParam((int)position) is null);
        Assert.Empty(unlimited);
        Assert.NotNull(PushDataManager.findConvertParam(0));
    }

    [Fact]
    public void WhoeverDidNotRunWinsNothingAndNobodyIsFreeOfAdvertsForEver()
    {
        var prizes = new GameRankRewardManager();
        prizes.LoadConfig();
        Assert.Null(prizes.GetRankRewardByRankNum(21));
        Assert.All(prizes.m_RankRewardList, static row => Assert.Equal(0, row.FreeAdsDay));
    }

    [Fact]
    public void WhatALevelGivesBesidesItsStarsIsNoCurrency()
    {
        var levels = Enumerable.Range(1, ModelLevelManager.instance.LastLevel).Select(ModelLevelManager.instance.getModelLevelMessage);
        Assert.DoesNotContain(levels.SelectMany(static level => level!.listExtraItems), static item => Worth(item.itemId, 1) > 0);
    }

    [Fact]
    public void NoSpinIsFreeForEverAndNoGiftComesEveryMinute()
    {
        Assert.All(FileUtil.LoadRows<BigWheelConfig>("BigWheelConfigList"),
            static wheel => Assert.All(wheel.Prices, static price => Assert.True(Price(price) > 0)));
        Assert.All(FileUtil.LoadRows<GuessConfig>("GuessConfigList"), static game => Assert.True(game.use_itemnum > 0));
        Assert.All(
            FileUtil.LoadRows<RewardTimeItem>("RewardTimeAttr"),
            static gift => Assert.True(gift.rewardItems.Sum(static item => Worth(item.itemId, item.Count)) * 3 <= gift.time));
        Assert.True(Template.Require("UI/Map/TapBox").Copy().Require<MapCollection>().c_minuteMax >= 59);
    }

    /// <summary>In coins; nothing for what can't be turned into them. A piece of a jigsaw may be there already.</summary>
    private static int Worth(int itemId, int count) => (ItemID)itemId switch
    {
        ItemID.Coin => count,
        ItemID.Diamond => CoinsPerDiamond * count,
        _ => PuzzleManger.instance.OfPiece(itemId) is null ? 0 : CoinsForASparePiece,
    };

    private static int Price(int id) =>
        PayConfigManager.getPayConfig(id)?.Currency is var (currency, amount) ? Worth((int)currency, amount) : 0;
}

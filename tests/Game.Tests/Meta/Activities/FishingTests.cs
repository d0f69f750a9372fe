namespace Tumbleway.Game.Tests;

/// <summary>Fishing, which no run brings: the overlay is driven as such a run would drive it.</summary>
public class FishingTests : HubTest
{
    private const int FirstFish = 1200;

    private static FishManager Fish => FishManager.instance;
    private static int RunCoins => GameDataManager.getVali(G_DataType.Coin_Collection);

    [Fact]
    public void ARunGoesFromTheFirstShotOverTheOfferToItsSum()
    {
        StartRun();
        LayRoad(Piece(1));
        GameDataManager.setVal(G_DataType.Game_Level, -1);
        Fish.clearFishData();
        var overlay = GameRunFishUI.Show();
        Play("wait 1.5");
        Assert.Equal((UIFishGameIntrodution.c_name, false), (TopPanel, Master.IsGameRun));
        Play("press Go; wait 0.5");
        Assert.True(Master.IsGameRun);

        GameDataManager.setVal(G_DataType.Coin_Collection, 13);
        var shots = 0;
        while (overlay.game_isEnableShoot())
        {
            shots++;
            overlay.game_catchFish(1, number: 3, isCount: true);
        }
        Assert.Equal((13, 0, true), (shots, RunCoins, overlay.m_animatorFishFinish.Active));
        var caught = Fish.getFishDataData()[FirstFish].Count;
        Assert.InRange(caught, 1, 13);
        Assert.All(Fish.getFishDataData()[FirstFish], fish => Assert.InRange(fish.weight, 0.1f, 0.4f));
        overlay.game_showUpgradeTips(true);
        Assert.True(overlay.game_isEnableShoot());
        overlay.ShowTime(9.5f);
        Assert.Equal(("9 s", true), (overlay.m_textEndless.Text, overlay.m_objectDrop.Active));

        List<bool> answers = [];
        GameEventDispatcher.addListener(GameContinueFish.Tag, (_, answer) => answers.Add(((GameContinueFish)answer).isContinue));
        GameDataManager.setVal(G_DataType.Coin_Collection, 35);
        GameFishContinueUI.s_time = 0;
        GameFishContinueUI.Show(type: 1);
        Play("wait 0.5; press Go; wait 0.5");
        GameFishContinueUI.Show(type: 1);
        var own = Coins;
        Assert.False(GameRunUI.instance!.m_objectPause.Active);
        Play("wait 0.5; press Go; wait 0.5");
        Assert.True(GameRunUI.instance.m_objectPause.Active);
        Assert.Equal(own, Coins);
        Assert.Equal((5, 2), (RunCoins, GameFishContinueUI.s_time));
        GameFishContinueUI.Show(type: 1);
        Play("wait 0.5; press Go; wait 11");
        Assert.Equal([true, true, false], answers);

        GameOverFishUI.Show();
        Play("wait 0.5; press Catch; wait 0.5");
        Assert.Equal(UIFishReward.c_name, TopPanel);
        Play("press One; wait 0.3; key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.NotEqual(GameOverFishUI.c_name, TopPanel);
    }

    [Fact]
    public void TheOfferCountsFromTenAndTakesOnePressAndAClosedOverlayStaysQuiet()
    {
        StartRun();
        LayRoad(Piece(1));
        GameDataManager.setVal(G_DataType.Game_Level, -1);
        GameRunFishUI.Show().Hide();
        Play("wait 1.5");
        Assert.NotEqual(UIFishGameIntrodution.c_name, TopPanel);

        GameDataManager.setVal(G_DataType.Coin_Collection, 100);
        GameFishContinueUI.s_time = 0;
        GameFishContinueUI.Show(type: 1);
        Play("wait 0.5");
        var offer = UIManager.instance.GetPanel(GameFishContinueUI.c_name)!.Require<GameFishContinueUI>();
        Assert.Equal("10", offer.m_textShow.Text);
        offer.OnClickContinue();
        offer.OnClickContinue();
        Assert.Equal((90, 1), (RunCoins, GameFishContinueUI.s_time));
    }

    [Fact]
    public void TheMarketBuysAndSellsAtItsPrice()
    {
        OpenHub();
        Give(ItemID.Coin, 1000 - Coins);
        UIFish.Show();
        var fish = Fish.getFishConfigByItemID(FirstFish)!;
        var price = fish.getCurrentPrice();
        Assert.InRange(price, fish.priceMin, fish.priceMax - 1);
        Play("wait 0.5; press One/Buy; wait 0.5; press Five; wait 0.2; key Escape; wait 0.5; press One/Sell; wait 0.5; press Ten; wait 0.2; press One; wait 0.2");
        Assert.Equal((4, 1000 - 4 * price), (fish.weight, Coins));
        var trade = UIManager.instance.GetPanel(UIFishBuySell.c_name)!.Require<UIFishBuySell>();
        trade.init(FirstFish, TypeFishBuySell.Buy);
        trade.m_listCount = [1, 5, 500];
        trade.OnClickBuySell(2);
        Assert.Equal(4, fish.weight);
        Give(ItemID.Coin, 500 * price);
        trade.OnPayResult(0);
        Assert.Equal(4, fish.weight);
        trade.OnPayResult(1);
        Assert.Equal((504, 1000 - 4 * price), (fish.weight, Coins));
        Play("press All; wait 0.2");
        Assert.Equal((0, 1000 + 500 * price), (fish.weight, Coins));
    }

    [Fact]
    public void AFishingSceneTriedOutAloneGetsItsFish()
    {
        WriteContent("Fish/Carp.xml", "<Object name='Carp' />");
        WriteContent("data/ModelAttr.xml",
            "<ArrayOfModelConfig><ModelConfig><ItemID>1201</ItemID><modelName>Carp</modelName><cachePoorNumber>3</cachePoorNumber></ModelConfig></ArrayOfModelConfig>");
        StartServices();
        Assert.Null(Fish.getAllModelForGameNotRun());
        UIManager.instance.Owner.DestroyNow();
        var (id, carp) = Assert.Single(Fish.getAllModelForGameNotRun()!);
        Assert.Equal((2, "Carp", 3), (id, carp.Model.Name, carp.Count));
    }

    [Fact]
    public void ShoalsComeAtTheirTimes()
    {
        StartServices();
        Assert.Equal("YNYNNYYNNYN", string.Concat(Enumerable.Range(0, 11).Select(_ => Fish.game_isShoalOfFish() ? 'Y' : 'N')));

        var ownTimes = new SceneObject().Add<FishCountManager>();
        ownTimes.m_fishCount = [12, 14];
        Assert.Equal("YNYN", string.Concat(Enumerable.Range(0, 4).Select(_ => ownTimes.game_isShoalOfFish() ? 'Y' : 'N')));
        Assert.Equal(16, FishCountManager.s_fishCount);
    }
}

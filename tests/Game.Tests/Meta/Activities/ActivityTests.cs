namespace Tumbleway.Game.Tests;

/// <summary>Screens that nothing leads to.</summary>
public class ActivityTests : HubTest
{
    [Fact]
    public void AnActivityIsIntroducedAndFishingIsFreeFiveTimesADay()
    {
        OpenHub();
        var starts = 0;
        for (var turn = 0; turn < 7; turn++)
        {
            UIActivityIntroduction.Show(TypeActivity.Fish, () => starts++);
            Play("wait 0.4; press Ways/Start; wait 0.4");
        }
        Assert.Equal((7, 0), (starts, GameHelper.s_itemDiamond.Count));

        UIActivityIntroduction.Show(TypeActivity.Shoot, () => starts++);
        Play("wait 0.4; press Ways/Start; wait 0.4");
        Assert.Equal(7, starts);
        ItemManager.instance.AddItem((int)ItemIDCustom.GameLevel, 3);
        Play("press Ways/Start; wait 0.4");
        Assert.Equal(8, starts);
        Assert.Equal(30, Assert.Single(BossSystem.getRewardItem(5)).Count);
    }

    [Fact]
    public void FishingCostsDiamondsAfterFiveTurnsAndTheClubFishesForNothing()
    {
        OpenHub();
        var starts = 0;
        void Introduce()
        {
            UIActivityIntroduction.Show(TypeActivity.Fish, () => starts++);
            Play("wait 0.4");
        }
        GameHelper.saveCountToday("UIActivity_introduction_freeCount", 5);
        Give(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Introduce();
        Play("press Ways/Start; wait 0.5");
        Assert.Equal(0, starts);

        Give(ItemID.Diamond, 100);
        Play("key Escape; wait 0.5");
        Introduce();
        Play("press Ways/Start; wait 0.4");
        Assert.Equal((1, true), (starts, GameHelper.s_itemDiamond.Count < 100));

        Introduce();
        Play("press Vip; wait 0.5");
        Assert.Equal((1, UIVIP.c_name), (starts, TopPanel));
    }

    [Fact]
    public void TheMenuOfActivitiesLeadsBackToTheHub()
    {
        OpenHub();
        UIMain.Hide();
        UIActivity.Show();
        Play("wait 0.5; press ToShoot; wait 0.5; key Escape; wait 0.5; key Escape; wait 0.8");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void AMissionLevelCanBeStartedAsAnActivity()
    {
        OpenHub();
        FishManager.instance.addFishData(1);
        UIActivity.Show();
        Play("wait 0.5");
        UIActivity.instance!.callback_startNormal(3, GameModel.Adventure);
        Play("until GameRunPanel");
        Assert.Equal(3, LevelModelManager.Instance!.levelID);
        Assert.Empty(FishManager.instance.getFishDataData());
    }

    [Fact]
    public void FragmentsAreTradedForPowerUps()
    {
        OpenHub();
        ItemManager.instance.AddItem(1041, 19);
        var shields = ItemManager.instance.GetItem(3).Count;
        GameHelper.ShowPanelPoor<ExchangePanelUI>(PanelNames.ExchangePanel);
        Play("wait 0.5; press Two/Trade; wait 0.3; press Two/Trade; wait 0.3");
        Assert.Equal((9, shields + 1), (ItemManager.instance.GetItem(1041).Count, ItemManager.instance.GetItem(3).Count));
        Play("press Cards; wait 0.5; key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void ThePlayerRisesOneLevelAtATime()
    {
        StartServices();
        List<int> reached = [];
        GameEventDispatcher.addListener(PlayerLevelUpEvent.EVT_TAG, (_, risen) => reached.Add(((PlayerLevelUpEvent)risen).curLevel));
        var level = PlayerLevelManager.Instance;
        level.ExpUp(500, null);
        Assert.Equal((1, 440), (level.Level, level.Exp));
        level.ExpUp(0, null);
        Assert.Equal((2, 340), (level.Level, level.Exp));
        Assert.Equal([1, 2], reached);
        Assert.Equal(200, level.getLevelExp(5));
    }
}

namespace Tumbleway.Game.Tests;

/// <summary>Rewards round a level that no screen gives.</summary>
public class LevelOverTests : HubTest
{
    [Fact]
    public void WhatAPanelShowsIsGivenOnce()
    {
        OpenHub();
        var owned = Coins;
        LevelOverRewardUI.Show([ItemManager.instance.CloneItem((int)ItemID.Coin, 3)], null, rate: 1.5f);
        Play("wait 0.5; press Take; wait 0.5");
        Assert.Equal((UIMain.c_name, owned + 4), (TopPanel, Coins));

        DropBoxUI.Show(DropType.Coin);
        Play("wait 0.5; press Take; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);
        Assert.InRange(Coins - owned - 4, 90, 110);
    }

    [Fact]
    public void GiftBoxesAreSwitchedOffAndTheirRatesCanBeSetInPart()
    {
        StartServices();
        var boxes = new DropBoxController();
        boxes.ReadRates("100_x");
        Assert.Equal((100, 0, 30, 30, 50), (boxes.coinRate, boxes.propRate, boxes.payRate, boxes.giftRate, boxes.showRate));
        Assert.Equal([DropType.Coin, DropType.Prop, DropType.Coin], new[] { 2, 3, -1 }.Select(visit => boxes.CalcDropType(visit, isWin: true)));
        Assert.Null(boxes.TryDrop(visit: 2, isWin: true));
    }
}

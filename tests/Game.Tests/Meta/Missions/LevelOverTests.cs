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
        Play("wait 0.5; press Take; wait 0.5; key Escape; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);
        Assert.InRange(Coins - owned - 4, 90, 110);
    }

    [Theory]
    [InlineData(1, 2, true, false)]
    [InlineData(3, 0, true, true)]
    [InlineData(4, 0, false, false)]
    public void ASignTellsOfItsLevel(int level, int stars, bool isOpen, bool isNext)
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.GameLevel, 2);
        ModelLevelManager.instance.getModelLevelMessage(1)!.star = 2;

        var sign = Template.Require("Map/LevelSign").Copy().Require<LevelSymbolItem>();
        sign.bindMessage(level);
        Assert.Equal(($"{level}", isOpen, isNext), (sign.num.Text, sign.body.Material == sign.lightBody, sign.guidParticle.Active));
        Assert.Equal(stars, sign.stars.Count(star => star.Active && star.GetInChildren<Renderer>()!.Material == sign.lightSprite));
    }

    [Fact]
    public void GiftBoxesAreSwitchedOffAndTheirRatesCanBeSetInPart()
    {
        StartServices();
        var boxes = Template.Require("UI/Map/DropBox").Copy(UIManager.instance.UIRoot).Require<DropBoxController>();
        boxes.ReadRates("100_x");
        Assert.Equal((100, 0, 30, 30, 50), (boxes.coinRate, boxes.propRate, boxes.payRate, boxes.giftRate, boxes.showRate));
        Assert.Equal(
            [DropType.Coin, DropType.Prop, DropType.Coin], new[] { 2, 3, -1 }.Select(visit => boxes.CalcDropType(visit, isWin: true)));
        Assert.Null(boxes.TryDrop(visit: 2, isWin: true));
    }
}

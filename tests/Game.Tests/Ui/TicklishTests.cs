namespace Tumbleway.Game.Tests;

/// <summary>Who taps a picture gets what belongs to it, and never pays by that.</summary>
public class TicklishTests : GameTest
{
    private const float Arrival = 2.5f;

    [Theory]
    [InlineData("SevenDayReward", "Panel/Day1", true)]
    [InlineData("SevenDayReward", "Panel/Day3", false)]
    [InlineData("DailyAdReward", "Panel/Day3", false)]
    [InlineData("UIResurrection", "Panel/Heart", false)]
    [InlineData("UIUnlocked", "Won/Prize", false)]
    [InlineData("UILuckyWheel", "Stand/Behind/Dial", false)]
    [InlineData("SuperGiftPanel", "Panel/Gift", false)]
    [InlineData("StorePanel", "Panel/Gems/SmallGems", false)]
    public void APictureTakesTheFreeWayThatBelongsToItAndJokesWhereThatCosts(string panel, string picture, bool leadsOn)
    {
        OpenAlone(UIManager.PanelFolder + panel);
        Run(Arrival);
        var shown = UIManager.instance.GetPanel(panel)!;

        PointerRouter.Tap(shown.Child(picture)!.Layout().CanvasBounds.Centre);
        Run(1);

        Assert.Equal(leadsOn, !shown.IsActiveInWorld);
        Assert.Null(UIManager.instance.GetPanel(VideoCard.c_name));
    }

    [Theory]
    [InlineData("UIResurrection", "Panel/Heart", "Video")]
    [InlineData("PKRunReadyUI", "Boosts/Board", "Video")]
    public void WhatAPokeCannotGetShowsItsPrice(string panel, string picture, string price)
    {
        OpenAlone(UIManager.PanelFolder + panel);
        Run(Arrival);
        var touched = UIManager.instance.GetPanel(panel)!.Child(picture)!;
        PointerRouter.Tap(touched.Layout().CanvasBounds.At(new(0.5f, 0.7f)));
        Run(0.07f);

        var hopping = PointerRouter.Pressable().FindAll(static button => button.Owner.Get<Hop>() is { } hop && hop.Flourish != Flourish.None);
        Assert.Equal(price, Assert.Single(hopping).Owner.Name);
    }

    [Theory]
    [InlineData("UIRank", "Panel/First3/Top1/Prizes/A")]
    [InlineData("UIRankRegular", "Panel/Podium/A/Prizes/A")]
    [InlineData("ModelLevelShowPanel", "Panel/Stars/One/Rewards/First")]
    [InlineData("UITask", "Panel/Prize/Rewards/First")]
    public void APrizeTellsWhatItIs(string panel, string prize)
    {
        OpenAlone(UIManager.PanelFolder + panel);
        Run(Arrival);
        Assert.True(UIManager.instance.Tips.IsQuiet);

        PointerRouter.Tap(UIManager.instance.GetPanel(panel)!.Child(prize)!.Layout().CanvasBounds.Centre);
        Run(1);

        Assert.False(UIManager.instance.Tips.IsQuiet);
    }

    [Fact]
    public void TheSettingsAnswerOnTheirWholeRows()
    {
        OpenAlone(UIManager.PanelFolder + SelectModelUI.c_name);
        SelectModelUI.s_instance!.OnSetupButtonClick();
        Run(Arrival);
        var rows = SelectModelUI.s_instance.setupPanel.Child("Panel")!;

        PointerRouter.Tap(rows.Child("Sound/Name")!.Layout().CanvasBounds.Centre);
        Assert.False(MusicManager.isMusic);
        PointerRouter.Tap(rows.Child("Help/Name")!.Layout().CanvasBounds.Centre);
        Assert.NotNull(UIManager.instance.GetPanel(UIHelp.c_name));
    }

    [Fact]
    public void AWelcomeDoesNotSlipAwayByATapInACorner()
    {
        OpenAlone(UIManager.PanelFolder + UIUnlocked.c_name);
        Run(Arrival);

        PointerRouter.Tap(Canvas.Area.At(new(0.1f)));
        Run(1);

        Assert.True(UIUnlocked.IsShown);
    }
}

namespace Tumbleway.Game.Tests;

/// <summary>Whoever is still running when something opens before them buys nothing and decides nothing.</summary>
public class AccidentTests : HudTest
{
    private const int Magnet = (int)TypeProp.Magnet;

    [Theory]
    [InlineData("Prop")]
    [InlineData("Mech")]
    [InlineData("Fall")]
    public void SpaceNeitherPaysNorStartsAVideo(string place)
    {
        StartEmptyRun();
        Hold((int)ItemID.Diamond, 1000);
        switch (place)
        {
            case "Prop":
                Hold(Magnet, 0);
                Overlay.m_propUI.m_listButton[1].OnClickProp();
                break;
            case "Mech":
                UIMechBuy.Show(Overlay.m_roleAttr.mechConfig!, autoClose: true, null);
                break;
            default:
                Fall();
                break;
        }
        Run(1.2f);
        var panel = UIManager.instance.GetTopPanel();
        Play("key Space; wait 0.1; key Tab; key Space; wait 0.1; key Tab; key Space; wait 0.2");
        Assert.Equal((1000, false), (Diamonds, IsShown(VideoCard.c_name)));
        Assert.NotEqual(GameRunUI.c_name, panel?.TemplateName);
    }

    /// <summary>A finger that comes from the results taps on where a power-up now lies.</summary>
    [Fact]
    public void WhoTapsOnIntoARunUsesNoPowerUp()
    {
        StartEmptyRun();
        Hold(Magnet, 2);
        Run(1);
        var magnet = ItemManager.instance.GetItem(Magnet);
        var button = Overlay.m_propUI.m_listButton.Find(static prop => prop.m_itemID == Magnet)!.Owner.Require<Button>();
        var place = PointerRouter.PressPoint(button)!.Value;
        Hold(Magnet, 0);
        Run(1);
        PointerRouter.Tap(place);
        Hold(Magnet, 2);
        for (var i = 0; i < 10; i++)
        {
            Run(0.4f);
            PointerRouter.Tap(place);
        }
        Assert.Equal((2, Toll.Free), (magnet.Count, button.Toll));

        PointerRouter.Tap(new(0, 300));
        PointerRouter.Tap(place);
        Assert.Equal(1, magnet.Count);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.5f)]
    public void WhoLooksAwayAsAFlightEndsFindsTheRunStillHeld(float seconds)
    {
        StartEmptyRun();
        Road.rainbowFlyTime = 4;
        Hero.StartFly2(4);
        RunUntil(() => Hero.rainbowFly!.curFlyTime >= 4);
        Run(seconds);
        World.SetFocus(false);
        Run(4);
        World.SetFocus(true);
        Assert.Equal((true, GameState.Pause), (IsShown(PauseUI.c_name), Master.GameState));

        Play("wait 1; press Continue; wait 3");
        Assert.True(Master.IsGameRun && Hero.curFlyingObject is null);
    }

    [Fact]
    public void WhoClosesTheVideoEarlyHasTimeForASecondThought()
    {
        StartEmptyRun();
        Fall();
        Play("wait 8.8; press Video; wait 1; key Escape; wait 3.5");
        Assert.True(IsShown(UIResurrection.c_name));
        Run(1);
        Assert.True(IsShown(UIGameOver.c_name));
    }

    [Fact]
    public void TheLeaderboardLeavesTheFreeDoublingAlone()
    {
        StartEmptyRun();
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        Fall();
        Play("press Decline; press Rank; wait 0.5; key Escape; wait 0.5; key Escape; wait 0.5; press Next; wait 1");
        StartEmptyRun();
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        Fall();
        Play("press Decline; wait 1");
        Assert.True(UIGameOver.instance!.GuidDouble.Active);
        Assert.False(UIGameOver.instance.ImgFinger.Active);
    }

    [Fact]
    public void WhoFallsInARaceHearsHowFarItWent()
    {
        OpenMainScene();
        StartRace();
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        var coins = Coins;
        Fall();
        Play("press Decline; until PKRunGameOver; wait 2");
        Assert.Equal((true, 40, coins + 40), (PKGameOver.instance!.Failed.Active, PKGameOver.instance.Coins.m_numberTemp, Coins));
        Play("press Next; wait 1");
        Assert.False(IsShown(PKGameOver.c_name));
    }

    [Theory]
    [InlineData(false, UIGameOver.c_name)]
    [InlineData(true, PKGameOver.c_name)]
    public void WhoMissesTheRoadAltogetherSeesTheResultOfThatRun(bool isRace, string result)
    {
        if (isRace)
        {
            OpenMainScene();
            StartRace();
        }
        else
        {
            StartEmptyRun();
        }
        RunUntil(() =>
        {
            Hero.Owner.Position = Hero.Owner.Position with { Y = 60 };
            return IsShown(result);
        }, limit: 15);
        Assert.False(IsShown(GameRunUI.c_name));
    }

    [Fact]
    public void ANewPlayerGetsTheButtonsOneAtATime()
    {
        StartEmptyRun();
        Unfolding.Step = 1;
        PlayerUtils.Save("PropLessonDone", true);
        Overlay.m_propUI.m_listButton.ForEach(button => Hold(button.m_itemID, 1));
        GameRunUI.Hide();
        GameEventDispatcher.dispatcherEvent(this, new G_StartGameEvent());
        GameRunUI.Show();
        Run(2);
        Assert.Equal(0, Shown());
        Run(10);
        Assert.Equal(1, Shown());
        Run(30);
        Assert.Equal(1, Shown());
        Run(32);
        Assert.Equal(2, Shown());

        static int Shown() => PointerRouter.Pressable().Count(button => button.Owner.Get<GameRunPropButton>() is not null);
    }
}

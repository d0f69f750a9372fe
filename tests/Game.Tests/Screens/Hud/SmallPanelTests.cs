namespace Tumbleway.Game.Tests;

public class SmallPanelTests : HudTest
{
    private const int Coin = (int)ItemID.Coin;

    public SmallPanelTests()
    {
        StartServices();
        RunExample.Fill();
    }

    [Fact]
    public void AFlashCallsEveryoneWhoWaitsOnceAndCloses()
    {
        var calls = 0;
        UIGameRunWhite.Show(() => calls++);
        Run(0.1f);
        UIGameRunWhite.Show(() => calls++);
        Run(2);

        Assert.Equal((2, false), (calls, IsShown(UIGameRunWhite.c_name)));
    }

    [Fact]
    public void AHandFollowsWhatItPointsAtAndGoesWithIt()
    {
        var hand = Open<TutorialPointer>("Kit/Pointer");
        var button = ButtonBeside(hand, 0, 0);
        hand.ShowPointerOver(button);
        button.Layout().At = new(-80, 60);
        Run(0.1f);
        Assert.Equal(new(-80, 60), hand._pointer.Position.XY);

        button.Active = false;
        Run(0.1f);
        Assert.False(hand._pointer.Active);
    }

    [Fact]
    public void AHandThatIsHiddenOnItsWayStaysHidden()
    {
        var hand = Open<TutorialPointer>("Kit/Pointer");
        var (first, second) = (ButtonBeside(hand, 0, 0), ButtonBeside(hand, 100, 50));
        hand.ShowPointerOver(first);
        hand.ShowPointerOver(second);
        Assert.False(hand.IsVisible);
        Run(0.6f);
        Assert.True(hand.IsVisible);
        Assert.Equal(new(100, 50), hand._pointer.Position.XY);

        hand.ShowPointerOver(first);
        hand.Hide();
        Run(1);
        Assert.False(hand.IsVisible);
    }

    [Fact]
    public void FloatingNumbersCarryTheirSignAndAreUsedAgain()
    {
        var tips = Open<GameRunTipsUI>("Hud/Parts/Tips");
        tips.ShowNumberFlying(0, default);
        var number = tips.Owner.GetInChildren<Label>()!;
        Assert.Equal("+0", number.Text);
        Run(1);
        tips.ShowNumberFlying(-3, default);

        Assert.Equal(("-3", true), (number.Text, number.IsLive));
    }

    [Fact]
    public void InAShowerOfCoinsOnlyTheNewestNumbersFloat()
    {
        var tips = Open<GameRunTipsUI>("Hud/Parts/Tips");
        for (var number = 1; number <= 50; number++)
        {
            tips.ShowNumberFlying(number, default);
        }

        Assert.Equal(Enumerable.Range(43, 8).Select(number => $"+{number}"),
            tips.Owner.GetAllInChildren<Label>().Select(label => label.Text));
    }

    [Theory]
    [InlineData("1_39_5", 141)]
    [InlineData("1_39", 136)]
    [InlineData("1_39_x", 136)]
    public void ARewardTextAddsToItsSlot(string text, int coins)
    {
        Open<GameRunTipsUI>("Hud/Parts/Tips").PlayBinGanAni(text);
        Assert.Equal(coins, GameDataManager.getVali(G_DataType.Coin_Collection));
    }

    [Fact]
    public void TheFifthBossAddsToTheFirstPlaceOfTheSummary()
    {
        var tips = Open<GameRunTipsUI>("Hud/Parts/Tips");
        var coins = GameDataManager.getVali(G_DataType.Coin_Collection);
        for (var boss = 0; boss < 5; boss++)
        {
            tips.PlayBossBoxAnimation();
        }
        var summary = Open<GameOverShootUI>("Hud/BossSummary");
        summary.Show();

        Assert.Equal(coins + 20 + 30 + 40 + 60 + 20, GameDataManager.getVali(G_DataType.Coin_Collection));
        Assert.Equal(["+40"], summary.Rows[0].GetAllInChildren<Label>().Select(label => label.Text));
    }

    [Theory]
    [InlineData(4, 4, 0)]
    [InlineData(6, 1, 30)]
    public void EnvelopesAreTakenOnlyWithTheirPrize(int envelopes, int left, int prize)
    {
        var prizes = CallsManager.instance.m_dicRedPaperItems;
        prizes.Clear();
        prizes[1] = new() { rewardID = Coin, rewardNumber = 30, goal = 5 };
        GameDataManager.setVal(G_DataType.RedEnvelope, envelopes);
        var coins = Coins;
        Open<ModelLevelResultHelper>("Hud/PrizeStrip").onClickWheels(0);

        Assert.Equal((left, coins + prize), (GameDataManager.getVali(G_DataType.RedEnvelope), Coins));
    }

    [Fact]
    public void TheDeliveryCardsComeInAndTheLastClosesThePanel()
    {
        var send = Open<GameRunSend>(GameRunSend.c_name);
        send.SetFirstTip(new() { city = "Harbour", reward = "2_50" });
        Run(1);
        Assert.Equal(("Off to Harbour!", "x50", 380), (send.reachTxt.Text, send.rewardTxt.Text, (int)MathF.Round(send.firstObject.Owner.LocalPosition.Y)));

        send.SetThirdTip();
        Run(3);
        Assert.False(send.IsLive);
    }

    [Fact]
    public void ARivalsBoxOpensAndThenListsItsCoins()
    {
        var tips = Open<GameRunTipsUI>("Hud/Parts/Tips");
        tips.PlayNPCBoxAnimation(new() { [PickUpType.Coin] = 5 });
        Run(1);
        Assert.InRange(Vector3.Dot(tips.m_model.getModel()!.Descendant("Lid")!.Up, Vector3.UnitY), -0.2f, 0.2f);
        RunUntil(() => !tips.m_model.IsLive, limit: 6);

        Assert.Equal("Echo gives you: Coins × 5", UIManager.instance.Tips.Owner.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void TheResultStageShowsTheHeroAndItsToyRestsBeforeEachHop()
    {
        var stage = Template.Require("Scene/GameOverResult").Copy().Require<GameOverResult>();
        stage.ShowRoleModel(isShow: true, isDestroy: false);
        stage.m_Box.Active = true;
        Run(stage.BoxIntervalTime - 0.1f);
        Assert.NotNull(stage.m_roleModel.getModel());
        Assert.False(stage.aniBox.IsPlaying());

        RunUntil(() => stage.aniBox.IsPlaying(), limit: 0.2f);
        Run(1);
        Assert.False(stage.aniBox.IsPlaying());
    }

    [Fact]
    public void TheFreeWeaponIsGivenOnce()
    {
        GameRunUI.s_equipmentProperty.initFreeWeapon();
        GameRunUI.s_equipmentProperty.initFreeWeapon();
        Assert.Equal(1, ItemManager.instance.GetItem((int)ItemIDCustom.Equip_Start).Count);
    }

    [Fact]
    public void EveryLineOfTheFansHasItsWords()
    {
        var fans = new SceneObject("Fans");
        var cheers = fans.Add<FlyLabel>(label => label.m_label = fans.Add<Label>());
        Step();

        Assert.Contains(cheers.m_label.Text, cheers.m_string);
        Assert.All(cheers.m_string, key => Assert.EndsWith("!", GameHelper.GetStrByKey(key)));
    }

    [Fact]
    public void AnIntroPageGoesOnWhenItIsClosed()
    {
        var calls = 0;
        GameRunEndlessIntrodution.Show(() => calls++);
        Play("press Yes");
        Assert.Equal((1, false), (calls, IsShown(GameRunEndlessIntrodution.c_name)));
    }

    private static T Open<T>(string panel) where T : class => GameHelper.ShowPanelPoor<T>(panel);

    private static SceneObject ButtonBeside(TutorialPointer hand, float x, float y)
    {
        var button = new SceneObject("Button");
        button.SetParent(hand.Owner.Parent);
        button.Layout().At = new(x, y);
        return button;
    }
}

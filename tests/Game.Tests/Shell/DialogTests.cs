namespace Tumbleway.Game.Tests;

public class DialogTests : GameTest
{
    private readonly List<bool> answers = [];

    private static UIUniversalView Dialog => UIUniversalView.instance!;

    [Theory]
    [InlineData("en", "金币不足", ItemID.Coin, -27, 1500)]
    [InlineData("en", "Not enough Gems or coins", ItemID.Diamond, -25, 15)]
    [InlineData("ru", "Не хватает монет!", ItemID.Coin, -27, 1500)]
    public void AShortfallBecomesAnOfferThatPaysOnlyForAWatchedVideo(
        string language, string info, ItemID currency, int position, int count)
    {
        Device.Language = language;
        StartServices();
        var (held, isWatched) = (ItemManager.instance.GetItem(currency).Count, false);
        UIShortfall.evtPlayVideo = (pos, _, _, callback, _) => callback?.Invoke(isWatched && pos == position);
        UIUniversalView.Show("", info, "", "KeyOK", "", answers.Add);

        var offer = UIShortfall.instance!;
        offer.OnClickOK();
        isWatched = true;
        offer.OnClickOK();
        Assert.Equal(held + count, ItemManager.instance.GetItem(currency).Count);
        Assert.Equal((false, 0), (offer.Owner.Active, answers.Count));
    }

    /// <summary>A day's videos bring 15 diamonds at once, and 60 in the shop.</summary>
    [Theory]
    [InlineData(15, true, "video")]
    [InlineData(60, true, "shop")]
    [InlineData(61, false, null)]
    public void NobodyIsSentWhereTooLittleIsToBeHad(int missing, bool hasOffer, string? sign)
    {
        StartServices();
        Unfolding.ShowAll();
        UIShortfall.Show(Shortfall.Diamonds, missing);
        var dialog = UIShortfall.instance!;
        Assert.Equal((true, hasOffer), (dialog.Run.Owner.Active, dialog.Offer.Owner.Active));
        Assert.Equal(sign, hasOffer ? dialog.Offer.Owner.GetInChildren<Label>()!.Icon?.Name : null);
    }

    [Theory]
    [InlineData("Sure?", "", false, true, true)]
    [InlineData("Sure?", "KeyCancel", false, false, true)]
    [InlineData("升级币和金币", "KeyCancel", true, false, false)]
    public void OtherQuestionsShowTheirButtonsAndAnswer(string info, string cancel, bool hasCancel, bool hasFree, bool staysOpen)
    {
        StartServices();
        UIUniversalView.Show("", info, "", "KeyOK", cancel, answers.Add);
        Assert.Equal((hasCancel, hasFree), (Dialog.m_buttonCancel.Owner.Active, Dialog.m_freeButton.Active));

        Dialog.m_buttonOK.Press();
        Dialog.OnClose();
        Assert.Equal(staysOpen ? [true, false] : [true], answers);
        Assert.Equal(staysOpen, Dialog.Owner.Active);
    }

    /// <summary>The news of a damaged save may name coins, and is no offer of any.</summary>
    [Fact]
    public void WhoTellsWhatAQuestionIsAboutMayUseAnyWords()
    {
        StartServices();
        UIUniversalView.Ask("", "金币", "", "KeyOK", "KeyOK", answers.Add);
        Dialog.m_buttonOK.Press();
        Assert.Equal([true], answers);
    }

    [Theory]
    [InlineData(300, 20, 0, TypeButtonPay.Unlock, "UI_goldcoinshadow 300 Buy")]
    [InlineData(0, 20, 0, TypeButtonPay.Unlock, "UI_diamond 20 Buy")]
    [InlineData(300, 0, 10, TypeButtonPay.Unlock, "Buy 10/10")]
    [InlineData(300, 0, 15, TypeButtonPay.Unlock, "UI_goldcoinshadow 300 Buy 12/15")]
    [InlineData(0, 0, 0, TypeButtonPay.Reborn, "Free evolution")]
    [InlineData(0, 0, 0, TypeButtonPay.None, "UI_goldcoinshadow 0 Buy")]
    public void APriceButtonShowsWhatWouldBePaid(int coins, int diamonds, int fragments, TypeButtonPay type, string expected)
    {
        StartServices();
        var (fragment, isForSale) = ((int)ItemIDCustom.RideShard, true);
        ItemManager.instance.AddItem(fragment, 12);
        var price = new PayConfigItem { priceInCoin = coins, priceInDiamond = diamonds, priceInFragment = fragments };
        price.buyInFragmentId = fragments > 0 ? fragment : -1;
        var button = Template.Require("UI/Kit/PayButton").Copy().Require<ButtonPayConfig>();
        button.init(price, () => isForSale, "KeyBuyButton", "", type);

        var icon = button.m_labelPay!.Icon?.Name;
        Assert.Equal(
            expected,
            $"{icon} {button.m_labelPay!.Text} {button.m_labelButton!.ShownText} {button.m_labelFragment!.Text}".Trim());
        isForSale = false;
        button.Refresh();
        Assert.False(button.Owner.Active);
    }

    /// <summary>"Evolve" is also what another row, a duel's "Power up!", is called in the code.</summary>
    [Theory]
    [InlineData("zh-CN", "进化")]
    [InlineData("en", "Evolve")]
    public void WordsOnAPriceButtonAreTranslatedOnce(string language, string expected)
    {
        Device.Language = language;
        StartServices();
        var button = Template.Require("UI/Kit/PayButton").Copy().Require<ButtonPayConfig>();
        button.init(new PayConfigItem { priceInCoin = 5 }, () => true, "进 化");
        Assert.Equal(expected, button.m_labelButton!.ShownText);
    }

    [Fact]
    public void EveryFadeCallsBackOnceWhileItCoversAndThenGoesAway()
    {
        StartServices();
        Action<CallBack_Void?, float>[] fades = [WhiteScreenUI.Show, WhiteScreenUI.RainFadeOutShow, WhiteScreenUI.RainFadeInShow];
        foreach (var fade in fades)
        {
            answers.Clear();
            fade(() => answers.Add(WhiteScreenUI.instance!.Owner.GetAllInChildren<TweenPlayer>() is [{ IsPlaying: false }]), 1);
            Run(4);
            Assert.Equal([true], answers);
            Assert.Null(UIManager.instance.GetTopPanel());
        }
    }

    [Fact]
    public void AFadeThatIsOvertakenStillAnswersItsCaller()
    {
        StartServices();
        WhiteScreenUI.Show(() => answers.Add(false), 1);
        Run(0.5f);
        WhiteScreenUI.Show(() => answers.Add(true), 1);
        Run(3);
        Assert.Equal([false, true], answers);
    }

    /// <summary>A button that can be seen looks ready, and must answer.</summary>
    [Fact]
    public void WhatShowsThroughAFadingScreenCanBePressed()
    {
        StartServices();
        GameHelper.ShowPanelPoor("AboutUI");
        WhiteScreenUI.Show(null, 1);
        Run(0.9f);
        Assert.Empty(PointerRouter.Pressable());
        Run(0.6f);
        Assert.NotEmpty(PointerRouter.Pressable());
    }

    /// <summary>Back from the page where the game is rated, two questions and a text follow.</summary>
    [Fact]
    public void WhoeverRatedTheGameIsAskedForAnOpinion()
    {
        StartServices();
        FiveStarUI.Show();
        World.SetFocus(false);
        World.SetFocus(true);
        Assert.Equal(FiveStarUI.c_name, UIManager.instance.GetTopPanel()!.TemplateName);

        PlayerUtils.Save("isclickFiveStar", true);
        World.SetFocus(false);
        World.SetFocus(true);
        var feedback = UIManager.instance.GetTopPanel()!.Require<FeedBackUI>();
        Assert.False(FiveStarUI.isclickJoin);
        feedback.OnClickAnswer();
        Assert.False(feedback.uploadButton.Active);
        feedback.OnClickAnswer();
        Assert.Equal((true, false), (feedback.uploadButton.Active, feedback.Answers.Active));
        feedback.OnClickUpload();
        Assert.False(feedback.Owner.Active);
    }
}

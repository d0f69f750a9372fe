namespace Tumbleway.Game.Tests;

/// <summary>How the panels treat whoever doesn't want what they offer.</summary>
public class OfferMannerTests : GameTest
{
    private const float LongestArrival = 1.5f;
    private const int Presses = 8;
    private const int Riches = 20_000;
    private const float CornerShare = 0.15f;

    /// <summary>The film itself, and companions to choose from.</summary>
    private static readonly string[] WithoutAnswer = ["UI/UIVideoCard", "UI/UICompanion"];

    /// <summary>The offer of the VIP week itself, and a question to grown-ups.</summary>
    private static readonly string[] AboutVideos = ["UI/UIPackageNewSubscription", "UI/FeedbackUI"];

    /// <summary>Their doors lie all over the screen and lead to others, on which a price sleeps under a finger that taps on.</summary>
    private static readonly string[] Crossroads = ["UI/Map", "UI/UIMainFragment", "UI/UITurnBased"];

    /// <summary>The pictures before what a button asks for.</summary>
    private static readonly string[] Payments = ["coin", "gem", "video", ButtonPayConfig.CoinSprite, ButtonPayConfig.DiamondSprite];

    /// <summary>Are themselves the question, name the thing and its price, and can be refused.</summary>
    private static readonly string[] PriceQuestions = ["UI/UIUniversalViewRole", "UI/ChestCard", "UI/UIPackage", "UI/UIVIP", "UI/UIGamePropBuy"];

    private static IEnumerable<string> Panels => PanelsWithExample.Except(WithoutAnswer);

    [Fact]
    public void WhoeverIsOfferedSomethingCanSayNoAtOnceWithAButtonAsLarge()
    {
        var wrong = new List<string>();
        foreach (var path in Panels)
        {
            OpenAlone(path);
            var offers = new List<Button>();
            for (var end = Clock.RealTime + LongestArrival; offers.Count == 0 && Clock.RealTime < end;)
            {
                Step();
                var buttons = PointerRouter.Pressable();

                // A price is an offer on a card. A whole screen, which has an arrow back, is a place to look around.
                var isCard = buttons.Exists(static button => button.Owner.Name == "Close");
                offers = buttons.FindAll(button => button.Toll == Toll.Film || (isCard && !KeyChoices.IsFree(button)));
            }
            if (offers.Count > 0 && !PointerRouter.Pressable().Exists(way =>
                (KeyChoices.LeadsOn(way) || way.Toll is Toll.Gift or Toll.Wish) && KeyChoices.SizeOf(way) >= offers.Max(KeyChoices.SizeOf)))
            {
                wrong.Add($"{path}: {offers.MaxBy(KeyChoices.SizeOf)!.Owner.Path}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Each panel with the little that a beginner has.</summary>
    [Fact]
    public void EachOfferIsHonestFromItsFirstMoment()
    {
        var wrong = Panels.SelectMany(static path =>
        {
            OpenAlone(path);
            Run(LongestArrival);
            var buttons = PointerRouter.Pressable();
            return buttons.SelectMany(button => FaultsOf(button, buttons)).Select(fault => $"{path}: {fault}").ToList();
        }).ToList();
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Who taps on where an offer comes up sees it first. A calm tap is refused once at most.</summary>
    [Theory]
    [InlineData(0.25f, 1.9f, 2.5f)]
    [InlineData(0.6f, 1.9f, 2.5f)]
    [InlineData(1, 1.2f, 2.1f)]
    [InlineData(1.5f, 1.2f, 1.6f)]
    public void NobodyRefusesUnseenWhatComesUnderATappingFinger(float pause, float least, float most)
    {
        const string Offer = "UI/UIADBox";
        OpenAlone(Offer);
        Run(LongestArrival);
        var place = PointerRouter.Pressable().Find(static button => button.Toll == Toll.No)!.Layout.CanvasBounds.Centre;

        Restart();
        PointerRouter.Tap(place);
        GameSetup.PreviewPanel(Offer);
        var (openedAt, panel) = (Clock.RealTime, UIManager.instance.GetTopPanel()!);
        while (panel is { Exists: true, Active: true } && Clock.RealTime < openedAt + 5)
        {
            Run(pause);
            PointerRouter.Tap(place);
        }
        Assert.InRange(Clock.RealTime - openedAt, least, most);
    }

    /// <summary>Who refuses finds nothing else behind it.</summary>
    [Fact]
    public void NoOfferFollowsANo()
    {
        var wrong = Panels.Where(static path =>
        {
            OpenAlone(path);
            Run(LongestArrival);
            if (PointerRouter.Pressable().Find(static button => button.Owner.Name is "Decline" or "Leave" or "Close") is not { } no)
            {
                return false;
            }
            no.Press();
            Run(LongestArrival);
            return UIManager.instance.GetTopPanel() is { } next && !path.EndsWith(next.TemplateName!, StringComparison.Ordinal)
                && PointerRouter.Pressable() is var left
                && left.Exists(static button => !KeyChoices.IsFree(button)) && left.Exists(static button => button.Owner.Name == "Close");
        }).ToList();
        TakeErrors();
        Assert.Empty(wrong);
    }

    /// <summary>Who taps on where something was free finds nothing there that costs.</summary>
    [Fact]
    public void NoPriceTakesThePlaceOfWhatWasFree()
    {
        var wrong = new List<string>();
        foreach (var path in Panels.Where(static path => !Array.Exists(Crossroads, path.StartsWith)))
        {
            var way = -1;
            while (Open(path) is var buttons && ++way < buttons.Count)
            {
                var (pressed, place) = (buttons[way].Owner.Path, buttons[way].Layout.CanvasBounds.Centre);
                buttons[way].Press();
                Run(2 * LongestArrival);
                if (PointerRouter.Pressable().Find(button => !KeyChoices.IsFree(button) && button.Layout.CanvasBounds.Contains(place)) is { } price)
                {
                    wrong.Add($"{path}: {price.Owner.Path} lies where {pressed} was");
                }
            }
        }
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        static List<Button> Open(string path) =>
            OpenRich(path).FindAll(static button => KeyChoices.IsFree(button) && button.Toll is Toll.Free or Toll.Gift or Toll.On or Toll.No);
    }

    /// <summary>
    /// Whoever presses nothing but Enter gets on, and neither pays nor watches. A calm one pays the one price that a card asks for, but no question has
    /// a first answer.
    /// </summary>
    [Theory]
    [InlineData(0.6f)]
    [InlineData(1.6f)]
    public void EnterAloneNeverPaysNorBeginsAVideo(float pause)
    {
        var wrong = new List<string>();
        foreach (var path in Panels)
        {
            OpenAlone(path);
            Run(2 * LongestArrival);
            Array.ForEach(Purse, static item => item.Count += Riches);
            for (var press = 0; press < Presses; press++)
            {
                var before = Array.ConvertAll(Purse, static item => item.Count);
                var place = World.First<KeyboardControl>()!.Focus?.Owner.Path;
                var mayPay = pause > Readiness.SecondsOfCalm && UIManager.instance.GetTopPanel()?.TemplateName != PriceQuestion.c_name;
                Input.FeedKeyStroke(press % 3 == 2 ? Key.Space : Key.Enter);
                Run(pause);
                if (IsVideoShown || (!mayPay && Purse.Zip(before).Any(static pair => pair.First.Count < pair.Second)))
                {
                    wrong.Add($"{path}: {place} at press {press + 1}");
                    break;
                }
            }
        }

        // Some lead back to a run, which a panel alone doesn't have.
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Whatever costs many diamonds is asked for, and nobody buys two by a double tap.</summary>
    [Fact]
    public void NothingDearIsTakenAtOnePressNorAnythingTwiceByTwo()
    {
        var wrong = new List<string>();
        foreach (var path in Panels)
        {
            var way = -1;
            while (Open(path) is var prices && ++way < prices.Count)
            {
                var (price, held) = (prices[way], Array.ConvertAll(Purse, static item => item.Count));
                var point = PointerRouter.PressPoint(price)!.Value;
                PointerRouter.Tap(point);
                var once = Array.ConvertAll(Purse, static item => item.Count);
                if (!PriceQuestions.Contains(path)
                    && (Takes.IsDear((ItemID.Coin, held[0] - once[0])) || Takes.IsDear((ItemID.Diamond, held[1] - once[1]))))
                {
                    wrong.Add($"{path}: {price.Owner.Path} takes much at one press");
                }
                Run(0.3f);
                PointerRouter.Tap(point);
                if (Purse.Zip(once).Any(static pair => pair.First.Count < pair.Second))
                {
                    wrong.Add($"{path}: {price.Owner.Path} takes two prices for two quick taps");
                }
            }
        }
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        static List<Button> Open(string path) => OpenRich(path).FindAll(static button => button.Toll == Toll.Price);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void VideosAreSpokenOfOnlyWhileTheyCome(bool isSparing)
    {
        StartServices();
        if (isSparing)
        {
            DataController.instance.NoAdsEndTime = Clock.Now.AddDays(ProfileTuning.VipDuration);
        }
        var spoken = Panels.Except(AboutVideos).SelectMany(static path =>
        {
            OpenAlone(path);
            Run(LongestArrival);
            if (PointerRouter.Pressable() is var buttons && buttons.TrueForAll(KeyChoices.IsFree) && buttons.Find(static button => button.Toll == Toll.No) is { } no)
            {
                return [$"{path}: {no.Owner.Path} refuses a gift"];
            }
            return World.All<Component>().Where(SpeaksOfVideo).Select(part => $"{path}: {part.Owner.Path}").ToList();
        }).ToList();
        TakeErrors();
        Assert.True(isSparing == (spoken.Count == 0), string.Join('\n', spoken));
    }

    [Theory]
    [InlineData(ProfileTuning.VipDuration, false)]
    [InlineData(-1, true)]
    public void ARevivePlaysAVideoOnlyBehindItsSign(int daysWithout, bool asksForVideo)
    {
        StartServices();
        DataController.instance.NoAdsEndTime = Clock.Now.AddDays(daysWithout);
        OpenAlone("UI/UIResurrection");
        Run(LongestArrival);
        var getUp = UIResurrection.instance!.commonVideoBtn.Require<Button>();
        Assert.Equal(asksForVideo, getUp.Toll == Toll.Film);
        getUp.Press();
        Assert.Equal(asksForVideo, IsVideoShown);
        TakeErrors();
    }

    /// <summary>It wakes however somebody taps.</summary>
    [Fact]
    public void ARunThatLeavesACardCanBeSeenBeforeAFingerThatTapsOnBeginsIt()
    {
        var place = FindRunOfCard();
        PointerRouter.Tap(place);
        UIShortfall.Show(Shortfall.Diamonds, 70);
        for (var seconds = 0; seconds < Readiness.SecondsToSee; seconds++)
        {
            PointerRouter.Tap(place);
            Assert.True(UIShortfall.instance!.Owner.Active);
            Run(1);
        }
        PointerRouter.Tap(place);
        Assert.False(UIShortfall.instance!.Owner.Active);
    }

    [Fact]
    public void APressBesideACardClosesIt()
    {
        OpenAlone("UI/SuperGiftPanel");
        Run(1);
        PointerRouter.Tap(Vector2.Zero);
        Assert.True(SuperGiftPanel.instance!.Owner.Active);
        PointerRouter.Tap(Canvas.Area.Min + new Vector2(20));
        Assert.False(SuperGiftPanel.instance.Owner.Active);
    }

    /// <summary>It may have lain below the first one, or come under the finger.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    [InlineData(3)]
    public void WhoeverTapsOnBesideACardClosesTheNextOneOnceItWasSeen(float pause)
    {
        var beside = Canvas.Area.Min + new Vector2(20);
        StartServices();
        OpenAlone("UI/SuperGiftPanel");
        UIShortfall.Show(Shortfall.Diamonds, 70);
        Run(1);
        PointerRouter.Tap(beside);
        Assert.False(UIShortfall.instance!.Owner.Active);
        TapUntilGone(SuperGiftPanel.instance!.Owner);
        UIShortfall.Show(Shortfall.Diamonds, 70);
        TapUntilGone(UIShortfall.instance.Owner);

        void TapUntilGone(SceneObject card)
        {
            var shownAt = Clock.RealTime;
            while (card.Active)
            {
                Run(pause);
                PointerRouter.Tap(beside);
            }
            Assert.InRange(Clock.RealTime - shownAt, pause < 1.4f ? Readiness.SecondsToSee : Readiness.SecondsToLook, 4);
        }
    }

    private static IEnumerable<string> FaultsOf(Button button, List<Button> all)
    {
        var labels = button.Owner.GetAllInChildren<Label>();
        if (KeyChoices.IsFree(button) && labels.Exists(static label => Payments.Contains(label.Icon?.Name)))
        {
            yield return $"{button.Owner.Path} shows what it takes, but wasn't told";
        }
        if ((button.Toll == Toll.No || labels.Exists(static label => label.ShownText == GameHelper.GetStrByKey("RunNoThanks"))) != (button.Face?.Ramp == "rose"))
        {
            yield return $"{button.Owner.Path} doesn't look like what it says: only a no is rose";
        }
        if (button.Toll == Toll.No && all.TrueForAll(KeyChoices.IsFree))
        {
            yield return $"{button.Owner.Path} says no where nothing is offered for a price or a video";
        }
        if (button.Toll == Toll.Film)
        {
            if (button.Owner.GetAllInChildren<Image>().Exists(static image => image.Sprite?.Name == "hand"))
            {
                yield return $"a hand points at the video of {button.Owner.Path}";
            }
            if (labels.Exists(static label => label.ShownText == "Free"))
            {
                yield return $"{button.Owner.Path} costs a video and says that it is free";
            }
        }
        if (!KeyChoices.IsFree(button))
        {
            if (labels.Exists(IsTooDear) && button.Toll != Toll.TooMuch)
            {
                yield return $"{button.Owner.Path} shines, though nobody can pay for it";
            }
            if (all.Find(other => other != button && Covers(other, button)) is { } cover)
            {
                yield return $"{cover.Owner.Path} covers the price of {button.Owner.Path}";
            }
        }
    }

    private static bool SpeaksOfVideo(Component part) => part switch
    {
        Label label => label.Icon?.Name == "video" || label.ShownText.Contains("video", StringComparison.OrdinalIgnoreCase) || label.ShownText.Contains("Watch"),
        Image image => image.Sprite?.Name == "video",
        _ => false,
    };

    private static bool IsTooDear(Label label) =>
        label.Icon?.Name is { } icon && int.TryParse(label.ShownText, out var price)
        && icon switch
        {
            "coin" or ButtonPayConfig.CoinSprite => price > GameHelper.s_itemCoin.Count,
            "gem" or ButtonPayConfig.DiamondSprite => price > GameHelper.s_itemDiamond.Count,
            _ => false,
        };

    /// <summary>More than a corner of it.</summary>
    private static bool Covers(Button other, Button button)
    {
        var (a, b) = (other.Layout.CanvasBounds, button.Layout.CanvasBounds);
        var shared = Vector2.Min(a.Max, b.Max) - Vector2.Max(a.Min, b.Min);
        return KeyChoices.SizeOf(other) <= 2 * KeyChoices.SizeOf(button) && shared is { X: > 0, Y: > 0 }
            && shared.X * shared.Y > CornerShare * (b.Max - b.Min).X * (b.Max - b.Min).Y;
    }

    /// <summary>A ticket is there to be played.</summary>
    private static Item[] Purse => [GameHelper.s_itemCoin, GameHelper.s_itemDiamond];

    private static bool IsVideoShown => UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true };

    /// <returns>What can be pressed by who can pay for everything.</returns>
    private static List<Button> OpenRich(string path)
    {
        OpenAlone(path);
        Run(LongestArrival);
        Array.ForEach(Purse, static item => item.Count += Riches);
        return PointerRouter.Pressable();
    }

    /// <summary>Where the card that lacks diamonds offers a run.</summary>
    private static Vector2 FindRunOfCard()
    {
        StartServices();
        UIShortfall.Show(Shortfall.Diamonds, 70);
        Run(1);
        var place = UIShortfall.instance!.Run.Layout.CanvasBounds.Centre;
        UIShortfall.instance.OnClose();
        return place;
    }
}

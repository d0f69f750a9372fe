namespace Tumbleway.Engine.Tests;

public class PointerTests : InterfaceTest
{
    private const string Button = "<Use template='UI/Kit/Button' />";

    [Theory]
    [InlineData(Button, true)]
    [InlineData("<Use template='UI/Kit/Veil' />" + Button, true)]
    [InlineData(Button + "<Object><Image sprite='panel' /></Object>", true)]
    [InlineData("<Use template='UI/Kit/Frame'>" + Button + "</Use>", true)]
    [InlineData(Button + "<Use template='UI/Kit/Veil' />", false)]
    [InlineData("<Object scale='0'>" + Button + "</Object>", false)]
    [InlineData("<Object><Group interactable='false' />" + Button + "</Object>", false)]
    [InlineData("<Object at='0 300' size='99'><Mask /><Object at='0 -300'>" + Button + "</Object></Object>", false)]
    [InlineData("<Use template='UI/Kit/Button'><Button interactable='false' /></Use>", false)]
    public void ATapReachesExactlyTheButtonsThatAreListedAsPressable(string screen, bool reached)
    {
        var clicks = 0;
        Show(screen).Descendant("Button")!.Require<Button>().Clicked.Add(() => clicks++);

        Tap(0, 0);

        Assert.Equal(reached ? 1 : 0, clicks);
        Assert.Equal(reached ? 1 : 0, PointerRouter.Pressable().Count);
    }

    [Fact]
    public void AButtonInAWideLayersCornerFollowsTheWindows()
    {
        var clicks = 0;
        Show("<WideLayer /><Use template='UI/Kit/Button' anchor='TopRight' at='-60 -60' size='100 100' />").GetInChildren<Button>()!.Clicked.Add(() => clicks++);

        foreach (var width in new[] { 1700, Canvas.Width })
        {
            Device.SightWidth = width;
            Step();
            Tap(width / 2 - 60, Canvas.Height / 2 - 60);
        }

        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AButtonActsOnLettingGoButNotBesideItNorOnceItIsGone()
    {
        var clicks = 0;
        var button = Show(Button).GetInChildren<Button>()!;
        button.Clicked.Add(() => clicks++);

        Point(0, 0, down: true);
        Assert.Contains(Paint(), quad => quad.Artwork == Sprite.Find("button-pressed:green"));
        Point(0, 300, down: false);
        Assert.True(PointerRouter.PressBeganOnInterface);
        Assert.False(PointerRouter.IsOverInterface);

        Point(0, 0, down: true);
        button.Owner.DestroyNow();
        Point(0, 0, down: false);
        Assert.Equal(0, clicks);
    }

    /// <summary>A free button becomes one that takes something, under a finger that taps on.</summary>
    /// <param name="moves">How far the pointer goes between two taps.</param>
    /// <param name="isMouse">It is seen on its way there, too.</param>
    [Theory]
    [InlineData(0.2f, 20, 0, 0, false)]
    [InlineData(1, 12, 30, 0, false)]
    [InlineData(1, 12, 30, 0, true)]
    [InlineData(3, 8, 0, 0, false)]
    [InlineData(4, 1, 0, 1, false)]
    [InlineData(0.5f, 1, 60, 1, false)]
    [InlineData(0.5f, 1, 60, 1, true)]
    public void WhoeverTapsOnMeansWhatWasThere(float pause, int taps, float moves, int counts, bool isMouse)
    {
        var clicks = 0;
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => clicks++);
        Tap(0, 0);
        Point(0, 0, down: true);

        // It becomes a price between press and release.
        Readiness.TakenBy = static _ => (Stake.Price, "gem");
        Point(0, 0, down: false);
        for (var tap = 1; tap <= taps; tap++)
        {
            Run(pause);
            if (isMouse)
            {
                Point(tap % 2 * moves, 0, down: false);
            }
            Tap(tap % 2 * moves, 0);
        }
        Assert.Equal(1 + counts, clicks);

        // Who looks elsewhere and comes back means it.
        Point(0, 300, down: false);
        Tap(0, 0);
        Assert.Equal(2 + counts, clicks);
    }

    /// <summary>A game is interrupted by a question with a price, where somebody strikes here and there. Whoever pauses has seen it.</summary>
    [Theory]
    [InlineData(0.3f, 9, 0)]
    [InlineData(0.9f, 3, 0)]
    [InlineData(1.3f, 1, 1)]
    public void WhoeverStrikesOnHereAndThereTakesNoPrice(float pause, int strikes, int bought)
    {
        var clicks = 0;
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => clicks++);
        Readiness.TakenBy = static _ => (Stake.Price, "gem");
        Tap(0, 300);
        Readiness.Startle();
        for (var strike = 0; strike < strikes; strike++)
        {
            Run(pause);
            Tap(0, strike % 2 * 300);
        }
        Assert.Equal(bought, clicks);
    }

    /// <summary>However a finger taps on, the first tap after what was won could be seen gets through.</summary>
    [Theory]
    [InlineData(0.05f, 0)]
    [InlineData(0.3f, 1.8f)]
    [InlineData(0.6f, 1.8f)]
    [InlineData(1, 0)]
    public void WhatWasWonIsSeenAndThenCloses(float pause, float arrival)
    {
        var clicks = 0;
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => clicks++);
        Tap(0, 0);
        Readiness.Show(arrival);
        var began = Clock.RealTime;
        while (clicks == 1 && Clock.RealTime < began + 10)
        {
            Tap(0, 0);
            Run(pause);
        }
        Assert.InRange(Clock.RealTime - began - arrival, 1.2f, 1.4f + 2 * pause);
    }

    /// <summary>A finger that has come to a button just before all wake has looked, but one that taps on at its place hasn't.</summary>
    [Theory]
    [InlineData(300, 0.2f, Stake.None, false)]
    [InlineData(300, 0.9f, Stake.None, true)]
    [InlineData(0, 0.9f, Stake.None, false)]
    [InlineData(300, 0.9f, Stake.Price, false)]
    public void APressAMomentTooEarlyCountsAsAllWake(float before, float after, Stake stake, bool counts)
    {
        var clicks = 0;
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => clicks++);
        Readiness.TakenBy = _ => (stake, "gem");
        Tap(0, before);
        clicks = 0;
        Readiness.Show();
        Run(after);
        Tap(0, 0);
        Assert.Equal(0, clicks);
        Run(2);
        Assert.Equal(counts ? 1 : 0, clicks);
    }

    /// <summary>
    /// Whoever taps on at a price buys one each two seconds, however impatient, and by a long press at once. But behind another screen it is a new
    /// price, and waits for a rest.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 2, 1, false)]
    [InlineData(0.3f, 12, 2, false)]
    [InlineData(1.2f, 5, 3, false)]
    [InlineData(3, 4, 4, false)]
    [InlineData(0.3f, 20, 1, true)]
    [InlineData(3, 4, 1, true)]
    [InlineData(4, 3, 2, true)]
    public void WhoeverTapsOnBuysOneAtATime(float pause, int taps, int bought, bool isCoveredAfterwards)
    {
        var clicks = 0;
        var screen = Show(Button + "<Use template='UI/Kit/Veil' name='Cover' active='false' />");
        var (button, cover) = (screen.GetInChildren<Button>()!, screen.Descendant("Cover")!);
        button.Clicked.Add(() => clicks++);
        button.Clicked.Add(() => cover.Active = isCoveredAfterwards);
        Readiness.TakenBy = static _ => (Stake.Price, "gem");
        for (var tap = 0; tap < taps; tap++)
        {
            TapAndUncover();
            Run(pause);
        }
        Assert.Equal(bought, clicks);

        // Whoever stays on the next price means it.
        TapAndUncover();
        bought = clicks;
        Point(0, 0, down: true);
        Run(1.1f);
        Point(0, 0, down: false);
        Assert.Equal(bought + 1, clicks);

        void TapAndUncover()
        {
            Tap(0, 0);
            Step();
            cover.Active = false;
        }
    }

    /// <summary>However one taps on, and whatever one has just taken: two seconds are enough to see the way to a run.</summary>
    [Theory]
    [InlineData(Stake.None, 0.3f)]
    [InlineData(Stake.Offer, 0.3f)]
    [InlineData(Stake.Offer, 1)]
    public void AWayToARunWakesOnceItWasSeen(Stake taken, float pause)
    {
        var (clicks, ranAt) = (0, 0f);
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => (clicks, ranAt) = (clicks + 1, Clock.RealTime));
        Readiness.TakenBy = _ => clicks == 0 ? (taken, "card") : (Stake.Sight, "run");
        Tap(0, 0);
        var seenFrom = Clock.RealTime;
        while (clicks < 2 && Clock.RealTime < seenFrom + 5)
        {
            Run(pause);
            Tap(0, 0);
        }
        Assert.InRange(ranAt - seenFrom, 1.9f, 2.1f + pause);
    }

    /// <summary>Who hammers has to see first where a run begins. Who presses calmly has seen it, and never presses in vain.</summary>
    [Theory]
    [InlineData(0.9f, 3)]
    [InlineData(1.5f, 1)]
    public void ACalmPressSetsOffAtOnce(float pause, int taps)
    {
        var clicks = 0;
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => clicks++);
        Readiness.TakenBy = _ => clicks == 0 ? default : (Stake.Sight, "run");
        Tap(0, 0);
        for (var tap = 1; tap <= taps; tap++)
        {
            Assert.Equal(1, clicks);
            Run(pause);
            Tap(0, 0);
        }
        Assert.Equal(2, clicks);
    }

    /// <summary>Whoever taps on that, too, still has more of the same behind it.</summary>
    [Fact]
    public void APurchaseMayBeTickedOffWhereThePriceWas()
    {
        var (bought, boughtAt) = (0, -1f);
        Readiness.TakenBy = _ => IsTicked() ? default : (Stake.Price, "gem");
        Show(Button).GetInChildren<Button>()!.Clicked.Add(() => (bought, boughtAt) = IsTicked() ? (bought, boughtAt) : (bought + 1, Clock.RealTime));
        for (var tap = 0; tap < 10; tap++)
        {
            Tap(0, 0);
            Run(0.5f);
        }
        Assert.Equal(3, bought);

        bool IsTicked() => Clock.RealTime - boughtAt < 0.8f;
    }

    [Fact]
    public void AListTakesADragFromItsButtonsGlidesOnAndComesToRestWithinItsEnds()
    {
        var rows = string.Concat(Enumerable.Repeat(Button, 500));
        var list = Show($"<Use template='UI/Kit/List' size='400 600'><At path='Content'>{rows}</At></Use>")
            .GetInChildren<ScrollView>()!;
        var clicks = 0;
        list.Owner.GetAllInChildren<Button>().ForEach(button => button.Clicked.Add(() => clicks++));

        Drag(new(0, -50), new(0, 150));
        var atRelease = list.Offset.Y;
        Run(3);
        Assert.InRange(atRelease, 180, 230);
        Assert.True(list.Offset.Y > atRelease + 100);
        Assert.InRange(Paint().Length, 36, 120);

        list.NormalizedPosition = Vector2.Zero;
        Drag(new(0, -50), new(0, 250));
        Run(2);
        Assert.Equal(500 * 100 - 8 - 600, list.Offset.Y, tolerance: 0.1f);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void SlidersAndTabsFollowThePointer()
    {
        var root = Show("""
            <Use template='UI/Kit/Slider' at='0 300' width='448'><Slider max='8' wholeNumbers='true' /></Use>
            <Object><Use template='UI/Kit/Tab' at='-100 0' checked='true' /><Use template='UI/Kit/Tab' at='100 0' /></Object>
            """);

        Drag(new(200, 300), new(-105, 200));
        Tap(100, 0);
        Tap(100, 0);

        Assert.Equal(2, root.GetInChildren<Slider>()!.Value);
        Assert.Equal([false, true], root.GetAllInChildren<Toggle>().Select(tab => tab.Checked));
    }

    [Fact]
    public void AFieldTakesTypingOnlyBetweenAClickAndEnter()
    {
        var field = Show("<Use template='UI/Kit/Field'><InputField mostCharacters='4' /></Use>").GetInChildren<InputField>()!;
        List<string> edits = [];
        field.Edited.Add(() => edits.Add(field.Text));

        Input.FeedText("no");
        Tap(0, 0);
        Input.FeedText("Pipkin");
        Step();
        Input.FeedKeyStroke(Key.Backspace);
        Input.FeedKeyStroke(Key.Enter);
        Step(3);

        Assert.Equal(["Pip"], edits);
        Assert.False(field.IsEditing);
    }
}

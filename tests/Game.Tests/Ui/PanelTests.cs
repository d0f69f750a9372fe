/*
 * Drives the panel manager and what it shows over panels: tips, news, prize counters, swipes and
 * the guide, besides the object pool. The constructor writes small panels into the test content,
 * and tests show and hide them by name through GameHelper, then read the result from
 * UIManager.instance. Every test but the guide's calls StartServices before it touches the
 * manager. Time is moved on by Step and Run, so the waits are chosen to fall just before or after
 * a known duration.
 */
using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

public class PanelTests : GameTest
{
    /// <summary>
    /// The tween lasts half a second, and the waits of 0.3 and 0.6 seconds in the closing test are
    /// measured against that. Change them together.
    /// </summary>
    private const string Closing = """
        <Object><TweenPlayer kind="Scale" from="0" to="1" duration="0.5" /><UITweenHelperClose m_animation="." /></Object>
        """;

    /// <summary>
    /// xUnit builds a new instance for each test case, so these panels are written before every
    /// one. A file UI/A.xml is shown under the name "A".
    /// </summary>
    public PanelTests()
    {
        WriteContent("UI/A.xml", "<Object><PanelEar /></Object>");
        WriteContent("UI/B.xml", "<Object><PanelEar /></Object>");
        WriteContent("UI/Closing.xml", Closing);
        WriteContent("UI/UIPet.xml", "<Object />");
        WriteContent("UI/Purse.xml", "<Object><Use template='UI/Hub/Parts/Purse' /></Object>");
    }

    /// <summary>
    /// Read anew on each use rather than kept in a field, so it gives the manager that exists after
    /// StartServices.
    /// </summary>
    private static UIManager Panels => UIManager.instance;

    [Fact]
    public void PanelsStackInTheOrderOfTheirFirstShowAndTheBackKeyReachesTheTop()
    {
        StartServices();
        var a = GameHelper.ShowPanelPoor<PanelEar>("A");
        var b = GameHelper.ShowPanelPoor<PanelEar>("B", 300);
        // Showing A a second time gives it focus but doesn't raise it: B stays on top at 300.
        GameHelper.ShowPanelPoor("A");
        Assert.Equal((b.Owner, 300, false), (Panels.GetTopPanel(), Panels.GetTopPanelZ(), GameHelper.IsOnlyPanel()));

        b.Heard.Clear();
        Input.FeedKeyStroke(Key.Escape);
        Step(2);
        GameHelper.HidePanelPoor("B");
        Assert.Equal(["OnClose", "LooseFocus"], b.Heard);
        // The four entries follow the four events: A is shown, B covers it, A is shown again, B
        // leaves.
        Assert.Equal(["GainFocus", "LooseFocus", "GainFocus", "GainFocus"], a.Heard);
        Assert.True(GameHelper.IsOnlyPanel());
    }

    [Fact]
    public void GroupsArePreparedHiddenAndDestroyedTogether()
    {
        StartServices();
        // Preparing a group creates its panels inactive, and a prepared panel doesn't count as the
        // top one. Preparing the next group destroys those of the first, which is why UIPet is
        // gone further down.
        GameHelper.initPoor(Panels, PanelPool.MenuGroup);
        Assert.False(Panels.GetPanel("UIPet")!.Active);
        Assert.Null(Panels.GetTopPanel());
        Assert.Null(UIUniversalView.instance);

        GameHelper.initPoor(Panels, PanelPool.GameGroup);
        Assert.Null(Panels.GetPanel("UIPet"));
        Assert.NotNull(Panels.GetPanel(UIUniversalView.c_name));
    }

    /// <summary>
    /// The two cases sit on either side of the limit: 512 megabytes is still too little, 513 is
    /// enough.
    /// </summary>
    [Theory]
    [InlineData(512, false)]
    [InlineData(513, true)]
    public void HiddenPanelsAreKeptOnlyWithEnoughMemory(int megabytes, bool isKept)
    {
        var real = Device.MemoryMegabytes;
        Device.MemoryMegabytes = megabytes;
        StartServices();
        // The real value is back before any panel is hidden, so the decision has to rest on what
        // was read while the services started.
        Device.MemoryMegabytes = real;

        GameHelper.ShowPanelPoor("A");
        GameHelper.HidePanelPoor("A");
        Assert.Equal(isKept, Panels.GetPanel("A") is not null);
    }

    [Fact]
    public void AClosedPanelGoesAfterAWhileUnlessItIsKeptReady()
    {
        StartServices();
        GameHelper.initPoor(Panels, PanelPool.MenuGroup);
        foreach (var name in new[] { "A", "B", "UIPet" })
        {
            GameHelper.ShowPanelPoor(name);
            GameHelper.HidePanelPoor(name);
        }
        // A and B are closed at about the same moment. B is shown again at half its time, so after
        // one and a half times SecondsKept A is gone while B is the same object as before. UIPet
        // was closed too, but it belongs to the prepared menu group and stays.
        Run(ClosedPanels.SecondsKept / 2);
        var b = GameHelper.ShowPanelPoor("B");
        Run(ClosedPanels.SecondsKept);

        Assert.Equal((null, b), (Panels.GetPanel("A"), Panels.GetPanel("B")));
        Assert.NotNull(Panels.GetPanel("UIPet"));
    }

    [Fact]
    public void APanelThatWasDestroyedWhileItWaitedDoesNotTakeItsSuccessorAlong()
    {
        StartServices();
        GameHelper.ShowPanelPoor("A");
        GameHelper.HidePanelPoor("A");
        // The first A is already waiting to be removed when it is destroyed by hand. The wait must
        // end with that object: were it tied to the name, the new A would vanish once SecondsKept
        // had passed.
        Panels.HidePanel("A", isDestroy: true);
        var successor = GameHelper.ShowPanelPoor("A");
        Run(ClosedPanels.SecondsKept + 1);

        Assert.Equal(successor, Panels.GetPanel("A"));
    }

    [Fact]
    public void FiftyVisitsToAScreenTakeNoMoreMemoryThanOne()
    {
        StartServices();
        // Each visit outlasts SecondsKept after closing, so the panel is built afresh every time
        // instead of being taken back from the closed ones. The forced collection leaves only what
        // is still referenced in the count.
        long Visit(int times)
        {
            for (var i = 0; i < times; i++)
            {
                GameHelper.ShowPanelPoor(UIRoleUpgrade.c_name);
                Run(0.2f);
                GameHelper.HidePanelPoor(UIRoleUpgrade.c_name);
                Run(ClosedPanels.SecondsKept + 1);
            }
            return GC.GetTotalMemory(forceFullCollection: true);
        }

        // Three visits first fill whatever is loaded once and kept. The fifty that follow may add
        // 200,000 bytes together, about 4,000 a visit, so even a small leak per visit shows.
        // Shrinking is fine, hence the open lower bound.
        var before = Visit(3);
        Assert.InRange(Visit(50) - before, long.MinValue, 200_000);
    }

    [Fact]
    public void APanelPlaysItsClosingTweenFirstAndStaysIfItIsShownAgainMeanwhile()
    {
        StartServices();
        var panel = GameHelper.ShowPanelPoor("Closing")!;
        Run(1);
        GameHelper.HidePanelPoor("Closing");
        Run(0.3f);
        // Only 0.3 of the 0.5 seconds have passed, so the panel is still shrinking. Showing it
        // must call off the closing and bring the scale back to one.
        GameHelper.ShowPanelPoor("Closing");
        Run(1);
        Assert.Equal((true, Vector3.One), (panel.Active, panel.LocalScale));

        GameHelper.HidePanelPoor("Closing");
        // This second call arrives while the tween is running. After 0.6 seconds the panel has to
        // be hidden but still exist, in spite of isDestroy.
        GameHelper.HidePanelPoor("Closing", isDestroy: true);
        Run(0.6f);
        Assert.Equal((false, true), (panel.Active, panel.Exists));
    }

    [Fact]
    public void TipsLeaveOneAfterTheOtherEvenWhileTimeStandsStill()
    {
        StartServices();
        // With the scale at zero, scaled time gives no progress, so tips that relied on it would
        // neither rise nor leave.
        Clock.Scale = 0;
        GameHelper.ShowAlertTip("提示");
        GameHelper.ShowAlertTipStright("Second");
        // This is the live list of children, not a copy; the last assertion relies on it emptying
        // by itself.
        var tips = Panels.Tips.Owner.Children;
        Assert.Equal("Look!", tips[0].GetInChildren<Label>()!.ShownText);

        Run(0.35f);
        var start = Panels.Tips.defaultFromPos.Y;
        Assert.True(tips[0].LocalPosition.Y > start);
        Assert.False(tips[0].Layout().CanvasBounds.Overlaps(tips[1].Layout().CanvasBounds));
        Run(2);
        Assert.Empty(tips);
    }

    [Fact]
    public void OverTheRoadTipsTakeTurnsButAnAnswerComesAtOnce()
    {
        StartServices();
        // With takesTurns a tip waits until the one before it is leaving, instead of standing
        // beside it.
        Panels.Tips.Place(Vector2.Zero, UIAlertItem.MostWidth, takesTurns: true);
        foreach (var tip in new[] { "One", "Two", "Three" })
        {
            GameHelper.ShowAlertTip(tip);
        }
        List<string> read = [];
        for (var step = 0; step < 100; step++)
        {
            Run(0.1f);
            // A leaving tip may still be on its way out when the next comes in, so only the others
            // are counted.
            var shown = Panels.Tips.Owner.GetAllInChildren<UIAlertItem>().Where(static tip => !tip.IsLeaving).ToList();
            Assert.InRange(shown.Count, 0, 1);
            // Union keeps the order of first sight and drops repeats, so a tip seen in many
            // samples is listed once and the list becomes the order of reading.
            read = [.. read.Union(shown.Select(static tip => tip.Words))];
            // About two seconds in, "Three" is still waiting. The refusal must overtake it, which
            // gives One, Two, No, Three.
            if (step == 20)
            {
                GameHelper.ShowRefusal("No");
            }
        }
        Assert.Equal(["One", "Two", "No", "Three"], read);
        Assert.Empty(Panels.Tips.Owner.Children);
    }

    /// <summary>Or a chest would open over the run that has just begun.</summary>
    [Fact]
    public void NewsThatLeaveLeadNowhere()
    {
        StartServices();
        var pressed = 0;
        Panels.Tips.ShowNews("Look!", "gift", () => pressed++);
        Run(1);
        var news = Panels.Tips.Owner.Children[0].Require<Button>();
        news.Press();
        // The button object is still at hand after EndNews, so the second press tests that it no
        // longer calls the action.
        Panels.Tips.EndNews();
        news.Press();
        Assert.Equal(1, pressed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AKeyThatIsHammeredIsAnsweredInOneTip(bool isRefused)
    {
        StartServices();
        Action<string> answer = isRefused ? GameHelper.ShowRefusal : GameHelper.ShowAlertTip;
        // Twenty equal answers come within two seconds. One or two tips may be there at the end,
        // but not a pile, whichever of the two calls gives the answer.
        for (var press = 0; press < 20; press++)
        {
            answer("看这里！");
            Run(0.1f);
        }
        Assert.InRange(Panels.Tips.Owner.Children.Count, 1, 2);
    }

    /// <summary>The first half has just done what was wanted. Whoever taps on is answered.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void NobodyIsRefusedForADoublePress(int taps, bool isTold)
    {
        StartServices();
        // The taps are 0.2 seconds apart and the refusal follows the last one at once. One tap is
        // answered, a second so soon after it is taken for a double press and stays unanswered,
        // and a third is answered again.
        for (var tap = 0; tap < taps; tap++)
        {
            Run(0.2f);
            PointerRouter.Tap(Vector2.Zero);
        }
        GameHelper.ShowRefusal("No");
        Assert.Equal(isTold, Panels.Tips.Owner.Children.Count > 0);
    }

    /// <summary>A child of seven reads two words a second.</summary>
    [Fact]
    public void ATipStaysUntilItIsReadButFollowsNobodyToAnotherPanel()
    {
        StartServices();
        GameHelper.ShowPanelPoor("UIHelp");
        GameHelper.ShowRefusal("keyVideoPlayFailed"); // nine words
        // Nine words at two a second take 4.5 seconds, so the tip must still be there after four.
        // Two seconds more let it go before the loop starts.
        Run(4);
        Assert.Single(Panels.Tips.Owner.Children);
        Run(2);
        // Both ways of changing the top panel are tried, opening one and closing it. The tip is
        // two seconds old by then and must go within half a second, though its reading time isn't
        // over.
        foreach (var leave in new Action[] { static () => GameHelper.ShowPanelPoor("AboutUI"), static () => GameHelper.HidePanelPoor("AboutUI") })
        {
            GameHelper.ShowRefusal("keyVideoPlayFailed");
            Run(2);
            leave();
            Run(0.5f);
            Assert.Empty(Panels.Tips.Owner.Children);
        }

        // What is told on the way out is for the next panel.
        GameHelper.ShowRefusal("keyVideoPlayFailed");
        GameHelper.HidePanelPoor("UIHelp");
        Run(2);
        Assert.Single(Panels.Tips.Owner.Children);
    }

    [Fact]
    public void ATipThatListsManyGainsIsLegibleAndKeepsClearOfTheNext()
    {
        StartServices();
        // Unescape turns escapes written out in the text, such as \n, into the real characters, so
        // the label gets the height the tip really needs.
        GameHelper.Celebrate(Regex.Unescape(
            GameHelper.Format("KeyGetPackage3", "Diamonds", 10, "Coins", 500, "Diamonds", 10, "Coins", 500, "Diamonds", 10)));
        GameHelper.ShowAlertTip("Next");
        Run(1);
        var tips = Panels.Tips.Owner.Children;
        Assert.False(tips[0].GetInChildren<Label>()!.Overflows);
        Assert.False(tips[0].Layout().CanvasBounds.Overlaps(tips[1].Layout().CanvasBounds));
    }

    [Fact]
    public void CountersWaitForThePrizesThatFlyToThem()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Coin, 500);
        ItemManager.instance.AddItem(ItemID.Diamond, 2);
        // The items are in the purse already; ShowGain only tells of them. The two single diamonds
        // are merged into one "+2".
        GameHelper.ShowGain((int)ItemID.Coin, 500);
        GameHelper.ShowGain((int)ItemID.Diamond, 1);
        GameHelper.ShowGain((int)ItemID.Diamond, 1);
        Run(0.6f);
        Assert.Equal(["Coins +500", "Diamonds +2"], Panels.Prizes.Words);
        // After 0.6 seconds the counters still show what was owned before, 2000 and 20. They reach
        // 2500 and 22 once the prizes have landed, and leave about two seconds later.
        Assert.Equal(["2000", "20"], Counted());

        Run(3.6f);
        Assert.Empty(Panels.Prizes.Words);
        Assert.Equal(["2500", "22"], Counted());
        Run(2);
        Assert.Empty(Counted());
    }

    [Fact]
    public void APrizeFliesToTheCounterThatThePanelHas()
    {
        StartServices();
        // This panel brings its own counter, so the prize flies there and none comes in for it, as
        // the empty Counted() shows at the end.
        var counter = GameHelper.ShowPanelPoor("Purse")!.GetInChildren<ItemListener>()!;
        ItemManager.instance.AddItem(ItemID.Coin, 5);
        GameHelper.ShowGain((int)ItemID.Coin, 5, from: counter.Owner.Root);
        Run(0.3f);
        Assert.Equal("2000", ShownBy(counter.m_labelNumber!));
        Run(1.5f);
        Assert.Equal("2005", ShownBy(counter.m_labelNumber!));
        Assert.Empty(Counted());
    }

    /// <summary>
    /// The second callback answers a move to the right and the third a move to the left. A move of
    /// 15 is too short, even at 18 after the last sample, and 30 by 30 is too slanting, while 25 by
    /// 10 still passes.
    /// </summary>
    [Theory]
    [InlineData(-25, 10, "right")]
    [InlineData(25, 0, "left")]
    [InlineData(-15, 0, "")]
    [InlineData(30, 30, "")]
    public void OnlyTheTopPanelHearsASwipeAndOnlyOncePerTouch(float x, float y, string expected)
    {
        StartServices();
        var heard = "";
        GameHelper.addTouchListener(GameHelper.ShowPanelPoor("A")!, () => heard += "covered", () => heard += "covered");
        GameHelper.addTouchListener(GameHelper.ShowPanelPoor("B")!, () => heard += "left", () => heard += "right");
        // The finger goes down, travels the full way, then a fifth further without lifting: for
        // -25 the x runs 300, 275, 270. A listener that fired at each sample past the limit would
        // be heard twice.
        foreach (var share in new[] { 0, 1, 1.2f })
        {
            Input.FeedPointer(new Vector2(300, 300) + new Vector2(x, y) * share, isDown: true);
            Step();
        }
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void ThePoolHandsOutEachObjectOnceAndNoneThatWasDestroyed()
    {
        StartServices();
        var original = new SceneObject("Fish");
        var (first, second) = (GameHelper.InstantiateObject(original), GameHelper.InstantiateObject(original));
        GameHelper.DestroyObject(first, original);
        // Returning an object twice must not store it twice, or two callers would share it. The
        // second object is destroyed after its return, so the pool has to pass over it. That
        // leaves one reusable object: first.
        GameHelper.DestroyObject(first, original);
        GameHelper.DestroyObject(second, original);
        second.DestroyNow();

        Assert.Same(first, GameHelper.InstantiateObject(original));
        Assert.NotSame(first, GameHelper.InstantiateObject(original));
    }

    [Fact]
    public void AGuideLiftsItsStepsOverTheShelterAndNeverShowsItsLastEntry()
    {
        // Start hangs inside Box, which is off centre, and the first step names the root as its
        // new parent. Any shift caused by the move would therefore show in the bounds.
        var panel = Template.Parse("""
            <Object>
              <GuidManager m_objectShelter="Shelter">
                <steps><step transformParnetHighLight="." listHighLight="Start" /><step /><step isForce="false" /></steps>
              </GuidManager>
              <Object name="Box" size="300 300" at="50 0"><Object name="Start" anchor="Top" margins="20" /></Object>
              <Object name="Shelter" active="false" />
            </Object>
            """).Copy();
        var (guide, start) = (panel.Require<GuidManager>(), panel.Descendant("Start")!);
        var bounds = start.Layout().CanvasBounds;

        Assert.True(guide.ShowNextStep());
        // Start now comes after Shelter among the root's children, which puts it on top.
        Assert.Equal(["Box", "Shelter", "Start"], panel.Children.Select(child => child.Name));
        Assert.Equal(bounds, start.Layout().CanvasBounds);
        Assert.True(guide.ShowNextStep());
        // The second step highlights nothing, and the shelter has to lie wholly beyond half the
        // sight's width.
        Assert.True(guide.m_objectShelter.Layout().CanvasBounds.Min.X > Device.SightWidth / 2);
        // Three entries make only two steps: reaching the last one ends the guide and returns
        // false.
        Assert.Equal((false, false), (guide.ShowNextStep(), guide.isGuiding()));
    }

    /// <summary>
    /// Lists the calls a panel receives in the order they arrive, so tests can compare whole
    /// sequences. The XML written in the constructor names this type, so a rename has to reach it
    /// too.
    /// </summary>
    public sealed class PanelEar : Component
    {
        public List<string> Heard { get; } = [];

        public void GainFocus() => Heard.Add(nameof(GainFocus));

        public void LooseFocus() => Heard.Add(nameof(LooseFocus));

        public void OnClose() => Heard.Add(nameof(OnClose));
    }

    /// <summary>The numbers of the counters that came in for prizes.</summary>
    private static IEnumerable<string> Counted() =>
        Panels.Prizes.Owner.GetAllInChildren<ItemListener>().Select(static counter => ShownBy(counter.m_labelNumber!));

    /// <summary>
    /// While PassingNumber has a value, that is taken; otherwise the label's text. A test can so
    /// read a counter in the middle of a change.
    /// </summary>
    private static string ShownBy(Label number) => number.PassingNumber is { } passing ? $"{passing}" : number.ShownText;
}

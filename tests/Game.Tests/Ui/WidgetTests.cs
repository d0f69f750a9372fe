namespace Tumbleway.Game.Tests;

public class WidgetTests : GameTest
{
    public WidgetTests() => StartServices();

    [Theory]
    [InlineData(TypeTimer.Hours_Minuts_Seconds, "01:03:00")]
    [InlineData(TypeTimer.Minuts_Seconds, "63:00")]
    [InlineData(TypeTimer.Seconds, "90180")]
    public void ATimerShowsWhatIsLeftAndCallsBackOnceAtItsEarlierEnd(TypeTimer type, string expected)
    {
        var (timer, ends) = (Kit<UITimer>("Timer"), 0);
        timer.init(null, null, Now + new TimeSpan(25, 3, 0), type);
        timer.init(() => ends++, null, Now.AddDays(9), type, isClearLastTime: false);
        Assert.Equal(expected, timer.m_textTime!.Text);

        Now = Now.AddDays(2);
        Run(3);
        Assert.Equal((1, expected), (ends, timer.m_textTime.Text));
    }

    [Fact]
    public void ALinkIsPressedInEachOfItsRowsAndTellsWhereItLeads()
    {
        const string Long = "a link that is far too long for one row";
        var text = Make<HyperlinkText>("""<HyperlinkText words="Words" /><Object name="Words" size="300 400"><Label fontSize="30" /></Object>""");
        List<string> pressed = [];
        text.onHrefClick += target => pressed.Add($"1 {target}");
        text.onHrefClick2 += target => pressed.Add($"2 {target}");
        text.Content = $"Read <a href=first>{Long}</a>, or <a href=second>this</a>.";
        Lettering.Language = "ja";
        Step(2);
        Lettering.Language = "en";
        Step(2);

        var (first, second) = (text.Words.Owner.Children.Count(link => link.Name == "first"), text.Words.Owner.Child("second")!);
        Assert.InRange(first, 2, 4);
        Assert.DoesNotContain("href", text.Words.Text);
        text.Words.Owner.Children[first - 1].Require<Button>().Press();
        second.Require<Button>().Press();
        Assert.Equal(["1 first", "2 second"], pressed);
    }

    [Fact]
    public void AnAbsurdNumberOfStarsIsCutDown()
    {
        var stars = new SceneObject().Add<UILevelStar>();
        stars.init(1, 0, maxLevel: int.MaxValue);
        Assert.Equal(ImageRow.MostImages, stars.GetBloodCount());
    }

    [Fact]
    public void ANumberCountsUpWithinItsDurationAndDownByOneAStep()
    {
        var counter = new SceneObject().Add<UITextAdd>(added => added.m_text = new SceneObject().Add<Label>());
        counter.init(6000, ResultType.Coin);
        Run(0.5f);
        Assert.InRange(counter.m_numberTemp, 2900, 3200);
        Run(0.5f);
        Assert.Equal("6000 ", counter.m_text!.Text);

        counter.init(0, ResultType.None, startNumber: 50);
        Step(9);
        Assert.Equal("40", counter.m_text.Text);
    }

    [Fact]
    public void StarRowsAndDotsGrowAndHideWhatTheyDontNeed()
    {
        var stars = Kit<UILevelStar>("Stars");
        stars.m_stringOther = Sprite.Find("heart");
        stars.init(2, 3, maxLevel: 7);
        stars.init(2, 3, maxLevel: 4);
        Assert.Equal(["star", "star", "heart", "star-empty"], ShownSprites(stars));
        Assert.Equal(7, stars.GetBloodCount());

        var dots = Kit<UIPositionPoint>("Dots");
        dots.init(1, 2);
        Assert.Equal(["dot", "dot-on"], ShownSprites(dots));
    }

    [Fact]
    public void ALayeredBarShowsTheTopLayerOverTheOneBelow()
    {
        var bar = Make<UIProgressColor>("""
            <UIProgressColor m_valueMax="10" m_imageBackground="Back" m_imageForeground="Front" m_listColor="#FF0000, #00FF00" />
            <Object name="Back"><Image /></Object>
            <Object name="Front" size="200 20"><Image /></Object>
            """);
        bar.init(25);
        Run(10);
        Assert.Equal(
            (100, 1, 1),
            (bar.m_imageForeground.Layout.Width, bar.m_imageForeground.Colour.R, bar.m_imageBackground.Colour.G));
    }

    [Fact]
    public void AHealthBarShrinksToNothingAndThenRefusesMoreHurt()
    {
        var bar = Make<UISliderBlood>("""<UISliderBlood m_transformScale="." />""");
        bar.init(level: 5, value: 100, maxValue: 100);
        Assert.True(bar.hurtBlood(50));
        Run(1);
        Assert.Equal(0.5f, bar.Owner.LocalScale.X);
        Assert.Equal((false, false), (bar.hurtBlood(60), bar.hurtBlood(1)));
    }

    [Theory]
    [InlineData(900)]
    [InlineData(60)]
    public void AListOfFiveHundredShowsTheRightRowsInAFewCells(float height)
    {
        var list = Kit<UIScroll>("LongList");
        list.Owner.Layout().Size = new Vector2(600, height);
        var filled = new Dictionary<UIScrollItem, int>();
        list.Init(500, (cell, index) => filled[cell] = index);

        foreach (var offset in new[] { 0, 131, 132, 4000, 1000, 1e6f })
        {
            list.ScrolRect.JumpTo(new Vector2(0, offset));
            Step();
            var top = list.ScrolRect.Offset.Y;
            var inView = Enumerable.Range(0, 500).Where(index => index * 132 + 124 > top && index * 132 < top + height);
            Assert.Subset(filled.Values.ToHashSet(), inView.ToHashSet());
            Assert.All(filled, entry => Assert.Equal(-132 * entry.Value, entry.Key.Layout.At.Y));
        }
        Assert.InRange(filled.Count, 1, 9);
    }

    [Theory]
    [InlineData(ScrollPosMode.ShowOnScreen, 1, 0)]
    [InlineData(ScrollPosMode.ShowOnScreen, 5, 300)]
    [InlineData(ScrollPosMode.ShowOnScreenMiddle, 5, 400)]
    public void AViewScrollsToAChildThatDoesntShow(ScrollPosMode mode, int index, float expectedOffset)
    {
        var rows = string.Concat(Enumerable.Repeat("""<Object size="100 100" />""", 10));
        var scroller = Make<ScrollToElement>($"""
            <Use template="UI/Kit/List" gap="0" size="200 300">
              <ScrollToElement scrollRect="." podMode="{mode}" /><At path="Content">{rows}</At>
            </Use>
            """);
        scroller.ScrollToIndex(index);
        Assert.Equal(expectedOffset, scroller.scrollRect.Offset.Y, tolerance: 0.01f);
    }

    [Fact]
    public void AColumnClosesTheGapOfAHiddenChild()
    {
        var column = Make<AutoSort>("""
            <AutoSort direct="TopToBottm" itemSize="100" />
            <Object name="Low" position="0 -100 0" /><Object name="High" position="0 100 0" /><Object name="Middle"><UISortItem /></Object>
            """).Owner;
        column.Child("Middle")!.Active = false;
        Assert.Equal(0, column.Child("Low")!.LocalPosition.Y);
    }

    [Fact]
    public void PopsAndShakesRepeatAndLeaveTheirObjectAsItWasWhenHidden()
    {
        var thing = Make<TweenPop>("""<TweenPop oneTime="false" /><TweenShakePosition delay="0" />""").Owner;
        Run(2);
        AssertNear(Vector3.One, thing.LocalScale);
        Run(2.05f);
        Assert.True(thing.LocalScale != Vector3.One && thing.LocalPosition.Length() > 0.01f);

        thing.Active = false;
        AssertNear(Vector3.One, thing.LocalScale + thing.LocalPosition);
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void ACurveTweenIsNormalisedAndEndsAfterItsPasses()
    {
        var (tween, values, ends) = (new SceneObject().Add<Tween>(), new List<float>(), 0);
        tween.SetCurve(Curve.Linear(0, 5, 2, 15), duration: 0.5f);
        (tween.RepeatTimes, tween.Revert) = (3, true);
        tween.OnUpdate += values.Add;
        tween.OnComplete += () => ++ends < 0;
        tween.Play();
        Run(3);
        Assert.Equal((1, 1, 0, 3), (ends, values[0], values[^1], values.Count(value => value == 1)));
    }

    private static T Kit<T>(string block) where T : class =>
        Template.Require("UI/Kit/" + block).Copy(UIManager.instance.UIRoot).Require<T>();

    private static T Make<T>(string inside) where T : class =>
        Template.Parse($"<Object>{inside}</Object>").Copy().GetInChildren<T>()!;

    private static IEnumerable<string> ShownSprites(Component row) =>
        row.Owner.GetAllInChildren<Image>().Select(image => Path.GetFileName(image.Sprite!.Name));
}

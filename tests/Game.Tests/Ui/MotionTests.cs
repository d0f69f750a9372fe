namespace Tumbleway.Game.Tests;

public class MotionTests : GameTest
{
    private readonly Painter painter = new();

    public MotionTests() => StartServices();

    [Fact]
    public void AGainFliesInAndIsCountedWhileTheLabelAlreadyHoldsTheTruth()
    {
        var label = Show("""<Use template="UI/Kit/Counter" at="0 500"><ItemListener m_itmeID="Coin" m_labelNumber="Text" /></Use>""")
            .GetInChildren<Label>()!;
        var before = Painted();
        ItemManager.instance.AddItem(ItemID.Coin, 500);
        Assert.Equal("2500", label.Text);
        Assert.Equal(before, Painted());

        Run(0.5f);
        Assert.Equal(before.Count + 10, Painted().Count);
        Run(1.5f);
        Assert.Equal(before.Count, Painted().Count);
        Assert.NotEqual(before, Painted());
    }

    [Fact]
    public void ATapFinishesArrivalsAndCounts()
    {
        var panel = Show("""<Veil /><Object><PopIn delay="5" /><Label /><UITextAdd m_text="." m_duration="5" /></Object>""");
        var (arrival, count) = (panel.GetInChildren<PopIn>()!, panel.GetInChildren<UITextAdd>()!);
        count.init(3000);
        Step(3);
        Assert.Equal(0, arrival.Flourish.Alpha);

        Input.FeedTap(Canvas.Size / 2);
        Step(2);
        Assert.Equal((Flourish.None, 3000), (arrival.Flourish, count.m_numberTemp));
    }

    [Theory]
    [InlineData("UIUniversalView")]
    [InlineData("GamePausePanel")]
    public void ARehearsalOfItsTemplateHasAllPicturesThatAPanelOpensWith(string name)
    {
        Rehearsal.Add(Template.Require(UIManager.PanelFolder + name).Root);
        HashSet<Artwork?> rehearsed = [];
        while (Rehearsal.TryTake(out var quad))
        {
            rehearsed.Add(quad.Artwork);
        }

        GameHelper.ShowPanelPoor(name);
        Run(1);
        Assert.NotEmpty(Painted());
        Assert.Empty(Painted().Except(rehearsed));
    }

    [Fact]
    public void NothingOverAVeilVanishesWhileItsPanelFades()
    {
        var vanishing =
            from path in Content.List("UI", ".xml")
            let panel = Template.Require(path).Root
            where panel.Child("Veil") is not null
            from graphic in panel.GetAllInChildren<Graphic>(includeInactive: true)
            where graphic.Owner.GetInParents<FadeAway>() is null
            select graphic.Owner.Path;

        Assert.Empty(vanishing);
    }

    [Fact]
    public void PanelsThatCloseTogetherKeepTheirOrderWhileTheyFade()
    {
        var both = Show("""
            <Object name="Offer"><Image sprite="star" /><FadeAway /></Object>
            <Object name="Video"><Image sprite="trophy" /><FadeAway /></Object>
            """);
        Step();
        var before = Painted();
        both.Descendant("Video")!.Active = false;
        both.Descendant("Offer")!.Active = false;
        Step();

        Assert.Equal(2, before.Distinct().Count());
        Assert.Equal(before, Painted());
    }

    [Fact]
    public void WhatLeavesUnderAVeilIsNotSeenOverIt()
    {
        var all = Show("""
            <Object name="Word"><Image sprite="star" /><FadeAway /></Object>
            <Object name="Panel"><Use template="UI/Kit/Veil" /><Object name="Prize"><Image sprite="trophy" /><FadeAway /></Object></Object>
            """);
        Run(0.5f);
        var both = Painted();
        all.Descendant("Word")!.Active = false;
        Step();
        var panel = Painted();
        all.Descendant("Prize")!.Active = false;
        Step();

        Assert.Equal(both.Skip(1), panel);
        Assert.Equal(panel, Painted());
    }

    [Fact]
    public void AHeldBackspaceGoesOnErasing()
    {
        var field = Show("""<Use template="UI/Kit/Field" />""").GetInChildren<InputField>()!;
        field.Text = "Tumbleway";
        field.BeginEditing();
        Input.FeedKey(Key.Backspace, isDown: true);
        Run(0.3f);
        Assert.Equal("Tumblewa", field.Text);
        Run(0.6f);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void ASlideRaisesItsSignalsAndEndsInPlace()
    {
        var slide = Show("""<Object position="5 7 0"><TweenPosition delayTime="0.5" /></Object>""").GetInChildren<TweenPosition>()!;
        List<string> heard = [];
        slide.m_eventStart.Add(() => heard.Add("start"));
        slide.m_eventComplete.Add(() => heard.Add("end"));
        Run(0.3f);
        Assert.Equal((0, -1280), (heard.Count, slide.Owner.LocalPosition.Y));

        Run(1.2f);
        Assert.Equal(["start", "end"], heard);
        AssertNear(new Vector3(5, 7, 0), slide.Owner.LocalPosition);
    }

    [Fact]
    public void AMaskThatClosesWhileItOpensStartsFromItsOpenSize()
    {
        var mask = Show("""<Object size="10 10"><UIMaskHide m_final="300" m_duration="1" m_auto="true" /></Object>""")
            .GetInChildren<UIMaskHide>()!;
        Run(0.2f);
        Assert.InRange(mask.Layout.Width, 2, 299);

        mask.init(isForward: false);
        Assert.Equal(300, mask.Layout.Width);
        Run(1.1f);
        Assert.Equal(new Vector2(1, 10), mask.Layout.Size);
    }

    [Theory]
    [InlineData(0.5f, 50)]
    [InlineData(-1, -100)]
    public void AFollowerMovesAtItsRate(float rate, float expected)
    {
        var pair = Show($"""<Object name="Lead" /><Object><UIMoveHelper m_objectTarget="Lead" m_Fspeed="{rate}" /></Object>""");
        pair.Children[0].LocalPosition = new Vector3(100, 0, 0);
        Step();
        Assert.Equal(expected, pair.Children[1].LocalPosition.X);
    }

    [Theory]
    [InlineData(10, null)]
    [InlineData(11, true)]
    [InlineData(-11, false)]
    public void ASwipeAreaNeedsMoreThanTenUnits(float travel, bool? expected)
    {
        bool? heard = null;
        Show("<UISliderListener />").Require<UISliderListener>().OnSlideEvent += isRight => heard = isRight;
        Input.FeedPointer(Canvas.Size / 2, isDown: true);
        Input.FeedPointer(Canvas.Size / 2 + new Vector2(travel, 0), isDown: false);
        Step(2);
        Assert.Equal(expected, heard);
    }

    [Theory]
    [InlineData(100, "Near")]
    [InlineData(200, "")]
    public void AShortDragPressesTheButtonOnWhichItBegan(float travel, string expected)
    {
        var pressed = "";
        var view = Show("""
            <Object size="400 100"><ScrollRectCustom content="Row" /><Object name="Row" size="900 100">
              <Object name="Near" at="-50 0" size="100 100"><Button /></Object><Object name="Far" at="50 0" size="100 100"><Button /></Object>
            </Object></Object>
            """);
        view.GetAllInChildren<Button>().ForEach(button => button.Clicked.Add(() => pressed += button.Owner.Name));
        for (var way = 0f; way <= travel; way += 20)
        {
            Input.FeedPointer(Canvas.ToScreen(new Vector2(-50 + way, 0)), isDown: way < travel);
            Step();
        }
        Assert.Equal(expected, pressed);
    }

    [Fact]
    public void ATextIsTypedOneCharacterAtATime()
    {
        var typist = Show("""<Label /><UITextAddString m_text="." m_Ftime="0.5" />""").Require<UITextAddString>();
        typist.init("Hello");
        Run(1.2f);
        Assert.Equal("Hel", typist.m_text.Text);
        Run(2);
        Assert.Equal("Hello", typist.m_text.Text);
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(59, 2)]
    [InlineData(100, 5)]
    public void ASegmentedBarFillsWholeSegmentsFromTheLeft(int value, int filled)
    {
        var bar = Show("""
            <UIProgress maxValue="100" m_IImageCount="5" m_vec3Interval="10 0 0"
                m_listImageBackground="Slot" m_listImageForeground="Fill" />
            <Object name="Slot"><Image sprite="star-empty" /></Object>
            <Object name="Fill"><Image sprite="star" /></Object>
            """).Require<UIProgress>();
        bar.init(value);

        float[] places = [-20, -10, 0, 10, 20];
        Assert.Equal(places, PlacesOf(bar.m_listImageBackground));
        Assert.Equal(places[..filled], PlacesOf(bar.m_listImageForeground));
    }

    [Fact]
    public void ABarOfFarTooManySegmentsShowsAsManyAsARowCanHold()
    {
        var bar = Show("""
            <UIProgress m_IImageCount="100000" m_listImageBackground="Slot" m_listImageForeground="Fill" />
            <Object name="Slot"><Image sprite="star-empty" /></Object>
            <Object name="Fill"><Image sprite="star" /></Object>
            """).Require<UIProgress>();
        bar.init(1);
        Assert.Equal(
            (ImageRow.MostImages, ImageRow.MostImages), (bar.m_listImageBackground.Count, PlacesOf(bar.m_listImageForeground).Count()));
    }

    private static IEnumerable<float> PlacesOf(List<Image> row) =>
        row.Where(image => image.Owner.Active).Select(image => image.Owner.LocalPosition.X);

    private static SceneObject Show(string inside) => Template.Parse($"<Object>{inside}</Object>").Copy(UIManager.instance.UIRoot);

    private List<Artwork?> Painted()
    {
        painter.PaintAll();
        return [.. painter.Quads.ToArray().Select(quad => quad.Artwork)];
    }
}

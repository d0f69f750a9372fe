namespace Tumbleway.Game.Tests;

public class SceneBehaviourTests : GameTest
{
    [Theory]
    [InlineData(10, false, 10)]
    [InlineData(10, true, 5)]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 0)]
    public void CoinsAreLaidFromTheFirstMarkerToTheLast(int authored, bool isQualityLow, int expected)
    {
        WriteContent("Coin.xml", "<Object />");
        DataController.isQualityLow = isQualityLow;
        var line = Make($"""
            <GoldCreater goldParcel="Coin" goldNum="{authored}" splinePoints="A, B, C" />
            <Object name="A" position="1 0 0" /><Object name="B" position="0 2 5" /><Object name="C" position="0 0 10" />
            """).Require<GoldCreater>();

        Assert.Equal(expected > 0, line.CreateGolds());
        var coins = line.GetGolds().OfType<SceneObject>().ToList();
        Assert.Equal(expected, coins.Count);
        Assert.All(coins.Take(1), first => AssertNear(Vector3.UnitX, first.Position));
        Assert.All(coins.Skip(1).TakeLast(1), last => AssertNear(new Vector3(0, 0, 10), last.Position));
    }

    [Fact]
    public void ADelayedEffectShowsAfterASecondAndAgainEverySix()
    {
        var effect = Make("<Delay /><Object />").Children[0];
        foreach (var (seconds, isShown) in new[] { (0.9f, false), (0.3f, true), (5, false), (1.1f, true) })
        {
            Run(seconds);
            Assert.Equal(isShown, effect.Active);
        }
    }

    [Fact]
    public void OnlyRealTimeLifetimesEndWhileTheGameIsPaused()
    {
        var (real, usual) = (Make("""<autoDestroy t="1" unTimescale="true" />"""), Make("<AutoHide />"));
        Clock.Scale = 0;
        Run(3);
        Assert.Equal((false, true), (real.Active, usual.Active));

        Clock.Scale = 1;
        usual.Require<AutoHide>().setVal(0.5f);
        Run(0.6f);
        Assert.False(usual.Exists);
    }

    [Fact]
    public void AScratchCoverReportsOnceAndCountsAnewAfterAReset()
    {
        var cover = Make("""<EraserControl brushScale="10" completePercent="0.5" /><Picture />""");
        cover.Require<Picture>().Texture = new Texture(10, 10);
        var (eraser, reports) = (cover.Require<EraserControl>(), 0);
        eraser.completed.Add(() => reports++);
        Step();

        eraser.OnMouseMove(new Vector2(-360, 640));
        Assert.False(eraser.isComplete);
        eraser.OnMouseMove(Vector2.Zero);
        eraser.OnMouseMove(Vector2.One);
        eraser.Reset();
        Assert.Equal((1, false), (reports, eraser.isComplete));
    }

    [Fact]
    public void AScratchCoverThatGoesWhileItIsRubbedComesBackAtRest()
    {
        var cover = Make("""<EraserControl brushScale="10" completePercent="0.2" /><Picture />""");
        cover.Require<Picture>().Texture = new Texture(10, 10);
        var eraser = cover.Require<EraserControl>();
        Step();
        eraser.PointerPressed(default);
        cover.Active = false;
        cover.Active = true;
        Step();
        Assert.False(eraser.isComplete);
    }

    [Fact]
    public void MergedMeshesKeepTheirPlaces()
    {
        var merged = Make("""
            <CombineMeshes />
            <Object position="-2 0 0"><MeshRenderer shape="Cube" /></Object>
            <Object position="3 0 0"><MeshRenderer shape="Cube" /></Object>
            """);
        Assert.Empty(merged.Children);
        AssertNear(new Vector3(6, 1, 1), merged.Require<MeshRenderer>().Bounds.Size);
    }

    [Fact]
    public void TheCameraFadeCallsBackWhenCoveredAndWhenClear()
    {
        var (fade, seen) = (BriscoCameraFade.Instance, new List<float>());
        fade.FadeInOut(() => seen.Add(fade.Cover.Alpha), () => seen.Add(fade.Cover.Alpha));
        Run(1.1f);
        Assert.Equal([1, 0], seen);
    }

    [Fact]
    public void AFollowerCopiesOnlyItsAxes()
    {
        var pair = Make(
            """<Object name="Lead" position="1 2 3" /><Object position="0 9 0"><BriscoFollow target="Lead" isPosY="false" /></Object>""");
        Step();
        AssertNear(new Vector3(1, 9, 3), pair.Children[1].Position);
    }

    [Fact]
    public void ATapMarkChangesItsPictureTwiceAndThenExpires()
    {
        var mark = Make("""<Image sprite="star" /><ClickItem lifeTime="3" />""").Require<ClickItem>();
        foreach (var (seconds, sprite, isShown) in new[]
        {
            (0.9f, "star", true), (0.5f, "gq_bossdianjihong", true), (1, "gq_bossdianjihuang", true), (1, "gq_bossdianjihuang", false),
        })
        {
            Run(seconds);
            mark.Updata();
            Assert.Equal((sprite, isShown), (mark.Owner.Require<Image>().Sprite?.Name, mark.isShow));
        }
    }

    [Theory]
    [InlineData("zh-TW", "Chinese", true)]
    [InlineData("zh-CN", "ChineseTraditional", false)]
    [InlineData("de", "English", true)]
    public void AnObjectForOneLanguageShowsOnlyInIt(string system, string meantFor, bool isShown)
    {
        Device.Language = system;
        StartServices();
        var sign = Make($"""<CircleTextChose textlangtype="{meantFor}" />""");
        Step();
        Assert.Equal(isShown, sign.Active);
    }

    [Fact]
    public void ABonusDescriptionReadsAsStars()
    {
        var stars = BonusStars.Parse("2:5|速度：快:3|运气：好:1");
        Assert.Equal((2, 5), (stars.Filled, stars.Other));
        Assert.Equal([("速度", 3), ("运气", 1)], stars.Rows);
    }

    private static SceneObject Make(string inside) => Template.Parse($"<Object>{inside}</Object>").Copy();
}

namespace Tumbleway.Game.Tests;

/// <summary>Motions with an intro and an outro, and the effects on what graphics paint.</summary>
public class PhaseTests : GameTest
{
    private readonly Painter painter = new();

    public PhaseTests() => StartServices();

    /// <summary>Where each kind is after its intro, and after its outro.</summary>
    [Theory]
    [InlineData("LTSlideAnima", """startPos="0 0 0" endPos="100 0 0" startSpeed="2" accelerate="0.1" """, "100 0 1", "0 0 1")]
    [InlineData("LTSlideAnima2", """startPos="0 9 0" endPos="100 0 0" startSpeed="90" accelerate="40" horizon="true" """, "100 7 1", "0 7 1")]
    [InlineData("LTSlideScaleAnima", """startPos="0 0 0" endPos="100 0 0" startSpeed="90" startScale="1" endScale="2" """, "100 0 2", "0 0 1")]
    [InlineData("LTSlideScaleRotAnima", """startPos="0 0 0" endPos="100 0 0" startSpeed="90" endScale="2" revertProgress="0.8" """, "100 0 1", "0 0 2")]
    [InlineData("LTSlideBoundAnima", """startPos="0 0 0" endPos="100 0 0" startSpeed="50" accelerate="300" boundIntro="true" """, "100 0 1", "0 0 1")]
    [InlineData("LTScaleAnima", """startScale="0.5" endScale="2" startSpeed="0.1" """, "0 7 2", "0 7 0.5")]
    [InlineData("LTScaleBoundAnima", """endScale="1" boundLimitRate="1000" """, "0 7 0.975", "0 7 0")]
    [InlineData("LTStarAnima", """startScale="3" endScale="1" startSpeed="4" """, "0 7 1", "0 7 1")]
    [InlineData("LTPopUpAnimation", """startPos="0 -350 0" endPos="0 20 0" """, "0 20 1", "0 -350 0")]
    public void AMotionComesInAndGoesOut(string kind, string settings, string shown, string gone)
    {
        var motion = Show($"""<Object name="Thing" position="0 7 0"><{kind} {settings} /></Object>""").GetInChildren<LTAnimation>()!;
        motion.startIntro();
        Run(3);
        Assert.Equal((AnimaStatus.SHOW, shown), (motion.mStatus, LookOf(motion)));
        motion.startOutro();
        Run(3);
        Assert.Equal((AnimaStatus.HIDE, gone), (motion.mStatus, LookOf(motion)));
    }

    [Fact]
    public void AfterItsTimeItGoesByItselfAndHides()
    {
        var motion = Show("""
            <Object><LTPopUpAnimation timeToShow="0.5" timerToEnd="1" startOnEnable="true" hideAfterFinish="true" /></Object>
            """).GetInChildren<LTAnimation>()!;
        List<string> heard = [];
        motion.callback += (_, intro, finish) => heard.Add($"{(intro ? "in" : "out")}{(finish ? " done" : "")}");
        motion.onTimeReach += (_, show) => heard.Add(show ? "delay over" : "time over");
        Run(0.4f);
        Assert.Empty(heard);
        Run(3);
        Assert.Equal(["delay over", "time over", "in done", "out", "out done"], heard);
        Assert.False(motion.Owner.Active);
    }

    [Fact]
    public void AGroupIsShownWhenItsLastMemberIs()
    {
        var group = Show("""
            <LTAnimaGroup animations="Fast, Slow" startBaseOnGroup="true" />
            <Object name="Fast"><LTPopUpAnimation startOnEnable="true" /></Object><Object name="Slow"><LTPopUpAnimation speed="0.5" accelerata="0" /></Object>
            """).Require<LTAnimaGroup>();
        group.onGroupEvent += (_, _, _, _, _, _) => { };
        Step(2);
        Assert.Equal(AnimaStatus.HIDE, group.animations[0].mStatus);
        group.startIntro();
        Run(1);
        Assert.Equal(AnimaStatus.INTRO, group.mStatus);
        Run(3);
        Assert.Equal(AnimaStatus.SHOW, group.mStatus);
    }

    [Theory]
    [InlineData(false, AnimaStatus.SHOW, 3)]
    [InlineData(true, AnimaStatus.HIDE, 3)]
    public void AFlickerEndsAfterItsTimes(bool startAtIntro, AnimaStatus end, int intros)
    {
        var flicker = Show($"""<Object><Image sprite="star" /><LTFlickerAnima endAlpha="1" startSpeed="8" startAtIntro="{startAtIntro}" /></Object>""")
            .GetInChildren<LTFlickerAnima>()!;
        var count = 0;
        flicker.callback += (_, intro, finish) => count += intro && !finish ? 1 : 0;
        flicker.startIntro();
        Run(2);
        Assert.Equal((end, intros), (flicker.mStatus, count));
        Assert.Equal(end == AnimaStatus.SHOW ? 1 : 0, flicker.Owner.Require<Image>().Alpha);
    }

    [Fact]
    public void ACardShowsItsOtherFaceOnceAndOnEdge()
    {
        var card = Show("""<Object><CardAnima rotateAngle="180" direct="0 1 0" startSpeed="1000" /></Object>""").GetInChildren<CardAnima>()!;
        List<(int, float)> heard = [];
        card.SetHalfEvent(times => heard.Add((times, MathF.Round(card.Owner.LocalEuler.Y))));
        card.startIntro();
        Run(1);
        Assert.Equal([1, 2], heard.Select(half => half.Item1));
        Assert.Equal(180, card.Owner.LocalEuler.Y, 0.1f);
    }

    [Fact]
    public void AnImageIsCutToAPolygonAndNotBeyondItsEdge()
    {
        var quads = PaintedBy("""
            <Object size="96 96"><Image sprite="star" /><PolygonArea points="-10 -10, 0 20, 0 20, 70 -10" /><MeshImage /></Object>
            """);
        Assert.Equal([new(-10, -10), new(0, 20), new(48, -10)], CornersOf(quads).Distinct().OrderBy(point => point.X));
        Assert.Single(quads);
        var corner = new[] { quads[0].A, quads[0].B, quads[0].C }.Single(corner => corner.Position.X == -10);
        AssertNear(new Vector3(38, 58, 0), new Vector3(corner.Source, 0));

        Assert.Equal(9, CornersOf(PaintedBy("""
            <Object size="300 300" rotation="0 0 90"><Image sprite="button" /><PolygonArea points="-10 -10, 0 20, 70 -10" /><MeshImage /></Object>
            """)).Length / 4);
    }

    [Fact]
    public void ATriangulatedShapeKeepsItsArea()
    {
        Vector2[] arrow = [new(0, 0), new(4, 4), new(8, 0), new(4, 10)];
        foreach (Vector2[] shape in (Vector2[][])[arrow, [.. arrow.Reverse()]])
        {
            var triangles = new Triangulator(shape).Triangulate();
            Assert.Equal(6, triangles.Length);
            var area = triangles.Chunk(3)
                .Sum(three => MathF.Abs(MeshImage.Cross(shape[three[1]] - shape[three[0]], shape[three[2]] - shape[three[0]])) / 2);
            Assert.Equal(24, area);
        }
    }

    [Theory]
    [InlineData("ABA", true)]
    [InlineData("WIII W", false)]
    public void WordsBendSoThatTheirMiddleIsAtTheTop(string text, bool isEven)
    {
        var quads = PaintedBy($"""
            <Object size="600 90"><Label text="{text}" verbatim="true" style="heading" /><Circle radius="200" ignoreEnglishCharacter="{isEven}" /></Object>
            """);
        Vector2[] middles = [.. quads.Select(quad => (quad.A.Position + quad.C.Position) / 2)];
        Assert.Equal(text.Count(letter => letter != ' '), middles.Length);
        Assert.All(middles, middle => Assert.Equal(200, middle.Length(), 0.1f));
        var (first, last) = (middles[0], middles[^1]);
        Assert.Equal(first.X, -last.X, 0.1f);
        Assert.True(first.X < 0 && quads[0].A.Position.Y < quads[0].D.Position.Y);
    }

    private static SceneObject Show(string inside) => Template.Parse($"<Object>{inside}</Object>").Copy(UIManager.instance.UIRoot);

    private static Vector2[] CornersOf(Quad[] quads) =>
        [.. quads.SelectMany(quad => new[] { quad.A, quad.B, quad.C, quad.D }).Select(corner => corner.Position)];

    private static string LookOf(LTAnimation motion)
    {
        var (place, scale) = (motion.Owner.LocalPosition, motion.Owner.LocalScale.X);
        return FormattableString.Invariant($"{place.X:0.##} {place.Y:0.##} {scale:0.###}");
    }

    private Quad[] PaintedBy(string inside)
    {
        painter.PaintAll();
        var before = painter.Quads.Length;
        var shown = Show(inside);
        painter.PaintAll();
        Quad[] quads = painter.Quads[before..].ToArray();
        shown.DestroyNow();
        return quads;
    }
}

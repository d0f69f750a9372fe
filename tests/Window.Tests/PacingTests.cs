using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

public sealed class PacingTests
{
    [Theory]
    [InlineData(144, 600)]
    [InlineData(75, 600)]
    [InlineData(60, 600)]
    [InlineData(23, 600)]
    [InlineData(6, 300)]
    public void TenSecondsAreSixHundredStepsUnlessTheDisplayIsTooSlow(int framesPerSecond, int steps)
    {
        var pacer = new StepPacer();

        var total = Enumerable.Range(0, 10 * framesPerSecond).Sum(_ => pacer.StepsFor(1.0 / framesPerSecond));

        Assert.InRange(total, steps - 1, steps + 1);
    }

    [Fact]
    public void UnevenFramesOfASixtyHertzDisplayGetOneStepEach()
    {
        var pacer = new StepPacer();
        pacer.StepsFor(0.5 / 60);

        Assert.All(Enumerable.Range(0, 100), frame => Assert.Equal(1, pacer.StepsFor((frame % 2 == 0 ? 1.15 : 0.85) / 60)));
    }

    [Theory]
    [InlineData(true, true, 60)]
    [InlineData(true, false, 35)]
    [InlineData(false, false, 35)]
    public void AStallIsMadeUpForOnlyWhileCatchingUp(bool duringStall, bool afterwards, int steps)
    {
        var pacer = new StepPacer();

        List<int> taken = [pacer.StepsFor(0.5, duringStall)];
        taken.AddRange(Enumerable.Range(0, 30).Select(_ => pacer.StepsFor(1.0 / 60, afterwards)));

        Assert.InRange(taken.Sum(), steps - 1, steps + 1);
        Assert.Equal(StepPacer.MaxStepsPerFrame, taken.Max());
    }

    [Fact]
    public void OnlyLastingSlownessLowersTheQuality()
    {
        var governor = new QualityGovernor();
        Quality.Level = QualityLevel.High;
        for (var frame = 0; frame < 1000; frame++)
        {
            governor.NoteFrame(frame % 10 == 0 ? 0.5 : 0.016);
        }

        Assert.Equal(QualityLevel.High, Quality.Level);

        for (var frame = 0; frame < 1000; frame++)
        {
            governor.NoteFrame(0.06);
        }

        Assert.Equal(QualityLevel.Low, Quality.Level);
        Quality.Level = QualityLevel.High;
    }

    [Theory]
    [InlineData(4, 560)]
    [InlineData(10, 80)]
    [InlineData(20, 0)]
    public void AMachineWithTimeToSpareDrawsTheWorldSharperAndKeepsToThat(float msWithFewestRows, int rows)
    {
        var governor = new SharpnessGovernor();
        HashSet<int> lately = [];
        for (var frame = 0; frame < 6000; frame++)
        {
            var spike = frame % 150 == 0 ? 2 : 1;
            governor.NoteFrame(msWithFewestRows / 1000 * spike * (720 + Quality.SpareRows * 0.8) / 720);
            _ = frame > 3000 && lately.Add(Quality.SpareRows);
        }

        Assert.Equal(rows, Assert.Single(lately));
        Quality.SpareRows = 0;
    }

    [Fact]
    public void ThePointerIsMeasuredInThePictureNotInTheWindow() =>
        Assert.Equal(new(180, 960), new WindowSize(1000, 640).ToScreen(new(410, 160)));
}

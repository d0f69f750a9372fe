namespace Tumbleway.Game.Tests;

/// <summary>A good player on the real road, with overlay, sounds, power-ups and flights.</summary>
public sealed class WarmRunTests : RunTest
{
    private const int StepsPerMinute = 60 * Clock.StepsPerSecond;

    /// <summary>Leaves room for the routines of a flight and a saved value or two. One object a step would be 86,400.</summary>
    private const int BytesPerMinute = 25_000;

    private readonly Bot bot = new(BotSettings.Expert);

    [Fact]
    public void TheLoadingScreenStocksWhatARunNeedsAndAWarmMinuteAllocatesNextToNothing()
    {
        Chance.Seed(1);
        StartRun();
        var madeBefore = Pools.MadeOnDemand;

        Play(minutes: 7);
        var warm = Play(minutes: 3);

        Assert.InRange(warm.Count, 2 * StepsPerMinute, 3 * StepsPerMinute);
        Assert.InRange(warm.AllocatedPer1000 * StepsPerMinute / 1000, 0, BytesPerMinute);
        Assert.InRange(Pools.MadeOnDemand - madeBefore, 0, 10);
    }

    private CostMeter Play(int minutes)
    {
        var meter = new CostMeter();
        for (var step = 0; step < minutes * StepsPerMinute; step++)
        {
            Hero.character.healthy.HealthyValue = 3;
            bot.Step();
            meter.StepWorld();
        }
        return meter;
    }
}

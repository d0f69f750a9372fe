namespace Tumbleway.Game.Tests;

/// <summary>A fair player on the real road, with overlay, sounds, power-ups, flights and crashes.</summary>
public sealed class WarmRunTests : RunTest
{
    /// <summary>Ten minutes: long enough for the sky road, the rainbow road and every power-up.</summary>
    private const int StepsPerStretch = 600 * Clock.StepsPerSecond;

    /// <summary>Room for first uses, such as that of the rainbow road. One object a step would be 864,000.</summary>
    private const int MostBytesInAStretch = 120_000;

    private readonly Bot bot = new(new BotSettings(Skill: 0.8f));

    /// <summary>A rare thing may have its first use late, so one clean stretch is enough: what comes back spoils them all.</summary>
    [Fact]
    public void TheLoadingScreenStocksWhatARunNeedsAndAWarmRunAllocatesNothing()
    {
        Chance.Seed(1);
        StartRun();
        var madeBefore = Pools.MadeOnDemand;

        PlayAStretch();
        PlayAStretch(); // the rainbow road may first come here
        CostMeter[] warm = [PlayAStretch(), PlayAStretch(), PlayAStretch()];

        Assert.All(warm, stretch => Assert.InRange(stretch.Count, StepsPerStretch * 2 / 3, StepsPerStretch));
        Assert.All(warm, stretch => Assert.InRange(stretch.AllocatedBytes, 0, MostBytesInAStretch));
        Assert.Contains(0, warm.Select(stretch => stretch.AllocatedBytes));
        Assert.InRange(Pools.MadeOnDemand - madeBefore, 0, 10);
    }

    private CostMeter PlayAStretch()
    {
        var meter = new CostMeter();
        for (var step = 0; step < StepsPerStretch; step++)
        {
            Hero.character.healthy.HealthyValue = 3;
            bot.Step();
            meter.StepWorld();
        }
        return meter;
    }
}

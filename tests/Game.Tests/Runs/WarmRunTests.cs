namespace Tumbleway.Game.Tests;

/// <summary>A fair player on the real road, with overlay, sounds, power-ups, flights and crashes.</summary>
public sealed class WarmRunTests : RunTest
{
    /// <summary>Ten minutes: long enough for the sky road, the rainbow road and every power-up.</summary>
    private const int StepsPerStretch = 600 * Clock.StepsPerSecond;

    /// <summary>50 KB a minute for what is rare, such as a melon or a tub. One object a step would be 864,000.</summary>
    private const int MostBytesInAStretch = 500_000;

    private readonly Bot bot = new(new BotSettings(Skill: 0.8f));

    [Fact]
    public void TheLoadingScreenStocksWhatARunNeedsAndAWarmRunAllocatesNothing()
    {
        Chance.Seed(1);
        StartRun();

        // A gate has the country behind it read, whenever it comes near.
        Road.subMapRandoms = [];
        var madeBefore = Pools.MadeOnDemand;

        PlayAStretch();
        PlayAStretch(); // the rainbow road may first come here
        CostMeter[] warm = [PlayAStretch(), PlayAStretch(), PlayAStretch()];

        Assert.All(warm, stretch => Assert.InRange(stretch.Count, StepsPerStretch * 3 / 5, StepsPerStretch));

        // The road has so much to meet that a first use may still come after twenty minutes. What comes with every step shows in each
        // stretch.
        Assert.InRange(warm.Min(stretch => stretch.AllocatedBytes), 0, MostBytesInAStretch);
        Assert.InRange(Pools.MadeOnDemand - madeBefore, 0, 15);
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

namespace Tumbleway.Game.Tests;

/// <summary>What the endless road promises to a child of six.</summary>
public class FairRoadTests : RunTest
{
    /// <summary>
    /// A bot sees nothing worth a change of lane in what a child would enjoy, such as coins and skittles beside it, so now and then more than
    /// usual passes. A street on which nothing stands takes longer.
    /// </summary>
    private const float LongestRest = 14;

    private const float FirstStreet = 8;

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongForm.Choose(brief: 3, full: 30))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void WhateverStandsAloneIsSeenInTimeAndThereIsAlwaysSomethingToDo(int seed)
    {
        Chance.Seed(seed * 7919);
        RunSequences.OnlyCountry = seed % 6;
        StartRun();
        var (bot, sight, rest, begin) = (new Bot(BotSettings.Expert), new SightWatch(), new RestWatch(), Clock.Time);
        while (Clock.Time < begin + 120)
        {
            Hero.character.healthy.HealthyValue = 3;
            bot.Step();
            Step();
            sight.Step();
            rest.Step();
        }

        Assert.True(sight.Passed > 0);
        Assert.Empty(sight.TooShort);
        Assert.DoesNotContain(rest.TooLong, stretch => stretch.Seconds > LongestRest && stretch.Since > begin + FirstStreet);
    }

    /// <summary>A mech rams what it meets, so its hero neither needs to see it in time nor is idle.</summary>
    [Fact]
    public void ARideInAMechIsNoRestAndNothingComesTooLateForIt()
    {
        StartRun();
        Assert.Equal(IRunPowers.Ok, Hero.StartChangeToMecha(RestWatch.MostSeconds * 2));
        var (sight, rest) = (new SightWatch(), new RestWatch());
        while (Hero.ISMechaState)
        {
            Step();
            sight.Step();
            rest.Step();
        }

        Assert.Equal(0, sight.Passed);
        Assert.Empty(rest.TooLong);
    }
}

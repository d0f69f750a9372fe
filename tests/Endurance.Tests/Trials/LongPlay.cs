namespace Tumbleway.Endurance.Tests;

/// <summary>An hour of a clumsy bot, an expert or a new or rich monkey, after which the game is as tidy as it was halfway.</summary>
public sealed class LongPlay : Trial
{
    /// <summary>The first two numbers are the bots.</summary>
    private const int Bots = 2;

    private const int RichMonkeys = 10;

    private static readonly float Seconds = 60 * LongForm.Choose(brief: 6, full: 60);
    private static readonly BotSettings Clumsy = new(Skill: 0.5f, ReactionTime: 0.6f);

    public static int Players { get; } = Bots + LongForm.Choose(brief: 2, full: 2 * RichMonkeys);

    protected override void Endure(int number)
    {
        var sitting = new Sitting();
        Action play;
        if (number < Bots)
        {
            Variant = number == 0 ? "clumsy bot" : "expert";
            var bot = new Bot(number == 0 ? Clumsy : BotSettings.Expert);
            play = () => sitting.Play(bot, Seconds / 2);
        }
        else
        {
            var spree = new Spree(number);
            Variant = number % 2 == 0 ? "new monkey" : "rich monkey";
            if (number % 2 > 0)
            {
                sitting.LearnToPlay();
                Fortune.GivePast(ItemManager.instance, new Random(number));
                Fortune.GiveMoney(ItemManager.instance);
                Fortune.GiveTokens(ItemManager.instance);
                Spree.LookRound(sitting, number / 2 - 1, RichMonkeys);
            }
            play = () =>
            {
                for (var end = Clock.RealTime + Seconds / 2; Clock.RealTime < end;)
                {
                    spree.Play(sitting);
                }
            };
        }

        var halfway = PlayHalf(sitting, play);
        var growth = PlayHalf(sitting, play).GrowthSince(halfway).ToList();

        Assert.True(DataController.instance.HighBestScore > 0, "No run was played to its end.");
        Assert.True(growth is [], "It piles up: " + string.Join(", ", growth));
        AssertNothingIsLent();
    }

    private static Census PlayHalf(Sitting sitting, Action play)
    {
        play();
        sitting.GoHome();
        Run(5);
        return new Census();
    }
}

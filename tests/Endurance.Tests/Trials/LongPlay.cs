namespace Tumbleway.Endurance.Tests;

/// <summary>An hour of a clumsy bot, an expert or the monkey, after which the game is as tidy as it was halfway.</summary>
public sealed class LongPlay : Trial
{
    public const int Players = 3;

    private static readonly float Seconds = 60 * LongForm.Choose(brief: 6, full: 60);
    private static readonly BotSettings Clumsy = new(Skill: 0.5f, ReactionTime: 0.6f);

    protected override void Endure(int number)
    {
        (Variant, var player) = (number % Players) switch
        {
            0 => ("clumsy bot", (Autoplayer)new Bot(Clumsy)),
            1 => ("expert", new Bot(BotSettings.Expert)),
            _ => ("monkey", new Monkey(number)),
        };

        var sitting = new Sitting();
        var halfway = PlayHalf(sitting, player);
        var growth = PlayHalf(sitting, player).GrowthSince(halfway).ToList();

        Assert.True(DataController.instance.HighBestScore > 0, "No run was played to its end.");
        Assert.True(growth is [], "It piles up: " + string.Join(", ", growth));
        Road.RemoveAllRoadWinthDisJug();
        Run(3);
        Assert.True(Pools.LentCount == 0, $"{Pools.LentCount} things are still lent.");
    }

    private static Census PlayHalf(Sitting sitting, Autoplayer player)
    {
        sitting.Play(player, Seconds / 2);
        sitting.GoHome();
        Run(5);
        return new Census();
    }
}

namespace Tumbleway.Game;

/// <summary>What follows the end of a mission level, and its payment, which happens once.</summary>
public static class LevelEnding
{
    private static GameOverMessage? paid;

    /// <summary>The level that ended last.</summary>
    public static LevelOutcome? Latest { get; private set; }

    private static bool HasFallen => PlayerControl.Instance is { character.healthy.HealthyValue: 0 };

    /// <summary>Who fell has been offered a revive already. Who came to the line too early, or too late, may try the last stretch again; a duel has results of its own.</summary>
    public static void Show(LevelOutcome outcome)
    {
        (Latest, paid) = (outcome, null);
        if (!GameHelper.isFromLoading)
        {
            return;
        }

        GameRunUI.Hide();
        if (GameHelper.isTurnBased(outcome.LevelID))
        {
            GameOverTurnBased.ShowResult(outcome);
        }
        else if (outcome.IsWon || HasFallen)
        {
            UIGameResult.Show();
        }
        else
        {
            GameRetreatPanel.Show();
        }
    }

    /// <summary>How near the level came to a star, counted from 1. Against the clock that is the way that was covered.</summary>
    public static (int Reached, int Needed) NearTo(ModelLevelMessage level, int star) => level.IsAgainstClock
        ? (Math.Min((int)DynamicData.RunDistance, level.minNumber), level.minNumber)
        : (Latest!.Result, level.getStartCondition(star));

    /// <summary>For a program that ends in the last show of a level: what has been won stays won.</summary>
    internal static void SettleCutOff(LevelOutcome outcome)
    {
        if (!ReferenceEquals(Latest, outcome))
        {
            (Latest, paid) = (outcome, null);
        }
        Settle();
    }

    internal static void ShowExample(LevelOutcome outcome) => (Latest, paid) = (outcome, null);

    /// <summary>Coins, stars, the passed level and their rewards are one saved change.</summary>
    public static GameOverMessage Settle()
    {
        using var together = Settings.Together();
        RunSettlement.Settle();
        if (paid is null)
        {
            Unfolding.Step++;
        }

        var isNormal = (GameModel)GameDataManager.GetCurrentGameMode() == GameModel.Adventure;
        return paid ??= ModelLevelManager.instance.gameOverAndGetReward(Latest!.Result, isNormal, Latest.IsWon, isGetReward: true);
    }
}

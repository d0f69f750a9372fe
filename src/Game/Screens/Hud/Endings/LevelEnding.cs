namespace Tumbleway.Game;

/// <summary>What follows the end of a mission level, and its payment, which happens once.</summary>
public static class LevelEnding
{
    private const float NearShare = 0.7f;

    private static LevelOutcome? judged;
    private static GameOverMessage? paid;

    /// <summary>The level that ended last.</summary>
    public static LevelOutcome? Latest { get; private set; }

    private static bool HasFallen => PlayerControl.Instance is { character.healthy.HealthyValue: 0 };

    /// <summary>
    /// The level has been judged, and its last show begins. A win is paid before that, so that nothing that happens meanwhile can take it
    /// away. Who has lost may still get another try, and is paid when there is none.
    /// </summary>
    public static void Note(LevelOutcome outcome)
    {
        (judged, paid) = (outcome, null);
        if (!GameHelper.isFromLoading)
        {
            return;
        }

        using var together = Settings.Together();
        if (outcome.IsWon && GameHelper.isTurnBased(outcome.LevelID))
        {
            DuelPrize.Give(outcome.LevelID);
        }
        else if (outcome.IsWon)
        {
            Pay();
            DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.RaceVictory, 0, outcome.IsRaceWon ? 1 : 0);
        }
        RunSettlement.Keep();
    }

    /// <summary>
    /// Who fell has been offered a revive already. Who came to the line too early, or too late, may try the last stretch again; a duel has
    /// results of its own.
    /// </summary>
    public static void Show(LevelOutcome outcome)
    {
        Latest = outcome;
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
            if (!GameRetreatPanel.HasRetreat)
            {
                Settle();
            }
            GameRetreatPanel.Show();
        }
    }

    /// <summary>How near the level came to a star, counted from 1. Against the clock that is the way that was covered.</summary>
    public static (int Reached, int Needed) NearTo(ModelLevelMessage level, int star) => level.IsAgainstClock
        ? (Math.Min((int)DynamicData.RunDistance, level.minNumber), level.minNumber)
        : (Latest!.Result, level.getStartCondition(star));

    /// <summary>Whether only a little was missing. What is run to its end is measured by the way.</summary>
    public static bool IsNearWin(ModelLevelMessage level)
    {
        var (reached, needed) = level.minNumber > 0 ? ((int)DynamicData.RunDistance, level.minNumber) : NearTo(level, star: 1);
        return reached >= NearShare * needed;
    }

    internal static void ShowExample(LevelOutcome outcome) => (Latest, judged, paid) = (outcome, outcome, null);

    /// <summary>Coins, stars, the passed level and their rewards are one saved change.</summary>
    public static GameOverMessage Settle()
    {
        using var together = Settings.Together();
        RunSettlement.Settle();
        return Pay();
    }

    private static GameOverMessage Pay()
    {
        using var together = Settings.Together();
        if (paid is null)
        {
            Unfolding.Step++;
        }

        var isNormal = (GameModel)GameDataManager.GetCurrentGameMode() == GameModel.Adventure;
        return paid ??= ModelLevelManager.instance.gameOverAndGetReward(judged!.Result, isNormal, judged.IsWon, isGetReward: true);
    }
}

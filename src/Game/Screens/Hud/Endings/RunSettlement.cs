namespace Tumbleway.Game;

/// <summary>Pays out what a run has won. Whichever way the run ends, and however often a screen asks, it pays once.</summary>
public static class RunSettlement
{
    [Flags]
    private enum Steps
    {
        Settled = 1,
        Doubled = 2,
        BeatBest = 4,
        OwesShow = 8,
    }

    public static bool IsDoubled => Taken.HasFlag(Steps.Doubled);

    /// <summary>The run has beaten the best score.</summary>
    public static bool IsRecord => Taken.HasFlag(Steps.BeatBest);

    /// <summary>Kept in a slot of the run, which the next run's start clears.</summary>
    private static Steps Taken
    {
        get => (Steps)GameDataManager.getVali(G_DataType.Settlement);
        set => GameDataManager.setVal(G_DataType.Settlement, (int)value);
    }

    public static void Settle(bool withCoinBonus = true)
    {
        if (Taken.HasFlag(Steps.Settled))
        {
            return;
        }

        Taken |= Steps.Settled;
        using var together = Settings.Together();
        var (profile, score) = (DataController.instance, LTUIInterface.instance.GetPlayerRunScoreWithAdd());
        GameDataManager.setVal(G_DataType.Score_Game, score);
        if (score > profile.HighBestScore)
        {
            Taken |= Steps.BeatBest | (profile.HighBestScore > 0 ? Steps.OwesShow : 0);
            profile.HighBestScore = score;
        }
        GrantCoins(withCoinBonus);
        HeroPieces.Collect();
        ItemManager.instance.AddItem(ItemID.Diamond, GameDataManager.getVali(G_DataType.Diamond_Collectdion));
        profile.RankMgr?.SubmitScore_GameOver();
        profile.AchievementMgr?.Save();
    }

    /// <summary>For a program that ends: whoever closes the window in the middle of a run keeps what it has won.</summary>
    public static void SettleCutOff()
    {
        if (LTUIInterface.instance?.mInf is null || (!Master.IsAway && GameRunUI.instance is not { IsLive: true }))
        {
            return;
        }
        if (LevelModelManager.Instance is { IsTurnBased: false, Outcome: { } judged })
        {
            LevelEnding.SettleCutOff(judged);
        }
        else
        {
            Settle();
        }
    }

    /// <summary>True once after a run that beat the best score of earlier ones.</summary>
    public static bool TakeShow()
    {
        var isOwed = Taken.HasFlag(Steps.OwesShow);
        Taken &= ~Steps.OwesShow;
        return isOwed;
    }

    /// <summary>Pays the coins and the skateboard material a second time.</summary>
    /// <returns>False if that has been done.</returns>
    public static bool Double()
    {
        if (IsDoubled)
        {
            return false;
        }

        Taken |= Steps.Doubled;
        using var together = Settings.Together();
        GrantCoins(withBonus: true);
        DataController.instance.SkateBoardMgr?.DoubleGameGot();
        return true;
    }

    private static void GrantCoins(bool withBonus)
    {
        var run = LTUIInterface.instance;
        var coins = withBonus ? run.GetPlayerSingleRoundCurrencyWithAdd() : run.GetPlayerSingleRoundCurrency();
        ItemManager.instance.AddItem(ItemID.Coin, coins);
    }
}

namespace Tumbleway.Game;

/// <summary>
/// Pays out what a run has won. Whichever way the run ends, and however often a screen asks, it pays once. What a run has won so far is
/// kept from time to time, and paid at the next start if the program ends without a word.
/// </summary>
public static class RunSettlement
{
    private const string KeptKey = "runWinnings";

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

    private static bool IsUnderWay =>
        LTUIInterface.instance?.mInf is not null && (Master.IsAway || GameRunUI.instance is { IsLive: true })
            && !Taken.HasFlag(Steps.Settled);

    public static void Settle(bool withCoinBonus = true)
    {
        if (Taken.HasFlag(Steps.Settled))
        {
            return;
        }

        Taken |= Steps.Settled;
        using var together = Settings.Together();
        var (profile, won) = (DataController.instance, RunWinnings.SoFar(withCoinBonus));
        var hasRunBefore = profile.HighBestScore > 0;
        GameDataManager.setVal(G_DataType.Score_Game, won.Score);
        if (won.Pay())
        {
            Taken |= Steps.BeatBest | (hasRunBefore ? Steps.OwesShow : 0);
        }
        profile.AchievementMgr?.Save();
        PlayerUtils.Save(KeptKey, "");
    }

    /// <summary>Notes what an end at this moment would pay, for a program that may not live to see it.</summary>
    public static void Keep()
    {
        if (IsUnderWay)
        {
            using var together = Settings.Together();
            PlayerUtils.Save(KeptKey, RunWinnings.SoFar().ToString());
            DataController.instance.AchievementMgr?.Save();
        }
    }

    /// <summary>Pays what the last run had won when the program broke off.</summary>
    /// <returns>What that was; nothing if the run came to its end.</returns>
    public static IReadOnlyList<Item> PayKept()
    {
        if (RunWinnings.Parse(PlayerUtils.GetString(KeptKey)) is not { } kept)
        {
            return [];
        }
        using var together = Settings.Together();
        PlayerUtils.Save(KeptKey, "");
        kept.Pay();
        Item[] gifts = [ItemManager.instance.CloneItem(ItemID.Coin, kept.Coins), ItemManager.instance.CloneItem(ItemID.Diamond, kept.Diamonds)];
        return [.. gifts.Where(gift => gift.Count > 0)];
    }

    /// <summary>For a program that ends: whoever closes the window in the middle of a run keeps what it has won.</summary>
    public static void SettleCutOff()
    {
        if (!IsUnderWay)
        {
            return;
        }
        if (LevelModelManager.Instance is { IsTurnBased: false, Outcome: not null })
        {
            LevelEnding.Settle();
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
        ItemManager.instance.AddItem(ItemID.Coin, LTUIInterface.instance.GetPlayerSingleRoundCurrencyWithAdd());
        DataController.instance.SkateBoardMgr?.DoubleGameGot();
        return true;
    }
}

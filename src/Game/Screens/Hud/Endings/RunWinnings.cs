namespace Tumbleway.Game;

/// <summary>What a run has won up to a moment, bonuses included. As a text it outlives the program.</summary>
public sealed record RunWinnings(int Score, int Metres, int Coins, int Diamonds)
{
    private const char Separator = '_';

    /// <summary>Null for a text that <see cref="ToString"/> hasn't written.</summary>
    public static RunWinnings? Parse(string text) =>
        NumberList.Parse<int>(text, separator: Separator) is [var score, var metres, var coins, var diamonds]
            ? new(score, metres, coins, diamonds)
            : null;

    public static RunWinnings SoFar(bool withCoinBonus = true)
    {
        var run = LTUIInterface.instance;
        return new(
            run.GetPlayerRunScoreWithAdd(),
            (int)DynamicData.RunDistance,
            withCoinBonus ? run.GetPlayerSingleRoundCurrencyWithAdd() : run.GetPlayerSingleRoundCurrency(),
            GameDataManager.getVali(G_DataType.Diamond_Collectdion));
    }

    public override string ToString() => string.Join(Separator, Score, Metres, Coins, Diamonds);

    /// <returns>Whether it was the best score so far.</returns>
    public bool Pay()
    {
        using var together = Settings.Together();
        var profile = DataController.instance;
        var isBest = Score > profile.HighBestScore;
        if (isBest)
        {
            if (profile.HighBestScore > 0)
            {
                RecordPrize.Promise(Score);
            }
            profile.HighBestScore = Score;
        }
        ItemManager.instance.AddItem(ItemID.Coin, Coins);
        ItemManager.instance.AddItem(ItemID.Diamond, Diamonds);
        profile.RankMgr?.SubmitScore_GameOver(Score, Metres);
        return isBest;
    }
}

namespace Tumbleway.Game;

/// <summary>
/// What a new best score has won. It is promised together with the score and paid when the player takes it, or else when the game
/// starts again.
/// </summary>
public static class RecordPrize
{
    private const string PromisedKey = "recordPrize";
    private const char Separator = '_';

    /// <summary>Nothing once it is paid.</summary>
    public static AchievementRewardData? Promised
    {
        get => NumberList.Parse<int>(PlayerUtils.GetString(PromisedKey), separator: Separator) is [var id, var count]
            ? new AchievementRewardData(id, count)
            : null;
        set => PlayerUtils.Save(PromisedKey, value is var (id, count) ? $"{id}{Separator}{count}" : "");
    }

    /// <returns>What was paid, or null if nothing was due.</returns>
    public static AchievementRewardData? Pay()
    {
        var prize = Promised;
        if (prize is var (id, count))
        {
            using var together = Settings.Together();
            Promised = null;
            ItemManager.instance.AddItem(id, count);
        }
        return prize;
    }
}

namespace Tumbleway.Game;

/// <summary>
/// What a player has won and not collected by the time it would be gone. The saved change that takes it away promises it here; the next
/// arrival in the hub pays it, and shows what it was for.
/// </summary>
public static class LeftPrizes
{
    private const string PromisedKey = "leftPrizes";

    // "flag:1047_2_0;crown:2_300_0,1_5_0" is two pieces for a long run, and coins and diamonds from the club.
    private const char DeedSeparator = ';';
    private const char PictureSeparator = ':';
    private const char PrizeSeparator = ',';

    /// <param name="picture">Tells somebody who can't read yet what it was for.</param>
    public static void Promise([Names<Sprite>] string picture, IEnumerable<Item> prizes)
    {
        var list = string.Join(PrizeSeparator, prizes.Select(static prize => $"{prize.itemId}_{prize.Count}_{prize.Level}"));
        var others = PlayerUtils.GetString(PromisedKey);
        PlayerUtils.Save(PromisedKey, $"{others}{(others == "" ? "" : DeedSeparator)}{picture}{PictureSeparator}{list}");
    }

    /// <param name="found">What else is to be shown: the finds of a run that broke off, which are paid already.</param>
    /// <returns>A picture of each deed, and what all of them have brought together; null if nothing was left.</returns>
    public static (List<string> Deeds, List<Item> Prizes)? Pay(IReadOnlyList<Item> found)
    {
        RecordPrize.Leave();
        if (found.Count > 0 || PlayerUtils.GetString(PromisedKey) != "")
        {
            // Its own show would have to wait for the next arrival.
            WordTaskManger.instance.Leave();
        }
        var saved = PlayerUtils.GetString(PromisedKey);
        if (saved == "")
        {
            return null;
        }

        using var together = Settings.Together();
        PlayerUtils.Save(PromisedKey, "");
        var deeds = saved.Split(DeedSeparator).Select(static deed => deed.Split(PictureSeparator)).Where(static parts => parts.Length == 2).ToList();
        var prizes = deeds.SelectMany(static deed => RewardList.Parse(deed[1], PrizeSeparator, PromisedKey)).Select(Prizes.Worth).ToList();
        foreach (var prize in prizes)
        {
            Prizes.Give(prize.itemId, prize.Count);
            ItemManager.instance.RaiseItemTo(prize.itemId, prize.Level);
        }
        return prizes.Count == 0 ? null : (
            [.. found.Count > 0 ? ["winged-shoe"] : Array.Empty<string>(), .. deeds.Select(static deed => deed[0])],
            [
                .. prizes.Concat(found).GroupBy(static prize => prize.itemId).Select(static same =>
                    ItemManager.instance.CloneItem(same.Key, (int)Math.Min(int.MaxValue, same.Sum(static prize => (long)prize.Count)))),
            ]);
    }
}

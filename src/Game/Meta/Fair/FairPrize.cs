namespace Tumbleway.Game;

/// <summary>
/// What a stall has drawn but not yet handed over. It is promised in the same saved change that takes the price; a game that ends in
/// between pays it when it starts again.
/// </summary>
public sealed class FairPrize(string key)
{
    private const char Separator = '_';
    private const int AnyBoardPiece = 7044;
    private const int InsteadOfOwned = 10;

    /// <summary>Ends what was cut off when the game ended, at whichever stall.</summary>
    public static void PayAll()
    {
        LuckWheelManager.Instance.PayPrize();
        if (UIBigWheelManager.instance.Land()?.Prize is { } won)
        {
            GameHelper.ShowGain(won.itemId, won.Count);
        }
    }

    public void Promise(int itemId, int count) => PlayerUtils.Save(key, $"{itemId}{Separator}{count}");

    /// <param name="isShown">The stall shows what was drawn, so words are needed only where something else comes.</param>
    /// <returns>What the player got, or null if nothing was promised.</returns>
    public Item? Pay(bool isShown = false)
    {
        if (NumberList.Parse<int>(PlayerUtils.GetString(key), separator: Separator) is not [var itemId, var count])
        {
            return null;
        }
        using var together = Settings.Together();
        PlayerUtils.Save(key, "");
        return Give(itemId, count, isShown);
    }

    /// <summary>Adds a prize and tells what came.</summary>
    public static Item Give(int itemId, int count, bool isShown = false)
    {
        var (item, words) = Take(itemId, count);
        if (words != "" && item.itemId != itemId)
        {
            GameHelper.Celebrate(words, item.PictureIn(0));
        }
        else if (words != "" && !isShown)
        {
            GameHelper.ShowGain(item.itemId, item.Count);
        }
        return item;
    }

    /// <summary>
    /// Adds a prize. Any piece of a skateboard becomes one that is missing, or parts once none is; what the player has already becomes
    /// diamonds.
    /// </summary>
    /// <returns>What came, and how to tell the player; heroes, pets and mechs do so themselves.</returns>
    public static (Item Item, string Words) Take(int itemId, int count)
    {
        var (items, boards) = (ItemManager.instance, DataController.instance.SkateBoardMgr);
        if (itemId == AnyBoardPiece && boards is not null)
        {
            Action<int, int> add = boards.RandomPieceAndMaterialWithoutProbability(out var piece) ? boards.GameAddPiece : boards.GameAddMat;
            add(piece, 1);
            return (items.CloneItem(piece, 1), Words("KeyGetItem1", piece, count));
        }
        if (Prizes.IsOwned(itemId))
        {
            items.AddItem(ItemID.Diamond, InsteadOfOwned);
            return (items.CloneItem(ItemID.Diamond, InsteadOfOwned), Words("KeyUIAlterT32S", itemId, InsteadOfOwned));
        }
        Prizes.Give(itemId, count);
        return (items.CloneItem(itemId, count), Prizes.IsOwned(itemId) ? "" : Words("KeyGetItem1", itemId, count));
    }

    private static string Words([Names<LangVersionItem>] string text, int itemId, int count) =>
        GameHelper.Format(text, GameHelper.GetStrByCHS(ItemManager.instance.GetItem(itemId).name), count);
}

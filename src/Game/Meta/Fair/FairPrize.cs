namespace Tumbleway.Game;

/// <summary>
/// What a stall has drawn but not yet handed over. It is promised in the same saved change that takes the price; a game that ends in
/// between pays it when it starts again.
/// </summary>
public sealed class FairPrize(string key)
{
    private const char Separator = '_';
    private const int AnyBoardPiece = 7044;
    private const int BoardParts = 7037;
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

    /// <returns>What the player got, or null if nothing was promised.</returns>
    public Item? Pay()
    {
        if (NumberList.Parse<int>(PlayerUtils.GetString(key), separator: Separator) is not [var itemId, var count])
        {
            return null;
        }
        using var together = Settings.Together();
        PlayerUtils.Save(key, "");
        return Give(itemId, count);
    }

    /// <summary>Tells what came, as heroes, pets and mechs do themselves. Any piece of a skateboard becomes one that is missing, and what the player has already diamonds.</summary>
    public static Item Give(int itemId, int count)
    {
        var boards = DataController.instance.SkateBoardMgr;
        if (itemId == AnyBoardPiece && boards?.RandomPieceAndMaterialWithoutProbability(out var piece) == true)
        {
            Action<int, int> add = piece == BoardParts ? boards.GameAddMat : boards.GameAddPiece;
            add(piece, 1);
            GameHelper.ShowGain(piece, count);
            return ItemManager.instance.CloneItem(piece, 1);
        }
        if (Prizes.IsOwned(itemId))
        {
            ItemManager.instance.AddItem(ItemID.Diamond, InsteadOfOwned);
            GameHelper.ShowAlertTipStright(GameHelper.Format("KeyUIAlterT32S", GameHelper.GetStrByCHS(ItemManager.instance.GetItem(itemId).name)));
            return ItemManager.instance.CloneItem(ItemID.Diamond, InsteadOfOwned);
        }
        Prizes.Give(itemId, count);
        if (!Prizes.IsOwned(itemId))
        {
            GameHelper.ShowGain(itemId, count);
        }
        return ItemManager.instance.CloneItem(itemId, count);
    }
}

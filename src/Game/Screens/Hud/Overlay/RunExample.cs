namespace Tumbleway.Game;

/// <summary>The figures of a made-up run, for panels that are opened alone to be looked at.</summary>
public static class RunExample
{
    public static void Fill()
    {
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        GameDataManager.StartGame(roleId: 0, weaponId: GameDataManager.NoneChosen, GameDataManager.NoLevel, maxHealth: 3);
        GameDataManager.setVal(G_DataType.Coin_Collection, 136);
        if (DataController.instance.SkateBoardMgr is { } boards && boards.RandomPieceAndMaterialWithoutProbability(out var piece))
        {
            boards.GameAddPiece(piece, 1);
            boards.GameAddMat(SkateBoardManager.LvUpMaterial, 1);
        }
        (DynamicData.RunScore, DynamicData.RunDistance, DynamicData.RunTime) = (12480, 1735, 83);
    }

    /// <summary>Prizes are the player's already when a panel shows them.</summary>
    public static void Give(IEnumerable<Item> prizes)
    {
        foreach (var prize in prizes.Where(static prize => ItemManager.instance.GetItem(prize.itemId).Count < prize.Count))
        {
            ItemManager.instance.AddItem(prize.itemId, prize.Count);
        }
    }
}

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
}

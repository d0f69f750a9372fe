namespace Tumbleway.Game;

/// <summary>Stand-in: the result of a race. Without a screen for it, the way leads straight back to the menu.</summary>
public static class PKGameOver
{
    public static void Show(int[] order, int playerRank, string[] names)
    {
        LTUIInterface.instance?.mInf?.EndGame();
        LTUIInterface.instance?.GotoMenuScene(0, true);
        if (playerRank > 0)
        {
            GameHelper.ShowAlertTip(playerRank == 1
                ? GameHelper.GetStrByCHS("RaceWon")
                : string.Format(GameHelper.GetStrByCHS("RacePlace"), playerRank));
        }
    }
}

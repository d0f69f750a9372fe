namespace Tumbleway.Game;

/// <summary>Stand-in: the result of a duel level, which so far ends like any other.</summary>
public static class GameOverTurnBased
{
    public static void Show(bool isSuccess)
    {
        GameRunTurnBased.instance.OrNull()?.Hide();
        if (isSuccess)
        {
            ModelLevelManager.instance.SetTurnBasedOver((TypeLevelSpecial)GameDataManager.getVali(G_DataType.Game_Level), true);
            LevelModelManager.Instance?.PlayFinishAni(isSuccess: true, delay: 1.5f);
        }
        else
        {
            LevelModelManager.Instance?.End(isWon: false);
        }
    }
}

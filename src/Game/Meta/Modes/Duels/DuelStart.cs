namespace Tumbleway.Game;

/// <summary>Leads into the level of a duel, and remembers where the player came from.</summary>
public static class DuelStart
{
    private static readonly TypeLevelSpecial[] Stories =
        [TypeLevelSpecial.回合游戏503, TypeLevelSpecial.回合游戏504, TypeLevelSpecial.回合游戏505, TypeLevelSpecial.回合游戏506];

    /// <summary>Where the player came from, and goes when the duel is over.</summary>
    public static MenuTarget Home { get; private set; } = MenuTarget.Map;

    /// <summary>The first that is still to be won, or else the first.</summary>
    public static int NextStory => (int)Stories.FirstOrDefault(duel => !ModelLevelManager.instance.isTurnBasedOver(duel), Stories[0]);

    public static void Enter(int level, MenuTarget home)
    {
        Home = home;
        ModelLevelManager.instance.CurLevelID = level;
        GameDataManager.setVal(G_DataType.Game_Level, level);
        GameDataManager.SetGameMode((int)GameModel.TurnBased);
        ModelLevelUIController.ModelLevelImpl.EnterModelLevel();
    }
}

namespace Tumbleway.Game;

/// <summary>A start button of the ready screen that leads to one level of the map.</summary>
public sealed class UIReadyPSHelper : Component
{
    public int m_level = 1;

    public void OnClickStartGame()
    {
        UIModelShow.Hide();
        UIReady.Hide();
        GameDataManager.setVal(G_DataType.Game_Level, m_level);
        ModelLevelManager.instance.CurLevelID = m_level;
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        ModelLevelUIController.ModelLevelImpl?.EnterModelLevel();
    }
}

namespace Tumbleway.Game;

/// <summary>The plain summary of a classic run.</summary>
public sealed class GameOverUI : Component, IPreviewed
{
    public const string c_name = "GameOverPanel";

    public GameOverRunUI m_runUI = null!;

    private bool m_isPause;

    public static GameOverUI? instance { get; private set; }

    /// <param name="isPause">Closing it resumes the run instead of leaving it.</param>
    public static void Show(bool isPause) => GameHelper.ShowPanelPoor<GameOverUI>(c_name).init(isPause);

    public static void Hide() => instance.OrNull()?.close(null);

    public void init(bool isPause)
    {
        m_isPause = isPause;
        MusicManager.instance.PlayGameOver();
        if ((GameModel)GameDataManager.GetCurrentGameMode() == GameModel.Classic)
        {
            m_runUI.Show();
        }
        else
        {
            m_runUI.Hide();
        }
    }

    public void close(CallBack_Void? callback)
    {
        GameHelper.HidePanelPoor(c_name);
        callback?.Invoke();
    }

    public void OnClose() => close(m_isPause ? static () => RunPause.ResumeAfterFade(withMusic: false) : goto_menu);

    public void OnClickMenu() => close(goto_menu);

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        m_runUI.Show();
    }

    protected override void Created() => instance = this;

    private static void goto_menu()
    {
        RunSettlement.Settle(withCoinBonus: false);
        LTUIInterface.instance.GotoMenuScene(MenuTarget.Title);
    }
}

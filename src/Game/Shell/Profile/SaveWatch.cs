namespace Tumbleway.Game;

/// <summary>While progress can't be saved, tries again and again, and tells the player once, where there is time to read.</summary>
public sealed class SaveWatch : Component
{
    private const float RetrySeconds = 5;

    private static readonly string[] QuietPanels = [UIMain.c_name, UIGameOver.c_name, UIGameResult.c_name, PauseUI.c_name];

    private float nextLook;
    private bool hasTold;

    /// <summary>Goes on while the game is paused.</summary>
    protected override void Step()
    {
        if (Settings.Store.IsSaved || Clock.RealTime < nextLook)
        {
            return;
        }

        nextLook = Clock.RealTime + RetrySeconds;
        Settings.Store.Retry();
        if (!Settings.Store.IsSaved && !hasTold && QuietPanels.Contains(UIManager.instance.GetTopPanel()?.TemplateName))
        {
            hasTold = true;
            UIUniversalView.Show("", "SaveTrouble", "", "KeyOK", "KeyOK", _ => UIUniversalView.Hide());
        }
    }
}

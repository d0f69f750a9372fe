namespace Tumbleway.Game;

/// <summary>
/// Tells the player once, where there is time to read, that progress can't be saved or that the saved game was damaged. While it can't be
/// saved, it tries again and again. What is saved reaches the disk within seconds, as an empty battery takes all that the system still
/// holds.
/// </summary>
public sealed class SaveWatch : Component
{
    private const float RetrySeconds = 5;
    private const float FlushSeconds = 2;

    private static readonly string[] QuietPanels = [UIMain.c_name, UIGameOver.c_name, UIGameResult.c_name, PauseUI.c_name];

    private float nextLook;
    private float nextFlush;
    private string? news;
    private bool hasToldOfTrouble;

    protected override void Started() => news = Settings.Store.Damage switch
    {
        SaveDamage.Mended => "SaveMended",
        SaveDamage.Lost => "SaveLost",
        _ => null,
    };

    /// <summary>Goes on while the game is paused.</summary>
    protected override void Step()
    {
        if (!Settings.Store.IsSaved && Clock.RealTime >= nextLook)
        {
            nextLook = Clock.RealTime + RetrySeconds;
            Settings.Store.Retry();
            if (!Settings.Store.IsSaved && !hasToldOfTrouble)
            {
                (hasToldOfTrouble, news) = (true, "SaveTrouble");
            }
        }

        if (Clock.RealTime >= nextFlush)
        {
            nextFlush = Clock.RealTime + FlushSeconds;
            Settings.Store.FlushBeside();
        }

        if (news is not null && QuietPanels.Contains(UIManager.instance.GetTopPanel()?.TemplateName))
        {
            UIUniversalView.Ask("", news, "", "KeyOK", "KeyOK", _ => UIUniversalView.Hide());
            news = null;
        }
    }
}

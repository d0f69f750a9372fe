namespace Tumbleway.Game;

/// <summary>Asks whether to leave the game.</summary>
public sealed class ExitUI : AutoFitLanguage
{
    public const string c_name = "ExitGamePanel";

    public static void Show()
    {
        GameHelper.ShowPanelPoor(c_name);
        MusicManager.instance.PlayAudioNew("ExitGameUI");
    }

    public void OnSure() => World.Quit();

    public void OnCancel() => GameHelper.HidePanelPoor(c_name);

    public void OnClose() => OnCancel();
}

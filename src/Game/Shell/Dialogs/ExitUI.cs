namespace Tumbleway.Game;

/// <summary>Asks whether to leave the game, while the chosen hero waves.</summary>
public sealed class ExitUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "ExitGamePanel";

    public HeroPortrait Hero = null!;

    public static void Show()
    {
        GameHelper.ShowPanelPoor<ExitUI>(c_name).Hero.Show(RoleManager.instance.ICurrentID);
        MusicManager.instance.PlayAudioNew("ExitGameUI");
    }

    public void OnSure() => World.Quit();

    public void OnCancel() => GameHelper.HidePanelPoor(c_name);

    /// <summary>The back key.</summary>
    public void OnClose() => OnCancel();

    void IPreviewed.Preview() => Show();
}

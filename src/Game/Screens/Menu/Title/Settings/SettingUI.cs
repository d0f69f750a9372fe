namespace Tumbleway.Game;

/// <summary>The settings as a screen of their own. The hub and the title have a sheet instead, so nothing opens it.</summary>
public sealed class SettingUI : Component
{
    public const string c_name = "SettingPanel";

    /// <summary>Names what a press will do.</summary>
    public Label MusicBtnText = null!;

    public static void Show() => GameHelper.ShowPanelPoor(c_name);

    public void Music()
    {
        MusicManager.instance.Toogle();
        RefreshMusic();
    }

    public void OnClickHelpBtn() => UIHelp.Show();

    public void OnClickAboutBtn() => AboutUI.Show();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    protected override void Activated() => RefreshMusic();

    private void RefreshMusic() => MusicBtnText.Text = MusicManager.isMusic ? "音乐：关" : "音乐：开";
}

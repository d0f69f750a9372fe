namespace Tumbleway.Game;

/// <summary>A few words about the game. Only <see cref="SettingUI"/> opens it.</summary>
public sealed class AboutUI : Component
{
    public const string c_name = "AboutUI";

    public static void Show() => GameHelper.ShowPanelPoor(c_name);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

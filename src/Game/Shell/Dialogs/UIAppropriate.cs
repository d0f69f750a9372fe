namespace Tumbleway.Game;

/// <summary>For whom the game is made. Only editions that must say so have a button for it.</summary>
public sealed class UIAppropriate : Component
{
    public const string c_name = "UIAppropriate";

    public static void Show() => GameHelper.ShowPanelPoor(c_name);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

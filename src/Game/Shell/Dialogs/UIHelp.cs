namespace Tumbleway.Game;

/// <summary>How to play: the gestures and their keys, in pictures.</summary>
public sealed class UIHelp : AutoFitLanguage
{
    public const string c_name = "UIHelp";

    public static void Show() => GameHelper.ShowPanelPoor(c_name);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

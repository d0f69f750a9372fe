namespace Tumbleway.Game;

/// <summary>A notice with one button. The game has none to give, so nothing opens it.</summary>
public sealed class CUUserPanel : Component
{
    public const string c_name = "CUUserPanel";

    private const int DepthAboveTop = 500;

    public static void Show() => GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);

    public void OnClickConfirm() => OnClose();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

namespace Tumbleway.Game;

/// <summary>Explains the chests.</summary>
public sealed class BoxRewardInstruction : AutoFitLanguage
{
    public const string c_name = "BoxRewardInstruction";

    private const int DepthAboveTop = 500;

    public static void Show() => GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

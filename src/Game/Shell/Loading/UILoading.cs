namespace Tumbleway.Game;

/// <summary>Shows that something takes a moment, and keeps the pointer from what lies below. Nothing opens it.</summary>
public sealed class UILoading : Component
{
    public const string c_name = "UILoading";

    private const int DepthMargin = 500;

    public static void Show() => GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthMargin);

    public static void Hide() => GameHelper.HidePanelPoor(c_name);
}

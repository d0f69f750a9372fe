namespace Tumbleway.Game;

/// <summary>The rules of the leaderboard. Nothing opens it.</summary>
public sealed class UIRankInstruction : Component
{
    public const string c_name = "UIRankInstruction";

    private const int Depth = 1000;

    public static void Show() => GameHelper.ShowPanelPoor(c_name, Depth);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

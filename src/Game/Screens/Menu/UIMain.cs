namespace Tumbleway.Game;

/// <summary>The hub in which a hero is chosen.</summary>
public class UIMain : Component
{
    public static void Show(bool isShowUnlock, int index, RoleAni roleAni, bool isSkipAnim, bool isUIGameover, bool openRankUI) { }
}

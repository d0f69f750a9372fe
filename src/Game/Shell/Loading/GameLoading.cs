namespace Tumbleway.Game;

/// <summary>A busy panel that does something when it is hidden. Nothing opens it.</summary>
public sealed class GameLoading : Component
{
    public const string c_name = "GameLoading";

    private Action? m_callBack;

    public static void Show(Action? whenHidden) => GameHelper.ShowPanelPoor<GameLoading>(c_name).m_callBack = whenHidden;

    public static void Hide()
    {
        UIManager.instance.GetPanel(c_name)?.Require<GameLoading>().m_callBack?.Invoke();
        UIManager.instance.HidePanel(c_name);
    }
}

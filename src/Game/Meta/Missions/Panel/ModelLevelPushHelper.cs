namespace Tumbleway.Game;

/// <summary>Stand-in: the start button of the level panel, which may offer a collectable beside it. So far it offers nothing.</summary>
public sealed class ModelLevelPushHelper : Component
{
    public Button m_buttonStart = null!;

    private CallBack_Void? m_callback;

    /// <param name="isRole">A hero may be offered.</param>
    /// <param name="callback">Starts the level.</param>
    public void init(bool isRole, [Names<LangVersionItem>] string stringStart, CallBack_Void callback)
    {
        m_callback = callback;
        m_buttonStart.Dress("green", stringStart, "play");
    }

    public void OnClickUnlockRole() => m_callback?.Invoke();
}

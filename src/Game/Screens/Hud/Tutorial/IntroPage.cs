namespace Tumbleway.Game;

/// <summary>A page that explains a mode and goes on when it is closed. Nothing opens it.</summary>
public abstract class IntroPage(string panelName) : Component
{
    private CallBack_Void? m_callback;

    public void init(CallBack_Void? callback) => m_callback = callback;

    public void OnClose()
    {
        GameHelper.HidePanelPoor(panelName);
        m_callback?.Invoke();
    }
}

/// <summary>Explains the endless run.</summary>
public sealed class GameRunEndlessIntrodution() : IntroPage(c_name)
{
    public const string c_name = "GameRunEndlessIntrodution";

    public static void Show(CallBack_Void? callback) => GameHelper.ShowPanelPoor<IntroPage>(c_name).init(callback);
}

/// <summary>Explains the levels with opponents.</summary>
public sealed class GameRunShootIntrodution() : IntroPage(c_name)
{
    public const string c_name = "GameRunShootIntrodution";

    public static void Show(CallBack_Void? callback) => GameHelper.ShowPanelPoor<IntroPage>(c_name).init(callback);
}

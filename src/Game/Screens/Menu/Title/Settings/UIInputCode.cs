namespace Tumbleway.Game;

/// <summary>Takes a code. No code gives anything; one shows developers where on the road they are.</summary>
public sealed class UIInputCode : Panel<UIInputCode>
{
    public const string c_name = "UIInputCode";

    public InputField m_fieldInputCode = null!;

    /// <summary>Works only with the developer tools; empty for none.</summary>
    public string DebugCode = "";

    public static void Show() => GameHelper.ShowPanelPoor<UIInputCode>(c_name).init();

    public void init() => m_fieldInputCode.Text = "";

    public void OnClickGet()
    {
        m_fieldInputCode.EndEditing();
        var code = m_fieldInputCode.Text;
        if (code.Length == 0)
        {
            GameHelper.ShowRefusal("请输入兑换码!");
            return;
        }
        if (code == DebugCode && Device.HasDeveloperTools)
        {
            TestPage.ShowMapOfRun();
            GameHelper.ShowAlertTip("路段信息开启!");
        }
        OnClose();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

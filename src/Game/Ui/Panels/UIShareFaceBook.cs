namespace Tumbleway.Game;

/// <summary>The panel that shows a text to share. The game shares nothing, so no screen opens it.</summary>
public sealed class UIShareFaceBook : Panel<UIShareFaceBook>
{
    public const string c_name = "UIShareFB";

    public Label? Sharecontent;

    public static string StrShareCont { get; set; } = "";

    public void Init() => Sharecontent?.Text = StrShareCont;

    public void OnclickShare() => GameHelper.SendGPFirebaseLog(DebugLog.EventName, "Facebook分享按钮");

    public void ShareCallback(bool result) => Log.Info(result ? "分享成功！" : "分享失败");

    public void OnClickClose()
    {
        GameHelper.SendGPFirebaseLog(DebugLog.EventName, "Facebook拒绝分享按钮");
        OnClose();
    }

    public void OnClose()
    {
        MusicManager.instance?.PlayButtonClick();
        GameHelper.HidePanelPoor(c_name);
    }
}

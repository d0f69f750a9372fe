namespace Tumbleway.Game;

/// <summary>The places at which the pages and buttons of a run could be reported. Nothing is recorded and nothing is sent.</summary>
public static class DebugLog
{
    /// <summary>The analytics event under which all screens report.</summary>
    public const string EventName = "Entergamelog";

    public static void SendButtonLog(int pageId, int buttonId, string text = "") => GameHelper.SendGPFirebaseLog(EventName, "游戏界面");

    public static void SendPageLog(int pageId, int buttonId, string text = "")
    {
    }
}

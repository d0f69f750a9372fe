namespace Tumbleway.Game;

/// <summary>Invites a player who has come back a few times to look into the shop, at most three times a day. Nothing opens it.</summary>
public sealed class UIVideoView : AutoFitLanguage
{
    public const string c_name = "UIVideoView";

    private const string CountKey = "VideoNums";
    private const string DayKey = "VideoTime";
    private const int DepthAboveTop = 500;
    private const int MostADay = 2;
    private const int PatientClosings = 2;
    private const int EveryThird = 3;
    private const int EverySecond = 2;

    private static DataController Profile => DataController.instance;

    private static int Interval => Profile.closeNoAdsTimes < PatientClosings ? EveryThird : EverySecond;

    private static bool isNeed => Settings.GetInt(CountKey) <= MostADay
        && ProfileValues.s_enterGameCount > 0 && ProfileValues.s_enterGameCount % Interval == 0;

    public static void Show()
    {
        UpdateSaveTime();
        if (isNeed && !Profile.IsFreeAD)
        {
            GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
            Settings.SetInt(CountKey, Settings.GetInt(CountKey) + 1);
        }
    }

    /// <summary>The day's invitation was followed.</summary>
    public void OnResult()
    {
        Settings.SetInt(CountKey, MostADay);
        OnClose();
        StoreUI.Show();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    private static void UpdateSaveTime()
    {
        var today = $"{Clock.Today:yyyyMMdd}";
        if (Settings.GetString(DayKey, today) != today)
        {
            ProfileValues.s_enterGameCount = 0;
            Settings.Remove(CountKey);
        }
        Settings.SetString(DayKey, today);
    }
}

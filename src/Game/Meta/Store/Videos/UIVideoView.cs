namespace Tumbleway.Game;

/// <summary>Invites a player who has come back a few times to look into the shop, at most three times a day. Nothing opens it.</summary>
public sealed class UIVideoView : AutoFitLanguage
{
    public const string c_name = "UIVideoView";

    private const int DepthAboveTop = 500;
    private const int MostADay = 2;
    private const int PatientClosings = 2;
    private const int EveryThird = 3;
    private const int EverySecond = 2;

    private static readonly DatedCount Invitations = new("VideoNums");

    private static DataController Profile => DataController.instance;

    private static int Interval => Profile.closeNoAdsTimes < PatientClosings ? EveryThird : EverySecond;

    private static bool isNeed => Invitations.Today <= MostADay
        && ProfileValues.s_enterGameCount > 0 && ProfileValues.s_enterGameCount % Interval == 0;

    public static void Show()
    {
        if (!Invitations.IsBegun)
        {
            ProfileValues.s_enterGameCount = Invitations.Today = 0;
        }
        if (isNeed && !Profile.IsFreeAD)
        {
            GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
            Invitations.Today++;
        }
    }

    /// <summary>The day's invitation was followed.</summary>
    public void OnResult()
    {
        Invitations.Today = MostADay;
        OnClose();
        StoreUI.Show();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);
}

namespace Tumbleway.Game;

/// <summary>To Tock's Spinner. The red point is there until the day's first spin.</summary>
public sealed class LuckWheelDoor : HubDoor
{
    public override bool IsThere => LuckWheelManager.Instance.IsOpen;
    public override bool HasNews => IsThere && DataController.instance.TodayLottertTimes == 0
        && UniversalVideoManager.isAdsOpen(CommonVideoType.LuckyWheel);

    public void OnClickLuckWheel() => LuckWheelUI.Show();
}

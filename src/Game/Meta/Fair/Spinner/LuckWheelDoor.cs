namespace Tumbleway.Game;

/// <summary>To Tock's Spinner, which turns for a video.</summary>
public sealed class LuckWheelDoor : HubDoor
{
    public override bool IsThere => LuckWheelManager.Instance.IsOpen;

    /// <summary>Nobody is called to the same wheel ten times a day.</summary>
    public override bool HasNews => AsksForVideo && DataController.instance.TodayLottertTimes == 0
        && UniversalVideoManager.IsSparingVideoAt((int)CommonVideoType.LuckyWheel);

    public override bool AsksForVideo => IsThere && UniversalVideoManager.isAdsOpen(CommonVideoType.LuckyWheel);

    public void OnClickLuckWheel() => LuckWheelUI.Show();
}

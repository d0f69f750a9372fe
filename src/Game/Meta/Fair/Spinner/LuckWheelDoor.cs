namespace Tumbleway.Game;

/// <summary>To Tock's Spinner, which turns for a video.</summary>
public sealed class LuckWheelDoor : HubDoor
{
    public override bool IsThere => LuckWheelManager.Instance.IsOpen;
    public override bool AsksForVideo => IsThere && UniversalVideoManager.isAdsOpen(CommonVideoType.LuckyWheel);

    public void OnClickLuckWheel() => LuckWheelUI.Show();
}

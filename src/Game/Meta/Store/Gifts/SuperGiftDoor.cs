namespace Tumbleway.Game;

/// <summary>To the day's large gift, until it was taken.</summary>
public sealed class SuperGiftDoor : HubDoor
{
    public override bool IsThere => !SuperGiftPanel.IsTaken && UniversalVideoManager.isAdsOpen(0);

    public override bool HasNews => IsThere && UniversalVideoManager.IsSparingVideos;

    public override bool AsksForVideo => true;

    public void ShowSuperGift() => SuperGiftPanel.Show();
}

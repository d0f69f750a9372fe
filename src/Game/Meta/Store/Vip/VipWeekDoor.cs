namespace Tumbleway.Game;

/// <summary>To the VIP week.</summary>
public sealed class VipWeekDoor : HubDoor
{
    public override bool HasNews => !DataController.instance.userisVip && IsEarned;

    public override bool AsksForVideo => !DataController.instance.userisVip && !IsEarned;

    public override bool IsForVideos => !UniversalVideoManager.IsSparingVideos;

    private static bool IsEarned => DataController.instance.GetVIPByAdsCount >= ProfileTuning.GetVIPByAdsNeedCount;

    public void OnClickVIP() => UIPackageNewSubScription.Show();
}

namespace Tumbleway.Game;

/// <summary>To the VIP week.</summary>
public sealed class VipWeekDoor : HubDoor
{
    public override bool HasNews =>
        !DataController.instance.userisVip && DataController.instance.GetVIPByAdsCount >= ProfileTuning.GetVIPByAdsNeedCount;

    public void OnClickVIP() => UIPackageNewSubScription.Show();
}

namespace Tumbleway.Game;

/// <summary>To the gifts of the first five days, until all were taken.</summary>
public sealed class SignInDoor : HubDoor
{
    public override bool IsThere => SevenDayRewardUI.IsOpen;
    public override bool HasNews => SevenDayRewardUI.IsDue;

    public void ShowSevendayUI() => SevenDayRewardUI.Show();
}

/// <summary>To the week's gifts, until all were taken.</summary>
public sealed class DailyVideoDoor : HubDoor
{
    public override bool IsThere => !DailyAdRewardUI.isGetAll;
    public override bool HasNews => DailyAdRewardUI.IsDue && UniversalVideoManager.isAdsOpen(CommonVideoType.DailyGift);

    public void OnClickDailyAdReward() => DailyAdRewardUI.Show();
}

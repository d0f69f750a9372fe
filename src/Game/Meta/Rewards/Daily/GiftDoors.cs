namespace Tumbleway.Game;

/// <summary>To the gifts of the first five days, until all were taken.</summary>
public sealed class SignInDoor : HubDoor
{
    public override bool IsThere => SevenDayRewardUI.IsOpen;
    public override bool HasNews => SevenDayRewardUI.IsDue;

    /// <summary>A gift that is ready today is the best thing to find on arrival.</summary>
    public override bool CallsHand => HasNews;

    public override (string Words, string Picture) Present => SevenDayRewardUI.PresentOfToday;

    public void ShowSevendayUI() => SevenDayRewardUI.Show();
}

/// <summary>To the week's gifts, until all were taken.</summary>
public sealed class DailyVideoDoor : HubDoor
{
    public override bool IsThere => !DailyAdRewardUI.isGetAll;
    public override bool HasNews => AsksForVideo && UniversalVideoManager.IsSparingVideoAt((int)CommonVideoType.DailyGift);
    public override bool AsksForVideo => DailyAdRewardUI.IsDue && UniversalVideoManager.isAdsOpen(CommonVideoType.DailyGift);

    public void OnClickDailyAdReward() => DailyAdRewardUI.Show();
}

namespace Tumbleway.Game;

/// <summary>A boost on offer: for a video, for diamonds, or taken.</summary>
public sealed class RaceBoostCard : Component
{
    /// <summary>Whoever reaches for a film sees first that it costs something now.</summary>
    private const float SecondsToSee = 1.2f;

    public SceneObject CheckFlag = null!;
    public Button VideoBtn = null!;
    public Button PriceBtn = null!;

    public void Refresh(bool isTaken, bool isOtherTaken)
    {
        var hasVideo = !isOtherTaken && UniversalVideoManager.isAdsOpen(CommonVideoType.RaceProps);
        CheckFlag.Active = isTaken;
        VideoBtn.Owner.Active = !isTaken && hasVideo;
        var wasForSale = PriceBtn.Owner.Active && PriceBtn.Interactable;
        PriceBtn.Owner.Active = !isTaken && !hasVideo;
        if (PriceBtn.Owner.Active && !wasForSale)
        {
            PriceBtn.Interactable = false;
            this.CallAfter(SecondsToSee, OpenPrice);
        }
    }

    private void OpenPrice() => PriceBtn.Interactable = true;
}

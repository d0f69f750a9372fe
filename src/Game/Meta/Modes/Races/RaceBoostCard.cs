namespace Tumbleway.Game;

/// <summary>A boost on offer: for a video, for diamonds, or taken.</summary>
public sealed class RaceBoostCard : Component
{
    public SceneObject CheckFlag = null!;
    public Button VideoBtn = null!;
    public Button PriceBtn = null!;

    /// <summary>Says that the race's one video was for the other boost.</summary>
    public SceneObject WhyPrice = null!;

    /// <summary>It takes a video or diamonds.</summary>
    public bool HasPrice => PriceBtn.Owner.Active || (VideoBtn.Owner.Active && FilmSign.TollAt(CommonVideoType.RaceProps) == Toll.Film);

    public void Refresh(bool isTaken, bool isOtherTaken)
    {
        var hasVideo = UniversalVideoManager.isAdsOpen(CommonVideoType.RaceProps);
        CheckFlag.Active = isTaken;
        VideoBtn.Owner.Active = !isTaken && hasVideo && !isOtherTaken;
        PriceBtn.Owner.Active = !isTaken && !VideoBtn.Owner.Active;
        WhyPrice.Active = PriceBtn.Owner.Active && hasVideo && FilmSign.TollAt(CommonVideoType.RaceProps) == Toll.Film;
    }
}

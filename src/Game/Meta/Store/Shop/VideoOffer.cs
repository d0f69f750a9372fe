namespace Tumbleway.Game;

/// <summary>What the shop gives for videos, once a day: for one video, or for the last of five.</summary>
/// <param name="Read">How many of the day's videos were watched.</param>
public sealed record VideoOffer(
    ItemID Item, int Count, CommonVideoType Position, int VideosNeeded, Func<DataController, int> Read, Action<DataController, int> Write)
{
    public static List<VideoOffer> All { get; } =
    [
        new(ItemID.Diamond, 10, CommonVideoType.Shop2, ProfileTuning.StoreBuy10DiamondNeedAdsTimes,
            profile => profile.StoreBuy10DiamondByAdsTodayTimes, (profile, count) => profile.StoreBuy10DiamondByAdsTodayTimes = count),
        new(ItemID.Diamond, 50, CommonVideoType.Shop1, ProfileTuning.StoreBuy50DiamondNeedAdsTimes,
            profile => profile.StoreBuy50DiamondByAdsTodayTimes, (profile, count) => profile.StoreBuy50DiamondByAdsTodayTimes = count),
        new(ItemID.Coin, 1000, CommonVideoType.Shop4, ProfileTuning.StoreBuy1000CoinNeedAdsTimes,
            profile => profile.StoreBuy1000CoinByAdsTodayTimes, (profile, count) => profile.StoreBuy1000CoinByAdsTodayTimes = count),
        new(ItemID.Coin, 5000, CommonVideoType.Shop3, ProfileTuning.StoreBuy5000CoinNeedAdsTimes,
            profile => profile.StoreBuy5000CoinByAdsTodayTimes, (profile, count) => profile.StoreBuy5000CoinByAdsTodayTimes = count),
    ];

    public int Watched => Read(DataController.instance);

    /// <summary>In the days without videos all comes at the first press.</summary>
    public bool IsGift => UniversalVideoManager.IsSparingVideoAt((int)Position);

    /// <summary>The video that the next press plays.</summary>
    public int Next => IsGift ? VideosNeeded : Watched + 1;

    /// <summary>Until tomorrow.</summary>
    public bool IsUsedUp => Watched >= VideosNeeded;

    /// <summary>A video whose end was never saved is missing from the count, but the day has one less.</summary>
    public bool CanBeWatched => !IsUsedUp && UniversalVideoManager.isAdsOpen(Position);

    /// <summary>How much of a currency the shop still gives today.</summary>
    public static int LeftToday(ItemID currency) =>
        All.Where(offer => offer.Item == currency && offer.CanBeWatched).Sum(static offer => offer.Count);

    /// <summary>Counts a video, and pays with the last one.</summary>
    /// <returns>Whether it paid.</returns>
    public bool NoteVideo()
    {
        using var together = Settings.Together();
        Write(DataController.instance, Next);
        if (Watched != VideosNeeded)
        {
            return false;
        }

        ItemManager.instance.AddItem(Item, Count);
        return true;
    }
}

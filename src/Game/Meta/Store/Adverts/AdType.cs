namespace Tumbleway.Game;

/// <summary>
/// The kinds of adverts, and the pools that they are kept in. This game shows cards in the first two and a strip as a banner.
/// </summary>
public enum AdType
{
    Null = -1,

    /// <summary>Between two screens; the rewards of position 0 use this pool too.</summary>
    AD = 0,

    /// <summary>For a reward.</summary>
    Video = 1,
    Banner = 2,
    ScreenVideo = 3,
    NativeModel = 4,
    NatveRendering = 5,
    OpenScreen = 6,
    InformationFlow = 7,
    FloatIcon = 8,
}

/// <summary>What came of the request to show an advert.</summary>
public enum AdStatus
{
    VIP = 0,

    /// <summary>An advert between two screens, at a position without parameters.</summary>
    NO_ADVANCE = 1,
    RATE_SKIP = 2,
    NO_CONFIG = 3,
    NO_READY = 4,
    ERROR = 5,

    /// <summary>Handed over, or refused because another one was handed over just now.</summary>
    PLAYING = 6,
    PALY_TIMES_LIMIT = 7,
    READY = 8,
}

/// <summary>The kind of advert that the game hears about.</summary>
public enum PushType
{
    AD = 0,
    Video = 1,
}

/// <summary>Why an advert was shown or not, as the game hears it.</summary>
public enum AdPlayResultCode
{
    Success = 0,
    VipSkipped = 1,
    Cooldown = 2,
    DailyLimit = 3,
    OtherPlaying = 4,
    NoData = 5,
    Skipped = 6,
    Unknown = 7,
}

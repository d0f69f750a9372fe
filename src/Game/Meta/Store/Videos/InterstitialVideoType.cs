namespace Tumbleway.Game;

/// <summary>The changes of screen at which an advert may come by itself. The packaged configuration has none there.</summary>
public enum InterstitialVideoType
{
    Hub = 1,
    Pause = 2,
    Revive = 3,
    VipOfferClosed = 4,
    SkateboardsClosed = 5,
    RoleUpgrade = 6,
    WheelClosed = 7,
    Achievements = 8,
}

namespace Tumbleway.Game;

/// <summary>The places at which a video can be watched for a reward. The shortfall dialog has four more of its own.</summary>
public enum CommonVideoType
{
    VipOffer = -1,
    DailyGift = -2,
    LuckyWheel = -3,
    SkateboardPieces = -4,
    CoinShortage = -5,
    DiamondShortage = -6,
    RaceProps = -7,
    RoleUpgrade = -8,
    Shop1 = -9,
    Shop2 = -10,
    Shop3 = -11,
    Shop4 = -12,
    Revive = -13,
    DoubleReward = -14,
}

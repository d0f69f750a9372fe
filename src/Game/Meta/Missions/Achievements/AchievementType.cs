namespace Tumbleway.Game;

/// <summary>What an achievement counts.</summary>
public enum AchievementType
{
    StartRunning = 0,
    ConsumeCoin = 1,
    WatchAD = 2,
    RunningDis = 3,
    UseProperty = 4,
    CollectCoin = 5,
    RaceVictory = 6,
    ControlJump = 7,
    ControlDown = 8,
    RoleUpgrade = 9,
    GetRole = 10,
    GetSkateboard = 11,
    ConsumeDiamond = 12,
    SkateboardUpgrade = 13,
    UseSkateboard = 14,
}

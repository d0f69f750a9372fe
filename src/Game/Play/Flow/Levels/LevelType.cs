namespace Tumbleway.Game;

/// <summary>What a mission level asks of the player.</summary>
public enum LevelType
{
    GetPickup = 1,
    GetObstacle,
    GetProp,
    RunDistance,
    RunTime,
    KillBoss,
    CatchNPC,
    CatchRide,
    BuffPropMatch,
    BossWar,
    GetCoins,
    GetScores,
    Enemy,
    Fish,
    Boss,
    BossReapet,
    RunAfter,
    Run,
    TurnBased,
}

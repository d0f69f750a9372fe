namespace Tumbleway.Game;

/// <summary>What a skill does.</summary>
public enum SkillTypeV2
{
    None = 0,
    SpeedUp = 1,
    Fly = 2,
    Magnet = 3,
    GrowUp = 4,
    ClearObstacle = 5,
    Resurrect = 6,
    DeathGoOn = 7,
    ObstacleToGold = 8,
    Shield = 9,
    Mech = 10,
    PetSkill = 11,
}

namespace Tumbleway.Game;

/// <summary>The tags by which runners, cameras and triggers tell apart what they touch.</summary>
public static class Tags
{
    public const string Player = "Player";
    public const string Npc = "Npc";
    public const string Troublemaker = "Troublemaker";
    public const string SkillCoin = "Skill_Coin";
    public const string Energy = "Energy";
    public const string Obstacle = "Obstacle";
    public const string InteractiveObstacle = "Obstacle_Interective";
    public const string JumpQuest = "JumpQuest";
    public const string Prop = "Prop";
    public const string Bomb = "Bomb";
    public const string DeathCollider = "DeathCollider";
    public const string EndDoor = "EndDoor";
    public const string Mechanism = "Mechanism";

    /// <summary>Holes and death traps.</summary>
    public const string Dead = "Dead";

    /// <summary>The road's own surface.</summary>
    public const string Track = "Track";

    /// <summary>Scenery that is one of a piece's paths.</summary>
    public const string BuildPath = "BuildPath";

    /// <summary>Scenery that spans the road and that nobody can fall through.</summary>
    public const string Roof = "Roof";

    /// <summary>The top of an obstacle that the camera rises onto with the hero.</summary>
    public const string Ground = "Ground";

    public const string Slope = "slope";
}

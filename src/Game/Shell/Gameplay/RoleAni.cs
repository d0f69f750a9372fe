namespace Tumbleway.Game;

/// <summary>What the hero does on the menu stage.</summary>
public enum RoleAni
{
    None = 0,
    Select = 1,
    Idle = 2,
    Upgrade = 3,
    Wacky = 4,
    Funny = 5,
}

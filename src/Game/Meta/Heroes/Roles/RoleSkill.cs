namespace Tumbleway.Game;

/// <summary>What a hero brings into every run without being asked.</summary>
public enum RoleSkill
{
    None = 0,
    FreeRevive = 1,
    Shield = 2,
}

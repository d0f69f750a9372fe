namespace Tumbleway.Game;

/// <summary>Who started an effect.</summary>
public enum SkillLauncher { NONE, PLAYER, PET, NPC, Driver }

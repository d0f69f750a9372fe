namespace Tumbleway.Game;

/// <summary>Only clears the way.</summary>
public sealed class SkillMove : SkillBase;

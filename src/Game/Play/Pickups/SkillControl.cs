namespace Tumbleway.Game;

/// <summary>The skills that are at work on a runner.</summary>
public sealed class SkillControl : Component
{
    public bool isFlyClosed;
}

namespace Tumbleway.Game;

/// <summary>The runner rolls along in a snowball.</summary>
public sealed class SnowBallEffect(SkillControl skills) : TimedEffect(skills, SkillType.SnowBall)
{
    public override bool IsOn
    {
        get => Character.isSnowing;
        protected set => Character.isSnowing = value;
    }
}

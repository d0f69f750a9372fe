/*
 * Keeps isSpeedUp set while the inherited clock runs; it names no sources for PowerOf to match.
 */
namespace Tumbleway.Game;

/// <summary>The runner sprints.</summary>
public sealed class SpeedUpEffect(SkillControl skills) : TimedEffect(skills, SkillType.SPEEDUP)
{
    public override bool IsOn
    {
        get => Character.isSpeedUp;
        protected set => Character.isSpeedUp = value;
    }

    protected override bool CountsAsProp => true;
}

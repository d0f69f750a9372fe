namespace Tumbleway.Game;

/// <summary>Passes the contacts of a child on to its skill object.</summary>
public sealed class SkillTrigger : Component
{
    protected override void ContactBegan(Shape other) => Owner.GetInParents<Skill>()?.Touch(other);
}

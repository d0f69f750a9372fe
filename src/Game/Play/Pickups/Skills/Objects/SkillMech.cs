namespace Tumbleway.Game;

/// <summary>A skill's object of which a part runs in the hero's lane: that of a mech, or what a pet bowls.</summary>
public sealed class SkillMech : Skill
{
    public SceneObject? m_transformTrack;

    public override void InitPushData(float distance, float attackPoint)
    {
        base.InitPushData(distance, attackPoint);
        if (PlayerControl.Instance is { } hero)
        {
            m_transformTrack?.LocalPosition = Vector3.UnitX * hero.roadWidth * hero.character.trackId;
        }
    }
}

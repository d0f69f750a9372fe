namespace Tumbleway.Game;

/// <summary>The mech skill's object, a part of which runs in the hero's lane.</summary>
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

namespace Tumbleway.Game;

/// <summary>What a hero's model shows in a turn-based duel: its skills and the flash of a hit.</summary>
public sealed class DuelLook(PlayerModelController model)
{
    private const string m_stringHurtEffect = "hurtEffect";
    private const int Skills = 3;

    private SceneObject? m_objectHurtEffect;
    private int m_turnSkillID;

    /// <summary>Whether that skill may start, or the one that is playing must end first.</summary>
    public bool isChangeTurnBasedSkill(int id) =>
        m_turnSkillID is < 0 or >= Skills || model.aniControl?.HasTag("TurnSkill") != true || (id != 0 && id != m_turnSkillID);

    internal void Bind()
    {
        m_objectHurtEffect ??= model.Part(m_stringHurtEffect);
        m_objectHurtEffect?.Active = false;
    }

    internal void PlaySkill(int id)
    {
        model.aniControl?.PlayTurnSkill(id);
        m_turnSkillID = id;
    }

    internal void ShowHurt()
    {
        if (m_objectHurtEffect is { } effect)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
    }
}

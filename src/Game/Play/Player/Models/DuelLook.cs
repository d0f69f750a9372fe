namespace Tumbleway.Game;

/// <summary>The names of the effects that go with a hero's three duel skills.</summary>
[Inline]
public sealed class AnimationTurnBasedFrame
{
    public string[] frameEffect1 = [];
    public string[] frameEffect2 = [];
    public string[] frameEffect3 = [];
}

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

    public void SetEffectTurnBasedFalse()
    {
        for (var skill = 0; skill < Skills; skill++)
        {
            foreach (var effect in EffectsOf(skill))
            {
                effect.Active = false;
            }
        }
    }

    /// <summary>Gives the model the duel's shader, with a red that is not yet shown.</summary>
    public void SetShaderTurnbased()
    {
        if (model.modelTrans?.GetInChildren<Renderer>()?.OwnMaterial is { } material)
        {
            (material.Shader, material.Colour) = (model.m_shaderTurnBased, new Colour(1, 0, 0, 0));
        }
    }

    internal void Bind()
    {
        SetEffectTurnBasedFalse();
        m_objectHurtEffect ??= model.Part(m_stringHurtEffect);
        m_objectHurtEffect?.Active = false;
    }

    internal void PlaySkill(int id)
    {
        model.aniControl?.PlayTurnSkill(id);
        m_turnSkillID = id;
        SetEffectTurnBasedFalse();
        foreach (var effect in EffectsOf(id))
        {
            effect.Active = true;
        }
    }

    internal void ShowHurt()
    {
        if (m_objectHurtEffect is { } effect)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
    }

    private IEnumerable<SceneObject> EffectsOf(int skill)
    {
        var names = model.turnBasedHurtFrame.ElementAtOrDefault(model.m_roleID) is not { } effects ? []
            : skill switch { 0 => effects.frameEffect1, 1 => effects.frameEffect2, 2 => effects.frameEffect3, _ => [] };
        return names.Select(model.Part).OfType<SceneObject>();
    }
}

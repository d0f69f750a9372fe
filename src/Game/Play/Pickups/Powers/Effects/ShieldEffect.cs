/*
 * Keeps isShield on until time runs out or a hit breaks it. Running out goes through End and
 * Ended, with a fading burst; a hit goes through Break and Clear, which skip Ended.
 */
namespace Tumbleway.Game;

/// <summary>A bubble that takes one hit.</summary>
public sealed class ShieldEffect(SkillControl skills) : TimedEffect(skills, SkillType.SHIELD)
{
    private const float GraceSeconds = 3;

    public WornLook Look { get; } = new();

    public override bool IsOn
    {
        get => Character.isShield;
        protected set => Character.isShield = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.Shield, TypeProp.Shield, PickupId.Shield, Skill.SkillType.护盾);

    /// <summary>Takes a hit.</summary>
    public void Break()
    {
        // Tested before Clear drops the flag. Without a shield there is no sound or burst, but the
        // grace and the prop clearing still follow.
        if (IsOn)
        {
            MusicManager.instance?.PlayHurt();
            Announce("shieldBreak", Skills.ShieldBreakPrefab);
        }
        Clear();
        Character.healthy?.HasHit(GraceSeconds);
        GameRunUI.instance?.m_propUI?.ClearProp(TypeProp.Shield);
    }

    /// <summary>
    /// Turns flag and look off together, silently; Step then does nothing.
    /// </summary>
    public void Clear() => IsOn = Look.IsShown = false;

    protected override void Began()
    {
        Look.PutOn(Skills.ShieldPrefab, Runner.Owner);
        Announce("shield");
    }

    protected override void Lasts() => Look.Follow(ModelsAside, Skills.Giant.Size, TimeLeft);

    protected override void Ended()
    {
        Look.IsShown = false;
        Announce("powerDown", Skills.FadePrefab);
    }
}

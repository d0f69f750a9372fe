/*
 * Keeps the runner's isMagnet flag on for a set time. Began may put on a look, Lasts moves, scales
 * and flickers it on each step, and Ended hides it.
 */
namespace Tumbleway.Game;

/// <summary>While it lasts, the pickups nearby come to the runner by themselves.</summary>
public sealed class MagnetEffect(SkillControl skills) : TimedEffect(skills, SkillType.MAGNET)
{
    public WornLook Look { get; } = new();

    public override bool IsOn
    {
        get => Character.isMagnet;
        protected set => Character.isMagnet = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.Magnet, TypeProp.Magnet, PickupId.Magnet, Skill.SkillType.吸铁石);

    protected override bool CountsAsProp => true;

    protected override void Began()
    {
        // SkillControl sets skillLauncher before starting the effect; a magnet from another
        // launcher still sets the flag and sounds.
        if (Skills.skillLauncher == SkillLauncher.PLAYER)
        {
            Look.PutOn(Skills.MagnetEffectPrefab, Runner.Owner);
        }
        Announce("magnet");
    }

    protected override void Lasts() => Look.Follow(ModelsAside, Skills.Giant.Size, TimeLeft);

    protected override void Ended()
    {
        Look.IsShown = false;
        Announce("powerDown", Skills.FadePrefab);
    }
}

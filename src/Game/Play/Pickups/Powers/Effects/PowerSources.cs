namespace Tumbleway.Game;

/// <summary>What starts a power when a runner takes, uses or sends it out.</summary>
/// <param name="Prop">The power-up that lies on the road.</param>
/// <param name="Item">The button of the overlay. Such a power has a time of its own for each hero, and a countdown.</param>
/// <param name="Pickup">The collectible; it needs an item too.</param>
/// <param name="Skill">The object of a skill.</param>
public sealed record PowerSources(
    PropSpawnType? Prop = null,
    TypeProp? Item = null,
    PickupId? Pickup = null,
    Skill.SkillType? Skill = null)
{
    public static readonly PowerSources None = new();
}

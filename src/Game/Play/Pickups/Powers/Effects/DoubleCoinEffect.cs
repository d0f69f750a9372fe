namespace Tumbleway.Game;

/// <summary>While it lasts, each coin lies there as two, and counts twice.</summary>
public sealed class DoubleCoinEffect(SkillControl skills) : TimedEffect(skills, SkillType.DoubleCoin)
{
    public override bool IsOn
    {
        get => Runner.flags is { isDoubleCoin: true };
        protected set => Runner.flags.isDoubleCoin = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.DoubleCoin, TypeProp.DoubleCoin, PickupId.IceCream);

    protected override void Began() => Announce("doubleCoins", Skills.obToGoldEffectPrefab);

    protected override void Ended() => Announce("powerDown", Skills.FadePrefab);
}

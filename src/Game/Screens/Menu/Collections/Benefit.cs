namespace Tumbleway.Game;

/// <summary>One thing that a collectable gives at a level, such as "Score +10%".</summary>
public readonly record struct Benefit(string Icon, string Name, string Amount)
{
    private static readonly (BonusKind Kind, string Icon, string Name)[] Kinds =
    [
        (BonusKind.Score, "trophy", "BonusScore"),
        (BonusKind.Coin, "coin", "BonusCoins"),
        (BonusKind.Attack, "bolt", "BonusPower"),
        (BonusKind.Crit, "star", "BonusCrit"),
        (BonusKind.BossDamage, "bolt", "BonusBoss"),
        (BonusKind.PropTime, "clock", "BonusPropTime"),
        (BonusKind.SkillDuration, "wings", "BonusSkillTime"),
        (BonusKind.SkillCooldown, "clock", "BonusSkillRest"),
        (BonusKind.Reward, "gift", "BonusReward"),
    ];

    /// <summary>What a row of the bonus table does, told from its numbers, so that no screen promises anything else.</summary>
    public static List<Benefit> Of(AdditionItem? row)
    {
        List<Benefit> benefits = [];
        foreach (var (kind, icon, name) in Kinds)
        {
            if (row?.TypeOf(kind) is AdditionType.Rate or AdditionType.NUMBIC)
            {
                benefits.Add(new(icon, name, Worded(kind, row)));
            }
        }
        return benefits;
    }

    public static List<Benefit> At(IItemData? collectable, int level) => collectable switch
    {
        IBenefitData own => [.. own.BenefitsAt(level)],
        IPropertyData bonuses => Of(AdditionManager.instance.GetAddition(bonuses.getPropertyDataByLevel(level))),
        _ => [],
    };

    private static string Worded(BonusKind kind, AdditionItem row)
    {
        var sign = kind == BonusKind.SkillCooldown ? "-" : "+";
        return row.TypeOf(kind) == AdditionType.Rate ? $"{sign}{row.ValueOf(kind)}%" : $"{row.ValueOf(kind)}";
    }
}

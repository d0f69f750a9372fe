namespace Tumbleway.Game;

/// <summary>What a bonus acts on.</summary>
public enum BonusKind
{
    PropTime,
    PropCooldown,
    SkillCooldown,
    SkillDuration,
    Score,
    Coin,
    DropCount,
    DropProbability,
    BossDamage,
    Reward,
    Lottery,
    Privilege,
    Resurrection,
    Weight,
    Hit,
    Crit,
    Attack,
    AttackDistance,
    AttackSpeed,
}

/*
 * Each step lays at most one row, due at coinMinDistance plus coinDeltaDistance per earlier row.
 */
namespace Tumbleway.Game;

/// <summary>Leaves rows of coins behind.</summary>
public sealed class SkillCoin : SkillBase
{
    public float coinMinDistance;
    public float coinDeltaDistance;

    protected override void Logic() => Run.LayCoins(coinMinDistance, coinDeltaDistance, static coin => coin.isSkill = true);
}

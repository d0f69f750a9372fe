namespace Tumbleway.Game;

/// <summary>What a blow is worth against a boss: whoever is good at them, and whatever helps the hero there, adds to it.</summary>
public static class BossDamage
{
    /// <returns>The damage as it is for anybody who is no boss.</returns>
    public static float Against(SceneObject target, float damage) =>
        GameHelper.isFromLoading && target.GetInParents<BossControl>() is not null
            ? AdditionManager.instance.GetBossHurtAddionResult(damage)
            : damage;
}

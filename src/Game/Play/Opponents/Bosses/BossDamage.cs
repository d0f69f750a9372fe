namespace Tumbleway.Game;

/// <summary>What a blow is worth against a boss: whoever is good at them, and whatever helps the hero there, adds to it.</summary>
public static class BossDamage
{
    /// <summary>Whoever has got up again finds the boss out of breath.</summary>
    private const float AfterGettingUp = 2;

    /// <returns>The damage as it is for anybody who is no boss.</returns>
    public static float Against(SceneObject target, float damage)
    {
        if (!GameHelper.isFromLoading || target.GetInParents<BossControl>() is null)
        {
            return damage;
        }
        var share = GameDataManager.getVali(G_DataType.Resurrect_Count) > 0 ? AfterGettingUp : 1;
        return AdditionManager.instance.GetBossHurtAddionResult(share * damage);
    }
}

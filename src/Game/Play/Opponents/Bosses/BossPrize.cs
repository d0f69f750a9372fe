namespace Tumbleway.Game;

/// <summary>What a beaten boss leaves behind: a chest that falls out of it and opens, and a shower of coins before the hero.</summary>
public static class BossPrize
{
    private const float Ahead = 12;

    /// <summary>The coins need so long until they fly to the hero, who must not have passed them by then.</summary>
    private const float SecondsToSpread = 0.45f;

    private static readonly Dictionary<int, int> Prize = new() { [(int)ItemID.Coin] = 100 };

    /// <summary>The largest of the figures of coins.</summary>
    private const int Shower = 1;

    /// <param name="lands">Where the chest comes down, seen from the boss.</param>
    public static void Give(SceneObject? boss = null, Vector3 lands = default)
    {
        if (PlayerControl.Instance is { Owner: var place } hero)
        {
            var ahead = Ahead + hero.GetCurrentSpeed() * SecondsToSpread;
            EnemyLostItemManager.instance?.CreateCoin(Shower, place.Position + place.Forward * ahead, place.Rotation);
        }
        GameRunBossUI.NoteBeaten(Prize);
        GameRunUI.instance.OrNull()?.Numbers.PlayBossBoxAnimation(Prize, boss, lands);
        RunSettlement.Keep();
    }
}

namespace Tumbleway.Game;

/// <summary>What a beaten boss leaves behind: a chest that opens over the road, and a shower of coins before the hero.</summary>
public static class BossPrize
{
    private const float Ahead = 12;

    private static readonly Dictionary<int, int> Prize = new() { [(int)ItemID.Coin] = 100 };

    /// <summary>The largest of the figures of coins.</summary>
    private const int Shower = 1;

    public static void Give()
    {
        if (PlayerControl.Instance?.Owner is { } hero)
        {
            EnemyLostItemManager.instance?.CreateCoin(Shower, hero.Position + hero.Forward * Ahead, hero.Rotation);
        }
        GameRunBossUI.NoteBeaten(Prize);
        GameRunUI.instance.OrNull()?.Numbers.PlayBossBoxAnimation(Prize);
    }
}

namespace Tumbleway.Game;

/// <summary>What a beaten boss leaves behind: a shower of coins, of which most fly to the hero at once.</summary>
public static class BossPrize
{
    /// <summary>The largest of the figures of coins.</summary>
    private const int Shower = 1;

    public static void Give(int coins, Vector3 place)
    {
        GameRunBossUI.s_bossIndex++;
        GameDataManager.addVal(G_DataType.Coin_Collection, coins);
        if (PlayerControl.Instance is { } hero)
        {
            EnemyLostItemManager.instance?.CreateCoin(Shower, hero.Owner.Position + hero.Owner.Forward * 12, hero.Owner.Rotation);
        }
        if (GameRunUI.instance.OrNull()?.Numbers is { } numbers && Camera.Main is { } camera)
        {
            numbers.ShowNumberFlying(coins, camera.WorldToScreen(place));
        }
    }
}

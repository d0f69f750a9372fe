namespace Tumbleway.Game;

/// <summary>The coins of the run, and those on their way from the hero to the counter.</summary>
internal sealed class CoinCounter(GameRunUI overlay)
{
    private const float FlightSeconds = 0.36f;
    private const int Tail = 9;

    private static readonly (float, float) Sizes = (44, 28);

    /// <summary>Where the number of coins that came at once begins, as a share of the counter.</summary>
    private static readonly Vector2 Beside = new(0.55f, -0.6f);

    private int shown;

    public void Refresh() => overlay.m_textCoins.SetNumber(shown = GameDataManager.getVali(G_DataType.Coin_Collection));

    public void Collect()
    {
        var before = shown;
        Refresh();
        var counter = overlay.m_textCoins.Owner.Parent!;

        // Where no counter shows, nothing flies there.
        before = counter.IsActiveInWorld ? before : shown;
        var isDoubled = LTUIInterface.instance.mInf?.isDoubleCoin() == true;
        if (shown > before)
        {
            var icon = counter.Child("Icon")!;
            overlay.Collect(overlay.CoinGlitter, icon, FlightSeconds, Sizes, isDoubled ? 2 : 1, Tail);
        }

        // Single coins come too thick for a number each.
        if (shown - before > (isDoubled ? 2 : 1))
        {
            overlay.Numbers.ShowNumberFlying(shown - before, new Vector3(Canvas.ToScreen(counter.Layout().CanvasBounds.At(Beside)), 0));
        }
        DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.CollectCoin, 0, 1);
    }
}

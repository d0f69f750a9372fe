namespace Tumbleway.Game;

/// <summary>The day's large gift, for one video.</summary>
public sealed class SuperGiftPanel : Panel<SuperGiftPanel>, IPreviewed
{
    public const string c_name = "SuperGiftPanel";

    private const int DepthAboveTop = 500;
    private const int AnyReward = 0;

    private static readonly (ItemID Item, int Count)[] Contents = [(ItemID.Diamond, 10), ((ItemID)7, 1), ((ItemID)4, 3)];

    private static readonly DatedCount Taken = new("SupergiftDateTime");

    public Button Watch = null!;

    /// <summary>Until tomorrow.</summary>
    public static bool IsTaken => Taken.Today > 0;

    public static void Show() =>
        GameHelper.ShowPanelPoor<SuperGiftPanel>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Refresh();

    public void OnClickDuloVideoBtn()
    {
        if (!IsTaken)
        {
            UniversalVideoManager.PlayVideo(AnyReward, 0, 0, OnResult);
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh();

    private void Refresh() => Watch.OfferVideo(!IsTaken && UniversalVideoManager.isAdsOpen(AnyReward), "ShopWatch");

    private void OnResult(bool wasWatched)
    {
        if (!wasWatched)
        {
            return;
        }

        using (Settings.Together())
        {
            Taken.Today++;
            foreach (var (item, count) in Contents)
            {
                ItemManager.instance.AddItem(item, count);
            }
        }
        OnClose();
        ShowOpenBoxPanel.Show([.. Contents.Select(static part => new ChestPrize((int)part.Item, part.Count))], null, ChestSkin.Gift);
        UIMain.instance.OrNull()?.Buttons.Redraw();
    }
}

namespace Tumbleway.Game;

/// <summary>
/// Coins or diamonds are missing. The road always has more; beside it stands a video or the shop, if that has as much as is missing.
/// </summary>
public sealed class UIShortfall : Panel<UIShortfall>, IPreviewed
{
    public const string c_name = "UIShortfall";

    private const int DepthAboveTop = 1500;

    /// <summary>How much wider the way to the road is while it stands alone.</summary>
    private const float WidthAlone = 430;

    private const float WidthBeside = 280;

    public Image Picture = null!;
    public Label Words = null!;
    public Label About = null!;

    /// <summary>To the video or the shop.</summary>
    public Button Offer = null!;

    public Button Run = null!;

    /// <summary>0 if nobody told.</summary>
    private int missing;

    public static PlayVideoDelegate? evtPlayVideo { get; set; }

    public Shortfall Shortfall { get; private set; } = Shortfall.Coins;

    public bool OffersVideo => Shortfall.IsClosedByVideo(missing);

    /// <param name="missing">How much, which is then told; 0 if that isn't known.</param>
    /// <param name="picture">Empty for the currency's own.</param>
    public static void Show(Shortfall shortfall, int missing = 0, string? picture = null, [Names<LangVersionItem>] string? about = null)
    {
        var panel = GameHelper.ShowPanelPoor<UIShortfall>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.Shortfall, panel.missing) = (shortfall, missing);
        GameHelper.SetSpriteCustom(
            panel.Picture, string.IsNullOrEmpty(picture) ? ItemManager.instance.GetItem((int)shortfall.Item).spriteName : picture);
        panel.Words.Text = shortfall.ComplaintOf(missing);
        panel.About.Text = about ?? "";
        panel.ShowAnswers();
        UIUniversalView.s_callbackMusic?.Invoke();
    }

    public void OnClickOK()
    {
        if (!OffersVideo)
        {
            OnClose();
            GameHelper.ShowStoreUI?.Invoke();
            return;
        }
        var (item, (_, position, count)) = ((int)Shortfall.Item, Shortfall.Large);
        evtPlayVideo?.Invoke(position, 0, 0, wasWatched =>
        {
            if (wasWatched)
            {
                ItemManager.instance.AddItem(item, count);
                OnClose();

                // It comes last, so that it rises clear of the headline that shows then.
                GameHelper.ShowGain(item, count);
            }
        }, null);
    }

    /// <summary>In a run the player is there already.</summary>
    public void OnClickRun()
    {
        OnClose();
        if (!Master.IsAway)
        {
            RunStart.LeaveForTheRoad();
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Show(Shortfall.Coins);

    private void ShowAnswers()
    {
        var shopHelps = !OffersVideo && Shortfall.IsClosedByShop(missing);
        var isAlone = !OffersVideo && !shopHelps;
        Offer.Owner.Active = Offer.IsAnswer = Run.IsAnswer = !isAlone;
        if (OffersVideo)
        {
            Offer.OfferVideo(isOpen: true, Shortfall.Large.Key, (CommonVideoType)Shortfall.Large.Position);
        }
        else if (shopHelps)
        {
            Offer.Dress(Toll.Free, "HubTreasures", "shop", "yellow");
        }
        Run.Layout.Width = isAlone ? WidthAlone : WidthBeside;
        if (Master.IsAway)
        {
            Run.DressWayOn(refuses: !isAlone);
        }
        else
        {
            Run.Dress(Toll.Run, "ShortfallRun");
        }
    }
}

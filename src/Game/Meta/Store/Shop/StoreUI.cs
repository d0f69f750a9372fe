namespace Tumbleway.Game;

/// <summary>The shop: coins and diamonds for videos, each offer once a day.</summary>
public sealed class StoreUI : Panel<StoreUI>, IPreviewed
{
    public const string c_name = "StorePanel";

    private const int DepthAboveTop = 1000;
    private const int MaxDepth = 10_000;

    public List<StoreItemUI> m_listStoreItem = [];

    /// <summary>A revive that is being offered waits until the shop closes.</summary>
    public static void Show()
    {
        if (instance.OrNull() is { Owner.Active: true })
        {
            return;
        }

        var top = UIManager.instance.GetTopPanelZ();
        GameHelper.ShowPanelPoor<StoreUI>(c_name, top <= MaxDepth ? top + DepthAboveTop : MaxDepth).Refresh();
        UIResurrection.instance.OrNull()?.SetisStopCountdown(true);
        MusicManager.instance.PlayAudioNew("StoreUI");
    }

    /// <summary>Whether a press in the shop can still earn something today.</summary>
    public static bool HasOffers() => VideoOffer.All.Exists(offer => offer.CanBeWatched);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh();

    protected override void Deactivated() => UIResurrection.instance.OrNull()?.SetisStopCountdown(false);

    private void Refresh()
    {
        for (var i = 0; i < m_listStoreItem.Count; i++)
        {
            m_listStoreItem[i].Owner.Active = i < StoreManager.instance.getCount();
            if (m_listStoreItem[i].Owner.Active)
            {
                m_listStoreItem[i].BindItem(StoreManager.instance.getStoreItemByIndex(i));
            }
        }
    }
}

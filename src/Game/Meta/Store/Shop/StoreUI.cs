namespace Tumbleway.Game;

/// <summary>The shop: coins and diamonds for videos, each offer once a day.</summary>
public sealed class StoreUI : Panel<StoreUI>, IPreviewed
{
    public const string c_name = "StorePanel";

    private const int DepthAboveTop = 1000;
    private const int MaxDepth = 10_000;

    /// <summary>The cards of a page.</summary>
    public List<StoreItemUI> m_listStoreItem = [];

    /// <summary>Speaks of videos, and is away in the days without them.</summary>
    public SceneObject Lead = null!;

    public Button Leave = null!;

    public UIPositionPoint m_positonPoint = null!;

    /// <summary>The arrows, away while there is one page.</summary>
    public List<SceneObject> m_listObjectLeftRight = [];

    private int m_index;

    private static StoreManager Shop => StoreManager.instance;

    private int Pages => Math.Max(1, (Shop.getCount() + m_listStoreItem.Count - 1) / m_listStoreItem.Count);

    /// <summary>A revive that is being offered waits until the shop closes.</summary>
    public static void Show()
    {
        if (instance.OrNull() is { Owner.Active: true })
        {
            return;
        }

        var top = UIManager.instance.GetTopPanelZ();
        GameHelper.ShowPanelPoor<StoreUI>(c_name, top <= MaxDepth ? top + DepthAboveTop : MaxDepth).Refresh(page: 0);
        UIResurrection.instance.OrNull()?.SetisStopCountdown(true);
        MusicManager.instance.PlayAudioNew("StoreUI");
    }

    /// <summary>Whether a press in the shop can still earn something today.</summary>
    public static bool HasOffers() => VideoOffer.All.Exists(offer => offer.CanBeWatched);

    /// <summary>Only a video is refused.</summary>
    public void RefreshWayOn() => Leave.DressWayOn(refuses: !UniversalVideoManager.IsSparingVideos && HasOffers());

    public void OnClickPrevious() => Refresh((m_index + Pages - 1) % Pages);

    public void OnClickNext() => Refresh((m_index + 1) % Pages);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh(page: 0);

    protected override void Deactivated() => UIResurrection.instance.OrNull()?.SetisStopCountdown(false);

    private void Refresh(int page)
    {
        m_index = page;
        Lead.Active = !UniversalVideoManager.IsSparingVideos;
        foreach (var (place, card) in m_listStoreItem.Index())
        {
            var index = page * m_listStoreItem.Count + place;
            card.Owner.Active = index < Shop.getCount();
            if (card.Owner.Active)
            {
                card.BindItem(Shop.getStoreItemByIndex(index));
            }
        }
        m_listObjectLeftRight.ForEach(arrow => arrow.Active = Pages > 1);
        RefreshWayOn();
        m_positonPoint.Owner.Active = Pages > 1;
        m_positonPoint.init(page, Pages);
    }
}

namespace Tumbleway.Game;

/// <summary>A card of the shop. Its dots fill with the videos of the day.</summary>
public sealed class StoreItemUI : Component
{
    public Image spLogo = null!;
    public Label labName = null!;
    public Label Amount = null!;
    public UILevelStar Videos = null!;

    /// <summary>The same in words.</summary>
    public Label Condition = null!;

    public Button Watch = null!;

    /// <summary>Shines until the day's videos are watched.</summary>
    public SceneObject Shine = null!;

    public SceneObject Taken = null!;
    public SceneObject rlDiscount = null!;
    public Hop Joy = null!;
    public Confetti Sparks = null!;

    private StoreItemModel item = null!;

    public void BindItem(StoreItemModel offer)
    {
        item = offer;
        GameHelper.SetSpriteCustom(spLogo, offer.iconName);
        labName.Text = offer.desc;
        Amount.SetNumber(offer.count, prefix: "+");
        rlDiscount.Active = offer.discounts;

        // The mechs' pack is sold elsewhere, and its place stays free.
        Owner.LocalScale = offer.itemId == (int)OfferPanel.UIPackageMech ? Vector3.Zero : Vector3.One;
        Refresh();
    }

    public void OnClickBuy()
    {
        if (item.Offer is not { } offer)
        {
            return;
        }

        if (offer.IsUsedUp)
        {
            GameHelper.ShowRefusal("KeyUIAlterT28");
            return;
        }

        VideoCourse.Play(offer.Position, offer.Next, offer.VideosNeeded, wasWatched =>
        {
            if (wasWatched)
            {
                Joy.Play();
                if (offer.NoteVideo())
                {
                    Sparks.Play();
                    MusicManager.PlayOneShotUI("goalReward");
                    GameHelper.ShowGain(item.itemId, item.count);
                }
            }
            Refresh();
            StoreUI.instance!.RefreshWayOn();
        });
    }

    private void Refresh()
    {
        var (watched, needed) = item.Offer is { } offer ? (offer.Watched, offer.VideosNeeded) : (0, 0);
        var isOpen = watched < needed;
        var isGift = item.Offer is { IsGift: true };
        Videos.init(watched, maxLevel: isGift ? 0 : needed);
        Condition.Text = needed > 0 && !isGift ? VideoCourse.Words(watched, needed) : "";
        Shine.Active = isOpen;
        Taken.Active = !isOpen;
        Watch.OfferVideo(item.Offer is { CanBeWatched: true }, "ShopWatch");
    }
}

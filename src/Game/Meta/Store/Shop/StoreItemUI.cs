namespace Tumbleway.Game;

/// <summary>A card of the shop. Its row of films fills with the videos of the day.</summary>
public sealed class StoreItemUI : Component
{
    // Of a film on its way to the prize.
    private const float SecondsToSee = 0.6f;
    private const float FlightSeconds = 0.6f;
    private const float LargestFilm = 110;

    public Image spLogo = null!;
    public Label labName = null!;
    public Label Amount = null!;
    public UILevelStar Videos = null!;

    /// <summary>How many videos it takes, in words.</summary>
    public Label Condition = null!;

    /// <summary>Carries a film that was just watched to the prize.</summary>
    public LootStream Flight = null!;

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
            if (wasWatched && offer.NoteVideo())
            {
                Joy.Play();
                Sparks.Play();
                MusicManager.PlayOneShotUI("goalReward");
                GameHelper.ShowGain(item.itemId, item.count);
            }
            else if (wasWatched)
            {
                SendFilm(offer.Watched);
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
        Videos.Owner.Active = needed > 0 && !isGift;
        Videos.init(watched, maxLevel: needed);
        Condition.Text = needed > 0 && !isGift ? VideoCourse.Words(needed) : "";
        Shine.Active = isOpen;
        Taken.Active = !isOpen;

        // Of several videos only the last one pays, so the button tells how many were watched.
        var words = needed > 1 && !isGift ? GameHelper.Reached(watched, needed) : "ShopWatch";
        Watch.OfferVideo(item.Offer is { CanBeWatched: true }, words);
    }

    /// <summary>It grows in its place, and then brings the prize nearer.</summary>
    private void SendFilm(int number)
    {
        var film = Videos.m_listBlood[number - 1].Layout;
        Flight.Send(new PrizeFlight(Videos.m_stringBlood, film.CanvasBounds.Centre, spLogo.Layout)
        {
            Seconds = FlightSeconds,
            Wait = SecondsToSee,
            SizeAtStart = film.CanvasBounds.Width,
            Largest = LargestFilm,
            SizeAtGoal = film.CanvasBounds.Width,
            Tail = 4,
        });
        MusicManager.PlayOneShotUI("wanted", number);
    }
}

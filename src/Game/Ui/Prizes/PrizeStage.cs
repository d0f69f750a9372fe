namespace Tumbleway.Game;

/// <summary>
/// Shows what the player got, large and in the middle, and then lets it fly to the counter that it feeds. Where none is in sight, one
/// comes in at the top. Nobody has to wait for it: a tap, a further prize or the start of a run sends everything on its way.
/// </summary>
public sealed class PrizeStage : Component
{
    // Seconds.
    private const float Together = 0.3f;
    private const float LeastShown = 0.4f;
    private const float Reading = 0.9f;
    private const float ReadingEach = 0.3f;
    private const float Flight = 0.55f;
    private const float BetweenPieces = 0.05f;
    private const float CountersStay = 1.3f;
    private const float LongestLook = 4;

    private const int MostPieces = 7;

    /// <summary>So few of each, when more and more of the same fly at once.</summary>
    private const int FewPieces = 2;
    private const float SizeAtCounter = 54;

    /// <summary>A smaller picture grows to this before it sets off, which takes it so many seconds.</summary>
    private const float LeastSize = 170;

    private const float Growing = 0.4f;

    /// <summary>By this share grows what had no card of its own.</summary>
    private const float Swelling = 1.25f;

    /// <summary>Where its own counters stand: at the top, or below those of a panel.</summary>
    private static readonly (Vector2 Alone, Vector2 Below) PursePlaces = (new(0, -60), new(0, -120));

    /// <summary>How large one card is, two beside each other, and more.</summary>
    private static readonly float[] Scales = [1.6f, 1.35f, 1];

    /// <summary>Darkens what lies behind the cards, but for the counters.</summary>
    public SceneObject Dusk = null!;

    /// <summary>The first card and the first counter; more are copied from them.</summary>
    public PrizeCard Card = null!;

    public ItemListener Counter = null!;
    public LootStream Loot = null!;

    /// <summary>Fly up where a prize sets off that a panel has shown.</summary>
    public Confetti Sparks = null!;

    private readonly List<PrizeCard> cards = [];
    private readonly List<ItemListener> counters = [];
    private float shownSince;
    private float leavesAt;
    private float clearsAt;
    private float? arrivesAt;
    private int awaited;

    private int Shown => cards.Count(static card => card.Owner.Active);

    /// <summary>Everything that can be read at the moment.</summary>
    public IEnumerable<string> Words =>
        cards.Where(static card => card.Owner.Active).Select(static card => $"{card.Title.Text} {card.Count.Text}");

    public void Show(int itemId, int count)
    {
        if (Clock.RealTime > shownSince + Together)
        {
            SendAll();
            shownSince = Clock.RealTime;
        }
        var card = cards.Find(card => card.Owner.Active && card.ItemId == itemId);
        card?.Show(itemId, card.Amount + count);
        if (card is null)
        {
            card = Spare(cards, Card);
            card.Show(itemId, count);
            card.Owner.Active = Dusk.Active = true;
        }
        Card.Owner.Parent!.LocalScale = new(Scales[Math.Min(Shown, Scales.Length) - 1]);
        leavesAt = Clock.RealTime + Reading + ReadingEach * Shown;
    }

    /// <summary>
    /// For a panel that shows a prize itself: its counter shows what was there before, until <see cref="Send(int, int, LayoutRect)"/>.
    /// </summary>
    public void Await(int itemId, int count)
    {
        CounterOf(itemId).Await(count);
        clearsAt = Clock.RealTime + LongestLook;
    }

    /// <summary>Lets a prize fly that a panel shows already.</summary>
    public void Send(int itemId, int count, LayoutRect from)
    {
        Expect(itemId, count);
        Launch(itemId, count, from, Swelling);
        Sparks.Owner.Layout().At = from.CanvasBounds.Centre;
        Sparks.Play();
    }

    /// <summary>Leaves the middle to a panel that opens, once the cards could be read.</summary>
    public void MakeRoom()
    {
        if (Clock.RealTime > shownSince + LeastShown)
        {
            SendAll();
        }
        if (Loot.IsEmpty)
        {
            // What opens may have counters in the same place.
            clearsAt = MathF.Min(clearsAt, Clock.RealTime);
        }
    }

    /// <summary>Sends the cards on their way.</summary>
    public void SendAll()
    {
        foreach (var card in cards.Where(static card => card.Owner.Active))
        {
            Launch(card.ItemId, card.Amount, card.Picture.Layout);
            card.Owner.Active = false;
        }
        (Dusk.Active, awaited) = (false, 0);
    }

    protected override void Step()
    {
        if (Clock.RealTime >= arrivesAt)
        {
            MusicManager.PlayOneShotUI("goalReward");
            arrivesAt = null;
        }
        if (Shown is > 0 and var shown)
        {
            // What was given in the same step is counted by now.
            for (; awaited < shown; awaited++)
            {
                Expect(cards[awaited].ItemId, cards[awaited].Amount);
            }
            var isHurried = PointerRouter.WasTapped && Clock.RealTime > shownSince + LeastShown;
            if (isHurried || Clock.RealTime >= leavesAt || LTUIInterface.instance.IsGameRunState())
            {
                SendAll();
            }
        }
        else if (Clock.RealTime >= clearsAt)
        {
            counters.ForEach(static counter => counter.Owner.Active = false);
        }
    }

    private static T Spare<T>(List<T> parts, T first) where T : Component
    {
        if (parts.Find(static part => !part.Owner.Active) is not { } spare)
        {
            spare = parts.Count == 0 ? first : first.Owner.Copy(first.Owner.Parent!, static copy => copy.Active = false).Require<T>();
            parts.Add(spare);
        }
        return spare;
    }

    /// <summary>No veil lies over it.</summary>
    private static bool IsInSight(SceneObject part)
    {
        for (; part.Parent is { } parent; part = parent)
        {
            if (parent.Children.Skip(part.SiblingIndex + 1).Any(static other => other.Active && other.GetInChildren<Veil>() is not null))
            {
                return false;
            }
        }
        return true;
    }

    private static SceneObject? HomeOf(int itemId) =>
        UIManager.instance.UIRoot.GetAllInChildren<PrizeHome>().Find(home => home.ItemId == itemId && IsInSight(home.Owner))?.Owner;

    /// <summary>The counter shows what was there before, until something arrives.</summary>
    private void Expect(int itemId, int count)
    {
        if (HomeOf(itemId) is null)
        {
            CounterOf(itemId).Await(count);
        }
    }

    private void Launch(int itemId, int count, LayoutRect from, float swelling = 1)
    {
        var home = HomeOf(itemId);
        var counter = home is null ? CounterOf(itemId) : null;
        var goal = home ?? counter!.m_labelNumber!.Owner.Parent!.Child("Icon")!;
        var sizeAtGoal = home?.Layout().CanvasBounds.Width ?? SizeAtCounter;
        var picture = Sprite.Find(ItemManager.instance.GetItem(itemId).PictureIn(0));
        var bounds = from.CanvasBounds;
        var largest = MathF.Max(LeastSize, bounds.Width * swelling);
        var wait = largest > bounds.Width ? Growing : 0;
        var pieces = Math.Clamp(count, 1, Math.Max(FewPieces, MostPieces - Loot.UnderWayTo(goal)));
        for (var piece = 0; piece < pieces; piece++)
        {
            Loot.Send(
                picture, bounds.Centre, goal, Flight, (bounds.Width, sizeAtGoal), wait + piece * BetweenPieces, largest, goesRound: home is null);
        }
        counter?.Receive(wait + Flight);
        arrivesAt = Clock.RealTime + wait + Flight;
        clearsAt = arrivesAt.Value + CountersStay;
    }

    private ItemListener CounterOf(int itemId)
    {
        var inSight = UIManager.instance.UIRoot.GetAllInChildren<ItemListener>().FindAll(counter =>
            !counters.Contains(counter) && counter.m_labelNumber?.Owner.Parent?.Child("Icon") is not null && IsInSight(counter.Owner));
        var own = inSight.Find(counter => (int)counter.m_itmeID == itemId)
            ?? counters.Find(counter => counter.Owner.Active && (int)counter.m_itmeID == itemId);
        if (own is null)
        {
            if (!counters.Exists(static counter => counter.Owner.Active))
            {
                Counter.Owner.Parent!.Layout().At = inSight.Count > 0 ? PursePlaces.Below : PursePlaces.Alone;
            }
            own = Spare(counters, Counter);
            own.m_itmeID = (ItemIDCustom)itemId;
            own.Owner.Active = true;
        }
        return own;
    }
}

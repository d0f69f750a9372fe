namespace Tumbleway.Game;

/// <summary>
/// Shows what the player got, large and in the middle, and then lets it fly to the counter that it feeds. Where none is in sight, one
/// comes in at the top. Nobody has to wait for it: a further prize, the start of a run or, once all could be seen, a tap sends everything on its way.
/// </summary>
public sealed class PrizeStage : Component
{
    /// <summary>Seconds from a prize's start to its counter.</summary>
    public const float Flight = 0.7f;

    // Seconds.
    private const float Together = 0.3f;
    private const float LeastShown = 0.4f;
    private const float Reading = 2.2f;
    private const float ReadingEach = 0.3f;
    private const float CountersStay = 1.3f;

    /// <summary>For which a counter is looked at that has got its last piece.</summary>
    private const float Admired = 0.4f;
    private const float LongestLook = 4;

    /// <summary>By then a panel has gone that was closed.</summary>
    private const float Closing = 0.25f;

    private const int MostPieces = 7;

    /// <summary>So few of each, when more and more of the same fly at once.</summary>
    private const int FewPieces = 2;

    /// <summary>A smaller picture grows to this before it sets off, which takes it so many seconds.</summary>
    private const float LeastSize = 170;

    private const float Growing = 0.4f;

    /// <summary>By this share grows what had no card of its own.</summary>
    private const float Swelling = 1.25f;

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
    private float shownSince;
    private float leavesAt;
    private float clearsAt;
    private float? arrivesAt;
    private float lastArrivesAt;
    private (SceneObject? Panel, int Veils) shownScene;
    private float makesWayAt = float.PositiveInfinity;
    private int awaited;

    /// <summary>The picture of what is only a piece of one. The game sets it.</summary>
    internal static Func<int, Artwork?>? PieceOf { get; set; }

    /// <summary>The pictures of which the prize is gone.</summary>
    private readonly List<Graphic> emptied = [];

    private PrizeGoals Goals => field ??= new(Counter, Loot);

    private int Shown => cards.Count(static card => card.Owner.Active);

    /// <summary>Until everything has come to its counter and was seen there. A panel that leads on waits for it.</summary>
    public float SecondsLeft => MathF.Max(0, lastArrivesAt + Admired - Clock.RealTime);

    /// <summary>Cards lie over everything.</summary>
    public bool IsShown => Dusk.Active;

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
    /// For a panel that shows a prize itself: its counter shows what was there before, until <see cref="Send(int, int, LayoutRect, float)"/>.
    /// </summary>
    public void Await(int itemId, int count)
    {
        Goals.Promise(itemId, count);
        clearsAt = Clock.RealTime + LongestLook;
    }

    /// <summary>Lets a prize fly that a panel shows already, and that leaves its picture there.</summary>
    /// <param name="after">Seconds until it shows, as for a hero to go who stands behind it.</param>
    /// <returns>Seconds until it arrives.</returns>
    public float Send(int itemId, int count, LayoutRect from, float after = 0)
    {
        Goals.ExpectPromised(itemId, count);
        var seconds = Launch(itemId, count, from, Swelling, after);
        Celebrate(from);
        return seconds;
    }

    /// <summary>Lets something fly whose number goes on standing there, as the coins of a run do on its result.</summary>
    public void SendCounted(int itemId, int count, SceneObject icon)
    {
        if (count > 0)
        {
            Goals.ExpectPromised(itemId, count);
            Launch(itemId, count, icon.Layout(), swelling: 0);
        }
    }

    /// <summary>Lets something fly that isn't an item, to where the panel counts it.</summary>
    public void Send(Sprite? picture, int count, LayoutRect from, SceneObject goal)
    {
        var bounds = from.CanvasBounds;
        var side = MathF.Min(bounds.Width, bounds.Height);
        Launch(Math.Clamp(count, 1, MostPieces), new PrizeFlight(picture, bounds.Centre, goal.Layout())
        {
            Seconds = Flight,
            SizeAtStart = side,
            SizeAtGoal = goal.Layout().CanvasBounds.Width,
        });
        Celebrate(from);
    }

    /// <summary>Where a prize has left there lies the next one already.</summary>
    public void Refill(Graphic picture)
    {
        if (emptied.Remove(picture))
        {
            picture.IsOn = true;
            picture.Owner.Get<PopIn>()?.Play();
        }
    }

    /// <summary>Leaves the middle to a panel that opens, once the cards could be read.</summary>
    public void MakeRoom()
    {
        if (Clock.RealTime > shownSince + LeastShown)
        {
            SendAll();
        }

        // What opens may have counters in the same place.
        clearsAt = MathF.Min(clearsAt, MathF.Max(lastArrivesAt, Clock.RealTime));
    }

    /// <summary>Sends the cards on their way.</summary>
    public void SendAll()
    {
        foreach (var card in cards.Where(static card => card.Owner.Active))
        {
            Launch(card.ItemId, card.Amount, card.Picture.Layout);
            card.Owner.Active = false;
        }
        awaited = 0;
    }

    protected override void Step()
    {
        Refill();
        if (Shown == 0 && Clock.RealTime >= lastArrivesAt - Flight)
        {
            // Until the last picture has left the middle, no face shows behind it.
            Dusk.Active = false;
        }
        if ((UIManager.instance.GetTopPanel(), Veil.ShownCount) is var scene && scene != shownScene)
        {
            (shownScene, makesWayAt) = (scene, Clock.RealTime + Closing);
        }
        if (Clock.RealTime >= makesWayAt)
        {
            makesWayAt = Goals.MakeWay() ? Clock.RealTime + Closing : float.PositiveInfinity;
        }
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
                Goals.Expect(cards[awaited].ItemId, cards[awaited].Amount);
            }
            var isHurried = PointerRouter.WasTapped && Clock.RealTime > shownSince + Readiness.SecondsToLook;
            if (isHurried || Clock.RealTime >= leavesAt || LTUIInterface.instance.IsGameRunState())
            {
                SendAll();
            }
        }
        else if (Clock.RealTime >= clearsAt && Loot.IsEmpty)
        {
            Goals.HideCounters();
        }
    }

    /// <summary>A part that isn't in use, or a copy of the first one.</summary>
    internal static T Spare<T>(List<T> parts, T first) where T : Component
    {
        if (parts.Find(static part => !part.Owner.Active) is not { } spare)
        {
            spare = parts.Count == 0 ? first : first.Owner.Copy(first.Owner.Parent!, static copy => copy.Active = false).Require<T>();
            parts.Add(spare);
        }
        return spare;
    }

    /// <param name="swelling">By this share it grows before it sets off; not at all for 0.</param>
    /// <returns>Seconds until it arrives.</returns>
    private float Launch(int itemId, int count, LayoutRect from, float swelling = 1, float unseen = 0)
    {
        var (goal, sizeAtGoal, counter) = Goals.Of(itemId);
        var bounds = from.CanvasBounds;
        var largest = swelling > 0 ? MathF.Max(LeastSize, bounds.Width * swelling) : bounds.Width;
        var pieces = Math.Clamp(count, 1, Math.Max(FewPieces, MostPieces - Loot.UnderWayTo(goal)));
        var seconds = Launch(pieces, new PrizeFlight(PictureOf(itemId), bounds.Centre, goal)
        {
            Seconds = Flight,
            SizeAtStart = bounds.Width,
            SizeAtGoal = sizeAtGoal,
            Largest = largest,
            Wait = largest > bounds.Width ? Growing : 0,
            Unseen = unseen,
            GoesRound = counter is not null,
        });
        counter?.Receive(seconds);
        return seconds;
    }

    /// <returns>Seconds until the first one arrives.</returns>
    private float Launch(int pieces, PrizeFlight first)
    {
        Loot.Send(first, pieces);
        var seconds = first.Unseen + first.Wait + first.Seconds;
        arrivesAt = Clock.RealTime + seconds;
        lastArrivesAt = MathF.Max(lastArrivesAt, arrivesAt.Value + (pieces - 1) * LootStream.BetweenPieces);
        clearsAt = lastArrivesAt + CountersStay;
        return seconds;
    }

    /// <summary>Sparks fly up where the prize was. Its card goes along, or else its place is empty.</summary>
    private void Celebrate(LayoutRect from)
    {
        Sparks.Owner.Layout().At = from.CanvasBounds.Centre;
        Sparks.Play();
        if (from.Owner.Get<Graphic>() is { IsOn: true } picture)
        {
            picture.IsOn = false;
            emptied.Add(picture);
        }
        from.Owner.GetInParents<GoesWithPrize>()?.Leave();
    }

    /// <summary>A panel has its pictures again once it has closed, or stays open for long.</summary>
    private void Refill()
    {
        for (var i = emptied.Count - 1; i >= 0; i--)
        {
            if (Clock.RealTime >= lastArrivesAt + CountersStay)
            {
                if (emptied[i].Exists)
                {
                    emptied[i].IsOn = true;
                    emptied[i].Owner.GetInParents<GoesWithPrize>()?.Return();
                }
                emptied.RemoveAt(i);
            }
        }
    }

    internal static Artwork? PictureOf(int itemId) =>
        PieceOf?.Invoke(itemId) ?? Sprite.Find(ItemManager.instance.GetItem(itemId).PictureIn(0));
}

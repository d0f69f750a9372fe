namespace Tumbleway.Game;

/// <summary>
/// Finds where a prize flies to: its own place on a panel, or the counter in sight that it feeds, or else a counter that comes in at the top.
/// Until the prize arrives, a counter shows what was there before.
/// </summary>
/// <param name="first">The first counter at the top; more are copied from it.</param>
internal sealed class PrizeGoals(ItemListener first, LootStream loot)
{
    private const float SizeAtCounter = 54;

    /// <summary>Where the counters at the top can stand, from there.</summary>
    private static readonly float[] Rows = [-60, -122, -184, -246];

    /// <summary>How far from the canvas they stand in a wide window.</summary>
    private const float BesideCanvas = 16;

    /// <summary>How far the bar of a <see cref="WayToWhole"/> hangs below its counter.</summary>
    private const float BarBelow = 34;

    /// <summary>To hide words is so much worse than to hide a picture.</summary>
    private const float WeightOfWords = 5;

    /// <summary>What is wider is no button of a header, but a whole screen that takes a tap.</summary>
    private const float MostWidth = 700;

    /// <summary>At the top.</summary>
    private readonly List<ItemListener> counters = [];

    /// <summary>What the counters at the top could hide, and how bad that would be.</summary>
    private readonly List<(Rect Bounds, float Weight)> taken = [];

    /// <summary>The counters that wait for a panel to send what it shows, by what they count.</summary>
    private readonly Dictionary<int, ItemListener> promised = [];

    /// <summary>What is counted together with a thing. The game sets it.</summary>
    public static Func<int, IReadOnlyList<int>>? KinOf { get; set; }

    /// <returns>Where the prize's picture ends, the side that it has there, and the counter that is to be told.</returns>
    public (LayoutRect Place, float Size, ItemListener? Counter) Of(int itemId)
    {
        if (HomeOf(itemId) is { } home)
        {
            return (home, home.CanvasBounds.Width, null);
        }
        var counter = CounterOf(itemId);
        return (PlaceOn(counter), SizeAtCounter, counter);
    }

    public void Expect(int itemId, int count)
    {
        if (HomeOf(itemId) is null)
        {
            CounterOf(itemId).Await(count);
        }
    }

    /// <summary>A panel shows the prize, and sends it later.</summary>
    public void Promise(int itemId, int count)
    {
        promised[itemId] = CounterOf(itemId);
        promised[itemId].Await(count);
    }

    /// <summary>The panel sends it now. A counter that was promised it waits already, unless it has left with its panel.</summary>
    public void ExpectPromised(int itemId, int count)
    {
        if (!promised.Remove(itemId, out var counter) || !counter.IsLive)
        {
            Expect(itemId, count);
        }
    }

    /// <summary>Another panel is on top now: the counters leave what it shows free, and go where it counts the same.</summary>
    /// <returns>Whether one has to wait for what still flies to it.</returns>
    public bool MakeWay()
    {
        var waits = false;
        foreach (var counter in counters.FindAll(counter => counter.Owner.Active && CounterInSight((int)counter.m_itmeID) is not null))
        {
            counter.Owner.Active = loot.UnderWayTo(PlaceOn(counter)) > 0;
            waits |= counter.Owner.Active;
        }
        if (counters.Exists(static counter => counter.Owner.Active))
        {
            FindRoom();
        }
        return waits;
    }

    public void HideCounters() => counters.ForEach(static counter => counter.Owner.Active = false);

    /// <summary>No veil lies over it.</summary>
    /// <param name="ofOthers">What a card of its own panel covers counts as well: it is back as soon as the card closes.</param>
    public static bool IsInSight(SceneObject part, bool ofOthers = false)
    {
        for (; part.Parent is { } parent; part = parent)
        {
            if ((!ofOthers || parent == UIManager.instance.UIRoot) && parent.Children.Skip(part.SiblingIndex + 1).Any(static other => other.Active && other.GetInChildren<Veil>() is not null))
            {
                return false;
            }
        }
        return true;
    }

    private static LayoutRect PlaceOn(ItemListener counter) => counter.m_labelNumber!.Owner.Parent!.Child("Icon")!.Layout();

    /// <summary>A place of its own, or the bag of a panel that doesn't count it.</summary>
    private LayoutRect? HomeOf(int itemId)
    {
        var homes = UIManager.instance.UIRoot.GetAllInChildren<PrizeHome>().FindAll(static home => IsInSight(home.Owner));
        var home = homes.Find(home => home.ItemId == itemId)
            ?? (CounterInSight(itemId) is null ? homes.Find(static home => home.TakesAll) : null);
        return home?.Owner.Layout();
    }

    private ItemListener? CounterInSight(int itemId) => UIManager.instance.UIRoot.GetAllInChildren<ItemListener>().Find(counter =>
        !counters.Contains(counter) && (int)counter.m_itmeID == itemId
        && counter.m_labelNumber?.Owner.Parent?.Child("Icon") is not null && IsInSight(counter.Owner));

    private ItemListener CounterOf(int itemId)
    {
        var own = CounterInSight(itemId) ?? counters.Find(counter => counter.Owner.Active && counter.Counts(itemId));
        if (own is null)
        {
            var isAlone = !counters.Exists(static counter => counter.Owner.Active);
            own = PrizeStage.Spare(counters, first);
            (own.m_itmeID, own.Kin) = ((ItemIDCustom)itemId, KinOf?.Invoke(itemId) ?? []);
            own.Owner.Get<Tally>()?.Gain = null;
            own.Owner.Active = true;
            if (isAlone || loot.IsEmpty)
            {
                // Nothing is on its way to them.
                FindRoom();
            }
        }
        return own;
    }

    /// <summary>
    /// The place, in the middle, at a side or beside the canvas, where they hide the least. On a map full of buttons none is quite free.
    /// </summary>
    private void FindRoom()
    {
        var root = UIManager.instance.UIRoot;
        var purse = first.Owner.Parent!.Layout();
        var shown = counters.FindAll(static counter => counter.Owner.Active);
        var width = shown.Count * (first.Owner.Layout().Width + purse.Owner.Require<LineUp>().Gap);
        var bar = shown.Exists(static counter => WayToWhole.PiecesFor?.Invoke((int)counter.m_itmeID) > 0) ? BarBelow : 0;
        var aside = MathF.Max(0, (purse.Width - width) / 2);
        var beside = CardLayer.SideOf(UIManager.instance.GetTopPanel()) + width / 2 + BesideCanvas;
        float[] columns = beside + width / 2 < Canvas.WideArea.Width / 2 ? [0, -aside, aside, beside, -beside] : [0, -aside, aside];
        taken.Clear();
        foreach (var label in root.GetAllInChildren<Label>())
        {
            if (label.ShownText.Length > 0)
            {
                Take(label.Owner, label.InkBounds, WeightOfWords);
            }
        }
        foreach (var button in root.GetAllInChildren<Button>())
        {
            Take(button.Owner, button.Layout.CanvasBounds, 1);
        }
        foreach (var counter in root.GetAllInChildren<ItemListener>())
        {
            Take(counter.Owner, counter.Owner.Layout().CanvasBounds, 1);
        }

        var (best, least) = (purse.At, float.MaxValue);
        foreach (var row in Rows)
        {
            foreach (var column in columns)
            {
                if (HiddenAt(new(column, row)) is var hidden && hidden < least)
                {
                    (best, least) = (new(column, row), hidden);
                }
            }
        }
        purse.At = best;

        float HiddenAt(Vector2 place)
        {
            purse.At = place;
            var room = Rect.Around(purse.CanvasBounds.Centre - new Vector2(0, bar / 2), new(width, purse.Height + bar));
            var hidden = 0f;
            foreach (var (bounds, weight) in taken)
            {
                hidden += weight * room.SharedArea(bounds);
            }
            return hidden;
        }
    }

    private void Take(SceneObject part, Rect bounds, float weight)
    {
        if ((weight == WeightOfWords || bounds.Width < MostWidth)
            && part.GetInParents<ScrollView>() is null && part.GetInParents<PrizeStage>() is null && IsInSight(part, ofOthers: true))
        {
            taken.Add((bounds, weight));
        }
    }
}

namespace Tumbleway.Game;

/// <summary>Keeps a label, and perhaps an icon, showing what the player holds of an item.</summary>
public sealed class ItemListener : Component
{
    /// <summary>How many of each thing the player has seen at rest on a counter, whichever it was.</summary>
    private static readonly Dictionary<ItemIDCustom, int> Seen = [];

    public Label? m_labelNumber;
    [Names<Item>] public ItemIDCustom m_itmeID;
    public Image? m_Icon;

    private int shownCount;

    /// <summary>So many are counted already, but their pictures are still on their way here.</summary>
    private int awaited;

    static ItemListener() => World.WasReset += Seen.Clear;

    /// <summary>Items that are counted together, as the pieces of one jigsaw; empty for one item.</summary>
    public IReadOnlyList<int> Kin { get; set; } = [];

    private Tally? Counting => m_labelNumber?.Owner.Parent?.Get<Tally>();

    public void init(ItemIDCustom id, Label label)
    {
        (m_itmeID, m_labelNumber) = (id, label);
        Refresh();
    }

    public void Refresh()
    {
        var item = ItemManager.instance.GetItem((int)m_itmeID);
        shownCount = Kin.Count > 0 ? (int)Math.Min(Kin.Sum(static kin => (long)ItemManager.instance.GetItem(kin).Count), int.MaxValue) : item.Count;
        m_labelNumber?.SetNumber(shownCount);
        if (m_Icon is not null)
        {
            GameHelper.SetSpriteCustom(m_Icon, item.PictureIn(0));
        }
    }

    public bool Counts(int itemId) => itemId == (int)m_itmeID || Kin.Contains(itemId);

    /// <summary>
    /// Shows what was there before a gain, or before several, until <see cref="Receive"/>. What was seen already isn't taken back for it.
    /// </summary>
    public void Await(int gain)
    {
        awaited = m_labelNumber?.PassingNumber is null ? gain : awaited + gain;
        Counting?.Hold(Math.Max(shownCount - awaited, Math.Min(Seen.GetValueOrDefault(m_itmeID), shownCount)), shownCount);
    }

    /// <param name="seconds">Until the gain arrives.</param>
    public void Receive(float seconds) => Counting?.Release(seconds);

    public void OnItemCountChangeEvent(int itemId)
    {
        if (Counts(itemId))
        {
            // What has arrived isn't awaited any more.
            awaited = Counting is { IsWaiting: true } ? awaited : 0;
            var before = shownCount;
            Refresh();
            if (shownCount < before || (shownCount > before && PrizeGoals.IsInSight(Owner)))
            {
                Counting?.Play(before, shownCount);
            }
        }
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnItemCountChangeEvent);
        Refresh();
    }

    protected override void Step()
    {
        if (m_labelNumber is { PassingNumber: null })
        {
            Seen[m_itmeID] = shownCount;
        }
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCountChangeEvent);
}

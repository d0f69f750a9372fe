namespace Tumbleway.Game;

/// <summary>The registry of companions, and the three seats. Whoever sits there moves up when a seat before becomes free.</summary>
public sealed class CompanionManager : IManager
{
    public const int SeatCount = 3;

    private const string Table = "CompanionAttr";
    private const string SeatKey = "companion_itemID_";

    private List<CompanionConfig> companions = [];

    private CompanionManager() => LoadConfig();

    public static CompanionManager instance => field ??= new CompanionManager();

    public IReadOnlyList<IPayData> IData => companions;

    /// <summary>None is ever the only one.</summary>
    public int ICurrentID
    {
        get => IManager.NoneChosen;
        set { }
    }

    /// <summary>The item ids on the seats, the empty ones last. Somebody unknown leaves their seat.</summary>
    public IReadOnlyList<int> ICurrentIDs
    {
        get => Tidy(Enumerable.Range(0, SeatCount).Select(seat => PlayerUtils.GetInt($"{SeatKey}{seat}", IManager.NoneChosen)));
        set
        {
            var seats = Tidy(value);
            using var together = Settings.Together();
            for (var seat = 0; seat < SeatCount; seat++)
            {
                PlayerUtils.Save($"{SeatKey}{seat}", seats[seat]);
            }
        }
    }

    /// <summary>From now on a new friend sits down at once while there is a free seat, whether bought or won.</summary>
    public static void Initialize() => GameHelper.addListenerCount(Seat);

    public CompanionConfig? getCompanionByItemID(int itemID) => companions.Find(companion => companion.itemID == itemID);

    public bool isCurrentItemID(int itemID) => ICurrentIDs.Contains(itemID);

    public void setCurrentItemIDByIndex(int seat, int itemID)
    {
        var seats = ICurrentIDs.ToList();
        seats[seat] = itemID;
        ICurrentIDs = seats;
    }

    /// <summary>Takes the first free seat, or else the last one.</summary>
    /// <returns>False for somebody who sits already.</returns>
    public bool setCurrentItemID(int itemID)
    {
        var isNew = !isCurrentItemID(itemID);
        if (isNew)
        {
            setCurrentItemIDByIndex(SeatCount - 1, itemID);
        }
        return isNew;
    }

    public void Leave(int itemID) => ICurrentIDs = [.. ICurrentIDs.Select(id => id == itemID ? IManager.NoneChosen : id)];

    /// <summary>The strength of all who sit.</summary>
    public int getCurrentFighting() => ICurrentIDs.Sum(id => AdditionManager.instance.RowOf(getCompanionByItemID(id))?.fighting ?? 0);

    private static void Seat(int itemId)
    {
        if (ItemManager.instance.GetItem(itemId) is { tag: ModelFamily.Companion, Count: 1 } && instance.ICurrentIDs.Contains(IManager.NoneChosen))
        {
            instance.setCurrentItemID(itemId);
        }
    }

    private List<int> Tidy(IEnumerable<int> seats)
    {
        var known = seats.Where(id => getCompanionByItemID(id) is not null).Distinct().Take(SeatCount).ToList();
        return [.. known, .. Enumerable.Repeat(IManager.NoneChosen, SeatCount - known.Count)];
    }

    private void LoadConfig()
    {
        companions = CollectableTable.Load<CompanionConfig>(Table, ModelFamily.Companion, _ => LoadConfig());
        companions.Sort((a, b) => a.index - b.index);
    }
}

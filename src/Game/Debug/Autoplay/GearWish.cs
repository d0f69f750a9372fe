namespace Tumbleway.Game;

/// <summary>What a bot wants beside heroes and their power-ups, and the door of the hub that leads there.</summary>
public sealed record GearWish(string Door, IPayData Goods, DealReason Reason)
{
    /// <summary>It buys this many things for diamonds before it saves up for the heroes who cost some.</summary>
    private const int GemsBeforeHeroes = 2;

    /// <summary>While it saves up, it still buys what costs no more than this part of its coins.</summary>
    private const int PocketMoney = 5;

    /// <summary>A wish that didn't come true after so many presses is given up until something about it changes.</summary>
    private const int Patience = 4;

    private static readonly Dictionary<(IPayData Goods, int Level), int> tries = [];

    /// <summary>Everything on the shelves, with the door of each.</summary>
    public static IEnumerable<(string Door, IPayData Data)> All =>
        from shelf in new (string Door, IEnumerable<IPayData> Goods)[]
        {
            ("Mechs", MechManage.instance.IData),
            ("Pets", PetManager.instance.IData),
            ("Wings", WingManager.instance.IData),
            ("Ready", EquipmentManage.instance.IData),
            ("Companions", CompanionManager.instance.IData),
            ("Backpacks", BackpackManager.instance.IData),
            ("Boards", DataController.instance.SkateBoardMgr!.GetDataList().OfType<IPayData>()),
            ("VipClub", VIPManager.instance.IData),
        }
        from data in shelf.Goods
        select (shelf.Door, data);

    /// <summary>How many of the things that are sold for coins it has, and whether those are all.</summary>
    public static (int Count, bool IsFull) Collection
    {
        get
        {
            var things = All.Where(entry => entry.Door is "Companions" or "Backpacks" or "Ready").ToList();
            var count = things.Count(entry => entry.Data.isGet());
            return (count, count == things.Count);
        }
    }

    /// <summary>To the payments a skateboard is always for sale.</summary>
    public static bool IsOwned(IPayData goods) => goods is ISkateBoardUIData board ? board.IsUnlock : goods.isGet();

    /// <summary>First something new, the cheapest first; then what makes the others better. Null while it can afford nothing.</summary>
    public static GearWish? Next()
    {
        var goods = All.ToList();
        var heroes = RoleManager.instance.Roles.Take(HeroCarousel.Count).Where(role => !role.isGet() && EarnedHero.Of(role) is null).ToList();
        var savesCoins = heroes.Exists(role => PriceOf(role, DealReason.Unlock) is { priceInCoin: > 0 });
        var savesDiamonds = heroes.Exists(role => PriceOf(role, DealReason.Unlock) is { priceInDiamond: > 0 })
            && goods.Count(entry => IsOwned(entry.Data) && PriceOf(entry.Data, DealReason.Unlock) is { priceInDiamond: > 0 }) >= GemsBeforeHeroes;

        var wishes =
            from entry in goods
            where CanBeHad(entry.Data) && tries.GetValueOrDefault(KeyOf(entry.Data)) < Patience
            let reason = IsOwned(entry.Data) ? DealReason.Upgrade : DealReason.Unlock
            where reason == DealReason.Unlock ? GameHelper.isUnlockDontPay(entry.Data) : entry.Door is not ("Pets" or "Ready" or "Boards") && GameHelper.isUpgradeDontPay(entry.Data)
            let price = PriceOf(entry.Data, reason)
            where price is { priceInCoin: > 0 } ? !savesCoins || reason == DealReason.Unlock && price.priceInCoin * PocketMoney <= GameHelper.s_itemCoin.Count : price is { priceInDiamond: > 0 } && !savesDiamonds && reason == DealReason.Unlock
            orderby reason == DealReason.Upgrade, price.priceInCoin + 100 * price.priceInDiamond
            select new GearWish(entry.Door, entry.Data, reason);
        return wishes.FirstOrDefault();
    }

    /// <summary>Counts the presses that should make it come true.</summary>
    public string Press(string button)
    {
        tries[KeyOf(Goods)] = tries.GetValueOrDefault(KeyOf(Goods)) + 1;
        return button;
    }

    private static (IPayData Goods, int Level) KeyOf(IPayData goods) => (goods, IsOwned(goods) ? GameHelper.getLevel(goods) : 0);

    /// <summary>Wings and mechs wait for their hero.</summary>
    private static bool CanBeHad(IPayData data) => data switch
    {
        WingConfig wings => wings.roleAttr?.isGet() == true,
        MechConfig mech => RoleManager.instance.Roles.Any(role => role.mechConfig == mech && role.isGet()),
        _ => true,
    };

    private static PayConfigItem? PriceOf(IPayData data, DealReason reason) => GameHelper.GetPaycopnfigByPaydata(data, reason);
}

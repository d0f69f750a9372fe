namespace Tumbleway.Game;

/// <summary>How much a bot longs for a thing; the first comes first.</summary>
public enum Longing
{
    /// <summary>It has nothing of that kind yet.</summary>
    FirstOfItsKind,
    New,

    /// <summary>A next level, or another form.</summary>
    Better,
}

/// <summary>What a bot wants beside heroes and their power-ups, and the door of the hub that leads there.</summary>
public sealed record GearWish(string Door, IPayData Goods, Longing Longing)
{
    /// <summary>While it saves up, it still buys what costs no more than this part of its purse.</summary>
    private const int PocketMoney = 6;

    /// <summary>With so many wings and mechs it begins to save up for the club.</summary>
    private const int GemsBeforeClub = 8;

    /// <summary>A wish that didn't come true after so many presses is given up until something about it changes.</summary>
    private const int Patience = 4;

    private static readonly Dictionary<(IPayData Goods, int Level), int> tries = [];

    /// <summary>Everything on the shelves, with the door of each.</summary>
    public static IEnumerable<(string Door, IPayData Data)> All =>
        from shelf in Shelves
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

    /// <summary>The hero who must stand on the hub to let the door lead to it; null for any.</summary>
    public RoleAttr? Bearer => Goods is MechConfig or SkillV2 ? BearerOf(Goods) : null;

    private static IEnumerable<RoleAttr> Heroes => RoleManager.instance.Roles.Take(HeroCarousel.Count);

    private static (string Door, IEnumerable<IPayData> Goods)[] Shelves =>
    [
        ("Mechs", MechManage.instance.IData),
        ("Pets", PetManager.instance.IData),
        ("Wings", WingManager.instance.IData),
        ("Ready", EquipmentManage.instance.IData),
        ("Companions", CompanionManager.instance.IData),
        ("Backpacks", BackpackManager.instance.IData),
        ("Boards", DataController.instance.SkateBoardMgr!.GetDataList().OfType<IPayData>()),
        ("Skill", Heroes.Select(static hero => SkillConfigManager.getSkill(hero.skillID)).OfType<IPayData>()),
        ("VipClub", VIPManager.instance.IData),
    ];

    /// <summary>To the payments a skateboard is always for sale.</summary>
    public static bool IsOwned(IPayData goods) => goods is ISkateBoardUIData board ? board.IsUnlock : goods.isGet();

    /// <summary>What it longs for most, and of that the cheapest. Null while it can afford nothing.</summary>
    public static GearWish? Next()
    {
        var wishes =
            from shelf in Shelves
            where Unfolding.Has(shelf.Door) && (shelf.Door != "Ready" || EquipmentManage.AreOfUse)
            let isFirst = !shelf.Goods.Any(IsOwned)
            from goods in shelf.Goods
            let longing = IsOwned(goods) ? Longing.Better : isFirst ? Longing.FirstOfItsKind : Longing.New
            where Wants(goods, longing)
            orderby longing, Worth(PriceOf(goods)!)
            select new GearWish(shelf.Door, goods, longing);
        return wishes.FirstOrDefault();
    }

    /// <summary>Whether it would pay for the next step of what a panel offers.</summary>
    public static bool Wants(IPayData goods) =>
        Next() is { } wish && wish.Goods == goods || Wants(goods, IsOwned(goods) ? Longing.Better : Longing.New);

    /// <summary>Whether it would hardly notice the price.</summary>
    public static bool IsPocketMoney(PayConfigItem price) =>
        price.priceInCoin * PocketMoney <= GameHelper.s_itemCoin.Count
            && price.priceInDiamond * PocketMoney <= GameHelper.s_itemDiamond.Count;

    /// <summary>Counts the presses that should make it come true.</summary>
    public string Press(string button) => Press(Goods, button);

    /// <inheritdoc cref="Press(string)"/>
    public static string Press(IPayData goods, string button)
    {
        tries[KeyOf(goods)] = tries.GetValueOrDefault(KeyOf(goods)) + 1;
        return button;
    }

    private static bool Wants(IPayData goods, Longing longing) =>
        tries.GetValueOrDefault(KeyOf(goods)) < Patience && (BearerOf(goods)?.isGet() ?? true)
            && PriceOf(goods) is { } price && GameHelper.isEnough(price)
        && longing switch
        {
            Longing.FirstOfItsKind => true,
            Longing.New => IsPocketMoney(price) || !SavesFor(price),
            _ => !SavesFor(price) && (price.priceInDiamond == 0 || IsPocketMoney(price)),
        };

    private static bool IsReadyForClub =>
        All.Count(static entry => entry.Door is "Wings" or "Mechs" && entry.Data.isGet()) >= GemsBeforeClub;

    /// <summary>A hero whom it hasn't got costs the same currency, or it is time for the club.</summary>
    private static bool SavesFor(PayConfigItem price) => Heroes
        .Where(static hero => !hero.isGet() && EarnedHero.Of(hero) is null)
        .Concat<IPayData>(IsReadyForClub ? VIPManager.instance.IData.Where(static club => !club.isGet()) : [])
        .Select(static dear => GameHelper.GetPaycopnfigByPaydata(dear, DealReason.Unlock))
        .Any(dear => dear is { priceInCoin: > 0 } && price.priceInCoin > 0 || dear is { priceInDiamond: > 0 } && price.priceInDiamond > 0);

    /// <summary>Wings, mechs and skills wait for their hero.</summary>
    private static RoleAttr? BearerOf(IPayData goods) => goods switch
    {
        WingConfig wings => wings.roleAttr,
        MechConfig => Heroes.FirstOrDefault(hero => hero.mechConfig == goods),
        SkillV2 skill => Heroes.FirstOrDefault(hero => hero.skillID == skill.skillID),
        _ => null,
    };

    /// <summary>What the next step costs in coins and diamonds; null for what is paid with tokens, or has no price.</summary>
    private static PayConfigItem? PriceOf(IPayData goods)
    {
        var deal = goods switch
        {
            SkateBoardUIData { IsUnlock: true } => Deal.For(goods, DealReason.Upgrade),
            PetAttribute { UnlockTokens: not null } or PetAttribute { RestTokens: not null } => null,
            _ => Growth.Of(goods).Next,
        };
        return PayConfigManager.getPayConfig(deal?.PriceId ?? Deal.NoPrice) is { } price && Worth(price) > 0 ? price : null;
    }

    private static float Worth(PayConfigItem price) => price.priceInCoin + 100 * price.priceInDiamond;

    private static (IPayData Goods, int Level) KeyOf(IPayData goods) => (goods, IsOwned(goods) ? GameHelper.getLevel(goods) : 0);
}

namespace Tumbleway.Game;

/// <summary>What a bot wants to buy next: a hero, or else the next level of one of a hero's power-ups.</summary>
public sealed record Wish(RoleAttr Hero, TypeProp? PowerUp = null)
{
    /// <summary>Before it saves up for the next hero, it buys this many upgrades for each hero it has bought, and one more.</summary>
    private const int UpgradesPerHero = 5;

    /// <summary>The same for each thing that it has bought, once it has begun to collect them.</summary>
    private const int UpgradesPerGear = 2;

    public static IReadOnlyList<TypeProp> PowerUps { get; } = [TypeProp.Magnet, TypeProp.DoubleCoin, TypeProp.Shield, TypeProp.Fly];

    /// <summary>Null while it can afford nothing that it wants, and has had the day's videos for what is missing.</summary>
    public static Wish? Next()
    {
        var roles = RoleManager.instance;
        var onCarousel = roles.Roles.Take(HeroCarousel.Count).ToList();
        var missing = onCarousel.Where(role => !role.isGet() && EarnedHero.Of(role) is null).ToList();
        if (missing.Find(GameHelper.isUnlockDontPay) is { } affordable)
        {
            return new Wish(affordable);
        }
        if (missing.Where(IsOneVideoAway).MinBy(DiamondPrice) is { } dear)
        {
            return new Wish(dear);
        }

        var powerUps = (
            from hero in onCarousel.Where(role => role.isGet())
            from type in PowerUps
            let powerUp = roles.GetRolePropAttrByRoleId(hero.itemID, type)
            orderby hero.itemID != roles.ICurrentID, powerUp.CurLevel
            select (Wish: new Wish(hero, type), Goods: powerUp)).ToList();
        var (gear, hasAllGear) = GearWish.Collection;
        var boughtHeroes = onCarousel.Count(static role => role.isGet() && EarnedHero.Of(role) is null);
        var isSaving = (missing.Exists(role => !CostsDiamonds(role)) || (gear > 0 && !hasAllGear))
            && powerUps.Sum(entry => entry.Goods.CurLevel - 1L) > UpgradesPerHero * (boughtHeroes - 1) + UpgradesPerGear * gear;
        return isSaving ? null : powerUps.Find(entry => UIRoleUpgrade.IsWithinReach(entry.Goods)).Wish;
    }

    private static bool IsOneVideoAway(RoleAttr hero) =>
        GameHelper.GetPaycopnfigByPaydata(hero, DealReason.Unlock)?.Currency is { } price
        && (price.Item == ItemID.Diamond ? Shortfall.Diamonds : Shortfall.Coins)
            .IsClosedByVideo(price.Amount - ItemManager.instance.GetItem(price.Item).Count);

    private static bool CostsDiamonds(RoleAttr hero) => DiamondPrice(hero) > 0;

    private static int DiamondPrice(RoleAttr hero) =>
        (int)(GameHelper.GetPaycopnfigByPaydata(hero, DealReason.Unlock)?.priceInDiamond ?? 0);
}

namespace Tumbleway.Game;

/// <summary>What a bot wants to buy next: a hero, or else the next level of one of a hero's power-ups.</summary>
public sealed record Wish(RoleAttr Hero, TypeProp? PowerUp = null)
{
    /// <summary>Before it saves up for the next hero, it buys this many upgrades for each hero it has bought, and one more.</summary>
    private const int UpgradesPerHero = 5;

    public static IReadOnlyList<TypeProp> PowerUps { get; } = [TypeProp.Magnet, TypeProp.DoubleCoin, TypeProp.Shield, TypeProp.Fly];

    /// <summary>Null while it can afford nothing that it wants.</summary>
    public static Wish? Next()
    {
        var roles = RoleManager.instance;
        var missing = roles.Roles.Take(HeroCarousel.Count).Where(role => !role.isGet()).ToList();
        if (missing.Find(GameHelper.isUnlockDontPay) is { } affordable)
        {
            return new Wish(affordable);
        }

        var powerUps = (
            from hero in roles.Roles.Where(role => role.isGet())
            from type in PowerUps
            let powerUp = roles.GetRolePropAttrByRoleId(hero.itemID, type)
            orderby hero.itemID != roles.ICurrentID, powerUp.CurLevel
            select (Wish: new Wish(hero, type), Goods: powerUp)).ToList();
        var isSaving = missing.Exists(role => CoinPrice(role, DealReason.Unlock) > 0)
            && powerUps.Sum(entry => entry.Goods.CurLevel - 1) > UpgradesPerHero * (roles.getUnlockRoleCount() - 1);
        return isSaving ? null : powerUps.Find(entry => GameHelper.isUpgradeDontPay(entry.Goods)).Wish;
    }

    private static int CoinPrice(IPayData goods, DealReason reason) => (int)(GameHelper.GetPaycopnfigByPaydata(goods, reason)?.priceInCoin ?? 0);
}

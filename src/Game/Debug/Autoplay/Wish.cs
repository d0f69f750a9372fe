namespace Tumbleway.Game;

/// <summary>What a bot wants to buy next: a hero, or else the next level of one of a hero's power-ups.</summary>
public sealed record Wish(RoleAttr Hero, TypeProp? PowerUp = null)
{
    /// <summary>While it saves for a hero, it spends at most this share of that price on one upgrade.</summary>
    private const float PocketMoney = 0.15f;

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

        var savingFor = missing.Select(role => CoinPrice(role, DealReason.Unlock)).Where(price => price > 0).DefaultIfEmpty(int.MaxValue).Min();
        var limit = MathF.Min(savingFor * PocketMoney, ItemManager.instance.GetItem(ItemID.Coin).Count);
        return (
            from hero in roles.Roles.Where(role => role.isGet())
            from type in PowerUps
            let powerUp = roles.GetRolePropAttrByRoleId(hero.itemID, type)
            where powerUp.CurLevel < powerUp.MaxLevel && CoinPrice(powerUp, DealReason.Upgrade) <= limit
            orderby hero.itemID != roles.ICurrentID, powerUp.CurLevel
            select new Wish(hero, type)).FirstOrDefault();
    }

    private static int CoinPrice(IPayData goods, DealReason reason) => (int)(GameHelper.GetPaycopnfigByPaydata(goods, reason)?.priceInCoin ?? 0);
}

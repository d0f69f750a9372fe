namespace Tumbleway.Game;

/// <summary>Gives what gifts hold.</summary>
public static class Prizes
{
    /// <summary>A hero, pet or mech that is won is as complete as a bought one; whoever has it already keeps it as it is.</summary>
    public static void Give(int itemId, int count)
    {
        if (Find(itemId) is not { } prize)
        {
            ItemManager.instance.AddItem(itemId, count);
        }
        else if (!prize.isGet())
        {
            prize.dealSuccess(DealReason.Unlock, prize.getMinLevel());
        }
    }

    /// <summary>Names what was given. A new hero, pet or mech has a show of its own.</summary>
    public static void Tell(IEnumerable<Item> gifts) => GameHelper.ShowGains(gifts.Where(static gift => Find(gift.itemId) is null));

    /// <summary>A hero, pet or mech that the player has already.</summary>
    public static bool IsOwned(int itemId) => Find(itemId)?.isGet() == true;

    /// <summary>
    /// What a gift brings: its price, if it is a hero, pet or mech that the player has already, and pet coins for pieces of a hero who
    /// has joined.
    /// </summary>
    public static Item Worth(Item gift) =>
        OpenEggParam.Luma.IsSpare(gift.itemId) ? OpenEggParam.TokensFor(gift.Count)
        : Find(gift.itemId) is { } prize && prize.isGet() ? PriceOf(prize) ?? gift
        : gift;

    /// <summary>Null for what isn't sold.</summary>
    public static Item? PriceOf(IPayData prize) => PayConfigManager.getPayConfig(prize.getPayConfigIDUnlock())?.Currency is var (currency, amount)
        ? ItemManager.instance.CloneItem(currency, amount)
        : null;

    private static IPayData? Find(int itemId) => ItemManager.instance.GetItem(itemId).tag switch
    {
        "role" => RoleManager.instance.getRoleAttrsByItemID(itemId),
        "pet" => PetManager.instance.getPetAttributeByItemID(itemId),
        "Mech" => MechManage.instance.getMechByItemId(itemId),
        _ => null,
    };
}

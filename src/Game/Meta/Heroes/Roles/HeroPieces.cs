namespace Tumbleway.Game;

/// <summary>Each run finds a few pieces of Luma, the more the longer it was, until she is in the team.</summary>
public static class HeroPieces
{
    private const int MetresForOne = 1000;
    private const int MostInARun = 5;

    /// <summary>What the last run has found.</summary>
    public static int Found { get; private set; }

    /// <summary>The same as an item; null if there was none.</summary>
    public static Item? Gift => Found > 0 && Price is { } price ? ItemManager.instance.CloneItem(price.buyInFragmentId, Found) : null;

    public static (int Held, int Needed) State => Price is { } price
        ? (ItemManager.instance.GetItem(price.buyInFragmentId).Count, price.priceInFragment) : default;

    private static PayConfigItem? Price =>
        RoleManager.instance.getRoleAttr((int)ItemID.Role2) is { } luma && !luma.isGet() ? PayConfigManager.getPayConfig(luma.getPayConfigIDUnlock()) : null;

    public static void Collect(int metres)
    {
        Found = Price is null ? 0 : Math.Min(MostInARun, metres / MetresForOne);
        if (Found > 0 && Price is { } price)
        {
            ItemManager.instance.AddItem(price.buyInFragmentId, Found);
        }
    }
}

namespace Tumbleway.Game;

/// <summary>The registry of VIP levels; it is empty so far.</summary>
public sealed class VIPManager
{
    public static VIPManager instance { get; } = new();

    public IEnumerable<VipMessage> OwnedTiers => [];

    public static bool isVip() => ItemManager.instance?.GetItem(ItemID.VIP).Count > 0;

    public static void AddResurrectd() { }

    public VipMessage? getMessage(int level) => null;
}

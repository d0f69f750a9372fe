namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of VIP levels; it is empty so far.</summary>
public sealed class VIPManager : IManager
{
    public static VIPManager instance { get; } = new();

    public VIPInf? mInf { get; set; }
    public IReadOnlyList<IPayData> IData => [];
    public int ICurrentID { get; set; } = IManager.NoneChosen;
    public IEnumerable<VipMessage> OwnedTiers => [];

    public static bool isVip() => ItemManager.instance?.GetItem(ItemID.VIP).Count > 0;

    public static void AddResurrectd() { }

    public VipMessage? getMessage(int level) => null;
}

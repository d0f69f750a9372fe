namespace Tumbleway.Game;

/// <summary>Marks a collectable that the next tier of the VIP club brings along, and leads there.</summary>
public sealed class UIVIPGet : Component
{
    /// <returns>Whether the mark shows.</returns>
    public bool init(IPayData record)
    {
        var next = VIPManager.instance.IData.OfType<VipMessage>().FirstOrDefault(static tier => !tier.isGet());
        return Owner.Active = VIPManager.IsWithinReach && !record.isGet() && next?.bindItemId == record.Iitem.itemId;
    }

    public void OnClickVIP() => UIVIP.Show(depth: 0);
}

namespace Tumbleway.Game;

/// <summary>The registry of weapons; it is empty so far.</summary>
public sealed class EquipmentManage
{
    public static EquipmentManage instance { get; } = new();

    public IPayData? getEquipmentByItemID(int itemID) => null;
}

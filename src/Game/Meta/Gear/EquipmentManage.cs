namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of weapons; it is empty so far.</summary>
public sealed class EquipmentManage
{
    public static EquipmentManage instance { get; } = new();

    public void Initialize() { }

    public IPayData? getEquipmentByItemID(int itemID) => null;

    /// <summary>Both are 0 for an id that is no weapon.</summary>
    public (int Type, int Number) BulletsOf(int itemID) => (0, 0);
}

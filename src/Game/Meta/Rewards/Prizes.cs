namespace Tumbleway.Game;

/// <summary>Gives what gifts hold.</summary>
public static class Prizes
{
    /// <summary>A hero, pet, mech or skateboard that is won is as complete as a bought one; whoever has it already keeps it as it is.</summary>
    public static void Give(int itemId, int count)
    {
        if (Find(itemId) is not { } prize)
        {
            using var together = Settings.Together();
            ItemManager.instance.AddItem(itemId, count);
            if (DataController.instance.SkateBoardMgr?.GetData(itemId) is SkateBoardUIData { IsUnlock: false } board)
            {
                board.dealSuccess(DealReason.Unlock, board.getMinLevel());
            }
        }
        else if (!prize.isGet())
        {
            prize.dealSuccess(DealReason.Unlock, prize.getMinLevel());
        }
    }

    private static IPayData? Find(int itemId) => ItemManager.instance.GetItem(itemId).tag switch
    {
        "role" => RoleManager.instance.getRoleAttrsByItemID(itemId),
        "pet" => PetManager.instance.getPetAttributeByItemID(itemId),
        "Mech" => MechManage.instance.getMechByItemId(itemId),
        _ => null,
    };
}

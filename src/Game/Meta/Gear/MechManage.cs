namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of mechs; it is empty so far.</summary>
public sealed class MechManage : IManager
{
    public static MechManage instance { get; } = new();
    public static bool s_FreeMech { get; set; }

    public IReadOnlyList<IPayData> IData => [];
    public int ICurrentID { get; set; } = IManager.NoneChosen;

    public bool isSkillGet() => false;

    /// <summary>The id of the skill of a hero's mech; -1 without one.</summary>
    public int SkillOfRole(RoleAttr role) => -1;

    public IPayData? getMechByItemId(int itemID) => null;

    public IPayData? getMechByIndex(int index) => null;
}

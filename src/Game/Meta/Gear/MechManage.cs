namespace Tumbleway.Game;

/// <summary>The registry of mechs; it is empty so far.</summary>
public sealed class MechManage
{
    public static MechManage instance { get; } = new();
    public static bool s_FreeMech => false;

    public bool isSkillGet() => false;

    public IPayData? getMechByItemId(int itemID) => null;

    public IPayData? getMechByIndex(int index) => null;
}

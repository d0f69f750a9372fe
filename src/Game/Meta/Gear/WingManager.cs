namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of wings; it is empty so far.</summary>
public sealed class WingManager : IManager
{
    public static WingManager instance { get; } = new();

    public IReadOnlyList<IPayData> IData => [];
    public int ICurrentID { get; set; } = IManager.NoneChosen;

    public IPayData? WingOfRole(int roleID) => null;
}

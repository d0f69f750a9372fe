namespace Tumbleway.Game;

/// <summary>The registry of wings; it is empty so far.</summary>
public sealed class WingManager
{
    public static WingManager instance { get; } = new();

    public IPayData? WingOfRole(int roleID) => null;
}

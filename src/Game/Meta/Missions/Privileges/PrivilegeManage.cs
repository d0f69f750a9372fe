namespace Tumbleway.Game;

/// <summary>Stand-in: the registry of privileges; it is empty so far.</summary>
public sealed class PrivilegeManage
{
    public static PrivilegeManage instance { get; } = new();

    public void Initialize() { }
}

namespace Tumbleway.Game;

/// <summary>One VIP level.</summary>
public sealed class VipMessage
{
    public int additionId;
}

namespace Tumbleway.Game;

/// <summary>Stand-in: one VIP level.</summary>
public sealed class VipMessage
{
    public int additionId;
}

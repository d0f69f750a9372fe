namespace Tumbleway.Game;

/// <summary>Stand-in: one VIP level.</summary>
public sealed class VipMessage
{
    [Names<AdditionItem>] public int additionId;
}

namespace Tumbleway.Game;

/// <summary>One VIP level.</summary>
public sealed class VipMessage
{
    [Names<AdditionItem>] public int additionId;
}

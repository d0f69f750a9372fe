namespace Tumbleway.Game;

/// <summary>What a pickup can be worth. The values are those of the run-data slots that count it.</summary>
public enum LocalPickUpType
{
    Score = 36,
    Coin = 39,
    Diamond = 40,
    Fragment = 44,
    Card = 52,
    Box = 53,
    LotteryTicket = 57,
    BlueEnergy = 58,
}

/// <summary>One reward of a pickup.</summary>
[Inline]
public sealed class PickupData
{
    public LocalPickUpType type = LocalPickUpType.Score;
    public int num;
}

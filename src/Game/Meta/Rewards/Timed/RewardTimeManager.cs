namespace Tumbleway.Game;

/// <summary>Stand-in: the gifts for time spent playing; there are none so far.</summary>
public sealed class RewardTimeManager
{
    public static RewardTimeManager instance { get; } = new();

    public void initDebug() { }
}

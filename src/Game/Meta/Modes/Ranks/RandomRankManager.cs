namespace Tumbleway.Game;

/// <summary>Stand-in: the names and pictures of simulated players; there are none so far.</summary>
public sealed class RandomRankManager
{
    public static RandomRankManager instance { get; } = new();

    public void InitData() { }
}

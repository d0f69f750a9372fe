namespace Tumbleway.Game;

/// <summary>Stand-in: the treasure chests and what they hold; there are none so far.</summary>
public sealed class ChestBoxManager
{
    public static ChestBoxManager instance { get; } = new();

    public void initData() { }
}

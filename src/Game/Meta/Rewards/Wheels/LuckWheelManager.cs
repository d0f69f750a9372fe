namespace Tumbleway.Game;

/// <summary>Stand-in: the fields of the luck wheel; there are none so far.</summary>
public sealed class LuckWheelManager
{
    public static LuckWheelManager Instance { get; } = new();

    public void initData() { }
}

namespace Tumbleway.Game;

/// <summary>Stand-in: the jigsaws of heroes, mechs and pets; there are none so far.</summary>
public sealed class PuzzleManger
{
    public static PuzzleManger instance { get; } = new();

    public void initData() { }
}

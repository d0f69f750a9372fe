namespace Tumbleway.Game;

/// <summary>Stand-in: the jigsaws whose pieces lie in boxes; there are none so far.</summary>
public sealed class BoxPuzzleManger
{
    public static BoxPuzzleManger instance { get; } = new();

    public void initData() { }
}

namespace Tumbleway.Game;

/// <summary>Stand-in: the offers of props, page by page; there are none so far.</summary>
public static class PropPageManager
{
    public static void Init() { }
}

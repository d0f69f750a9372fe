namespace Tumbleway.Game;

/// <summary>Copies of a road piece that are built before the first run.</summary>
[Inline]
public sealed class SparePieces
{
    public int mapID;
    public int count;
}

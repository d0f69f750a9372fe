namespace Tumbleway.Game;

/// <summary>How far a tile has run along the road. It runs to the tile's end and back, on from one chunk into the next.</summary>
public sealed class TextureRun
{
    public const float NearlyEnd = 0.99f;
    private const float NearlyStart = 0.01f;

    public float lastUVoffset;
    public float lastUVsign = 1;

    public void Reset() => (lastUVoffset, lastUVsign) = (0, 1);

    /// <summary>Moves on to the given row of a chunk, from the one before, and answers its place in the tile.</summary>
    public float NextRow(int row, float step)
    {
        if (row > 0)
        {
            lastUVoffset += step * lastUVsign;
            if (lastUVoffset is >= NearlyEnd or <= NearlyStart)
            {
                lastUVoffset = lastUVoffset >= NearlyEnd ? 1 : 0;
                lastUVsign = -lastUVsign;
            }
        }

        return lastUVoffset;
    }
}

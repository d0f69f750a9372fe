namespace Tumbleway.Game;

/// <summary>A segment of a node list and a distance from that segment's first node.</summary>
public sealed class TrackIndexAndOffset
{
    public int curIndex;
    public float deltaDistance;

    public void Clone(TrackIndexAndOffset other)
    {
        curIndex = other.curIndex;
        deltaDistance = other.deltaDistance;
    }
}

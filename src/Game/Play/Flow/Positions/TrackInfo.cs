namespace Tumbleway.Game;

/// <summary>One runner's sample of the road: the segment it is on and how far along.</summary>
public sealed class TrackInfo
{
    public Vector3 start;
    public Vector3 end;

    /// <summary>From start to end; not normalised.</summary>
    public Vector3 direct;

    public Vector3 nextDirect;

    /// <summary>0 at the start, 1 at the end; beyond those when the runner is outside the segment.</summary>
    public float percent;

    /// <summary>Index of the segment in the piece's current path.</summary>
    public int id;

    /// <summary>Takes over every value of <paramref name="other"/>.</summary>
    public void Clone(TrackInfo other)
    {
        start = other.start;
        end = other.end;
        direct = other.direct;
        nextDirect = other.nextDirect;
        percent = other.percent;
        id = other.id;
    }

    public Vector3 GetCurrentPosition() => start + (end - start) * percent;
}

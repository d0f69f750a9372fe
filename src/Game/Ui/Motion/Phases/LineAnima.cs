namespace Tumbleway.Game;

/// <summary>Leads its target straight from one place or size to another, and back when it goes out.</summary>
public abstract class LineAnima : LTAnimation
{
    protected Vector3 From { get; private set; }

    protected Vector3 To { get; private set; }

    protected Vector3 Direction => (To - From).Normalized;

    protected void Head(Vector3 from, Vector3 to) => (From, To) = (from, to);

    /// <summary>From the start to the end if it comes in, and the other way if it goes out.</summary>
    protected void HeadBetween(Vector3 start, Vector3 end)
    {
        var isIntro = mStatus == AnimaStatus.INTRO;
        Head(isIntro ? start : end, isIntro ? end : start);
    }

    /// <summary>Whether that is as far as it is to go, or farther.</summary>
    protected bool IsBeyond(Vector3 point) => Vector3.DistanceSquared(point, From) >= Vector3.DistanceSquared(To, From);
}

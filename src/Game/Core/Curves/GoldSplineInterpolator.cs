namespace Tumbleway.Game;

/// <summary>A Catmull-Rom spline through timed nodes. Call Reset, add the points, start it, then ask for any time.</summary>
public sealed class GoldSplineInterpolator
{
    private const string Collecting = "Reset";
    private const string ModeIsFixed = "Cannot change mode after start";

    private readonly List<SplineNode> mNodes = [];
    private GoldeEndPointsMode mEndPointsMode;

    /// <param name="EaseIO">The shares of the following segment at which speeding up ends and slowing down begins.</param>
    public readonly record struct SplineNode(Vector3 Point, Quaternion Rot, float Time, Vector2 EaseIO);

    /// <summary>Empty at first, then "Reset", then "Once" or "Loop".</summary>
    public string mState { get; private set; } = "";

    public void Reset()
    {
        mNodes.Clear();
        mState = Collecting;
        mEndPointsMode = GoldeEndPointsMode.AUTO;
    }

    public void AddPoint(Vector3 pos, Quaternion quat, float timeInSeconds, Vector2 easeInOut)
    {
        RequireCollecting("Cannot add points after start");
        mNodes.Add(new SplineNode(pos, quat, timeInSeconds, easeInOut));
    }

    /// <summary>The first and the last point only steer the ends.</summary>
    public void SetExplicitMode()
    {
        RequireCollecting(ModeIsFixed);
        mEndPointsMode = GoldeEndPointsMode.EXPLICIT;
    }

    /// <summary>Leads the spline back to its first point, which it reaches at the given time.</summary>
    public void SetAutoCloseMode(float joiningPointTime)
    {
        RequireCollecting(ModeIsFixed);
        RequireNodes(2);
        mEndPointsMode = GoldeEndPointsMode.AUTOCLOSED;
        var (first, joining) = (mNodes[0], mNodes[0] with { Time = joiningPointTime });
        var (toSecond, toLast) = (mNodes[1].Point - first.Point, mNodes[^1].Point - first.Point);
        mNodes.Insert(0, first with { Point = first.Point + toLast.Normalized * toSecond.Length() });
        mNodes.Add(joining);
        mNodes.Add(joining with { Point = first.Point + toSecond.Normalized * toLast.Length() });
    }

    public void StartInterpolation(bool bRotations, GoldeWrapMode mode)
    {
        RequireCollecting("First reset, add points and then call here");
        RequireNodes(mEndPointsMode == GoldeEndPointsMode.EXPLICIT ? 4 : 2);
        mState = mode == GoldeWrapMode.ONCE ? "Once" : "Loop";
        if (bRotations)
        {
            TurnTheShortWay();
        }

        if (mEndPointsMode == GoldeEndPointsMode.AUTO)
        {
            mNodes.Insert(0, mNodes[0]);
            mNodes.Add(mNodes[^1]);
        }
    }

    /// <summary>Before the first node and after the last, their positions.</summary>
    public Vector3 GetHermiteAtTime(float timeParam)
    {
        var (index, t) = Locate(timeParam);
        return t == 0 ? mNodes[index].Point : GetHermiteInternal(index, t);
    }

    public Quaternion GetQuaternionAtTime(float timeParam)
    {
        var (index, t) = Locate(timeParam);
        return t == 0 ? mNodes[index].Rot : GetSquad(index, t);
    }

    private Vector3 GetHermiteInternal(int index, float t) => MathUtils.CubicInterpolation(
        mNodes[index - 1].Point, mNodes[index].Point, mNodes[index + 1].Point, mNodes[index + 2].Point, t);

    private Quaternion GetSquad(int index, float t) => GoldMathUtils.GetQuatSquad(
        t, mNodes[index].Rot, mNodes[index + 1].Rot, ControlRotation(index), ControlRotation(index + 1));

    private Quaternion ControlRotation(int index) =>
        GoldMathUtils.GetSquadIntermediate(mNodes[index - 1].Rot, mNodes[index].Rot, mNodes[index + 1].Rot);

    /// <summary>The node at which the segment of a time starts, and the eased share of that segment.</summary>
    private (int Index, float Share) Locate(float time)
    {
        var (index, last) = (1, mNodes.Count - 2);
        while (index < last && mNodes[index + 1].Time <= time)
        {
            index++;
        }

        var node = mNodes[index];
        if (index == last || time <= node.Time)
        {
            return (index, 0);
        }

        var share = (time - node.Time) / (mNodes[index + 1].Time - node.Time);
        return (index, GoldMathUtils.Ease(share, node.EaseIO.X, node.EaseIO.Y));
    }

    private void TurnTheShortWay()
    {
        for (var i = 1; i < mNodes.Count; i++)
        {
            if (Quaternion.Dot(mNodes[i].Rot, mNodes[i - 1].Rot) < 0)
            {
                mNodes[i] = mNodes[i] with { Rot = -mNodes[i].Rot };
            }
        }
    }

    private void RequireCollecting(string complaint)
    {
        if (mState != Collecting)
        {
            throw new InvalidOperationException(complaint);
        }
    }

    private void RequireNodes(int count)
    {
        if (mNodes.Count < count)
        {
            throw new InvalidOperationException("Invalid number of points");
        }
    }
}

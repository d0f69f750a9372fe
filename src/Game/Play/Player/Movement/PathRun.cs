namespace Tumbleway.Game;

/// <summary>Sends a rival along a marker's timed curve, and then back to running or off the road.</summary>
public sealed class PathRun : CharacterState
{
    private const float LookAhead = 0.02f;

    private readonly GoldSplineInterpolator spline = new();
    private PlebData plan = new();
    private float timeCurr;

    public void Reset(PlebObstacle plebObs)
    {
        InitTween(plebObs);
        EndFall();
        if (character.IsJump)
        {
            character.jumpTime = MathF.Max(0, character.jumpTime - Clock.Delta);
        }
    }

    public void InitTween(PlebObstacle plebObs)
    {
        (plan, timeCurr) = (plebObs.plebData, 0);
        if (plan.isIn)
        {
            plebObs.InitSpline(spline);
        }
        else
        {
            plebObs.InitSplineSelf(spline);
        }
    }

    public override void Move()
    {
        timeCurr += Clock.Delta;
        Owner.Position = spline.GetHermiteAtTime(MathF.Min(timeCurr, plan.splineTime));
        if (timeCurr < plan.splineTime)
        {
            Owner.LookAt(spline.GetHermiteAtTime(timeCurr + LookAhead));
        }
        else
        {
            OnPathComplete();
        }
    }

    private void OnPathComplete()
    {
        if (plan.isOut)
        {
            PlebManager.Instance?.HidePleb(plan.plebId);
        }
        else
        {
            playerCtrl.ResetRunning();
        }
    }
}

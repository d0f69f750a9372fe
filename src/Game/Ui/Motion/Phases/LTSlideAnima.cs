namespace Tumbleway.Game;

/// <summary>Slides its target in a line, ever faster from step to step.</summary>
public sealed class LTSlideAnima : LTAnimation
{
    public Vector3 startPos;
    public Vector3 endPos;

    /// <summary>Units a step, and the share by which it grows with each.</summary>
    public float startSpeed;
    public float accelerate;

    private float mCurSpeed;
    private Vector3 oriPos;
    private Vector3 destPos;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public void init(Vector3 startPos, Vector3 endPos, float startSpeed, float accelerate)
    {
        (this.startPos, this.endPos, this.startSpeed, this.accelerate) = (startPos, endPos, startSpeed, accelerate);
        mCurSpeed = startSpeed;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        (oriPos, destPos) = mStatus == AnimaStatus.INTRO ? (startPos, endPos) : (endPos, startPos);
        mCurSpeed = startSpeed;
        mTrans.LocalPosition = oriPos;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed *= 1 + accelerate;
        var place = mTrans.LocalPosition + (destPos - oriPos).Normalized * mCurSpeed;
        var hasArrived = Vector3.DistanceSquared(place, oriPos) >= Vector3.DistanceSquared(destPos, oriPos);
        mTrans.LocalPosition = hasArrived ? destPos : place;
        if (hasArrived)
        {
            stop();
        }
    }
}

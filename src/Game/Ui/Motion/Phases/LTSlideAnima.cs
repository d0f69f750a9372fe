namespace Tumbleway.Game;

/// <summary>Slides its target in a line, ever faster from step to step.</summary>
public sealed class LTSlideAnima : LineAnima
{
    public Vector3 startPos;
    public Vector3 endPos;

    /// <summary>Units a step, and the share by which it grows with each.</summary>
    public float startSpeed;
    public float accelerate;

    private float mCurSpeed;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public void init(Vector3 startPos, Vector3 endPos, float startSpeed, float accelerate)
    {
        (this.startPos, this.endPos, this.startSpeed, this.accelerate) = (startPos, endPos, startSpeed, accelerate);
        mCurSpeed = startSpeed;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        HeadBetween(startPos, endPos);
        mCurSpeed = startSpeed;
        mTrans.LocalPosition = From;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed *= 1 + accelerate;
        var place = mTrans.LocalPosition + Direction * mCurSpeed;
        var hasArrived = IsBeyond(place);
        mTrans.LocalPosition = hasArrived ? To : place;
        if (hasArrived)
        {
            stop();
        }
    }
}

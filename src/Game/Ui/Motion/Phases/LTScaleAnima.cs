namespace Tumbleway.Game;

/// <summary>Scales its target, ever faster from step to step.</summary>
public sealed class LTScaleAnima : LTAnimation
{
    public Vector3 startScale;
    public Vector3 endScale;

    /// <summary>A step, and the share by which it grows with each.</summary>
    public float startSpeed;
    public float accelerate;

    public int limitRate = 1000;

    private float mCurSpeed;
    private Vector3 oriScale;
    private Vector3 destScale;
    private Vector3 direct;
    private float limit;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public void init(Vector3 startScale, Vector3 endScale, float startSpeed, float accelerate)
    {
        (this.startScale, this.endScale, this.startSpeed, this.accelerate) = (startScale, endScale, startSpeed, accelerate);
        mCurSpeed = startSpeed;
        limit = Vector3.DistanceSquared(destScale, oriScale) / limitRate;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        (oriScale, destScale) = mStatus == AnimaStatus.INTRO ? (startScale, endScale) : (endScale, startScale);
        mCurSpeed = startSpeed;
        direct = (destScale - oriScale).Normalized;
        mTrans.LocalScale = oriScale;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed *= 1 + accelerate;
        var scale = mTrans.LocalScale + direct * mCurSpeed;
        if (Vector3.DistanceSquared(scale, destScale) <= limit
            || Vector3.DistanceSquared(scale, oriScale) >= Vector3.DistanceSquared(destScale, oriScale))
        {
            mTrans.LocalScale = destScale;
            stop();
        }
        else
        {
            mTrans.LocalScale = scale;
        }
    }

    protected override void onAnimationEnd() => mTrans.LocalScale = destScale;
}

namespace Tumbleway.Game;

/// <summary>Grows a star to its size.</summary>
public sealed class LTStarAnima : LTAnimation
{
    public Vector3 startScale = Vector3.One;
    public Vector3 endScale = Vector3.One;

    /// <summary>A second, and how much more each second.</summary>
    public float startSpeed;
    public float accelerate;

    private float mCurSpeed;

    public override AnimaType getAnimaType => AnimaType.SCALE;

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        if (mStatus == AnimaStatus.INTRO)
        {
            mCurSpeed = startSpeed;
            mTrans.LocalScale = startScale;
        }
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed += accelerate * deltaTime;
        var scale = mTrans.LocalScale + (endScale - startScale).Normalized * mCurSpeed * deltaTime;
        var hasArrived = Vector3.Distance(scale, startScale) >= Vector3.Distance(endScale, startScale);
        mTrans.LocalScale = hasArrived ? endScale : scale;
        if (hasArrived)
        {
            stop();
        }
    }
}

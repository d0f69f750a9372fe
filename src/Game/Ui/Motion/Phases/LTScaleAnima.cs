/*
 * Steps the scale of its target from From to To along Direction. onAnimaStart must call
 * HeadBetween before it reads From for the first size. onUpdate then adds growing steps until the
 * size is near To or beyond it, and calls stop().
 */
namespace Tumbleway.Game;

/// <summary>Scales its target, ever faster from step to step.</summary>
public sealed class LTScaleAnima : LineAnima
{
    public Vector3 startScale;
    public Vector3 endScale;

    /// <summary>A step, and the share by which it grows with each.</summary>
    public float startSpeed;
    public float accelerate;

    public int limitRate = 1000;

    private float mCurSpeed;
    private float limit;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public void init(Vector3 startScale, Vector3 endScale, float startSpeed, float accelerate)
    {
        (this.startScale, this.endScale, this.startSpeed, this.accelerate) = (startScale, endScale, startSpeed, accelerate);
        mCurSpeed = startSpeed;
        limit = Vector3.DistanceSquared(To, From) / limitRate;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        HeadBetween(startScale, endScale);
        mCurSpeed = startSpeed;
        mTrans.LocalScale = From;
    }

    protected override void onUpdate(float deltaTime)
    {
        // Grows by the step, not by time, so deltaTime plays no part: startSpeed 0.1 and
        // accelerate 0.1 give 0.11, 0.121, 0.1331. A startSpeed of 0 stays 0.
        mCurSpeed *= 1 + accelerate;
        var scale = mTrans.LocalScale + Direction * mCurSpeed;
        if (Vector3.DistanceSquared(scale, To) <= limit || IsBeyond(scale))
        {
            mTrans.LocalScale = To;
            stop();
        }
        else
        {
            mTrans.LocalScale = scale;
        }
    }

    /// <summary>
    /// Runs also when stop() is called in mid-phase, so the target lands on To instead of resting
    /// between sizes.
    /// </summary>
    protected override void onAnimationEnd() => mTrans.LocalScale = To;
}

namespace Tumbleway.Game;

/// <summary>Scales past its goal and settles there in ever smaller swings.</summary>
public sealed class LTScaleBoundAnima : LineAnima
{
    public Vector3 startScale;
    public Vector3 endScale;

    /// <summary>A step, and the share by which it grows with each.</summary>
    public float startSpeed = 0.2f;
    public float accelerate = 0.1f;

    /// <summary>The share of its size by which it overshoots before it goes out; coming in, half of it.</summary>
    public float BounceFactor = 0.2f;

    // Without its bounces a phase ends where it first arrives.
    public bool boundInIntro = true;
    public bool boundInOutro = true;

    // How near counts as there: the higher, the nearer.
    public int limitRate = 1000;
    public int boundLimitRate = 50;

    /// <summary>How much smaller each swing is.</summary>
    public int changeRate = 2;

    private float mCurSpeed;
    private int power;
    private bool upper = true;
    private bool bounding;

    /// <summary>How near the final size the last swing ends; it hangs on where the phase was first bound for.</summary>
    private float limit2;

    public override AnimaType getAnimaType => AnimaType.SCALEBOUND;

    private float limit => Vector3.DistanceSquared(To, From) / limitRate;

    public void init(Vector3 startScale, Vector3 endScale, float startSpeed, float accelerate)
    {
        (this.startScale, this.endScale, this.startSpeed, this.accelerate) = (startScale, endScale, startSpeed, accelerate);
        mCurSpeed = startSpeed;
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        power = 1;
        var isIntro = mStatus == AnimaStatus.INTRO;
        bounding = !isIntro && boundInOutro;
        Head(isIntro ? startScale : endScale, isIntro ? endScale : bounding ? endScale * (1 + BounceFactor) : startScale);
        mCurSpeed = startSpeed;
        mTrans.LocalScale = From;
        limit2 = (To * (1 - BounceFactor)).LengthSquared() / boundLimitRate;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed *= 1 + accelerate;
        var scale = mTrans.LocalScale + Direction * mCurSpeed;
        var hasArrived = Vector3.DistanceSquared(scale, To) <= limit || IsBeyond(scale);
        mTrans.LocalScale = hasArrived ? To : scale;
        if (!hasArrived)
        {
            return;
        }

        var isSettled = Vector3.DistanceSquared(To, endScale) <= limit2;
        if (mStatus == AnimaStatus.INTRO ? !boundInIntro || (bounding && isSettled) : !bounding)
        {
            stop();
        }
        else if (mStatus == AnimaStatus.OUTRO && isSettled)
        {
            bounding = false;
            mTrans.LocalScale = scale;
            Head(endScale, startScale);
        }
        else
        {
            bounding = true;
            Swing();
        }
    }

    protected override void onAnimationEnd()
    {
        power = 0;
        mTrans.LocalScale = To;
    }

    /// <summary>By turns beyond the final size and short of it.</summary>
    private void Swing()
    {
        mCurSpeed = startSpeed;
        power += upper ? 0 : 1;
        var share = BounceFactor / (power * changeRate);
        Head(To, endScale * (upper ? 1 + share : 1 - share));
        mTrans.LocalScale = From;
        upper = !upper;
    }
}

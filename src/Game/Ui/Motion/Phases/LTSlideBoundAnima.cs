namespace Tumbleway.Game;

/// <summary>Slides its target against its goal, from which it may bounce back a few times.</summary>
public sealed class LTSlideBoundAnima : LineAnima
{
    public Vector3 startPos;
    public Vector3 endPos;

    /// <summary>Units a second, and how many more each second. It sets out at rest when it leaves.</summary>
    public float startSpeed = 0.2f;
    public float accelerate = 0.1f;

    public bool boundIntro;
    public bool boundOutro;

    /// <summary>The share of its speed that it keeps; negative, as it turns back.</summary>
    public float boundFactory = -0.2f;

    /// <summary>The square of the speed below which it stays where it arrives.</summary>
    private const float LeastBounce = 2;

    private Vector3 speed;
    private Vector3 mCurPos;
    private bool moved = true;

    public override AnimaType getAnimaType => AnimaType.SLIDEBOUNCE;

    /// <summary>Unlike others it can be started anew by hiding and showing its object while it moves.</summary>
    protected override void onAnimaStart()
    {
        HeadBetween(startPos, endPos);
        speed = mStatus == AnimaStatus.INTRO ? Direction * startSpeed : Vector3.Zero;
        mTrans.LocalPosition = mCurPos = From;
    }

    protected override void onUpdate(float deltaTime) => calc(deltaTime);

    private void calc(float deltaTime)
    {
        speed += mCurve == CURVE.LINE ? Direction * accelerate * deltaTime : Vector3.Zero;
        mCurPos += speed * deltaTime;
        var hasArrived = IsBeyond(mCurPos) && Vector3.DistanceSquared((mCurPos - From).Normalized, Direction) < 1e-10f;
        if (!hasArrived)
        {
            moved = true;
            mTrans.LocalPosition = mCurPos;
            return;
        }

        mTrans.LocalPosition = To;
        if ((mStatus == AnimaStatus.INTRO ? boundIntro : boundOutro) && speed.LengthSquared() > LeastBounce && moved)
        {
            (moved, mCurPos, speed) = (false, To, speed * boundFactory);
        }
        else
        {
            stop();
        }
    }
}

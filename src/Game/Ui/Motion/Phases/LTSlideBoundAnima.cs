namespace Tumbleway.Game;

/// <summary>Slides its target against its goal, from which it may bounce back a few times.</summary>
public sealed class LTSlideBoundAnima : LTAnimation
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

    private Vector3 oriPos;
    private Vector3 destPos;
    private Vector3 speed;
    private Vector3 mCurPos;
    private bool moved = true;

    public override AnimaType getAnimaType => AnimaType.SLIDEBOUNCE;

    private Vector3 direction => (destPos - oriPos).Normalized;

    /// <summary>Unlike others it can be started anew by hiding and showing its object while it moves.</summary>
    protected override void onAnimaStart()
    {
        var isIntro = mStatus == AnimaStatus.INTRO;
        (oriPos, destPos) = isIntro ? (startPos, endPos) : (endPos, startPos);
        speed = isIntro ? direction * startSpeed : Vector3.Zero;
        mTrans.LocalPosition = mCurPos = oriPos;
    }

    protected override void onUpdate(float deltaTime) => calc(deltaTime);

    private void calc(float deltaTime)
    {
        speed += mCurve == CURVE.LINE ? direction * accelerate * deltaTime : Vector3.Zero;
        mCurPos += speed * deltaTime;
        var isBeyond = Vector3.DistanceSquared(mCurPos, oriPos) >= Vector3.DistanceSquared(destPos, oriPos)
            && Vector3.DistanceSquared((mCurPos - oriPos).Normalized, direction) < 1e-10f;
        if (!isBeyond)
        {
            moved = true;
            mTrans.LocalPosition = mCurPos;
            return;
        }

        mTrans.LocalPosition = destPos;
        if ((mStatus == AnimaStatus.INTRO ? boundIntro : boundOutro) && speed.LengthSquared() > LeastBounce && moved)
        {
            (moved, mCurPos, speed) = (false, destPos, speed * boundFactory);
        }
        else
        {
            stop();
        }
    }
}

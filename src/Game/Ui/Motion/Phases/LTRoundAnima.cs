namespace Tumbleway.Game;

/// <summary>Leads its target round a point, on a circle that widens as it comes in and narrows as it goes out.</summary>
public sealed class LTRoundAnima : LTAnimation
{
    public Vector2 origon;

    /// <summary>The radius at the start.</summary>
    public float radio = 1;

    /// <summary>Degrees a second, and how many more each second.</summary>
    public float rotateSpeed = 100;
    public float accelerate;

    /// <summary>Degrees of the whole way, and of its start.</summary>
    public float angleCount = 360;
    public float startAngle;

    public float minRadio = 100;
    public float maxRadio = 300;

    /// <summary>Units a second.</summary>
    public float radioAccelerate = 100;

    /// <summary>The way ends as soon as the radius has reached a limit.</summary>
    public bool stopBaseOnRadio;

    // Flatten the circle.
    public float xRate = 1;
    public float yRate = 1;

    /// <summary>Two objects between which the circle lies, if it shall.</summary>
    public SceneObject? tag1;
    public SceneObject? tag2;
    public bool useTag;

    public bool isClockwise = true;

    private float mCurAngle;
    private float rotatedAngle;
    private float mCurSpeed;
    private float mCurRadio;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public override void reset()
    {
        base.reset();
        Begin(startAngle);
    }

    protected override void onAwake()
    {
        if (useTag && tag1 is not null && tag2 is not null)
        {
            var (one, other) = (tag1.LocalPosition.XY, tag2.LocalPosition.XY);
            (origon, radio) = ((one + other) / 2, Vector2.Distance(one, other) / 2);
        }
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        Begin(mStatus == AnimaStatus.INTRO ? startAngle : 0);
        setPosition(0);
    }

    protected override void onUpdate(float deltaTime) => setPosition(deltaTime);

    private void Begin(float angle) => (mCurAngle, rotatedAngle, mCurSpeed, mCurRadio) = (angle, 0, rotateSpeed, radio);

    private void setPosition(float deltaTime)
    {
        if (rotatedAngle >= angleCount)
        {
            stop();
            return;
        }

        var isIntro = mStatus == AnimaStatus.INTRO;
        mCurSpeed += accelerate * deltaTime;
        mCurRadio += deltaTime * (isIntro ? radioAccelerate : -radioAccelerate);
        if (mCurRadio > maxRadio || mCurRadio < minRadio)
        {
            mCurRadio = mCurRadio > maxRadio ? maxRadio : minRadio;
            if (stopBaseOnRadio)
            {
                stop();
            }
        }

        var turn = deltaTime * mCurSpeed;
        rotatedAngle += turn;
        var sign = isIntro == isClockwise ? -1 : 1;
        mCurAngle = rotatedAngle <= angleCount ? mCurAngle + sign * turn : startAngle + (isIntro ? sign * angleCount : 0);
        var (sin, cos) = MathF.SinCos(mCurAngle * Maths.DegreesToRadians);
        var place = origon + new Vector2(xRate * cos, yRate * sin) * mCurRadio;
        mTrans.LocalPosition = new Vector3(place, mTrans.LocalPosition.Z);
    }
}

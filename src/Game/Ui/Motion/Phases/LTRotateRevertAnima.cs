/*
 * Swings its target to and fro within a single start. The swing begins as INTRO; past endAngle,
 * onUpdate itself sets OUTRO and reverses the speed. An angle below startAngle then begins the
 * next swing, with loop, or calls stop().
 */
namespace Tumbleway.Game;

/// <summary>Swings between two angles, once or without end.</summary>
public sealed class LTRotateRevertAnima : LTAnimation
{
    // Degrees.
    public float startAngle = -20;
    public float endAngle = 20;

    public bool loop;
    public Vector3 direct = Vector3.UnitZ;

    /// <summary>Degrees a second, and how many more each second.</summary>
    public float startSpeed = 50;
    public float accelerate = 100;

    private float mCurSpeed;
    private float mCurAngle;

    public override AnimaType getAnimaType => AnimaType.SCALE;

    /// <summary>It goes back by itself.</summary>
    public override void startOutro() { }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        // mCurAngle is not set back, so a new start goes on from the angle last reached, 0 at
        // first.
        mCurSpeed = startSpeed;
    }

    protected override void onUpdate(float deltaTime)
    {
        mCurSpeed += deltaTime * accelerate;
        mCurAngle += deltaTime * mCurSpeed;
        // The turn sets mStatus directly, so neither callback nor onAnimaStart runs here.
        if (mCurAngle > endAngle)
        {
            (mStatus, mCurSpeed, mCurAngle) = (AnimaStatus.OUTRO, -startSpeed, endAngle);
        }
        else if (mCurAngle < startAngle && loop)
        {
            (mStatus, mCurSpeed, mCurAngle) = (AnimaStatus.INTRO, startSpeed, startAngle);
        }
        else if (mCurAngle < startAngle)
        {
            stop();
        }
        mTrans.LocalEuler = mCurAngle * direct;
    }
}

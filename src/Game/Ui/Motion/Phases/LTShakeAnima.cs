/*
 * Rocks its target between minAngle and maxAngle at an even speed. onUpdate never ends the phase:
 * it stays INTRO until startOutro or stop() is called, and startOutro goes straight to rest
 * without an OUTRO. After some turns the target pauses; mTimeBetween holds the seconds left of a
 * pause, mTimeBetweenTimes the turns to go without one.
 */
namespace Tumbleway.Game;

/// <summary>Rocks to and fro, with rests between, until it is told to stop.</summary>
public sealed class LTShakeAnima : LTAnimation
{
    /// <summary>Degrees a second.</summary>
    public float startSpeed = 10;

    // Degrees.
    public float minAngle = -20;
    public float maxAngle = 20;
    public float angleAfterOutro;

    public Vector3 direction = Vector3.UnitY;

    /// <summary>A rest comes after one turn more than this.</summary>
    public int timeBeteenTimes;

    /// <summary>Seconds of a rest.</summary>
    public float timeBetween;

    private float mTimeBetween;
    private int mTimeBetweenTimes;
    private float mCurSpeed;
    private float mCurAngle;

    public override AnimaType getAnimaType => AnimaType.POSITION;

    public override void startOutro()
    {
        stop();
        TurnTo(angleAfterOutro);
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        mCurSpeed = startSpeed;
        // Starts from the angle the target already has. The direction must have length 1: an Euler
        // Y of 15 with UnitY gives 15.
        mCurAngle = Vector3.Dot(mTrans.LocalEuler, direction);
    }

    protected override void onUpdate(float deltaTime)
    {
        if (mTimeBetween > 0)
        {
            mTimeBetween -= deltaTime;
            // Only the target goes to 0; mCurAngle keeps the limit, from which the rocking
            // resumes.
            TurnTo(0);
            return;
        }

        mCurAngle += deltaTime * mCurSpeed;
        if (mCurAngle > maxAngle || mCurAngle < minAngle)
        {
            mCurSpeed = -mCurSpeed;
            // Set back on the limit, the next step leads inwards; left beyond it, a shorter step
            // could reverse the speed again.
            mCurAngle = Math.Clamp(mCurAngle, minAngle, maxAngle);
            // The count begins at 0, so the first turn brings a rest; with timeBeteenTimes 2 the
            // next rest follows the fourth turn.
            if (mTimeBetweenTimes > 0)
            {
                mTimeBetweenTimes--;
            }
            else
            {
                (mTimeBetween, mTimeBetweenTimes) = (timeBetween, timeBeteenTimes);
            }
        }
        TurnTo(mCurAngle);
    }

    private void TurnTo(float degrees) => mTrans.LocalRotation = Rotations.AroundAxis(direction, degrees);
}

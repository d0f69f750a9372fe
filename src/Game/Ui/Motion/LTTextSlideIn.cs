/*
 * Moves an object between two positions and fades it along the way. startIntro and startOutro put
 * it at the beginning of their way through Slide; Step then waits out the delay, turns elapsed
 * time into progress and hands that to Place, until the status becomes Show or Hide. Both
 * directions use the same two positions, and Place turns the share round for the outro.
 */
namespace Tumbleway.Game;

/// <summary>Slides its object to its place while it fades in, and back again.</summary>
public sealed class LTTextSlideIn : Component
{
    public float startAlpha;
    public float endAlpha = 1;
    public Vector3 startPos;
    public Vector3 endPos;
    public bool resetOnEnable = true;
    public bool startOnEnable;

    /// <summary>Seconds before the first slide.</summary>
    public float timeToStart;

    /// <summary>Seconds of a slide.</summary>
    public float timeCount;

    /// <summary>Units a second, except in <see cref="SLIDEMODE.TIME"/>, where a slide of speed 1 takes its time.</summary>
    public float startSpeed;
    public float maxSpeed;

    public SLIDEMODE mSlideMode;

    /// <summary>Units a second more each second; only <see cref="SLIDEMODE.ACCELERATE"/> takes it as it is.</summary>
    public float slideAcceleration;

    private float startTime;
    private float deltaTime;
    private float speed;

    public enum STATUS
    {
        Intro,
        Outro,
        Hide,
        Show,
    }

    public enum SLIDEMODE
    {
        TIME,

        /// <summary>The acceleration is such that the way takes the time.</summary>
        DISTANCE,
        ACCELERATE,
    }

    public STATUS mStatus { get; private set; } = STATUS.Hide;

    private float distance => Vector3.Distance(startPos, endPos);

    public void startIntro() => Slide(STATUS.Intro, startSpeed);

    public void startOutro() => Slide(STATUS.Outro, -maxSpeed);

    /// <summary>
    /// Brings back the delay, which otherwise runs out only once; position and opacity stay as they
    /// are.
    /// </summary>
    public void reset() => (speed, startTime, deltaTime, mStatus) = (startSpeed, timeToStart, 0, STATUS.Hide);

    protected override void Created()
    {
        startTime = timeToStart;
        // Worked out once, from the values at creation. For DISTANCE, a way of 100 at speed 10 in
        // 4 seconds needs 2 * (100 - 40) / 16 = 7.5, as 40 + 7.5 * 16 / 2 is 100.
        slideAcceleration = mSlideMode switch
        {
            SLIDEMODE.TIME => (maxSpeed - startSpeed) / timeCount,
            SLIDEMODE.DISTANCE => 2 * (distance - startSpeed * timeCount) / (timeCount * timeCount),
            _ => slideAcceleration,
        };
    }

    protected override void Activated()
    {
        if (resetOnEnable)
        {
            reset();
        }
        if (startOnEnable)
        {
            startIntro();
        }
    }

    protected override void Step()
    {
        if (mStatus is not (STATUS.Intro or STATUS.Outro))
        {
            return;
        }
        if (startTime > 0)
        {
            startTime -= Clock.Delta;
            return;
        }

        deltaTime += Clock.Delta;
        var progress = Progress();
        if (MathF.Abs(progress) < 1)
        {
            Place(progress);
            return;
        }
        // Comes before the status changes, because Place reads the status to know which end to
        // stop at.
        Place(1);
        mStatus = mStatus == STATUS.Intro ? STATUS.Show : STATUS.Hide;
    }

    private void Slide(STATUS status, float firstSpeed)
    {
        // Switched on before the status is set, so that a reset in Activated could not undo it.
        IsOn = true;
        (mStatus, speed, deltaTime) = (status, firstSpeed, 0);
        Place(0);
    }

    private float Progress()
    {
        if (mSlideMode != SLIDEMODE.TIME)
        {
            return (deltaTime * startSpeed + deltaTime * deltaTime * slideAcceleration / 2) / distance;
        }
        speed *= slideAcceleration + 1;
        return deltaTime * speed / timeCount;
    }

    private void Place(float progress)
    {
        // A quarter of the way through an outro the share is 0.75, so the object is still nearer
        // to endPos.
        var share = Maths.Clamp01(mStatus == STATUS.Outro ? 1 - Maths.Clamp01(progress) : progress);
        Owner.LocalPosition = Vector3.Lerp(startPos, endPos, share);
        Owner.Get<IFading>()?.Opacity = float.Lerp(startAlpha, endAlpha, share);
    }
}

/*
 * Moves an opacity between two values, step by step. A phase start sets direction, limits and
 * first opacity; onUpdate then adds speed until a limit is touched. There it calls stop() or, with
 * revert, starts the opposite phase without coming to rest. LTFlickerAnima chains its phases from
 * onAnimationEnd, which stop() calls, so its count works only while revert is off.
 */
namespace Tumbleway.Game;

/// <summary>Fades the graphic of its target.</summary>
public class LTAlphaAnima : LTAnimation
{
    public float startAlpha;
    public float endAlpha;

    /// <summary>Shares a second, and how many more each second.</summary>
    public float startSpeed;
    public float accelerate;

    /// <summary>Swings back and forth without end.</summary>
    public bool revert;

    private float mCurAlpha;
    private float speed;
    private float minAlpha;
    private float maxAlpha;

    public override AnimaType getAnimaType => AnimaType.ALPHA;

    public void setAlpha(float alpha)
    {
        mCurAlpha = alpha;
        // Without an IFading only mCurAlpha moves, and the phase still ends in time.
        mTrans.Get<IFading>()?.Opacity = alpha;
    }

    public override void reset()
    {
        base.reset();
        setAlpha(startAlpha);
    }

    protected override void onAnimaStart()
    {
        base.onAnimaStart();
        var isIntro = mStatus == AnimaStatus.INTRO;
        // Going out negates the last speed, so the fade runs mirrored: from 0 to 1 with startSpeed
        // 1 and accelerate 1 it arrives at about 1.73, leaves at -1.73 and slows towards -1.
        speed = isIntro ? startSpeed : -speed;
        (minAlpha, maxAlpha) = (MathF.Min(startAlpha, endAlpha), MathF.Max(startAlpha, endAlpha));
        setAlpha(isIntro ? startAlpha : endAlpha);
    }

    protected override void onUpdate(float deltaTime)
    {
        speed += deltaTime * accelerate;
        var alpha = mCurAlpha + deltaTime * speed;
        setAlpha(Math.Clamp(alpha, minAlpha, maxAlpha));
        // A limit itself counts as arrival, so the first step must lead inwards: coming in from 1
        // to 0 needs a negative speed.
        if (alpha > minAlpha && alpha < maxAlpha)
        {
            return;
        }
        if (!revert)
        {
            stop();
        }
        else if (mStatus is AnimaStatus.HIDE or AnimaStatus.OUTRO)
        {
            startIntro();
        }
        else
        {
            startOutro();
        }
    }
}

/// <summary>Fades in and out a number of times.</summary>
public sealed class LTFlickerAnima : LTAlphaAnima
{
    public int times = 3;

    /// <summary>It ends gone instead of shown.</summary>
    public bool startAtIntro;

    private int curTimes;

    protected override void onAnimationEnd()
    {
        var isShown = mStatus == AnimaStatus.SHOW;
        // With times 3 and startAtIntro off, HIDE leads back in and the third arrival at SHOW
        // stays; with it on, the two swap roles.
        if (isShown == startAtIntro)
        {
            Turn(isShown);
        }
        else if (++curTimes >= times)
        {
            curTimes = 0;
        }
        else
        {
            Turn(isShown);
        }
    }

    private void Turn(bool isShown)
    {
        if (isShown)
        {
            startOutro();
        }
        else
        {
            startIntro();
        }
    }
}

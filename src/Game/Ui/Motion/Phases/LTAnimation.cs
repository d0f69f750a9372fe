namespace Tumbleway.Game;

/// <param name="intro">At the start of a phase: it comes in. At rest: it is shown.</param>
/// <param name="finish">Told at rest, not at the start of a phase.</param>
public delegate void onAnimaEvent(LTAnimation target, bool intro, bool finish);

/// <param name="show">The start delay is over; otherwise the time to stay is.</param>
public delegate void onTimeReachEvent(LTAnimation target, bool show);

/// <summary>
/// Something that comes in, stays and goes out. A kind says how it moves in <see cref="onUpdate"/> and calls <see cref="stop"/> when it has
/// arrived; all the rest is settings: when it starts, how long it stays, and what becomes of its object afterwards.
/// </summary>
public abstract class LTAnimation : Component
{
    /// <summary>What is moved; the component's own object if none is named.</summary>
    public SceneObject? target;

    public bool removeAnimaAfterFinished;
    public CURVE mCurve;

    /// <summary>Seconds to stay, after which it goes out by itself; with 0 it stays.</summary>
    public float timerToEnd;

    /// <summary>Seconds before anything happens.</summary>
    public float timeToShow;

    /// <summary>The component switches itself off after either phase.</summary>
    public bool disableAfterOutro = true;

    public bool startOnEnable;
    public bool startOnDisable;

    // After a phase: the object hides, or the component switches itself off.
    public bool hideAfterFinish;
    public bool hideAfterIntro;
    public bool disableAfterIntro;

    /// <summary>A timer that has run out and was told of.</summary>
    private const float Told = -1;

    private float mEndTime;
    private float mStartTime;
    private bool stopAtEnd;

    /// <summary>Phase by phase: at the start of each, and in every step of rest.</summary>
    public event onAnimaEvent? callback;

    public event onTimeReachEvent? onTimeReach;

    public AnimaStatus mStatus { get; protected set; } = AnimaStatus.HIDE;

    public abstract AnimaType getAnimaType { get; }

    /// <summary>At rest, so that showing and hiding the object may start a phase.</summary>
    protected bool autoEnabled { get; set; } = true;

    protected SceneObject mTrans => target ??= Owner;

    /// <param name="force">Also when the component is on already.</param>
    public virtual void startIntro(bool force = false)
    {
        callback?.Invoke(this, true, false);
        StayAnew();
        mTrans.Active = true;
        mStatus = AnimaStatus.INTRO;
        onAnimaStart();
        IsOn = true;
    }

    public virtual void startOutro()
    {
        callback?.Invoke(this, false, false);
        mStatus = AnimaStatus.OUTRO;
        onAnimaStart();
        IsOn = true;
    }

    /// <summary>Ends the phase where it is.</summary>
    public virtual void stop()
    {
        mStatus = mStatus switch
        {
            AnimaStatus.INTRO => AnimaStatus.SHOW,
            AnimaStatus.OUTRO => AnimaStatus.HIDE,
            var resting => resting,
        };
        onAnimationEnd();
        if (removeAnimaAfterFinished)
        {
            RemoveLater();
        }
    }

    /// <summary>The start delay and the time to stay begin anew.</summary>
    public virtual void reset()
    {
        StayAnew();
        mStartTime = timeToShow;
    }

    public void bindTarget(SceneObject other) => target = other;

    protected override void Created()
    {
        target ??= Owner;
        mStartTime = timeToShow;
        onAwake();
    }

    protected override void Activated()
    {
        if (startOnEnable && autoEnabled)
        {
            reset();
            startIntro();
        }
    }

    protected override void Deactivated()
    {
        if (startOnDisable && autoEnabled)
        {
            startOutro();
        }
    }

    protected override void Step()
    {
        if (mStartTime > 0)
        {
            mStartTime = MathF.Max(0, mStartTime - Clock.StepLength);
            return;
        }
        if (mStartTime == 0 && timeToShow > 0)
        {
            onTimeReach?.Invoke(this, true);
            mStartTime = Told;
        }

        if (mStatus is AnimaStatus.INTRO or AnimaStatus.OUTRO)
        {
            onUpdate(Clock.StepLength);
        }
        else
        {
            Rest();
        }
    }

    /// <summary>Once, before anything else.</summary>
    protected virtual void onAwake() { }

    /// <summary>Moves the phase on by a step.</summary>
    protected abstract void onUpdate(float deltaTime);

    /// <summary>At the start of a phase, when <see cref="mStatus"/> already tells which.</summary>
    protected virtual void onAnimaStart() => autoEnabled = false;

    protected virtual void onAnimationEnd() { }

    private void StayAnew() => (mEndTime, stopAtEnd) = (timerToEnd, timerToEnd > 0);

    private void Rest()
    {
        if (mEndTime > 0)
        {
            mEndTime = MathF.Max(0, mEndTime - Clock.StepLength);
            return;
        }
        if (mEndTime == 0 && timerToEnd > 0)
        {
            onTimeReach?.Invoke(this, false);
            mEndTime = Told;
        }

        var isShown = mStatus == AnimaStatus.SHOW;
        callback?.Invoke(this, isShown, true);
        if (isShown && stopAtEnd)
        {
            startOutro();
            return;
        }
        if (isShown ? hideAfterIntro : hideAfterFinish)
        {
            Owner.Active = false;
        }
        if (disableAfterOutro || (isShown && disableAfterIntro))
        {
            IsOn = false;
        }
        autoEnabled = true;
    }
}

namespace Tumbleway.Engine;

/// <summary>A running tween, made by <see cref="Tweens"/>. It is shaped by chaining calls before its first step.</summary>
public abstract class Motion(float duration, SceneObject? target) : IAwaited
{
    public const int Forever = -1;

    /// <summary>Keeps rounding from making a motion of whole steps one step longer.</summary>
    private const double Tolerance = 1e-4;

    private Ease ease = Ease.OutQuad;
    private Curve? curve;
    private int passes = 1;
    private bool turnsBack;
    private bool usesRealTime;
    private bool runsBackwards;
    private bool hasBegun;
    private Action? started;
    private Action? completed;
    private double time;
    private int pass;

    /// <summary>Seconds of one pass.</summary>
    public float Duration { get; private protected set; } = duration > 0 ? duration : 0;

    public float Delay { get; private set; }
    public bool IsPaused { get; set; }

    /// <summary>Completed or killed.</summary>
    public bool IsDone { get; private set; }

    internal SceneObject? Target { get; } = target;
    internal object? Id { get; private set; }
    internal bool IsAtEnd => IsDone && time + Tolerance >= Length;
    internal float Length => passes == Forever ? float.PositiveInfinity : Delay + Duration * passes;

    private bool IsOrphan => Target is { Exists: false } || Id is Component { Exists: false } or SceneObject { Exists: false };

    public Motion Eased(Ease newEase)
    {
        ease = newEase;
        return this;
    }

    /// <summary>Eases along a curve over the times 0 to 1; null keeps the ease.</summary>
    public Motion Eased(Curve? newCurve)
    {
        curve = newCurve;
        return this;
    }

    public Motion After(float seconds)
    {
        Delay = MathF.Max(0, seconds);
        return this;
    }

    /// <summary>Plays a number of passes, or <see cref="Forever"/>; there and back are two passes.</summary>
    public Motion Looping(int count = Forever, bool thereAndBack = false)
    {
        passes = count < 0 ? Forever : Math.Max(1, count);
        turnsBack = thereAndBack;
        return this;
    }

    /// <summary>
    /// Gives it an id for <see cref="Tweens.Kill"/>. If that is an object or a component, the motion ends with it.
    /// </summary>
    public Motion Named(object id)
    {
        Id = id;
        return this;
    }

    public Motion InRealTime(bool real = true)
    {
        usesRealTime = real;
        return this;
    }

    /// <summary>Jumps to the given value at once and moves back to the present one.</summary>
    public virtual Motion From() => this;

    /// <summary>Called when the delay is over, before the value to start from is read.</summary>
    public Motion OnStart(Action? callback)
    {
        started += callback;
        return this;
    }

    public Motion OnComplete(Action? callback)
    {
        completed += callback;
        return this;
    }

    /// <summary>Ends it where it is, without the completion callback.</summary>
    public void Kill()
    {
        if (!IsDone)
        {
            End();
            Abandon();
        }
    }

    /// <summary>Jumps to the end and calls back. An endless motion ends after its first pass.</summary>
    public void Complete()
    {
        passes = passes == Forever ? 1 : passes;
        runsBackwards = false;
        Seek(Length);
    }

    internal void Advance()
    {
        if (!IsPaused || IsOrphan)
        {
            var seconds = usesRealTime ? Clock.StepLength : Clock.Delta;
            Seek(time + (runsBackwards ? -seconds : seconds));
        }
    }

    /// <summary>Runs on from where it is, even if it was done. Backwards it ends at its start, without a callback.</summary>
    internal void Play(bool backwards)
    {
        (runsBackwards, IsPaused, IsDone) = (backwards, false, false);
        Tweens.Start(this);
    }

    /// <summary>Lets a sequence play it once more, between the same values.</summary>
    internal virtual void Rearm() => (IsDone, time, pass) = (false, 0, 0);

    /// <summary>Makes one that is done as good as new, with the callbacks that it has.</summary>
    internal Motion Renewed(float newDuration)
    {
        Rearm();
        (Duration, hasBegun) = (newDuration, false);
        return this;
    }

    /// <summary>Shows the moment that lies these seconds after the start of the delay.</summary>
    internal void Seek(double seconds)
    {
        if (IsOrphan)
        {
            Kill();
        }
        time = Math.Clamp(seconds, 0, Length);
        if (IsDone || (!hasBegun && !runsBackwards && time + Tolerance < Delay))
        {
            return;
        }
        if (!hasBegun && !runsBackwards)
        {
            hasBegun = true;
            started?.Invoke();
            Begin();
        }

        var hasEnded = runsBackwards ? time - Tolerance <= Delay : time + Tolerance >= Length;
        if (!IsDone)
        {
            ShowPassesPlayed(hasEnded ? (runsBackwards ? 0 : passes) : Math.Max(0, time - Delay) / Math.Max(Duration, Tolerance));
        }
        if (hasEnded && !IsDone)
        {
            End();
            (runsBackwards ? null : completed)?.Invoke();
        }
    }

    /// <summary>Takes the values it starts from.</summary>
    private protected virtual void Begin() { }

    /// <param name="share">0 at the start and 1 at the end; some eases go beyond.</param>
    private protected abstract void Show(float share);

    private protected virtual void NextPass() { }

    private protected virtual void Abandon() { }

    private void ShowPassesPlayed(double played)
    {
        var present = passes == Forever ? (int)played : Math.Min((int)played, passes - 1);
        if (present > pass)
        {
            NextPass();
        }
        pass = present;

        var share = (float)(played - pass);
        share = turnsBack && pass % 2 == 1 ? 1 - share : share;
        Show(curve?.Evaluate(share) ?? ease.At(share));
    }

    private void End()
    {
        IsDone = true;
        Tweens.Release(this);
    }
}

namespace Tumbleway.Engine;

/// <summary>A small movement of an interface object. It runs on real time, so it goes on while the game is paused.</summary>
public abstract class ElementMotion(float seconds) : Element, IFlourish
{
    private float? age;

    public float Seconds { get; set; } = seconds;

    public float Delay { get; set; }

    /// <summary>When above 0, the motion starts again after this many seconds.</summary>
    public float Every { get; set; }

    public bool PlaysOnShow { get; set; } = true;

    public Flourish Flourish
    {
        get
        {
            if (age is not { } time)
            {
                return Flourish.None;
            }
            var progress = (Every > 0 && time > 0 ? time % Every : time) / Seconds;
            return progress >= 1 ? Flourish.None : At(MathF.Max(0, progress));
        }
    }

    protected virtual float StartDelay => Delay;

    public void Play() => age = -StartDelay;

    public void Stop() => age = null;

    /// <summary>The look at a progress from 0 to 1.</summary>
    protected abstract Flourish At(float progress);

    protected override void Activated()
    {
        age = PlaysOnShow ? -StartDelay : null;
    }

    protected internal override void Step() => age += Clock.StepLength;
}

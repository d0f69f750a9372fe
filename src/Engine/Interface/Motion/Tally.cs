namespace Tumbleway.Engine;

/// <summary>
/// Lets a counter's number run to its new value and hop there; a gain first flies in. Like every motion it only changes
/// the picture: the label holds the true number all the while. A tap on the interface finishes it.
/// </summary>
public sealed class Tally : Element
{
    private const float CountingSeconds = 0.6f;

    private long from;
    private long to;
    private float age;

    public Label? Label { get; set; }

    public FlyIn? Gain { get; set; }

    /// <summary>Nothing has arrived yet of a gain.</summary>
    public bool IsWaiting => Label?.PassingNumber is not null && age < 0;

    /// <summary>A count that is still under way goes on from where it is.</summary>
    public void Play(long before, long now)
    {
        var fliesIn = now > before && Gain is not null;
        (from, to, age) = (Label?.PassingNumber ?? before, now, fliesIn ? -FlyIn.FlightSeconds : 0);
        Label?.PassingNumber = from;
        Gain?.Play(now - before);
    }

    /// <summary>Shows the number before a gain that something else brings, until <see cref="Release"/>. No number ever falls for it.</summary>
    public void Hold(long before, long now)
    {
        (from, to, age) = (Math.Min(Label?.PassingNumber ?? before, before), now, float.NegativeInfinity);
        Label?.PassingNumber = from;
        Gain?.Stop();
    }

    /// <param name="seconds">Until the gain is there, and the number counts up.</param>
    public void Release(float seconds) => age = -seconds;

    public void Stop()
    {
        Label?.PassingNumber = null;
        Gain?.Stop();
    }

    protected override void Deactivated() => Stop();

    protected internal override void Step()
    {
        if (Label?.PassingNumber is null)
        {
            return;
        }
        age += Clock.StepLength;
        Label.PassingNumber = from + (long)MathF.Round((to - from) * Ease.OutCubic.At(Maths.Clamp01(age / CountingSeconds)));
        if (age >= CountingSeconds || (PointerRouter.WasTapped && age > float.NegativeInfinity))
        {
            Stop();
            Owner.Get<Hop>()?.Play();
        }
    }
}

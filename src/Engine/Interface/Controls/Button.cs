namespace Tumbleway.Engine;

/// <summary>Sinks under the pointer and acts on letting go. When not interactable it is grey and shakes its head.</summary>
public class Button : Element, IPressHandler, IClickHandler, IFlourish
{
    private const float SinkSeconds = 0.06f;
    private const float RiseSeconds = 0.18f;

    /// <summary>How many whole sleeps it could wake from in a second, when hand or keys have moved.</summary>
    private const float WakesPerSecond = 5;

    /// <summary>So much stays pale until it wakes: a thinner edge looks ready, and wouldn't answer.</summary>
    private const float LeastPale = 0.2f;

    private bool held;

    /// <summary>The share that is pale.</summary>
    private float sleep;

    /// <summary>0 at rest, 1 fully pressed.</summary>
    private float depth;

    /// <summary>Plays a sound by its key; the game sets it.</summary>
    public static Action<string>? PlaySound { get; set; }

    public Signal Clicked { get; set; } = new();

    public bool Interactable { get; set; } = true;

    /// <summary>Its work can't be done now, and a press only tells why. It is as pale as one that sleeps.</summary>
    public bool IsPale { get; set; }

    /// <summary>It has just done its work, and a press more than that one does nothing.</summary>
    public bool IsDone { get; set; }

    /// <summary>The key of the sound of a click; empty for none.</summary>
    public string Sound { get; set; } = "buttonClick";

    /// <summary>The key of the sound of a click that does nothing; a button without a sound of its own has none either.</summary>
    public string RefusalSound { get; set; } = "Alert";

    /// <summary>1 for a button that must not move, such as one that covers the screen.</summary>
    public float PressedScale { get; set; } = 0.96f;

    /// <summary>Keys that press it whenever the pointer could.</summary>
    public Key[] Shortcuts { get; set; } = [];

    /// <summary>It is what its screen is about, although another button leads on.</summary>
    public bool IsMain { get; set; }

    public bool GreysWhenOff { get; set; } = true;

    /// <summary>The image that shows its sprite's pressed form; by default the one on the same object.</summary>
    public Image? Face { get => field ??= Owner.Get<Image>(); set; }

    public Flourish Flourish =>
        new(Scale: float.Lerp(1, PressedScale, held ? depth : Ease.InBack.At(depth)), Grey: GreysWhenOff && !Interactable, Sleep: sleep);

    /// <summary>The share that is left until it can be pressed.</summary>
    public float Sleep => Readiness.SleepOf(this);

    /// <summary>How much of it is seen just now, from 0 to 1, as it or what it stands on comes and goes.</summary>
    public float Opacity => Surroundings.Seen(Owner).Alpha;

    /// <summary>Does what a click does.</summary>
    public void Press()
    {
        if (Interactable)
        {
            Play(Sound);
            if (!IsDone)
            {
                Act();
            }
        }
        else
        {
            Refuse();
        }
    }

    /// <summary>Answers a press that does nothing.</summary>
    public void Refuse()
    {
        Play(RefusalSound);
        Owner.GetOrAdd<HeadShake>().Play();
    }

    /// <summary>Gives the face and the words on it another ramp of the theme.</summary>
    public void SetRamp(string ramp)
    {
        Face?.Ramp = ramp;
        foreach (var label in Owner.GetAllInChildren<Label>(includeInactive: true))
        {
            label.Ramp = ramp;
        }
    }

    void IPressHandler.PointerPressed(PointerEvent pointer) => Hold(Interactable);

    void IPressHandler.PointerReleased(PointerEvent pointer) => Hold(false);

    void IClickHandler.PointerClicked(PointerEvent pointer) => Press();

    void IClickHandler.PointerStrayed() => Refuse();

    protected virtual void Act() => Clicked.Raise(Owner);

    protected internal override void Step()
    {
        var pale = IsPale ? 1 : Sleep is > 0 and var left ? float.Lerp(LeastPale, 1, left) : 0;
        sleep = MathF.Max(pale, sleep - WakesPerSecond * Clock.StepLength);
        depth = Math.Clamp(depth + Clock.StepLength / (held ? SinkSeconds : -RiseSeconds), 0, 1);
        foreach (var key in Shortcuts)
        {
            if (Input.WasPressed(key) && Readiness.Hears(key) && PointerRouter.PressPoint(this) is not null)
            {
                Press();
            }
        }
    }

    protected override void Deactivated()
    {
        Hold(false);
        (depth, sleep) = (0, 0);
        Readiness.Forget(this);
    }

    /// <summary>One that makes no sound when it is pressed refuses in silence, too.</summary>
    private void Play(string sound)
    {
        if (Sound.Length > 0)
        {
            PlaySound?.Invoke(sound);
        }
    }

    private void Hold(bool down)
    {
        held = down;
        Face?.ShowsPressed = down;
    }
}

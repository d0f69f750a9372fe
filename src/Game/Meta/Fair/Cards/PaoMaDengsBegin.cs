namespace Tumbleway.Game;

/// <summary>Switches the lamps round the cards on, one after the other, when the stall opens: first dark, then every other one lit.</summary>
public sealed class PaoMaDengsBegin : Component
{
    // Seconds from one lamp to the next.
    public float BeginSpeed = 0.02f;
    public float LightSpeed = 0.02f;

    private const string LampName = "PMDeng_";

    private static PaoMaDengsBegin? instance;

    public bool doingPaoMaDengsBegin { get; private set; } = true;

    public static PaoMaDengsBegin? SharedPaoMaDengsBegin() => instance;

    protected override void Created() => instance = this;

    protected override void Activated()
    {
        doingPaoMaDengsBegin = true;
        this.RestartRoutine(Begin());
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Step;
        var colours = Math.Max(1, UIGuessManager.instance.pmdColorsConfigList.Count);
        List<PaoMaDeng> lamps = [];
        while (Owner.Child($"{LampName}{lamps.Count}")?.Get<PaoMaDeng>() is { } lamp)
        {
            lamp.Owner.Active = false;
            (lamp.mStartColorId, lamp.mStartFlash) = (lamps.Count % colours, lamps.Count % 2 == 1);
            lamps.Add(lamp);
        }
        lamps.Reverse();

        yield return Wait.Step;
        foreach (var lamp in lamps)
        {
            lamp.Owner.Active = true;
            lamp.ChangeFlash(false);
            yield return Wait.Seconds(BeginSpeed);
        }
        foreach (var lamp in lamps)
        {
            lamp.ChangeFlash(lamp.getStartFlash());
            yield return Wait.Seconds(LightSpeed);
        }
        doingPaoMaDengsBegin = false;
    }
}

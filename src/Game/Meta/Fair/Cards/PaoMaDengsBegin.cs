namespace Tumbleway.Game;

/// <summary>Switches on the lamps round the cards: first all are dark, then every other one is lit.</summary>
public sealed class PaoMaDengsBegin : LampStart
{
    /// <summary>Seconds from one lamp to the next in the second round.</summary>
    public float LightSpeed = 0.02f;

    private const string LampName = "PMDeng_";

    private static PaoMaDengsBegin? instance;

    public PaoMaDengsBegin() => BeginSpeed = 0.02f;

    public bool doingPaoMaDengsBegin => IsUnderWay;

    public static PaoMaDengsBegin? SharedPaoMaDengsBegin() => instance;

    protected override void Created() => instance = this;

    protected override IReadOnlyList<StallLamp> FindLamps()
    {
        List<StallLamp> lamps = [];
        while (Owner.Child($"{LampName}{lamps.Count}")?.Get<PaoMaDeng>() is { } lamp)
        {
            Prepare(lamp, lamps.Count, UIGuessManager.instance.pmdColorsConfigList.Count);
            lamps.Add(lamp);
        }
        lamps.Reverse();
        return lamps;
    }

    protected override IEnumerator<Wait> Finish(IReadOnlyList<StallLamp> lamps)
    {
        foreach (var lamp in lamps)
        {
            lamp.ChangeFlash(lamp.getStartFlash());
            yield return Wait.Seconds(LightSpeed);
        }
    }
}

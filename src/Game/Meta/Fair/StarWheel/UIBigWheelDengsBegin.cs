namespace Tumbleway.Game;

/// <summary>Switches the lamps of the star wheel on, one after the other, when the stall opens.</summary>
public sealed class UIBigWheelDengsBegin : Component
{
    /// <summary>Seconds from one lamp to the next.</summary>
    public float BeginSpeed = 0.04f;

    public List<UIBigWheelDeng> BigWheelDengList = [];

    private static UIBigWheelDengsBegin? instance;

    public bool doingBigWheelDengsBegin { get; private set; } = true;

    public static UIBigWheelDengsBegin? SharedBigWheelDengsBegin() => instance;

    protected override void Created() => instance = this;

    protected override void Activated()
    {
        doingBigWheelDengsBegin = true;
        this.RestartRoutine(Begin());
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Step;
        foreach (var (index, lamp) in BigWheelDengList.Index())
        {
            lamp.Owner.Active = false;
            (lamp.mStartColorId, lamp.mStartFlash) = (index % Math.Max(1, UIBigWheelManager.instance.bwdColorsConfigList.Count), index % 2 == 1);
        }
        yield return Wait.Step;
        foreach (var lamp in BigWheelDengList)
        {
            lamp.Owner.Active = true;
            lamp.ChangeFlash(false);
            yield return Wait.Seconds(BeginSpeed);
        }
        doingBigWheelDengsBegin = false;
    }
}

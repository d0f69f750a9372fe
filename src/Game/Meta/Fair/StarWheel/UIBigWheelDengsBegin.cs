namespace Tumbleway.Game;

/// <summary>Switches on the lamps of the star wheel.</summary>
public sealed class UIBigWheelDengsBegin : LampStart
{
    public List<UIBigWheelDeng> BigWheelDengList = [];

    private static UIBigWheelDengsBegin? instance;

    public bool doingBigWheelDengsBegin => IsUnderWay;

    public static UIBigWheelDengsBegin? SharedBigWheelDengsBegin() => instance;

    protected override void Created() => instance = this;

    protected override IReadOnlyList<StallLamp> FindLamps()
    {
        foreach (var (place, lamp) in BigWheelDengList.Index())
        {
            Prepare(lamp, place, UIBigWheelManager.instance.bwdColorsConfigList.Count);
        }
        return BigWheelDengList;
    }
}

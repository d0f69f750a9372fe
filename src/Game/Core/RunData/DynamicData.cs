namespace Tumbleway.Game;

/// <summary>The totals of the current run that grow with every step.</summary>
public static class DynamicData
{
    private static MaskedFloat runTime = new();
    private static MaskedFloat runDistance = new();
    private static MaskedFloat runScore = new();
    private static MaskedFloat usePropTime = new();

    public static float RunTime
    {
        get => runTime.Value;
        set => runTime.Value = value;
    }

    public static float RunDistance
    {
        get => runDistance.Value;
        set => runDistance.Value = value;
    }

    public static float RunScore
    {
        get => runScore.Value;
        set => runScore.Value = value;
    }

    public static float UsePropTime
    {
        get => usePropTime.Value;
        set => usePropTime.Value = value;
    }

    /// <summary>How often the hero has been hurt. Who gets up again begins anew.</summary>
    public static int Stumbles { get; set; }

    public static void Clear() => (RunTime, RunDistance, RunScore, UsePropTime, Stumbles) = (0, 0, 0, 0, 0);
}

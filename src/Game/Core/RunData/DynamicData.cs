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

    /// <summary>How often the hero has been hurt. Of whoever has fallen and got up again, only the fall counts.</summary>
    public static int Stumbles { get; set; }

    /// <summary>The <see cref="RunDistance"/> at which it was last.</summary>
    public static float LastStumble { get; private set; }

    /// <summary>How many things that had better not be slashed were thrown from beside the road.</summary>
    public static int Tossed { get; set; }

    public static void Stumble()
    {
        Stumbles++;
        LastStumble = RunDistance;
    }

    public static void Clear() => (RunTime, RunDistance, RunScore, UsePropTime, Stumbles, LastStumble, Tossed) = (0, 0, 0, 0, 0, 0, 0);
}

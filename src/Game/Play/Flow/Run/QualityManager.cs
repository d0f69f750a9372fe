namespace Tumbleway.Game;

/// <summary>Tells whether the game must make do with less content. A desktop never has to, unless a test asks for it.</summary>
public sealed class QualityManager : Component
{
    private const int LowestLevel = 0;
    private const int FullLevel = 3;

    public static bool isLow;
    public static bool isResourceLow;

    public bool isLowTest;

    public static bool IsReduced => isLow || isResourceLow;

    /// <summary>Levels 2 to 5 are the full game.</summary>
    public static void setQuality(int level) => isLow = isResourceLow = DataController.isQualityLow = level is < 2 or > 5;

    public static void SetLowQuality() => setQuality(LowestLevel);

    protected override void Started() => setQuality(isLowTest ? LowestLevel : FullLevel);
}

namespace Tumbleway.RoadPlans;

/// <summary>What a level's three stars take, measured by what an expert does there.</summary>
internal static class StarConditions
{
    // Seconds that one who is hit once may need more than an expert does for a boss, and have the third star. Twice the other leaves the second.
    private const int Haste = 2;
    private const int Patience = 10;

    // Against the clock, where each bump costs seconds: how many leave the second star and the first. The third forgives none.
    private const int BumpsForTwoStars = 3;
    private const int BumpsForOneStar = 7;

    // There, too: one arrow of so many may be missed for three stars, and of so many for two. Who takes none can still arrive in time.
    private const int ArrowsForThreeStars = 10;
    private const int ArrowsForTwoStars = 4;

    /// <summary>Of what there is to be collected.</summary>
    private static readonly float[] Shares = [0.4f, 0.7f, 0.9f];

    /// <param name="expert">An expert's result; 0 if what is laid says it.</param>
    /// <param name="laid">How many things lie there that the level asks for.</param>
    public static int[] Of(LevelType type, int expert, int laid) => type switch
    {
        LevelType.GetPickup or LevelType.GetObstacle or LevelType.Enemy => SharesOf(expert > 0 ? expert : laid),
        LevelType.GetCoins or LevelType.GetScores or LevelType.GetProp => SharesOf(expert),
        LevelType.RunDistance when expert + 1 is var unhurried =>
        [
            unhurried + BumpsForOneStar * ModelLevelMessage.SecondsOfBump + laid * ModelLevelMessage.SecondsOfArrow,
            unhurried + BumpsForTwoStars * ModelLevelMessage.SecondsOfBump + laid / ArrowsForTwoStars * ModelLevelMessage.SecondsOfArrow,
            unhurried + laid / ArrowsForThreeStars * ModelLevelMessage.SecondsOfArrow,
        ],
        LevelType.BuffPropMatch => [3, 2, 1],
        LevelType.BossWar => [ModelLevelMessage.AnyResult, expert + 2 * Patience, expert + ModelLevelMessage.SecondsOfBump + Haste],
        _ => [1, 2, 3],
    };

    private static int[] SharesOf(int all) => Array.ConvertAll(Shares, share => (int)MathF.Round(all * share));
}

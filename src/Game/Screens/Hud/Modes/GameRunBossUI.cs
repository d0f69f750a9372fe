namespace Tumbleway.Game;

/// <summary>Stand-in: what the bosses of this run have given; the bar of a boss is still to come.</summary>
public static class GameRunBossUI
{
    public const int BossPlaces = 4;

    /// <summary>For each boss that was reached, the counts by item id.</summary>
    public static List<Dictionary<int, int>> s_bossCount { get; } = [];

    /// <summary>How many bosses were beaten; after the last place they begin again at the first.</summary>
    public static int s_bossIndex { get; set; }
}

namespace Tumbleway.Game;

/// <summary>
/// What the results of the first games point out, each once: that a run's coins can be doubled, and where the leaderboard is.
/// </summary>
internal static class ResultGuides
{
    private const string RankStepKey = "isCLickRank";
    private const int PointsAtRank = 1;
    private const int HasSeenRank = 2;
    private const int GamesWithOneVideo = 3;
    private const string DoublingKey = "FreeDoubling";
    private const string RankHint = "Rank";

    /// <summary>Whoever ran so far wants to know how far others came.</summary>
    private const int ProudMetres = 800;

    /// <summary>The first doubling of all is free.</summary>
    public static bool OwesDoubling => PlayerUtils.GetBool(DoublingKey, defaultValue: true);

    /// <summary>One video a game is enough for who is new, and the fall has offered that.</summary>
    public static bool MayOfferVideo => Unfolding.Step > GamesWithOneVideo;

    private static bool IsProud => DynamicData.RunDistance > ProudMetres;

    /// <summary>Whether a hand points at the leaderboard: after a good run, and not for ever.</summary>
    public static bool PointAtRank() => PlayerUtils.GetInt(RankStepKey) == PointsAtRank && IsProud && HintAtRank();

    public static bool PointAtRankAfterLevel() => PlayerUtils.GetInt(RankStepKey) == 0 && IsProud && HintAtRank();

    public static void TakeDoubling()
    {
        PlayerUtils.Save(DoublingKey, false);
        PlayerUtils.Save(RankStepKey, Math.Max(PointsAtRank, PlayerUtils.GetInt(RankStepKey)));
    }

    /// <summary>Who comes back from it has seen it, and the keys begin anew at what leads on.</summary>
    public static void OpenRank()
    {
        NoteRankSeen();
        UIRank.Show(true, true, KeyboardControl.Arrive);
    }

    /// <summary>Who has found it needs no hand any more.</summary>
    public static void NoteRankSeen() => PlayerUtils.Save(RankStepKey, HasSeenRank);

    private static bool HintAtRank()
    {
        if (HubGuide.IsRefused(RankHint))
        {
            return false;
        }
        HubGuide.NoteHint(RankHint);
        return true;
    }
}

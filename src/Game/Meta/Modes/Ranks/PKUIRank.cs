namespace Tumbleway.Game;

/// <summary>The leaderboard of races. No race enters anybody, and nothing opens it.</summary>
public sealed class PKUIRank : Panel<PKUIRank>, IPreviewed
{
    public const string c_name = "PKUIRank";

    private const float PodiumDelay = 0.3f;

    /// <summary>It was opened from the result of a run.</summary>
    public static bool m_isClose { get; set; }

    /// <summary>The podium, which comes in a moment later.</summary>
    public SceneObject RewardObj = null!;

    public Label textMyRank = null!;
    public Label textMyScore = null!;

    /// <summary>Only remembers where the player came from.</summary>
    public static void Show(bool isClose) => m_isClose = isClose;

    public void OnClickInstruction() => UIRankRegular.Show();

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        if (m_isClose)
        {
            StageFilm.Stage?.ShowTeam();
        }
    }

    void IPreviewed.Preview()
    {
    }

    protected override void Activated()
    {
        (textMyRank.Text, textMyScore.Text) = ("KeyNoRankData", "KeyNoRankScore");
        this.CallAfter(PodiumDelay, () => RewardObj.Active = true);
    }

    protected override void Deactivated() => RewardObj.Active = false;
}

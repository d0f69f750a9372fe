namespace Tumbleway.Game;

/// <summary>The end of a duel level, and its result: a chest opens, and what it held is the player's already.</summary>
public sealed class GameOverTurnBased : Panel<GameOverTurnBased>, IPreviewed
{
    public const string c_name = "GameOverTurnBased";

    private const float JoySeconds = 1.5f;
    private const float ChestSeconds = 0.7f;
    private const float BetweenDrops = 0.15f;

    public HeroPortrait m_model = null!;
    public ModelView m_animationOpenBox = null!;

    /// <summary>The light out of the open chest.</summary>
    public SceneObject Opened = null!;
    public List<RewardItemUI> m_listReward = [];
    public SceneObject Next = null!;
    public Confetti Joy = null!;

    private IReadOnlyList<Item> drops = [];

    /// <summary>Ends the level. Its result comes when the last show is over.</summary>
    public static void Show(bool isSuccess)
    {
        GameRunTurnBased.instance.OrNull()?.Hide();
        if (isSuccess)
        {
            LevelModelManager.Instance?.PlayFinishAni(isSuccess: true, delay: JoySeconds);
        }
        else
        {
            LevelModelManager.Instance?.End(isWon: false);
        }
    }

    public static void ShowResult(LevelOutcome outcome)
    {
        MusicManager.instance.PlayEnding(outcome.IsWon ? "PKGameOver" : "UIResurrection");
        if (!outcome.IsWon)
        {
            UITurnBasedVSFailure.Show();
        }
        else if (GameHelper.isTurnBasedVS(outcome.LevelID))
        {
            UITurnBasedVSWin.Show();
        }
        else
        {
            OpenChest();
        }
    }

    public static void OpenChest()
    {
        GameHelper.ShowPanelPoor<GameOverTurnBased>(c_name).init();
        Readiness.Show(ChestSeconds);
    }

    public void init()
    {
        RunSettlement.Settle();
        drops = DuelPrize.Drops;
        m_model.Show(GameDataManager.getCurrentRoleId());
        this.RestartRoutine(RefreshAniamtionSuccess1());
    }

    /// <summary>What was in the chest flies to its counters while the way leads on.</summary>
    public void OnClose()
    {
        m_listReward.SendHome(c_name);
        GoHome();
    }

    void IPreviewed.Preview()
    {
        drops = [ItemManager.instance.CloneItem(ItemID.Coin, 80), ItemManager.instance.CloneItem(ItemID.Shield, 1)];
        m_model.Show(RoleManager.FirstRoleId);
        this.RestartRoutine(RefreshAniamtionSuccess1());
    }

    internal static void GoHome() => ModelLevelUIController.ModelLevelImpl.OnGameOver((int)DuelStart.Home);

    private IEnumerator<Wait> RefreshAniamtionSuccess1()
    {
        Next.Active = Opened.Active = false;
        var chest = m_animationOpenBox.Stage.GetInChildren<ClipPlayer>()!;
        chest.Play("drop");
        m_listReward.ForEach(cell => cell.Owner.Active = false);
        yield return Wait.RealSeconds(ChestSeconds);

        chest.Play("burst");
        Opened.Active = true;
        Joy.Play();
        MusicManager.PlayOneShotUI("boxOpenSound1");
        foreach (var (cell, drop) in m_listReward.Zip(drops))
        {
            cell.init(drop);
            cell.Owner.Active = true;
            MusicManager.PlayOneShotUI("count");
            yield return Wait.RealSeconds(BetweenDrops);
        }
        Next.Active = true;
    }
}

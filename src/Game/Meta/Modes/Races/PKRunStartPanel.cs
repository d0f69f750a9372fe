namespace Tumbleway.Game;

/// <summary>Before a race: the hero stands at the line alone, and the player looks at the boards, or starts.</summary>
public sealed class PKRunStartPanel : Panel<PKRunStartPanel>, ILineUp, IPreviewed
{
    public const string c_name = "PKRunStartPanel";

    private const int Heroes = 5;
    private const int DepthAboveTop = 100;
    private const float FlashSeconds = 0.5f;

    /// <summary>How often the player has been how far in front.</summary>
    public Label TotalPrizeCup = null!;

    public Button btn_Skateboard = null!;
    public SceneObject redPoint_Skateboard = null!;

    /// <summary>Shows the board that comes along.</summary>
    public Image BoardPicture = null!;

    private static Action? m_callback;

    /// <summary>The way back has begun.</summary>
    private bool isLeaving;

    /// <summary>The hero stands on the road.</summary>
    public static bool IsShown => UIManager.instance.GetPanel(c_name) is { Active: true };

    private static UIInterface? Run => LTUIInterface.instance.mInf;
    private static ISkateBoardManager? Boards => DataController.instance.SkateBoardMgr;

    /// <param name="callback">Sets the race going. Without one, that of the last call holds.</param>
    public static void Show(Action? callback)
    {
        m_callback = callback ?? m_callback;
        GameHelper.ShowPanelPoor<PKRunStartPanel>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Init();
        MusicManager.PlayOneShotUI("RaceStartUI");
        Run?.ChangeModeByGameMode();
    }

    /// <summary>Two different heroes, counted from 1, and neither is the player's own.</summary>
    public static List<int> getRandomNPCId()
    {
        var others = Enumerable.Range(1, Heroes).Where(hero => hero != GameDataManager.getCurrentRoleIndex() + 1).ToArray();
        Chance.Source.Shuffle(others);
        return [.. others.Take(2)];
    }

    public void Init()
    {
        isLeaving = false;
        TotalPrizeCup.SetNumber(PKGameOver.PKTotalScore);
        if (Boards?.GetData(DataController.instance.CurrentSkateBoard) is { } ridden)
        {
            GameHelper.SetSpriteCustom(BoardPicture, ridden.Icon);
        }
        btn_Skateboard.Owner.Require<Group>().Grey = !UISkateboardUpgrade.IsKnown;
        RefeshSkateBoardRedPoint(0, 0);
    }

    public void OnClickStartGame()
    {
        if (isLeaving || Run is not { } run)
        {
            return;
        }
        run.DestroyAllNpc();
        RunStart.NotePress(RoleManager.instance.ICurrentID);
        List<(SceneObject Rival, string Name)> rivals = [.. getRandomNPCId().Select(hero => (run.OnGetNpc(hero, out var name), name))];
        run.OnStartPKRunCamera_1(isreverse: false);
        run.SetPlayerPKReadyAni();
        close();
        PKRunReady.Show(m_callback, rivals);
    }

    public void OnClickSkateboard()
    {
        if (!isLeaving && UISkateboardUpgrade.MayShow())
        {
            close();
            UISkateboardUpgrade.Show();
        }
    }

    /// <summary>Back to the hub.</summary>
    public void OnClose()
    {
        if (!isLeaving)
        {
            isLeaving = true;
            WhiteScreenUI.Show(callback_menu, FlashSeconds);
        }
    }

    void IPreviewed.Preview() => Init();

    protected override void Created()
    {
        base.Created();
        Boards?.GameGetPieceAndMatEvent += RefeshSkateBoardRedPoint;
    }

    protected override void Destroyed() => Boards?.GameGetPieceAndMatEvent -= RefeshSkateBoardRedPoint;

    private static void close() => GameHelper.HidePanelPoor(c_name);

    private static void callback_menu()
    {
        close();
        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)MenuTarget.HubAfterPause);
    }

    private void RefeshSkateBoardRedPoint(int id, int count) => redPoint_Skateboard.Active = UISkateboardUpgrade.HasReadyBoard;
}

namespace Tumbleway.Game;

/// <summary>One jigsaw at a time: its pieces lie where they belong, a video brings another, and the last one brings the prize to life.</summary>
public sealed class LightPuzzleUI : Panel<LightPuzzleUI>, IPreviewed
{
    public const string c_name = "LightPuzzlePanel";

    private const int DepthAboveTop = 200;

    /// <summary>Seconds for which the whole picture is seen before it turns into the prize.</summary>
    private const float Admired = 1.2f;

    /// <summary>Luma's jigsaw is opened from her, not by leafing.</summary>
    private const int NotLeafedTo = 1;

    public List<PuzzleMsg> m_puzzleMsgs = [];

    /// <summary>The board with the pieces, and the prize that takes its place.</summary>
    public SceneObject m_puzzleParent = null!;

    public SceneObject m_mode = null!;
    public UIModelHelper Prize = null!;
    public Image BoardPrize = null!;

    public Label Name = null!;
    public Slider m_scrollbar = null!;
    public Label m_progressLab = null!;
    public Button m_videoBtn = null!;

    /// <summary>The way on, once the prize is there.</summary>
    public SceneObject Done = null!;

    public SceneObject previousBtn = null!;
    public SceneObject nextBtn = null!;
    public Confetti Sparks = null!;

    private List<Jigsaw> jigsaws = [];
    private int shown;
    private CallBack_Void? oncloseCallback;

    private Jigsaw Shown => jigsaws[shown];

    /// <summary>Opens the jigsaw at that place of its kind; the first unfinished one, if there is none.</summary>
    public static void Show(int showindex, PuzzleType puzzleType, CallBack_Void? closed = null, bool hideChangeBtn = false)
    {
        var puzzles = PuzzleManger.instance.AllOf(puzzleType);
        var first = puzzles.Find(puzzle => puzzle.showIndex == showindex) ?? puzzles.Find(puzzle => !puzzle.isGet()) ?? puzzles[0];
        puzzles.RemoveAll(puzzle => puzzle != first && (hideChangeBtn || (puzzleType == PuzzleType.role && puzzle.showIndex == NotLeafedTo)));
        Open([.. puzzles.Select(puzzle => new PrizeJigsaw(puzzle))], puzzles.IndexOf(first), closed);
    }

    /// <param name="index">Among the boards that are still locked.</param>
    public static void ShowSkateBoard(int index, CallBack_Void? closed = null) => Open(
        [.. DataController.instance.SkateBoardMgr!.LockSkateBoardUIDatas().Select(board => new BoardJigsaw((SkateBoardUIData)board))],
        index, closed);

    public void OnClickNextRole() => Turn(1);

    public void OnClickPreviousRole() => Turn(-1);

    public void ConclickGpFreevideo() => Shown.WatchForPiece(place =>
    {
        Draw();
        if (place >= 0)
        {
            var piece = m_puzzleMsgs[place];
            piece.Snap.Play();
            Sparks.Owner.Position = piece.Owner.Position;
            Sparks.Play();
            MusicManager.PlayOneShotUI("goalReward");
        }
        if (Shown.IsFull)
        {
            m_videoBtn.Owner.Active = false;
            this.CallAfter(Admired, Refresh);
        }
    });

    /// <summary>Who doesn't wait for the prize has it all the same.</summary>
    public void OnClose()
    {
        Shown.Finish();
        GameHelper.HidePanelPoor(c_name);
        (var closed, oncloseCallback) = (oncloseCallback, null);
        closed?.Invoke();
    }

    void IPreviewed.Preview()
    {
        var puzzle = PuzzleManger.instance.AllOf(PuzzleType.role)[1];
        foreach (var piece in puzzle.groupItems.Take(5))
        {
            ItemManager.instance.AddItem(piece, 2);
        }
        ItemManager.instance.AddItem(puzzle.groupItems[6], 1);
        Show(puzzle.showIndex, PuzzleType.role);
    }

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPreviousRole, OnClickNextRole);
    }

    private static void Open(List<Jigsaw> all, int first, CallBack_Void? closed)
    {
        var panel = GameHelper.ShowPanelPoor<LightPuzzleUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.jigsaws, panel.shown, panel.oncloseCallback) = (all, Math.Clamp(first, 0, all.Count - 1), closed);
        panel.previousBtn.Active = panel.nextBtn.Active = all.Count > 1;
        panel.Refresh();
        MusicManager.instance.PlayAudioNew("LightPuzzleUI");
    }

    private void Turn(int step)
    {
        if (jigsaws.Count > 1)
        {
            Shown.Finish();
            shown = (shown + step + jigsaws.Count) % jigsaws.Count;
            Refresh();
        }
    }

    private void Refresh()
    {
        Shown.Finish();
        Draw();
    }

    private void Draw()
    {
        var isGot = Shown.IsGot;
        (m_puzzleParent.Active, m_mode.Active) = (!isGot, isGot);
        Name.Text = Shown.Name;
        var complete = 0;
        foreach (var (place, piece) in m_puzzleMsgs.Index())
        {
            var (held, amount) = (Shown.Held(place), Shown.Amount(place));
            piece.Init(Shown.Picture, place, held, amount);
            complete += isGot || held >= amount ? 1 : 0;
        }
        (m_scrollbar.Max, m_scrollbar.Value) = (Shown.Pieces.Count, complete);
        m_progressLab.Text = $"{complete}/{Shown.Pieces.Count}";
        m_videoBtn.Owner.Active = !isGot;
        Done.Active = isGot;
        m_videoBtn.OfferVideo(UniversalVideoManager.isAdsOpen(CommonVideoType.SkateboardPieces), "PuzzleWatch");
        if (isGot)
        {
            ShowPrize();
        }
    }

    private void ShowPrize()
    {
        var puzzle = (Shown as PrizeJigsaw)?.Puzzle;
        Prize.Owner.Active = puzzle is not null;
        BoardPrize.Owner.Active = puzzle is null;
        BoardPrize.Sprite = Shown.Picture;
        if (puzzle is not null)
        {
            Prize.init(puzzle.Iitem);
        }
    }
}

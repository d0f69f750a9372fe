namespace Tumbleway.Game;

/// <summary>
/// One jigsaw at a time: its pieces lie where they belong, a video brings another, and the last one brings the prize to life.
/// </summary>
public sealed class LightPuzzleUI : Panel<LightPuzzleUI>, IPreviewed
{
    public const string c_name = "LightPuzzlePanel";

    private const int DepthAboveTop = 200;

    /// <summary>Seconds for which the whole picture is seen before it turns into the prize.</summary>
    private const float Admired = 1.2f;

    /// <summary>Seconds until the pieces that were found show themselves to who comes for the first time.</summary>
    private const float Arrived = 0.6f;

    private const string KnownKey = "JigsawsKnown";

    /// <summary>Luma's jigsaw is opened from her, not by leafing.</summary>
    private const int NotLeafedTo = 1;

    public List<PuzzleMsg> m_puzzleMsgs = [];

    /// <summary>The board with the pieces, and the prize that takes its place.</summary>
    public SceneObject m_puzzleParent = null!;

    public SceneObject m_mode = null!;
    public UIModelHelper Prize = null!;
    public BoardStand BoardPrize = null!;

    public Label Name = null!;

    /// <summary>What the full picture brings.</summary>
    public Label Promise = null!;

    public Slider m_scrollbar = null!;
    public Label m_progressLab = null!;
    public Button m_videoBtn = null!;

    /// <summary>The way on without a video.</summary>
    public Button Decline = null!;

    /// <summary>Puts a skateboard together.</summary>
    public SceneObject m_unlockBtn = null!;

    /// <summary>The way on, once the prize is there.</summary>
    public SceneObject Done = null!;

    public SceneObject previousBtn = null!;
    public SceneObject nextBtn = null!;
    public Confetti Sparks = null!;

    /// <summary>The row of boxes that <see cref="OnResult"/> draws from.</summary>
    public int testId = 1;

    private List<Jigsaw> jigsaws = [];
    private int shown;
    private CallBack_Void? oncloseCallback;

    /// <summary>The player has already asked for a full board to be put together.</summary>
    private bool isJoining;

    private Jigsaw Shown => jigsaws[shown];

    /// <summary>The first visit is for looking: at the pieces that were found, and at what they will bring. Videos come later.</summary>
    private static bool IsKnown
    {
        get => PlayerUtils.GetBool(KnownKey);
        set => PlayerUtils.Save(KnownKey, value);
    }

    /// <summary>Opens the jigsaw at that place of its kind; the first unfinished one, if there is none.</summary>
    public static void Show(int showindex, PuzzleType puzzleType, CallBack_Void? closed = null, bool hideChangeBtn = false)
    {
        var puzzles = PuzzleManger.instance.AllOf(puzzleType);
        var first = puzzles.Find(puzzle => puzzle.showIndex == showindex) ?? puzzles.Find(puzzle => !puzzle.isGet()) ?? puzzles[0];
        puzzles.RemoveAll(
            puzzle => puzzle != first && (hideChangeBtn || (puzzleType == PuzzleType.role && puzzle.showIndex == NotLeafedTo)));
        Open([.. puzzles.Select(puzzle => new PrizeJigsaw(puzzle))], puzzles.IndexOf(first), closed);
    }

    /// <param name="index">Among the boards that are still locked.</param>
    /// <param name="joins">Its pieces are all there, and become the board before the player's eyes.</param>
    public static void ShowSkateBoard(int index, CallBack_Void? closed = null, bool joins = false) => Open(
        [.. DataController.instance.SkateBoardMgr!.LockSkateBoardUIDatas().Select(board => new BoardJigsaw((SkateBoardUIData)board))],
        index, closed, joins);

    public void OnClickNextRole() => Turn(1);

    public void OnClickPreviousRole() => Turn(-1);

    public void ConclickGpFreevideo() => Shown.WatchForPiece(place =>
    {
        Draw();
        if (place >= 0)
        {
            PointOut(place);
        }
        if (Shown is { IsFull: true, FinishesByItself: true })
        {
            m_videoBtn.Owner.Parent!.Active = false;
            this.CallAfter(Admired, () => Refresh());
        }
    });

    public void OnClickUnlock()
    {
        isJoining = false;
        if (Shown.Finish())
        {
            Draw();
            Shown.Welcome();
        }
    }

    /// <summary>Gives what a box can hold; only developers ask for it.</summary>
    public void OnResult()
    {
        if (!Shown.IsGot)
        {
            BoxPuzzleManger.instance.ForBoxes(testId)?.Roll();
            Refresh();
        }
    }

    public void OnClose()
    {
        Leave();
        IsKnown = true;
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

    private static void Open(List<Jigsaw> all, int first, CallBack_Void? closed, bool joins = false)
    {
        var panel = GameHelper.ShowPanelPoor<LightPuzzleUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.jigsaws, panel.shown, panel.oncloseCallback) = (all, Math.Clamp(first, 0, all.Count - 1), closed);
        panel.isJoining = joins;
        panel.previousBtn.Active = panel.nextBtn.Active = all.Count > 1;
        MusicManager.instance.PlayAudioNew("LightPuzzleUI");
        panel.LookAt();
        if (joins)
        {
            panel.CallAfter(Admired, panel.OnClickUnlock);
        }
        var found = Enumerable.Range(0, panel.Shown.Pieces.Count).FirstOrDefault(place => panel.Shown.Held(place) > 0, -1);
        if (!IsKnown && found >= 0)
        {
            panel.CallAfter(Arrived, () => panel.PointOut(found));
        }
    }

    private void PointOut(int place)
    {
        var piece = m_puzzleMsgs[place];
        piece.Snap.Play();
        Sparks.Owner.Position = piece.Owner.Position;
        Sparks.Play();
        MusicManager.PlayOneShotUI("goalReward");
    }

    private void Turn(int step)
    {
        if (jigsaws.Count < 2)
        {
            return;
        }
        Leave();
        if (Shown is PrizeJigsaw { Puzzle: { PuzzleType: PuzzleType.role, showIndex: NotLeafedTo } })
        {
            jigsaws.RemoveAt(shown);
            shown -= step > 0 ? 1 : 0;
        }
        shown = (shown + step + jigsaws.Count) % jigsaws.Count;
        LookAt();
    }

    /// <summary>Who doesn't wait for the prize has it all the same.</summary>
    private void Leave()
    {
        this.StopAllRoutines();
        this.CancelCall(nameof(OnClickUnlock));
        if (Shown.FinishesByItself || isJoining)
        {
            Shown.Finish();
        }
        isJoining = false;
    }

    private void LookAt()
    {
        if (!Refresh())
        {
            Shown.Greet();
        }
    }

    /// <returns>Whether the picture has just come to life.</returns>
    private bool Refresh()
    {
        var hasCome = Shown.FinishesByItself && Shown.Finish();
        Draw();
        if (hasCome)
        {
            Shown.Welcome();
        }
        return hasCome;
    }

    private void Draw()
    {
        var isGot = Shown.IsGot;
        (m_puzzleParent.Active, m_mode.Active) = (!isGot, isGot);
        Name.Text = Shown.Name;
        Promise.Text = GameHelper.Format("PuzzleBrings", GameHelper.GetStrByCHS(Shown.Name));
        Promise.Owner.Active = !isGot;
        var (needed, found, whole) = (0, 0, 0);
        foreach (var (place, piece) in m_puzzleMsgs.Index())
        {
            var (held, amount) = (Shown.Held(place), Shown.Amount(place));
            piece.Home.ItemId = Shown.Pieces[place];
            piece.Init(Shown.Picture, place, held, amount, Shown.IsNew(place));
            Shown.NoteSeen(place);
            needed += amount;
            found += isGot ? amount : Math.Min(held, amount);
            whole += isGot || held >= amount ? 1 : 0;
        }
        (m_scrollbar.Max, m_scrollbar.Value) = (needed, found);
        m_progressLab.Text = GameHelper.Reached(whole, m_puzzleMsgs.Count);
        var isReady = !isGot && Shown is { IsFull: true, FinishesByItself: false };
        m_unlockBtn.Active = isReady && !isJoining;
        m_videoBtn.Owner.Parent!.Active = !isGot && !isReady;
        Done.Active = isGot;
        m_videoBtn.OfferVideo(UniversalVideoManager.isAdsOpen(CommonVideoType.SkateboardPieces), "PuzzleWatch");
        m_videoBtn.Owner.Active = IsKnown;
        Decline.DressWayOn(refuses: IsKnown);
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
        if (puzzle is not null)
        {
            Prize.init(puzzle.Iitem);
        }
        else
        {
            BoardPrize.Show(((BoardJigsaw)Shown).Board);
        }
    }
}

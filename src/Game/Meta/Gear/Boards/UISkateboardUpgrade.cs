namespace Tumbleway.Game;

/// <summary>The skateboards: all in a list, and the chosen one large, with what it does, its jigsaw or its next level.</summary>
public sealed class UISkateboardUpgrade : Panel<UISkateboardUpgrade>, IPreviewed
{
    public const string c_name = "UISkateboardUpgrade";

    private const int SparksPerPurchase = 6;
    private const int RankBoard = 7043;
    private const int RaceMode = (int)GameModel.Race;

    public List<UISkateboardItem> m_SkateboardItemList = [];
    public Label TextName = null!;
    public Hop nameHop = null!;

    /// <summary>Where to get a board that is locked.</summary>
    public Label TextSource = null!;
    public UILevelStar level = null!;
    public BenefitRow score = null!;

    /// <summary>How near the shown board comes to the best score of all boards, now and at its next level.</summary>
    public Slider ScoreNow = null!;
    public Slider ScoreNext = null!;

    public BenefitRow skill = null!;

    /// <summary>Opens and closes <see cref="skillInfo"/>.</summary>
    public Button btn_Skill = null!;

    /// <summary>Tells of the board's knack.</summary>
    public SceneObject skillInfo = null!;
    public Label skillName = null!;
    public Label skillDesc = null!;
    public Label skillLevel = null!;

    /// <summary>One for each level that the knack can have.</summary>
    public UILevelStar skillPips = null!;

    /// <summary>The jigsaw of a locked board: a tile for each piece that isn't found yet.</summary>
    public SceneObject jigsaw = null!;
    public Image picture = null!;
    public List<SceneObject> missingPieces = [];
    public Label pieceCount = null!;

    /// <summary>Marks the jigsaw of a board that can be taken.</summary>
    public SceneObject newPiece = null!;

    public Button btn_Equip = null!;
    public ButtonPayConfig btn_Buy = null!;
    public Button btn_FragUnLock = null!;

    /// <summary>To the leaderboard, for the board that is won there.</summary>
    public SceneObject btn_GoRank = null!;

    public BoardStand view = null!;
    public Turntable imageDragCtrl = null!;
    public Hop modelHop = null!;
    public TutorialPointer _pointer = null!;
    public FlyIn sparks = null!;
    public Confetti celebration = null!;

    private List<ISkateBoardUIData> skateboardLst = [];
    private int curIndex;

    /// <summary>The position of the shown board.</summary>
    public int CurIndex
    {
        get => curIndex;
        set
        {
            curIndex = (value + skateboardLst.Count) % skateboardLst.Count;
            nameHop.Play();
            skillInfo.Active = false;
            btn_Buy.OfferNext();
            imageDragCtrl.TurnBack();
            view.Show(Shown);
            Refresh();
        }
    }

    /// <summary>The player has ridden a board.</summary>
    public static bool IsKnown => Gameplay?.IsTutorSlideGame() == true;

    /// <summary>A board waits to be taken.</summary>
    public static bool HasReadyBoard => IsKnown && Boards.GetDataList().Exists(UISkateboardItem.IsReady);

    private static ISkateBoardManager Boards => DataController.instance.SkateBoardMgr!;
    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    private SkateBoardUIData Shown => (SkateBoardUIData)skateboardLst[curIndex];

    public static void Show(CallBack_Void? callback = null)
    {
        GameHelper.ShowPanelPoor<UISkateboardUpgrade>(c_name).Open();
        callback?.Invoke();
    }

    /// <summary>Who has never ridden a board is told to do so first.</summary>
    public static bool MayShow()
    {
        if (!IsKnown)
        {
            GameHelper.ShowRefusal("游戏中使用滑板后解锁");
        }
        return IsKnown;
    }

    /// <summary>The hand shows the way to the first upgrade, as soon as it can be paid.</summary>
    public static bool IsGuideDue() => Gameplay?.IsNeedTutorSlideUI() == true
        && Boards.GetData(DataController.instance.CurrentSkateBoard)?.NextLevelData is { } next
        && PayConfigManager.getPayConfig(next.LevelUpPayID) is { } price
        && GameHelper.isEnough(price);

    public void OnClose()
    {
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.SkateboardsClosed);
        GameHelper.HidePanelPoor(c_name);
        if (GameDataManager.GetCurrentGameMode() == RaceMode)
        {
            PKRunStartPanel.Show(null);
        }
        else
        {
            UIMain.ShowAgain();
        }
    }

    public void OnClickPrevious() => CurIndex--;

    public void OnClickNext() => CurIndex++;

    public void OnClickEquip()
    {
        Boards.SetCurrent(Shown.Id);
        GameHelper.ShowAlertTip("装备成功");
        MusicManager.PlayOneShotUI("boardOn");
        modelHop.Play();
        Refresh();
    }

    public void OnClickBuy()
    {
        var (board, isNew) = (Shown, !Shown.IsUnlock);
        if (board.IsLevelMax)
        {
            return;
        }

        var (reason, price) = isNew ? (DealReason.Unlock, board.UnlockPayID) : (DealReason.Upgrade, board.NextLevelData!.LevelUpPayID);
        GameHelper.AskAndPay(board, new Deal(reason, price, board.Level + 1), paid =>
        {
            if (!isNew && Gameplay?.IsNeedTutorSlideUI() == true)
            {
                Gameplay.EndTutorSlideUI();
                _pointer.Hide();
            }
            if (paid && isNew)
            {
                UIUnlocked.Welcome(ItemManager.instance.GetItem(board.Id));
            }
            if (paid)
            {
                Celebrate(isNew);
            }
        });
    }

    /// <summary>To the board's jigsaw.</summary>
    public void OnClickFragButton() => OpenJigsaw(joins: false);

    public void OnClickAssemble() => OpenJigsaw(joins: true);

    public void OnClickBtnSkill() => skillInfo.Active = !skillInfo.Active;

    public void OnClickGoRankUI() => UIRank.Show(false, true, Refresh);

    /// <summary>Redraws everything but the model.</summary>
    public void Refresh()
    {
        for (var i = 0; i < m_SkateboardItemList.Count; i++)
        {
            m_SkateboardItemList[i].Owner.Active = i < skateboardLst.Count;
            if (i < skateboardLst.Count)
            {
                m_SkateboardItemList[i].Refresh(skateboardLst[i], i);
                m_SkateboardItemList[i].ClickOnAction(curIndex);
            }
        }
        RefreshBasicInfo();
        RefreshSkateboardAttrLst();
        RefreshJigsaw();
        OnRefreshTutorial();
    }

    void IPreviewed.Preview() => Open();

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPrevious, OnClickNext);
    }

    /// <summary>For developers: G gives parts, C coins and D diamonds.</summary>
    protected override void Step()
    {
        if (Device.HasDeveloperTools)
        {
            GiveWhen(Key.G, SkateBoardManager.LvUpMaterial, 1000);
            GiveWhen(Key.C, (int)ItemID.Coin, 10000);
            GiveWhen(Key.D, (int)ItemID.Diamond, 1000);
        }

        void GiveWhen(Key key, int itemId, int count)
        {
            if (Input.WasPressed(key))
            {
                ItemManager.instance.AddItem(itemId, count);
                Refresh();
            }
        }
    }

    private void Open()
    {
        skateboardLst = Boards.GetDataList();
        celebration.Stop();
        CurIndex = Math.Max(0, skateboardLst.FindIndex(board => board.IsCurrent()));
    }

    private void RefreshBasicInfo()
    {
        var board = Shown;
        TextName.Text = board.Name;
        TextSource.Owner.Active = !board.IsUnlock;
        TextSource.Text = Boards.CkeckSkateBoardCollectFull(board) ? "BoardPiecesThere" : board.Source;
        level.Owner.Active = board.IsUnlock;
        level.init(board.Level, 0, board.MaxLevel);

        btn_Equip.Owner.Active = board.IsUnlock;
        btn_GoRank.Active = !board.IsUnlock && board.Id == RankBoard;
        if (board.IsCurrent())
        {
            btn_Equip.Dress(Toll.Wish, "UISkateboard_Equiped", "check");
        }
        else
        {
            btn_Equip.Dress(Toll.Free, "UISkateboard_Equip");
        }
        ShowPrice();
    }

    private void ShowPrice()
    {
        var board = Shown;
        var price = PayConfigManager.getPayConfig(board.IsUnlock ? board.NextLevelData?.LevelUpPayID ?? 0 : board.UnlockPayID);
        if (board.IsLevelMax)
        {
            btn_Buy.ShowTopLevel();
        }
        else
        {
            // Whose pieces are all there is put together for nothing.
            btn_Buy.Owner.Active = board.IsUnlock || (board.UnlockPayID > 0 && !Boards.CkeckSkateBoardCollectFull(board));
            if (btn_Buy.Owner.Active)
            {
                btn_Buy.init(price, static () => true, board.IsUnlock ? "CollectUpgrade" : "KeyUnlockButton");
            }
        }
    }

    private void RefreshSkateboardAttrLst()
    {
        var board = Shown;
        var next = board.IsUnlock ? board.NextLevelData?.GetAttrs() : null;
        ShowRow(score, 0);
        ShowRow(skill, 1);
        ScoreNow.Max = ScoreNext.Max = skateboardLst.Max(static board => ScoreIn(board.TopLevelData));
        ScoreNow.Value = ScoreIn(board.CurrentLevelData ?? board.NextLevelData);
        ScoreNext.Value = ScoreIn(board.NextLevelData);
        RefreshSkillInfo();

        void ShowRow(BenefitRow row, int position)
        {
            var attribute = board.AttrData.ElementAtOrDefault(position);
            row.Owner.Active = attribute is not null;
            if (attribute is not null)
            {
                var after = next?.ElementAtOrDefault(position) is { } level ? (attribute with { Value = level.value }).Amount : null;
                row.Show(new Benefit(attribute.Icon, attribute.Name, attribute.Amount), after);
            }
        }
    }

    private static float ScoreIn(SkateBoardLevelData? level) =>
        level?.GetAttrs().Find(static attribute => attribute.Id == (int)SkateBoardAttr.ScoreRate)?.value ?? 1;

    private void RefreshSkillInfo()
    {
        var board = Shown;
        btn_Skill.Owner.Active = board.AttrData.Count > 1;
        skillInfo.Active &= btn_Skill.Owner.Active;
        if (board.AttrData is [_, var knack, ..])
        {
            GameHelper.SetSpriteCustom(btn_Skill.Owner.Child("Icon")?.Get<Image>(), knack.Icon);
            btn_Skill.Owner.Child("Text")?.Get<Label>()?.Text = knack.Name;
            (btn_Skill.Owner.Require<Group>().Grey, skillInfo.Require<Group>().Grey) = (!board.IsUnlock, !board.IsUnlock);
            (skillName.Text, skillDesc.Text) = (knack.Name, GameHelper.Format(knack.Desc, knack.Value));
            skillLevel.Text = $"LV.{knack.CurSkillLevel}";
            skillPips.init(board.SkillLevel, 0, board.SkillMaxLevel);
        }
    }

    /// <summary>The pieces that were found lie face up.</summary>
    private void RefreshJigsaw()
    {
        var board = Shown;
        var isFull = Boards.CkeckSkateBoardCollectFull(board);
        jigsaw.Active = !board.IsUnlock && board.Pieces.Count > 0;
        btn_FragUnLock.Owner.Active = jigsaw.Active && isFull;
        if (!jigsaw.Active)
        {
            return;
        }

        GameHelper.SetSpriteCustom(picture, board.Icon);
        var found = board.Pieces.ConvertAll(piece => ItemManager.instance.GetItem(piece).Count > 0);
        for (var i = 0; i < missingPieces.Count; i++)
        {
            missingPieces[i].Active = !found.ElementAtOrDefault(i);
        }
        pieceCount.Text = $"{found.Count(isFound => isFound)}/{found.Count}";
        newPiece.Active = UISkateboardItem.IsReady(board);
    }

    private void OpenJigsaw(bool joins)
    {
        var board = Shown;
        LightPuzzleUI.ShowSkateBoard(Boards.LockSkateBoardUIDatas().IndexOf(board), () =>
        {
            if (board.IsUnlock)
            {
                Celebrate(isNew: true);
            }
            else
            {
                Refresh();
            }
        }, joins);
    }

    private void OnRefreshTutorial()
    {
        _pointer.Hide();
        if (Shown.IsCurrent() && IsGuideDue())
        {
            _pointer.ShowPointerOver(btn_Buy.Owner, new Vector2(104, 40));
        }
    }

    private void Celebrate(bool isNew)
    {
        if (isNew)
        {
            // Whoever gets a board wants to ride it.
            Boards.SetCurrent(Shown.Id);
            celebration.Play();
            MusicManager.PlayOneShotUI("boardReady");
            Finish();
            return;
        }

        ShowPrice();
        btn_Buy.TickOff();
        var goal = level.m_listBlood[Math.Min(Shown.Level, level.m_listBlood.Count) - 1].Owner;
        sparks.Owner.Position = goal.Position;
        (sparks.From, sparks.Catch) = (btn_Buy.Owner.Layout(), goal.GetOrAdd<Hop>());
        sparks.Play(SparksPerPurchase);
        this.CallAfter(FlyIn.FlightSeconds, Finish);

        void Finish()
        {
            Refresh();
            modelHop.Play();
        }
    }
}

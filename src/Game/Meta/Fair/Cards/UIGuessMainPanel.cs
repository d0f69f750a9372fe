namespace Tumbleway.Game;

/// <summary>Echo's High or Low: each right guess about the next card lights a star, and a full row of them wins the prize.</summary>
public sealed class UIGuessMainPanel : StarStall, IPreviewed
{
    public const string Name = "UIGuessMainPanel";

    private const string Lose = "Lose";
    private const string Exit = "Exit";

    private const int LowestHigh = 6;
    private const int Highest = 10;

    /// <summary>For which a result is looked at, in seconds.</summary>
    private const float ResultSeconds = 1.5f;

    public BigOrSmallButton m_BigButton = new();
    public BigOrSmallButton m_SmallButton = new();
    public SceneObject StartButtonObj = null!;

    /// <summary>The signs of a right and of a wrong guess, which slide in.</summary>
    public LTAnimation JiangLiFanBeiObj = null!;
    public LTAnimation DeFenQingLingObj = null!;

    public GuessRewardInfo m_RewardInfo = new();
    public GuessDaiBiInfo m_TopInfo = new();
    public GuessAlertPanel m_AlertPanel = new();
    public GuessWinPanel m_BigWinPanel = new();
    public GuessRefreshLine m_RefreshLine = new();
    public PuKePai Card = null!;

    /// <summary>What Echo says: the rule, the question, or where the next ticket comes from.</summary>
    public Label Ask = null!;

    /// <summary>The host leans over to look at the card.</summary>
    public LTAnimation Peek = null!;

    // Steps of a change: of the light round the two answers, of the lamps, and of the card.
    public int EdgeFlashSpeed = 60;
    public int PaoMaDengSpeed = 30;
    public int PuKePaiSpeed = 16;

    /// <summary>A burst at each guess.</summary>
    public bool UseHitwave = true;
    public Confetti Hitwave = null!;

    private static UIGuessMainPanel? instance;

    private readonly AnswerLight light;
    private int curlevel;
    private bool gamePause;
    private string alert = "";
    private (Item Item, string Words)? won;

    public UIGuessMainPanel() => light = new(this);

    public GuessState guessState { get; private set; }
    public GuessResult guessResult { get; private set; }
    public int randNumber { get; private set; }
    public int paomadengcount { get; set; }
    public int pukepaicount { get; private set; }

    /// <summary>The card has come round.</summary>
    public bool IsResultShown { get; private set; }

    protected override bool CanRefresh => guessState is not (GuessState.Choosed or GuessState.Refreshing) && OtherPrize is not null;

    protected override int? OtherPrize => Manager.Other?.rewarditem_id;

    protected override (SceneObject, Label) RefreshOffer => (m_RefreshLine.RefreshLineObj, m_RefreshLine.daibi_num);

    protected override Image Picture => m_RewardInfo.RewardItem;

    protected override SceneObject Shaken => fivestarObj.Owner.Parent!;

    private static UIGuessManager Manager => UIGuessManager.instance;

    private static GuessConfig Game => Manager.Game!;

    private static ItemManager Items => ItemManager.instance;

    private static bool AreLampsLit => PaoMaDengsBegin.SharedPaoMaDengsBegin()?.doingPaoMaDengsBegin == false;

    private static GuessTheSizeAudioManager? Sounds => GuessTheSizeAudioManager.SharedGuessTheSizeAudioManager();

    public static UIGuessMainPanel? SharedGuessTheSizeMain() => instance;

    /// <summary>Nothing is dealt to who can't guess.</summary>
    public void OnStartClick()
    {
        if (guessState != GuessState.ChooseStart)
        {
            return;
        }
        if (!Game.CanBePaid)
        {
            StartButtonObj.Get<HeadShake>()?.Play();

            // It says already that a ticket is missing.
            Ask.Owner.Parent!.Require<Hop>().Play();
            return;
        }

        StartButtonObj.Active = false;
        ChangeGuessState(GuessState.Choosing);
        ResetButtons();
        Peek.startIntro(force: true);
        MusicManager.PlayOneShotUI("guessGiggle", Chance.Range(0, 2));
        if (Manager.HasLost(Game, curlevel))
        {
            ShowAlertPanelObj(Lose);
        }
    }

    public void OnBigClick() => OnBigOrSmallClick(m_BigButton, m_SmallButton);

    public void OnSmallClick() => OnBigOrSmallClick(m_SmallButton, m_BigButton);

    public void ChangeGuessState(GuessState newState)
    {
        (guessState, pukepaicount, IsResultShown) = (newState, 0, false);
        Ask.Owner.Parent!.Active = true;
        if (newState == GuessState.Choosing)
        {
            JiangLiFanBeiObj.Owner.Active = DeFenQingLingObj.Owner.Active = false;
        }
    }

    /// <param name="type">"Lose" after a wrong guess, "Exit" before leaving.</param>
    public void ShowAlertPanelObj(string type)
    {
        (gamePause, alert) = (true, type);
        var wasJustWrong = type == Lose && guessResult == GuessResult.Lose;
        m_AlertPanel.Show(Game, curlevel, hasLost: type == Lose, title: wasJustWrong ? "LevelTried" : "GuessTitle");
    }

    public void OnAlertContinueClick()
    {
        if (alert == Lose && Game.coutinue_itemnum > 0 && !Items.UseItem(Game.continue_itemid, Game.coutinue_itemnum))
        {
            m_AlertPanel.SecondLine_LoseObj.Get<HeadShake>()?.Play();
            return;
        }
        CloseAlert();
        ShowHoldings();
    }

    public void OnAlertExitClick()
    {
        GameHelper.HidePanelPoor(Name, isDestroy: true);
        SelectModelUI.s_instance.OrNull()?.Refresh();
    }

    public void OnCloseClick()
    {
        if (guessState is GuessState.Choosed or GuessState.Refreshing)
        {
            return;
        }
        if (Game.KeepsStars || curlevel == 0)
        {
            OnAlertExitClick();
        }
        else
        {
            ShowAlertPanelObj(Exit);
        }
    }

    /// <summary>The back key: out of the prize, or out of the stall, after a question where stars would be lost.</summary>
    public void OnClose()
    {
        if (m_BigWinPanel.BigWinPanelObj.Active)
        {
            OnBigWinOKClick();
        }
        else if (m_AlertPanel.AlertPanelObj.Active)
        {
            OnAlertExitClick();
        }
        else
        {
            OnCloseClick();
        }
    }

    public void OnBigWinOKClick()
    {
        if (won is var (item, _))
        {
            UIManager.instance.Prizes.Send(item.itemId, item.Count, m_BigWinPanel.RewardItem_sprite.Layout);
        }
        m_BigWinPanel.BigWinPanelObj.Active = gamePause = false;
        if (Game.IsWon)
        {
            Exchange();
        }
        else
        {
            init();
        }
    }

    public void ShowBigWinPanelObj()
    {
        gamePause = m_BigWinPanel.BigWinPanelObj.Active = true;
        Joy.Play();
        MusicManager.instance.PlayGetReward();
    }

    void IPreviewed.Preview()
    {
        Items.AddItem(Game.use_itemid, 5);
        init();
        OnStartClick();
        this.CallAfter(2, OnBigClick);
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    protected override void Activated()
    {
        if (Manager.curcompetition_version_guessconfigList.Count == 0)
        {
            Manager.init(UIGuessManager.CardStall);
        }
        init();
        if (Game.IsWon)
        {
            Exchange();
        }
    }

    protected override void Step()
    {
        if (gamePause || guessState is not (GuessState.ChooseStart or GuessState.Choosing))
        {
            return;
        }
        paomadengcount = paomadengcount + 1 > PaoMaDengSpeed ? 0 : paomadengcount + 1;
        pukepaicount = pukepaicount + 1 > PuKePaiSpeed ? 0 : pukepaicount + 1;
        if (guessState == GuessState.Choosing)
        {
            light.Swing();
        }
    }

    protected override void ChooseOther()
    {
        ChangeGuessState(GuessState.Refreshing);
        Manager.Exchange();
    }

    protected override void init()
    {
        ChangeGuessState(GuessState.ChooseStart);
        (paomadengcount, pukepaicount, gamePause, won) = (0, 0, false, null);
        JiangLiFanBeiObj.Owner.Active = DeFenQingLingObj.Owner.Active = false;
        ResetButtons();
        curlevel = Manager.StarsOf(Game);
        fivestarObj.Build(Game.StarCount);
        fivestarObj.Light(curlevel);

        var prize = Items.GetItem(Game.rewarditem_id);
        m_RewardInfo.RewardName.Text = m_BigWinPanel.RewardItemName.Text = prize.name;
        m_RewardInfo.NumLabel.SetNumber(Game.StarCount);
        foreach (var picture in (Image[])[m_RewardInfo.RewardItem, m_BigWinPanel.RewardItem_sprite])
        {
            ImageUtil.SetSprite(picture, prize.PictureIn(0));
        }

        ShowHoldings();
        m_AlertPanel.AlertPanelObj.Active = m_BigWinPanel.BigWinPanelObj.Active = false;
        ShowPrizes();
    }

    private void ShowHoldings()
    {
        ImageUtil.SetSprite(m_TopInfo.daibi_sprite, Items.GetItem(Game.use_itemid).spriteName);
        m_TopInfo.daibi_num.SetNumber(Items.GetItem(Game.use_itemid).Count);
    }

    private void ResetButtons()
    {
        var isStart = guessState == GuessState.ChooseStart;
        StartButtonObj.Active = isStart;
        StartButtonObj.Require<Button>().ShowToll(Game.CanBePaid ? Toll.Gift : Toll.TooMuch);
        Ask.Text = !isStart ? "GuessAsk"
            : !Game.CanBePaid ? "GuessNoTicket"
            : Game.StarCount == 1 ? GameHelper.Format("GuessRuleOnce", Game.use_itemnum)
            : GameHelper.Format("GuessRule", Game.StarCount, Game.use_itemnum);
        light.Reset(areOffered: !isStart);
    }

    private void OnBigOrSmallClick(BigOrSmallButton pressed, BigOrSmallButton other)
    {
        if (guessState != GuessState.Choosing || gamePause)
        {
            pressed.ButtonObj.Owner.GetOrAdd<HeadShake>().Play();
            return;
        }
        if (!AreLampsLit)
        {
            this.RestartRoutine(GuessOnceLit(pressed, other));
            return;
        }
        if (Manager.Guess(curlevel, out won) is not { } result)
        {
            pressed.ButtonObj.Owner.Get<HeadShake>()?.Play();
            Host.Act("Sigh", 1);
            GameHelper.ShowRefusal("GuessNoTicket");
            return;
        }

        guessResult = result;
        curlevel += result == GuessResult.Lose ? 0 : 1;
        var isHigh = pressed == m_BigButton == (result != GuessResult.Lose);
        randNumber = isHigh ? Chance.Range(LowestHigh, Highest + 1) : Chance.Range(1, LowestHigh);
        light.StandOn(pressed);
        ChangeGuessState(GuessState.Choosed);
        ShowHoldings();
        Template.Require("UI/FlyDaiBi").Copy(Owner).Require<FlyDaiBi>()
            .Fly(m_TopInfo.daibi_sprite.Sprite, m_TopInfo.daibi_sprite.Owner, Card.Owner);
        if (UseHitwave)
        {
            Hitwave.Play();
        }
        this.StartRoutine(TouchDown(pressed, other));
    }

    /// <summary>A quick guess counts as soon as the lamps are on.</summary>
    private IEnumerator<Wait> GuessOnceLit(BigOrSmallButton pressed, BigOrSmallButton other)
    {
        yield return Wait.Until(static () => AreLampsLit);
        OnBigOrSmallClick(pressed, other);
    }

    /// <summary>The card turns over, the result is seen and heard, and the game goes on.</summary>
    private IEnumerator<Wait> TouchDown(BigOrSmallButton pressed, BigOrSmallButton other)
    {
        Card.TurnOver(randNumber);
        Sounds?.playAudio(Sounds.mGuessTouchDownOgg);
        yield return Wait.Seconds(MathF.Max(0.6f, Sounds?.mGuessTouchDownOgg?.Length ?? 0));

        var isRight = guessResult != GuessResult.Lose;
        IsResultShown = true;
        light.Reveal(pressed, other, isRight);
        Sounds?.playAudio(isRight ? Sounds.mGuessWinOgg : Sounds.mGuessLoseOgg);
        Ask.Owner.Parent!.Active = false;
        (isRight ? JiangLiFanBeiObj : DeFenQingLingObj).startIntro(force: true);
        Peek.startOutro();
        if (isRight)
        {
            fivestarObj.Land(curlevel - 1);
            Host.BeGlad();
        }
        else
        {
            Host.BeSorry();
        }
        yield return Wait.Seconds(ResultSeconds);

        // The next guess isn't offered to who can't pay for it. The stars stay.
        ChangeGuessState(Game.CanBePaid || guessResult != GuessResult.Win ? GuessState.Choosing : GuessState.ChooseStart);
        ResetButtons();
        switch (guessResult)
        {
            case GuessResult.Win when guessState == GuessState.Choosing:
                Peek.startIntro(force: true);
                break;
            case GuessResult.BigWin:
                ShowPrize();
                break;
            case GuessResult.Lose:
                ShowAlertPanelObj(Lose);
                break;
        }
    }

    private void ShowPrize()
    {
        if (won is var (item, words))
        {
            m_BigWinPanel.RewardItemName.Text = item.name;
            ImageUtil.SetSprite(m_BigWinPanel.RewardItem_sprite, item.PictureIn(0));
            if (item.itemId != Game.rewarditem_id && item.itemId == (int)ItemID.Diamond)
            {
                // Why it isn't what lay there.
                GameHelper.ShowAlertTipStright(words);
            }
        }
        ShowBigWinPanelObj();
    }

    private void CloseAlert()
    {
        m_AlertPanel.AlertPanelObj.Active = gamePause = false;
        if (guessState == GuessState.Choosing)
        {
            Peek.startIntro(force: true);
        }
    }
}

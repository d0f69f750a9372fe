namespace Tumbleway.Game;

/// <summary>Luma's Star Wheel: each spin brings or takes stars, and a full row of them wins what lies in the middle.</summary>
public sealed class UIBigWheelMainPanel : StarStall, IPreviewed
{
    public const string Name = "UIBigWheelMainPanel";

    private const int Depth = 1500;

    private const float LandingSeconds = 2;

    /// <summary>When no star comes.</summary>
    private const float PitySeconds = 1.2f;
    private const float TipSeconds = 1;

    public StarRow BuyStarFiveStarsObj = null!;

    /// <summary>The folder of the flying star's template.</summary>
    public string starpath = "UI/";

    public SceneObject HadThisItemLabel = null!;
    public Button StartButtonObj = null!;
    public SceneObject WheelsObj = null!;
    public LTAnimation BigWheelObj = null!;
    public List<Wheel> WheelList = [];
    public RewardInfo m_RewardInfo = new();
    public CostInfo m_CostInfo = new();
    public BigWinPanel m_BigWinPanel = new();
    public RefreshLine m_RefreshLine = new();
    public BigWheelHintPanel m_BigWheelHintPanel = new();

    public SceneObject FlyStarEffectPanel = null!;
    public SceneObject BuyStarPanelObj = null!;
    public SceneObject ChanceComeEffectObj = null!;
    public Label AlertTipLabel = null!;

    /// <summary>What wins.</summary>
    public Label Rule = null!;

    /// <summary>What the next spins will cost; it is known before the free one.</summary>
    public Label NextPrice = null!;
    public SceneObject HintButtonObj = null!;
    public SceneObject guideFinger = null!;

    public Button Back = null!;

    /// <summary>The wheel's speed at most, and the degrees a step for each unit of it.</summary>
    public float RotMaxSpeed = 60;
    public float deltaTime = 0.2f;

    /// <summary>Steps from one change of the lamps to the next while the wheel turns.</summary>
    public int BigWheelDengSpeed = 8;

    /// <summary>After so many spins two stars may be offered, with this chance in percent.</summary>
    public int SetShowChanceNeedPlayTimes = 3;
    public int buyStarChance;

    /// <summary>The player may ask for another prize.</summary>
    public bool isUseRefresh = true;

    private static UIBigWheelMainPanel? instance;

    private readonly WheelMotion motion = new();
    private readonly SpinPrice spin;
    private readonly StarOffer offer;
    private readonly StarFlights flights;
    private bool tweenFinished;

    public UIBigWheelMainPanel() => (spin, offer, flights) = (new(this), new(this), new(this));

    public BigWheelState bigWheelState
    {
        get;
        private set
        {
            field = value;

            // The keys have nothing to do there while the wheel turns.
            Back.Tell(value is BigWheelState.Wheeling or BigWheelState.Wheelend ? Toll.Touch : Toll.Exit);
        }
    }

    /// <summary>The stars of the last landing.</summary>
    public int curResult { get; private set; }

    /// <summary>Steps from one change of the lamps to the next now, and how many have passed.</summary>
    public int curBigWheelDengSpeed { get; private set; }
    public int bigwheeldengcount { get; set; }

    protected override bool CanRefresh => bigWheelState == BigWheelState.Wheelstart && OtherPrize is not null;

    protected override int? OtherPrize => isUseRefresh && Manager.MayExchange ? Manager.Other?.rewarditem_id : null;

    protected override (SceneObject, Label) RefreshOffer => (m_RefreshLine.RefreshLineObj, m_RefreshLine.refreshNum);

    protected override Image Picture => m_RewardInfo.RewardItem;

    protected override SceneObject Shaken => BigWheelObj.Owner;

    private static UIBigWheelManager Manager => UIBigWheelManager.instance;

    private static ItemManager Items => ItemManager.instance;

    private static BigWheelConfig Chosen => Manager.Wheel!;

    private static Item Prize => Items.GetItem(Chosen.rewarditem_id);

    private int Token => Manager.freeitemidList.LastOrDefault(-1);

    /// <summary>The stall beside the title, with a prize that can still be won.</summary>
    public static void Show()
    {
        Manager.Return(UIBigWheelManager.StarWheelStall);
        GameHelper.ShowPanelPoor(Name, Depth);
    }

    /// <summary>The wheel of a prize, if the stall has one.</summary>
    public static void Show(int cv, int rewarditemid, int rewardNums)
    {
        if (Manager.GetBigWheelCfgId(cv, rewarditemid) > 0)
        {
            Manager.init(cv, rewarditemid, rewardNums);
            GameHelper.ShowPanelPoor(Name, Depth);
        }
    }

    public static UIBigWheelMainPanel? SharedBigWheelMain() => instance;

    /// <summary>The wheel has come in, and can be turned.</summary>
    public void TweenFinished()
    {
        tweenFinished = true;
        var hasToken = Token > 0;
        HintButtonObj.Active = hasToken;
        if (hasToken)
        {
            var token = Items.GetItem(Token);
            m_BigWheelHintPanel.Name(token);
            m_BigWheelHintPanel.HintPanelObj.Active = token.Count > 0 && !Manager.IsHintRead;
        }
    }

    public void OnBigWheelStartClick()
    {
        if (tweenFinished)
        {
            DoBigWheelStartClick(result: null, CostItem: true);
        }
    }

    /// <param name="result">The stars of the slot to land on; null draws one.</param>
    public void DoBigWheelStartClick(int? result, bool CostItem)
    {
        if (bigWheelState != BigWheelState.Wheelstart || Manager.Wheel is not { IsWon: false })
        {
            return;
        }
        using var together = Settings.Together();
        if (!Manager.Begin(Manager.Draw(result), CostItem ? spin.Price : null))
        {
            StartButtonObj.Owner.Get<HeadShake>()?.Play();
            Host.Act("Sigh", 1);
            MusicManager.instance.PlayAlert();
            return;
        }

        if (CostItem && spin.Price is { Count: > 0 } price)
        {
            ShowAlertTip(GameHelper.Format("BigWheelSpent", price.LocalName(), price.Count));
            this.CallAfter(TipSeconds, HideAlertTip);
        }
        offer.CountSpin();
        spin.Withdraw();
        bigWheelState = BigWheelState.Wheeling;
        BigWheelObj.Owner.Get<Hop>()?.Play();
        MusicManager.PlayOneShotUI("bigWheelTurn");
        this.StartRoutine(DoBigWheel());
    }

    public void OnBuyStarOKClick()
    {
        if (PayConfigManager.getPayConfig(Manager.Stall?.buystar_payid ?? 0)?.Currency is var (currency, amount))
        {
            using var together = Settings.Together();
            OnPayStarResult(Items.UseItem(currency, amount));
        }
    }

    public void OnBuyStarCancelClick() => offer.Refuse();

    /// <summary>Bought stars come as a spin that lands on them.</summary>
    public void OnPayStarResult(bool result)
    {
        if (result)
        {
            offer.Take();
            DoBigWheelStartClick(StarOffer.Stars, CostItem: false);
        }
    }

    /// <summary>The player has looked at the prize, and the next one comes.</summary>
    public void OnBigWinOKClick()
    {
        UIManager.instance.Prizes.Send(Chosen.rewarditem_id, 1, m_BigWinPanel.rewardItemSprite.Layout);
        m_BigWinPanel.BigWinPanelObj.Active = false;
        if (Chosen.IsSingle && isUseRefresh)
        {
            Exchange();
        }
        else
        {
            init();
        }
    }

    public void OnHintOKClick()
    {
        m_BigWheelHintPanel.HintPanelObj.Active = false;
        Manager.IsHintRead = true;
    }

    public void OnHintButtonClick() => m_BigWheelHintPanel.HintPanelObj.Active = true;

    public void OnBackClick()
    {
        if (bigWheelState is BigWheelState.Wheeling or BigWheelState.Wheelend)
        {
            GameHelper.ShowRefusal("还没有转完哦！");
        }
        else
        {
            GameHelper.HidePanelPoor(Name, isDestroy: true);
            SelectModelUI.s_instance.OrNull()?.Refresh();
        }
    }

    /// <summary>The back key closes what lies on top.</summary>
    public void OnClose()
    {
        if (m_BigWinPanel.BigWinPanelObj.Active)
        {
            OnBigWinOKClick();
        }
        else if (BuyStarPanelObj.Active)
        {
            OnBuyStarCancelClick();
        }
        else if (m_BigWheelHintPanel.HintPanelObj.Active)
        {
            OnHintOKClick();
        }
        else
        {
            OnBackClick();
        }
    }

    public void HideAlertTip() => AlertTipLabel.Owner.Active = false;

    public void ShowBigWinPanelObj()
    {
        m_BigWinPanel.HintLabel.Owner.Active = Manager.Wheel!.NeedsConfirmation;
        m_BigWinPanel.BigWinPanelObj.Active = true;
    }

    public void ShowBuyStarPanelObj() => BuyStarPanelObj.Active = true;

    void IPreviewed.Preview()
    {
        TweenFinished();
        OnHintOKClick();
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
        BigWheelObj.callback += (_, intro, finish) =>
        {
            if (intro && finish && !tweenFinished)
            {
                TweenFinished();
            }
        };
    }

    protected override void Activated()
    {
        if (Manager.Wheel is null)
        {
            Manager.Return(UIBigWheelManager.StarWheelStall);
        }
        FairPrize.PayAll();
        if (Manager.Wheel is null)
        {
            // All of them are damaged.
            Owner.Active = false;
            return;
        }
        tweenFinished = false;
        spin.Renew();
        offer.Renew();
        m_BigWheelHintPanel.HintPanelObj.Active = HintButtonObj.Active = false;
        init();
        if (Chosen.IsWon && isUseRefresh)
        {
            Exchange();
        }
    }

    protected override void Step()
    {
        if (bigWheelState != BigWheelState.Refreshing)
        {
            bigwheeldengcount = bigwheeldengcount + 1 > curBigWheelDengSpeed ? 0 : bigwheeldengcount + 1;
        }
    }

    /// <summary>Leaving in the middle of a spin, as for another scene, ends it.</summary>
    protected override void Deactivated() => Manager.Land();

    protected override void ChooseOther()
    {
        bigWheelState = BigWheelState.Refreshing;
        m_RewardInfo.Effects.Stop();
        Manager.Exchange();
    }

    protected override void init()
    {
        bigWheelState = BigWheelState.Wheelstart;
        Manager.curlevel = Manager.StarsOf(Chosen.id);
        offer.Restart();
        AlertTipLabel.Owner.Active = m_BigWinPanel.BigWinPanelObj.Active = false;
        fivestarObj.Build(Chosen.StarCount);
        BuyStarFiveStarsObj.Build(Chosen.StarCount);
        ShowStars();

        m_RewardInfo.NumLabel.SetNumber(Manager.RewardNums, "+");
        m_RewardInfo.RewardName.Text = m_BigWinPanel.rewardItemName.Text = Prize.name;
        ShowPicture(m_RewardInfo.RewardItem);
        ShowPicture(m_BigWinPanel.rewardItemSprite);
        ShowPrizes();
        foreach (var (face, result) in WheelList.Zip(Chosen.Results))
        {
            face.Show(result);
        }
        m_RewardInfo.Effects.Play();
        OfferSpin();
    }

    private void ShowStars()
    {
        fivestarObj.Light(Manager.curlevel);
        BuyStarFiveStarsObj.Light(Manager.curlevel);
    }

    private void ShowPicture(Image image)
    {
        ImageUtil.SetSprite(image, Prize.PictureIn(0));
        image.SetNativeSize();
        var height = image.Layout.Height;
        image.Layout.Size *= rewarditemshowimgsize / MathF.Max(height, 1);
    }

    private void OfferSpin()
    {
        spin.Offer(Chosen);
        HadThisItemLabel.Active = Chosen.IsWon;
        fivestarObj.Owner.Active = !Chosen.IsWon;
    }

    private void ShowAlertTip(string text)
    {
        this.CancelCall(nameof(HideAlertTip));
        AlertTipLabel.Text = text;
        AlertTipLabel.Owner.Active = true;
    }

    private IEnumerator<Wait> DoBigWheel()
    {
        curBigWheelDengSpeed = BigWheelDengSpeed;
        foreach (var angle in motion.Turn(RotMaxSpeed, deltaTime, Manager.Aim))
        {
            WheelsObj.LocalEuler = new Vector3(0, 0, -angle);
            yield return Wait.Step;
        }

        if (Manager.Land() is not { } landing)
        {
            yield break;
        }
        bigWheelState = BigWheelState.Wheelend;
        curResult = landing.Result;
        curBigWheelDengSpeed = curResult >= 0 ? 2 : curBigWheelDengSpeed;
        offer.Consider(landing.Stars, Chosen.StarCount);
        flights.Start(WheelList[Manager.curIndex].starsprite.Owner, landing.Stars);
        BuyStarFiveStarsObj.Light(landing.Stars);
        if (curResult > 0)
        {
            Host.BeGlad();
        }
        else if (curResult < 0)
        {
            Host.BeSorry();
            MusicManager.PlayOneShotUI("bigWheelLost");
        }
        if (curResult <= 0)
        {
            ShowAlertTip("RaceNextTime");
        }
        yield return Wait.Seconds(curResult > 0 ? LandingSeconds : PitySeconds);

        HideAlertTip();
        ChanceComeEffectObj.Active = false;
        if (landing.Prize is { } won)
        {
            Manager.curlevel = 0;
            Celebrate(won);
            yield break;
        }
        bigWheelState = BigWheelState.Wheelstart;
        OfferSpin();
        offer.Make();
    }

    private void Celebrate(Item won)
    {
        MusicManager.PlayOneShotUI("bigWheelPrize");
        if (won.tag is ModelFamily.Backpack or ModelFamily.Companion)
        {
            UIUnlocked.Show(Prize, won.UnlockedWords(), OnBigWinOKClick);
        }
        else
        {
            ShowBigWinPanelObj();
            Joy.Play();
        }
    }
}

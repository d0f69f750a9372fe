namespace Tumbleway.Game;

/// <summary>Offers a fallen hero another go until its countdown ends: for a video, as a VIP's gift of the day, or for diamonds.</summary>
public sealed class UIResurrection : Panel<UIResurrection>, IPreviewed
{
    public const string c_name = "UIResurrection";

    private const int DepthAboveTop = 200;
    private const float RaceFadeSeconds = 1;

    /// <summary>Who closed the video early may still think it over.</summary>
    private const float LeastToDecide = 4;

    private const float PanelHeight = 680;
    private const float DistanceHeight = 116;
    private const float BoardHintHeight = 56;

    public Image progeress = null!;
    public Label SecondsLeft = null!;

    /// <summary>The length of the countdown in seconds.</summary>
    public float Times = 10;

    public SceneObject m_objDistance = null!;
    public Label m_txtDistance = null!;
    public SceneObject commonVideoBtn = null!;

    /// <summary>The VIP's free revive of the day.</summary>
    public SceneObject resurrectionBtn = null!;

    public SceneObject ConsumeDiamonds = null!;
    public Label reviveConsumeDiamondText = null!;

    /// <summary>What the player has to pay with.</summary>
    public SceneObject Purse = null!;

    /// <summary>What a skateboard is good for, for a hero who fell with one waiting on the back.</summary>
    public SceneObject reviveDesc = null!;

    public HeroPortrait Hero = null!;
    public SceneObject Answers = null!;

    private float curTimes;
    private bool isStopCountdown;
    private bool isSoft;

    private static DataController Profile => DataController.instance;
    private static bool HasVideo => UniversalVideoManager.isAdsOpen(CommonVideoType.Revive);

    /// <summary>Of two ways that both cost nothing nobody could say which one to take.</summary>
    private bool IsGiftEnough => resurrectionBtn.Active && FilmSign.TollAt(CommonVideoType.Revive) == Toll.Gift;

    private int WholeSecondsLeft => (int)MathF.Ceiling(MathF.Max(0, Times - curTimes));

    /// <summary>Time stands still behind a video, a dialog or the shop, while the player is away, and while they want what sleeps.</summary>
    private bool IsCounting => !isStopCountdown && World.HasFocus && !Readiness.IsWanted && UIManager.instance.GetTopPanel() == Owner;

    /// <summary>With nothing left to offer today, the run ends at once.</summary>
    public static void Show()
    {
        if (!Profile.vipcanTodayResurrec && Revives.EndlessPrice == 0 && !HasVideo && Revives.PackPrice == 0)
        {
            EndRun();
            return;
        }

        GameHelper.ShowPanelPoor<UIResurrection>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init();
        GameRunUI.instance.OrNull()?.setVisibleForGame(false);
        Readiness.Startle();
        MusicManager.instance.PlayRunOn();
    }

    /// <summary>The answers stand there at once, and no tick hurries anybody.</summary>
    public void AskSoftly()
    {
        isSoft = true;
        Answers.Require<PopIn>().Stop();
    }

    public void SetisStopCountdown(bool value) => isStopCountdown = value;

    public void init()
    {
        (curTimes, isStopCountdown, isSoft) = (0, false, false);
        resurrectionBtn.Active = Profile.vipcanTodayResurrec;
        ConsumeDiamonds.Active = Purse.Active = Revives.EndlessPrice + Revives.PackPrice > 0;
        commonVideoBtn.Active = HasVideo && !ConsumeDiamonds.Active && !IsGiftEnough;
        reviveConsumeDiamondText.SetNumber(Revives.EndlessPrice + Revives.PackPrice);
        m_objDistance.Active = !DataController.isPkMode;
        m_txtDistance.Text = $"{(int)DynamicData.RunDistance}{GameHelper.GetStrByKey("KeyMeter")}";
        reviveDesc.Active = !DataController.isPkMode && LTUIInterface.instance.mInf?.GetSlideProgress() >= 1;
        m_objDistance.Parent!.Layout().Height =
            PanelHeight - (m_objDistance.Active ? 0 : DistanceHeight) + (reviveDesc.Active ? BoardHintHeight : 0);
        Hero.Show(GameDataManager.getCurrentRoleId());
        RefreshCountdown();
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.Revive);
    }

    public void OnClickVideoBtn() => UniversalVideoManager.PlayVideo(CommonVideoType.Revive, 0, 0, wasWatched =>
    {
        if (wasWatched)
        {
            Profile.FreeResurrectionTimes++;
            ReviveAndCount();
        }
        else
        {
            curTimes = MathF.Min(curTimes, Times - LeastToDecide);
        }
    });

    public void OnClickConsumDiamond()
    {
        if (Revives.EndlessPrice == 0)
        {
            OnClickContinue();
            return;
        }

        if (GameHelper.s_itemDiamond.Count < Revives.EndlessPrice)
        {
            ShortfallDialog.Show(ItemID.Diamond, Revives.EndlessPrice);
        }
        else
        {
            Revives.Charge(Revives.EndlessPrice, paid =>
            {
                if (paid)
                {
                    ReviveAndCount();
                }
            });
        }
    }

    public void OnClickContinue()
    {
        if (Profile.vipcanTodayResurrec)
        {
            Profile.vipTodayResurrec = 0;
            OnResurrection(isPaid: true);
        }
        else if (Revives.PackPrice > 0)
        {
            GameHelper.AskAndPay(Revives.Pack!, DealReason.Unlock, paid =>
            {
                if (paid)
                {
                    OnResurrection(isPaid: true);
                }
            });
        }
    }

    /// <param name="isPaid">With diamonds, a video or the VIP's revive of the day, which leaves what else is free for later.</param>
    public void OnResurrection(bool isPaid = false)
    {
        onClosePanel();
        Revive(isPaid);
    }

    /// <summary>At once, while the panel still hides that the view jumps and the road is cleared.</summary>
    internal static void Revive(bool isPaid)
    {
        Revives.PayPlayerResurrection(force: isPaid);
        Profile.SkateBoardMgr?.GameReborn();
    }

    /// <summary>The player declines, or the countdown has ended.</summary>
    public void OnClose()
    {
        onClosePanel();
        EndRun();
    }

    public void onClosePanel() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        init();
    }

    protected override void Step()
    {
        if (IsCounting)
        {
            var shown = WholeSecondsLeft;
            curTimes += Clock.Delta;
            RefreshCountdown();
            if (!isSoft)
            {
                MusicManager.instance.PlayLastSeconds(shown, WholeSecondsLeft);
            }
            if (curTimes > Times)
            {
                OnClose();
            }
        }
    }

    /// <summary>Without another go.</summary>
    internal static void EndRun()
    {
        if (LevelModelManager.Instance is { } level)
        {
            level.End(isWon: false);
            return;
        }
        GameRunUI.Hide();
        if (DataController.isPkMode)
        {
            WhiteScreenUI.Show(PKGameOver.ShowFall, RaceFadeSeconds);
            return;
        }
        UIGameOver.Show();
        GameDataManager.setVal(G_DataType.Box, 1);
        PackagePushManage.Show(TypePos.ReviveToResult);
    }

    /// <summary>Each revive makes a VIP's next one dearer.</summary>
    private void ReviveAndCount()
    {
        if (Profile.userisVip)
        {
            Profile.AfterGetVIPReviveCount++;
        }
        OnResurrection(isPaid: true);
    }

    private void RefreshCountdown()
    {
        progeress.FillAmount = 1 - curTimes / Times;
        SecondsLeft.SetNumber(WholeSecondsLeft);
    }
}

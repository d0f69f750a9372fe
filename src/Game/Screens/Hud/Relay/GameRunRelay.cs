namespace Tumbleway.Game;

/// <summary>Offers for a few seconds to let another hero take over a fallen run: one who is owned, bought, or tried for a video.</summary>
public sealed class GameRunRelay : AutoFitLanguage
{
    private const int VoiceCount = 2;

    public Image m_spriteImage = null!;
    public Slider m_slider = null!;
    public Label m_text = null!;
    public int m_totalTs = 8;
    public HeroPortrait m_modelRole = null!;
    public Label Question = null!;

    /// <summary>Not beside a friend who runs on for nothing: it looks like the way on there, and would lose them.</summary>
    public SceneObject HurryButton = null!;

    /// <summary>For a hero who is owned. The others are for one who isn't.</summary>
    public SceneObject GoButton = null!;

    public Button BuyButton = null!;
    public Button TryButton = null!;
    public Button DeclineButton = null!;

    /// <summary>Goes on without a relay. Null while nobody has fallen.</summary>
    private CallBack_Void? m_callBack;

    private RoleAttr curRole = null!;

    private float secondsLeft;
    private int shownSeconds = -1;

    /// <summary>The countdown waits for a video or a purchase.</summary>
    private bool m_islock;

    private static bool CanTry => UniversalVideoManager.isAdsOpen(CommonVideoType.Revive);

    /// <param name="callback">Runs if nobody takes over.</param>
    public void Show(CallBack_Void callback)
    {
        m_callBack = callback;
        if (RoleManager.instance.getNextShowRoleRelay() is not { isRelay: false } role || !(role.isGet() || IsForSale(role) || CanTry))
        {
            RoleManager.instance.curFreeRoleID = 0;
            GotoNoraml();
            return;
        }

        MusicManager.instance.StopdDialogAudio();
        MusicManager.PlayOneShotUI("relayPanel", index: Chance.Range(0, VoiceCount), isMondry: true);
        (curRole, secondsLeft, m_islock) = (role, m_totalTs, false);
        Owner.Active = true;
        GoButton.Active = role.isGet();
        HurryButton.Active = !role.isGet();
        BuyButton.Owner.Active = !role.isGet() && IsForSale(role);
        BuyButton.ShowPrice(PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()));
        TryButton.Owner.Active = !role.isGet() && CanTry;
        DeclineButton.IsAnswer = BuyButton.IsAnswer = TryButton.IsAnswer = !role.isGet();
        Question.Text = GameHelper.Format("RelayQuestion", role.Iitem.LocalName());
        GameHelper.SetSpriteCustom(m_spriteImage, role.relayName);
        m_modelRole.Show(role.itemID);
        RefreshCountdown();
        Readiness.Startle();
    }

    public void OnClickRelay()
    {
        if (curRole.isGet())
        {
            TakeOver(curRole);
            return;
        }
        m_islock = true;
        UIUniversalViewRole.Show(curRole, () => m_islock = false);
    }

    public void OnclickCommFreeVideoBtn()
    {
        m_islock = true;
        UniversalVideoManager.PlayVideo(CommonVideoType.Revive, 0, 0, OnResult);
    }

    public void OnResult(bool success)
    {
        m_islock = false;
        if (success)
        {
            PushUI.Hide(false);
            TakeOver(curRole);
            RoleManager.instance.curFreeRoleID = curRole.itemID;
            GameRunUI.instance?.isRelay = true;
            GameRunUI.Show();
        }
    }

    /// <summary>Hurries the countdown.</summary>
    public void OnClickReduice() => secondsLeft = MathF.Max(0, secondsLeft - 1);

    /// <summary>The run's own hero may still get up.</summary>
    public void GotoNoraml()
    {
        var declined = m_callBack;
        OnClose();
        declined?.Invoke();
    }

    /// <summary>The fallen hero may still get up. That is asked softly, as one no was said already.</summary>
    public void Decline()
    {
        GotoNoraml();
        UIResurrection.instance.OrNull()?.AskSoftly();
    }

    public void OnClose()
    {
        m_callBack = null;
        Owner.Active = false;
    }

    /// <summary>The new hero stands there before the offer or the video has faded.</summary>
    public void TakeOver(RoleAttr role)
    {
        OnClose();
        role.isRelay = true;
        GameControl.EndSkillTrial();
        LTUIInterface.instance.StartRelay(role.showIndex - 1);
    }

    private static bool IsForSale(RoleAttr role) => EarnedHero.Of(role) is null && GameHelper.isUnlockDontPay(role);

    protected override void Step()
    {
        if (m_islock || m_callBack is null || !World.HasFocus || Readiness.IsWanted)
        {
            return;
        }
        secondsLeft -= Clock.Delta;
        RefreshCountdown();
        if (secondsLeft <= 0)
        {
            Decline();
        }
    }

    private void RefreshCountdown()
    {
        m_slider.Value = secondsLeft / m_totalTs;
        var seconds = (int)MathF.Ceiling(MathF.Max(0, secondsLeft));
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            m_text.Text = GameHelper.Format("UpgradeSeconds", seconds);
        }
    }
}

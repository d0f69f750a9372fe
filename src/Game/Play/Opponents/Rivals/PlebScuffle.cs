namespace Tumbleway.Game;

/// <summary>
/// The hero has caught up with a rival, and both stand still: rubbing over the rival costs it strength, or a series of tricks does. Then it
/// runs on. No road brings it to this, only a developer's command.
/// </summary>
public sealed class PlebScuffle(PlebControl rival)
{
    private const int m_hurtSlideMax = 100;
    private const int m_hurtSlidePer = 10;
    private const float m_timeSlideMax = 5;
    private const int m_QTEMax = 3;
    private const float CoinDelay = 1;
    private const float TrickDone = 0.99f;

    private float m_timeSlide;
    private int m_hurtSlideNumber;
    private int m_QTE;
    private bool m_isQTE1;
    private int m_hurtNoShow;

    public bool isSlide { get; private set; }

    private static PlayerControl? Hero => PlayerControl.Instance;

    /// <param name="hurt">What the last of the tricks will cost.</param>
    public void OnHurtByPlayer(int hurt)
    {
        if (Hero is not { } hero || rival.isDead)
        {
            return;
        }
        (isSlide, m_timeSlide, m_hurtSlideNumber, m_QTE, m_hurtNoShow) = (true, 0, 0, 0, hurt);
        hero.character.trackId = rival.character.trackId;
        hero.SetPlebControl(rival);
        var view = rival.m_listCameraQTE.ElementAtOrDefault(rival.m_stateLast - 1);
        view?.IsOn = true;
        rival.m_slide?.init(() => isSlide && Master.IsGameRun, callback_slide, view ?? Camera.Main);
        rival.SpeedUp();
        PlebControl.Bar?.ShowSlideTeach(true);
    }

    /// <summary>Nobody is held longer than some seconds, whether they rub or not.</summary>
    public void UpdateSlide()
    {
        if ((m_timeSlide += Clock.Delta) >= m_timeSlideMax)
        {
            OnSlideEnd();
        }
    }

    public void callback_slide()
    {
        m_hurtSlideNumber += m_hurtSlidePer;
        PlebControl.Bar?.ShowSlide(m_hurtSlideNumber / m_hurtSlidePer);
        if (!rival.m_openningShow.IsPlaying)
        {
            MusicManager.PlayOneShotUI("plebSlide");
            if (rival.Lose(m_hurtSlidePer))
            {
                rival.ShowPain(isLosingCoins: false);
            }
        }
        if (rival.isDead || m_hurtSlideNumber >= m_hurtSlideMax)
        {
            OnSlideEnd();
        }
    }

    /// <summary>The player gets the next button to tap.</summary>
    public void ShowNextQTE() => PlebControl.Bar?.ShowBossButton(m_QTE, OnQTE);

    /// <summary>One trick of the series. The last ends it, whether it succeeds or not.</summary>
    public void OnQTE(bool isSuccess, int hurt)
    {
        if (++m_QTE >= m_QTEMax)
        {
            OnQTEEnd();
            return;
        }
        if (isSuccess && rival.Lose(hurt))
        {
            m_isQTE1 = true;
            rival.ShowPain(isLosingCoins: false);
            Hero?.HeroAnimation?.SetInteger("BossQTEID", m_QTE);
            Hero?.HeroAnimation?.SetTrigger("BossQTE");
        }
        else
        {
            ShowNextQTE();
        }
    }

    /// <summary>The next button comes when the hero has done their trick.</summary>
    public void UpdateQTE()
    {
        if (m_isQTE1 && Hero?.HeroAnimation?.animator?.State is { } state && (state.Name != $"QTE{m_QTE}" || state.Progress >= TrickDone))
        {
            m_isQTE1 = false;
            ShowNextQTE();
        }
    }

    public void OnSlideEnd()
    {
        if (isSlide)
        {
            (isSlide, m_isQTE1) = (false, false);
            Array.ForEach(rival.m_listCameraQTE, static view => view.IsOn = false);
            rival.m_slide?.init(null, null, null);
            PlebControl.Bar?.HideSlide();
            PlebControl.Bar?.HideBossButton();
            Hero?.SetPlebControl(null);
        }
    }

    private void OnQTEEnd()
    {
        Hero?.Animate(AnimatorEventType.Run);
        if (!rival.m_openningShow.IsPlaying && rival.Lose(m_hurtNoShow))
        {
            rival.ShowPain(isLosingCoins: false);
            rival.CallAfter(CoinDelay, rival.LostCoin);
        }
        OnSlideEnd();
    }
}

namespace Tumbleway.Game;

/// <summary>
/// The hero has caught up with a rival, and both stand still: rubbing over the rival costs it strength, or a series of tricks does. Then it
/// runs on. No road brings it to this.
/// </summary>
public sealed class PlebScuffle(PlebControl rival)
{
    private const int m_hurtSlideMax = 100;
    private const int m_hurtSlidePer = 10;
    private const float m_timeSlideMax = 5;
    private const int m_QTEMax = 3;

    private float m_timeSlide;
    private int m_hurtSlideNumber;
    private int m_QTE;
    private int m_hurtNoShow;

    public bool isSlide { get; private set; }

    /// <param name="hurt">What the last of the tricks will cost.</param>
    public void OnHurtByPlayer(int hurt)
    {
        if (PlayerControl.Instance is { } hero && !rival.isDead)
        {
            (isSlide, m_timeSlide, m_hurtSlideNumber, m_QTE, m_hurtNoShow) = (true, 0, 0, 0, hurt);
            hero.character.trackId = rival.character.trackId;
            hero.SetPlebControl(rival);
            rival.m_slide?.init(() => isSlide && Master.IsGameRun, callback_slide, Camera.Main);
            PlebControl.Bar?.ShowSlideTeach(true);
        }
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
        if (!rival.Lose(m_hurtSlidePer) || m_hurtSlideNumber >= m_hurtSlideMax)
        {
            OnSlideEnd();
            return;
        }
        MusicManager.PlayOneShotUI("plebSlide");
        rival.ShowPain(isLosingCoins: false);
    }

    /// <summary>The player gets the next button to tap.</summary>
    public void ShowNextQTE() => PlebControl.Bar?.ShowBossButton(m_QTE, OnQTE);

    /// <summary>One trick of the series. The last ends it, whether it succeeds or not.</summary>
    public void OnQTE(bool isSuccess, int hurt)
    {
        if (++m_QTE >= m_QTEMax)
        {
            if (rival.Lose(m_hurtNoShow))
            {
                rival.ShowPain(isLosingCoins: true);
            }
            OnSlideEnd();
        }
        else
        {
            if (isSuccess && rival.Lose(hurt))
            {
                PlayerControl.Instance?.Animate(AnimatorEventType.Throw_Obj);
                rival.ShowPain(isLosingCoins: false);
            }
            ShowNextQTE();
        }
    }

    public void OnSlideEnd()
    {
        if (isSlide)
        {
            isSlide = false;
            rival.m_slide?.init(null, null, null);
            PlebControl.Bar?.HideSlide();
            PlebControl.Bar?.HideBossButton();
            PlayerControl.Instance?.SetPlebControl(null);
        }
    }
}

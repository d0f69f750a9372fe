namespace Tumbleway.Game;

/// <summary>The bar of prop buttons, which slides in and out as a whole.</summary>
public sealed class GameRunPropUI : Component, IPreviewed
{
    public List<GameRunPropButton> m_listButton = [];
    public GameRunPropTipsUI? m_propTips;

    /// <summary>Shown only while the bar is out of sight.</summary>
    public List<SceneObject> m_listObjectHide = [];

    public SceneObject m_objectDouble = null!;

    /// <summary>Forwards it slides the bar out.</summary>
    public TweenPlayer m_aniamtionHide1 = null!;

    public GuidManager? m_guid;

    private const string LessonKey = "PropLessonDone";

    /// <summary>Then the run goes on, whether the gift was used or not.</summary>
    private const float LessonSeconds = 9;

    private bool m_isAutoMove;
    private int m_siblingIndex;

    public bool m_isPropShow { get; private set; }

    public bool IsInLesson => m_guid?.isGuiding() == true;

    /// <summary>The player has never been shown what props are for.</summary>
    public bool OwesLesson => m_guid is not null && !Unfolding.IsComplete && !PlayerUtils.GetBool(LessonKey);

    /// <param name="isNewRun">False keeps the countdowns of the power-ups that still run.</param>
    public void Show(bool isNewRun = true)
    {
        m_propTips?.Hide();
        if (isNewRun)
        {
            ShowDouble(false);
            init();
        }
        else
        {
            SlideIn();
        }
    }

    public void Hide() => Owner.Active = false;

    public void init()
    {
        m_listButton.ForEach(button => button.init());
        if (Unfolding.Has("Store"))
        {
            m_listButton.Find(static button => button.IsMissed)?.BeginOffer();
        }
        SlideIn();
    }

    /// <summary>
    /// Shows for how long a power-up runs. One that was found on the road flies to its button, and the first of all tells what it does.
    /// </summary>
    public void UseProp(TypeProp prop, float time)
    {
        if (ButtonOf(prop) is { } button)
        {
            button.ShowProp(time);
            if (!button.IsUsing)
            {
                button.Catch();
            }
            if (!DataController.IsRace && button.Owner.Get<Debut>() is { IsOver: false } debut && Debuts.HasRoom)
            {
                debut.Tell();
            }
        }
    }

    public void ClearProp(TypeProp prop) => ButtonOf(prop)?.HideProp();

    public void EndOffers() => m_listButton.ForEach(static button => button.EndOffer());

    public void ShowDouble(bool isShown) => m_objectDouble.Active = isShown;

    public void ShowProp()
    {
        m_isPropShow = true;
        this.CancelCall(nameof(RefreshStandIns));
        RefreshStandIns();
        RefreshShowAnimation(true);
    }

    public void HideProp()
    {
        if (m_isPropShow)
        {
            HideMove();
        }
    }

    public void HideMove()
    {
        m_isPropShow = false;
        m_aniamtionHide1.PlayForward();
        this.CallAfter(m_aniamtionHide1.Duration + m_aniamtionHide1.Delay, RefreshStandIns);
    }

    public void RefreshShowAnimation(bool isShown)
    {
        if (isShown)
        {
            m_aniamtionHide1.PlayBackwards();
        }
    }

    public void HidePropIsAuto()
    {
        if (m_isAutoMove)
        {
            HideProp();
        }
    }

    /// <summary>Folds or unfolds the bar at the player's wish.</summary>
    public void OnClickMoveNotAuto()
    {
        m_isAutoMove = false;
        OnMove();
    }

    public void OnMove()
    {
        if (m_isPropShow)
        {
            HideProp();
        }
        else
        {
            ShowProp();
        }
    }

    /// <summary>Pauses the run, and points at a prop that is given for the lesson.</summary>
    public void ShowGuid()
    {
        if (m_guid is { } guide)
        {
            GameRunUI.instance?.Pause(() =>
            {
                // The gift and the mark that it was given are one saved change.
                using var together = Settings.Together();
                PlayerUtils.Save(LessonKey, true);
                this.CallAfter(LessonSeconds, SetBackSibling);
                ShowProp();
                m_aniamtionHide1.Rewind();
                ItemManager.instance.AddItem((int)TypeProp.Clear, 1);
                var gift = ButtonOf(TypeProp.Clear)!.Owner;
                gift.Get<Debut>()?.NoteLesson();
                Owner.SiblingIndex = int.MaxValue;
                guide.ShowNextStep();
                Readiness.Startle(gift.Require<Button>().Shortcuts);
            });
        }
    }

    /// <summary>The words that point at the prop look as if they could be pressed, too.</summary>
    public void OnClickLesson() => ButtonOf(TypeProp.Clear)?.OnClickProp();

    public void SetBackSibling()
    {
        this.CancelCall(nameof(SetBackSibling));
        m_guid?.SetEnd();
        Owner.SiblingIndex = m_siblingIndex;
        RunPause.Resume(withMusic: false);
    }

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        init();
    }

    protected override void Created() => m_siblingIndex = Owner.SiblingIndex;

    protected override void Activated()
    {
        m_isAutoMove = false;
        ShowProp();
    }

    /// <summary>Whoever steers runs on, and keeps the gift.</summary>
    protected override void Step()
    {
        if (IsInLesson && RunnerInput.PressedDirection is { } direction && !Readiness.AreKeysResting)
        {
            SetBackSibling();
            PlayerControl.Instance?.HandleSwipe(direction);
        }
    }

    private void SlideIn()
    {
        // During the lessons no prop can be used.
        Owner.Active = LTUIInterface.instance.mInf?.isInTurial() != true;
        m_isAutoMove = true;
        ShowProp();
    }

    private GameRunPropButton? ButtonOf(TypeProp prop)
    {
        foreach (var button in m_listButton)
        {
            if (button.m_itemID == (int)prop)
            {
                return button;
            }
        }
        return null;
    }

    private void RefreshStandIns() => m_listObjectHide.ForEach(standIn => standIn.Active = !m_isPropShow);
}

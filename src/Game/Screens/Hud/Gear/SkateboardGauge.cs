namespace Tumbleway.Game;

/// <summary>The skateboard's energy, and the double tap that starts the ride. It is shown only where boards can be ridden.</summary>
public sealed class SkateboardGauge : Component
{
    private const float HintSeconds = 5;
    private const float HintRestSeconds = 10;
    private const int RidesWithHint = 3;
    private const float IndicatorSeconds = 3;

    /// <summary>The board that flies to the hero when the energy is full.</summary>
    public Image m_SlideObj = null!;

    public float flyTime = 1;
    public Vector2 flyTargetOffset;

    /// <summary>Shown while the energy changes.</summary>
    public SceneObject m_Slide = null!;

    public Slider m_EnergySlide = null!;
    public Image m_EnergySlideImg = null!;

    /// <summary>Shown while the board takes a bump in place of a heart.</summary>
    public SceneObject Guard = null!;

    public SceneObject m_TutorialSlide = null!;

    /// <summary>The button, which is there only when a press starts a ride.</summary>
    public SceneObject Ride = null!;

    public Label slideScoreText = null!;
    public Hop particle1 = null!;
    public SceneObject particle2 = null!;

    private Vector2 slideOjeStartPos;
    private float flownSeconds;
    private bool hasFlown;
    private float showTime;
    private float oldProgress;
    private float showSlideTime;
    private float firstTapAt = float.MinValue;

    /// <summary>A press would start a ride.</summary>
    public bool IsReady => Ride.IsActiveInWorld && Ride.Get<Group>() is not { Interactable: false };

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    /// <summary>Neither from the air nor out of a mech does anybody step on a board.</summary>
    private static bool CanStepOn => Gameplay is { } run && !run.SkateboardIsUsing() && !run.isFly() && !run.isChangeToMecha();

    public void InitSlideBtn()
    {
        // Where the pointer slashes, two taps are two blows. In a race there is a board only for who has one ready at the start. The first
        // lesson has none, but whoever plays a level before it is in no lesson.
        Owner.Active = DataController.instance.SkateBoardMgr is { Active: true }
            && (!DataController.isPkMode || Gameplay?.GetSlideProgress() >= 1)
            && (Gameplay?.isInTurial() != true || LevelModelManager.Instance is not null) && Gameplay?.isRun() != false;
        if (Owner.Active)
        {
            RefreshScoreMagnification();
            InitEnergySlide();
        }
    }

    public void InitEnergySlide()
    {
        var profile = DataController.instance;
        var position = profile.SkateBoardMgr?.GetDataList().FindIndex(board => board.Id == profile.CurrentSkateBoard) + 1;
        var sprite = $"UI_skateboard_{position}";
        GameHelper.SetSpriteCustom(m_EnergySlideImg, sprite);
        GameHelper.SetSpriteCustom(m_SlideObj, sprite);
    }

    public void DoubleClickUseSlide()
    {
        var isSecond = Clock.Time - firstTapAt <= Readiness.SecondsOfDoubleTap;
        firstTapAt = isSecond ? float.MinValue : Clock.Time;
        if (isSecond)
        {
            OnClickBoard();
        }
    }

    /// <summary>The button and its key.</summary>
    public void OnClickBoard()
    {
        if (CanStepOn && Gameplay!.GetSlideProgress() >= 1 && Gameplay.IsGameRunState())
        {
            UseSlide();
        }
    }

    public void UseSlide()
    {
        Gameplay!.UseSlide();
        ResetSlide();
    }

    public void ResetSlide()
    {
        m_SlideObj.Owner.Active = false;
        m_SlideObj.Layout.At = slideOjeStartPos;
    }

    public void RefreshScoreMagnification()
    {
        var rate = DataController.instance.SkateBoardMgr is { ShowUI: true } boards ? boards.GetCurrentAttr(SkateBoardAttr.ScoreRate) : 1;
        // It stands beside the score, whose place a level's goal or a race's way takes.
        slideScoreText.Owner.Active = rate > 1 && LevelModelManager.Instance is null && !DataController.isPkMode;
        slideScoreText.Text = FormattableString.Invariant($"X{rate}");
    }

    public void GetSkateboardFrags(int id, int count) => GameHelper.ShowGain(id, count);

    protected override void Created() => slideOjeStartPos = m_SlideObj.Layout.At;

    protected override void Activated()
    {
        DataController.instance.SkateBoardMgr?.GameGetPieceAndMatEvent += GetSkateboardFrags;
        DataController.instance.SkateBoardMgr?.CallBack += RefreshScoreMagnification;
    }

    protected override void Deactivated()
    {
        DataController.instance.SkateBoardMgr?.GameGetPieceAndMatEvent -= GetSkateboardFrags;
        DataController.instance.SkateBoardMgr?.CallBack -= RefreshScoreMagnification;
        ResetSlide();
    }

    protected override void Step()
    {
        if (Input.WasPointerPressed && !PointerRouter.PressBeganOnInterface)
        {
            DoubleClickUseSlide();
        }

        var progress = m_EnergySlide.Value = Gameplay?.GetSlideProgress() ?? 0;
        ShowmTutorialSlide(progress);
        SetEnergySlideShow(progress);
        FlyToBack(progress);
    }

    private void ShowmTutorialSlide(float progress)
    {
        var isDue = progress >= 1 && CanStepOn && DataController.instance.SkateBoardUsedTimes < RidesWithHint;
        showTime = isDue ? (showTime + Clock.Delta) % (HintSeconds + HintRestSeconds) : 0;
        m_TutorialSlide.Active = isDue && showTime < HintSeconds && GameRunUI.instance.OrNull()?.Debuts.Hand.Active != true;
    }

    private void SetEnergySlideShow(float progress)
    {
        if (progress > oldProgress)
        {
            particle1.Play();
        }
        showSlideTime = progress == oldProgress ? showSlideTime + Clock.Delta : 0;
        oldProgress = progress;
        m_Slide.Active = progress is > 0 and < 1 && showSlideTime <= IndicatorSeconds && EnergyRing.HasRoom;
        Guard.Active = Gameplay?.SkateboardIsUsing() == true;
        particle2.Active = progress >= 1;
        Ride.Active = progress >= 1 && CanStepOn;
    }

    private void FlyToBack(float progress)
    {
        hasFlown &= progress > 0;
        if (progress >= 1 && !hasFlown)
        {
            (hasFlown, flownSeconds) = (true, 0);
            m_SlideObj.Owner.Active = true;
        }
        if (!m_SlideObj.Owner.Active)
        {
            return;
        }

        flownSeconds += Clock.Delta;
        m_SlideObj.Layout.At = slideOjeStartPos;
        m_SlideObj.Owner.LocalPosition = Vector3.Lerp(m_SlideObj.Owner.LocalPosition, HeroPlace(), Maths.Clamp01(flownSeconds / flyTime));
        if (flownSeconds >= flyTime)
        {
            ResetSlide();
        }
    }

    private Vector3 HeroPlace() => Gameplay?.GetPlayerTrans() is { } hero
        ? new Vector3(Owner.Layout().FromCanvas(TutorialPointer.ConvertWorldToCanvasPoint(hero.Position) + flyTargetOffset), 0)
        : Vector3.Zero;
}

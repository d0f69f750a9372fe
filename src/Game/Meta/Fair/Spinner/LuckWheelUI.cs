namespace Tumbleway.Game;

/// <summary>Tock's Spinner: a video winds the clockwork up, and its hand runs down until it rests on a prize.</summary>
public sealed class LuckWheelUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UILuckyWheel";

    private const float SectorDegrees = 360f / LuckWheelManager.SectorCount;

    // Degrees a step.
    private const float TopSpeed = 25;
    private const float CreepSpeed = 5;
    private const float LeastSpeed = 1;

    /// <summary>Seconds until the hand has its full speed.</summary>
    private const float StartSeconds = 0.5f;

    /// <summary>Seconds until it creeps to its prize, unless somebody hurries it.</summary>
    private const float FreeSeconds = 4;

    private const int PegNotes = 4;

    /// <summary>A free spin lies where the way out is found at other times. One for a video lies above that, so that nobody begins it by tapping on.</summary>
    private static readonly Vector2 FreePlace = new(0, -558);
    private static readonly Vector2 FilmPlace = new(0, -424);

    /// <summary>Any faster, and the ticks of the pegs are a buzz.</summary>
    private const float TickSeconds = 1 / 16f;

    public SceneObject objNeedle = null!;
    public SceneObject probabilityPanel = null!;
    public Label LuckWheelTitle = null!;
    public Label TimesDec = null!;
    public Label TimesLimit = null!;
    public List<Image> rewardLst = [];
    public List<Label> textLst = [];
    public Button niddleButton = null!;
    public Button Decline = null!;
    public List<Label> Odds = [];
    public List<Image> OddsIcons = [];
    public List<Label> OddsCounts = [];
    public StallHost Host = null!;
    public PrizeShow Won = null!;

    /// <summary>Shines behind the field that has won.</summary>
    public SceneObject Light = null!;

    private int targetAward;
    private float nextTick;
    private bool isAsking;

    /// <summary>From the start of a spin to its prize.</summary>
    private bool isRotating;

    /// <summary>The hand runs freely.</summary>
    private bool startRot;

    private static LuckWheelManager Wheel => LuckWheelManager.Instance;

    /// <summary>A tap on it does what <see cref="niddleButton"/> does, where that is free.</summary>
    private Button Dial => objNeedle.GetInParents<Button>()!;

    /// <summary>Degrees anticlockwise from the top.</summary>
    private float HandAngle => objNeedle.LocalEuler.Z;

    public static void Show()
    {
        MusicManager.instance.PlayOpenLuckWheel();
        GameHelper.ShowPanelPoor(c_name);
    }

    public void OnClickStartBtn()
    {
        if (Wheel.CheckTouchTimeLimit())
        {
            GameHelper.ShowRefusal("LuckyWheelTimesLimited1");
        }
        else if (!isRotating && !isAsking)
        {
            Pay();
        }
    }

    /// <summary>
    /// A tap on the dial: the hand begins to run if that is free. If not, it only jerks, and the button shows that it winds it up.
    /// </summary>
    public void OnClickDial()
    {
        if (niddleButton.Toll == Toll.Gift)
        {
            OnClickStartBtn();
        }
        else
        {
            Host.OnTap();
            objNeedle.Get<HeadShake>()?.Play();
            niddleButton.Owner.Get<Hop>()?.Play();
        }
    }

    public void OnClickShowProbabilityPanel() => probabilityPanel.Active = true;

    public void OnClickHideProbabilityPanel() => probabilityPanel.Active = false;

    public void OnClose()
    {
        if (probabilityPanel.Active)
        {
            OnClickHideProbabilityPanel();
        }
        else if (!isRotating)
        {
            Won.Hurry();
            UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.WheelClosed);
            GameHelper.HidePanelPoor(c_name);
            UIMain.instance.OrNull()?.Buttons.Redraw();
        }
    }

    void IPreviewed.Preview() => OnStart();

    protected override void Activated()
    {
        probabilityPanel.Active = Light.Active = false;
        LuckWheelTitle.Text = "LuckyWheelTitle";
        foreach (var (index, sector) in Wheel.luckWheelCfgList.Take(rewardLst.Count).Index())
        {
            var picture = ImageUtil.GetSprite(ItemManager.instance.GetItem(sector.itemID).PictureIn(0));
            rewardLst[index].Sprite = OddsIcons[index].Sprite = picture;
            textLst[index].SetNumber(sector.itemNum, "+");
            OddsCounts[index].SetNumber(sector.itemNum, "+");
            Odds[index].Text = $"{100f * sector.itemWeight / Wheel.WeightSum:0.#}%";
        }
        Wheel.PayPrize();
        ShowTimes();
    }

    /// <summary>Whoever leaves in the middle of a spin has the prize all the same; if the whole scene goes, the next hub pays it.</summary>
    protected override void Deactivated()
    {
        if (Owner.Root.Active)
        {
            Wheel.PayPrize();
        }
        isRotating = startRot = isAsking = false;
    }

    private void Pay()
    {
        isAsking = true;
        UniversalVideoManager.PlayVideo(CommonVideoType.LuckyWheel, 0, 0, wasWatched =>
        {
            isAsking = false;
            if (wasWatched)
            {
                OnStart();
            }
        });
    }

    private void ShowTimes()
    {
        var isOver = Wheel.CheckTouchTimeLimit();
        TimesDec.Text = isOver ? "LuckyWheelTimesLimited" : "LuckyWheelTimes";
        TimesLimit.Text = isOver ? "" : $"{LuckWheelManager.LuckWheelTimeLimit - DataController.instance.TodayLottertTimes}";
        niddleButton.OfferVideo(!isOver && UniversalVideoManager.isAdsOpen(CommonVideoType.LuckyWheel), "LuckyWheelSpin", CommonVideoType.LuckyWheel);
        var isFree = niddleButton.Toll == Toll.Gift;
        niddleButton.Layout.At = isFree ? FreePlace : FilmPlace;
        Decline.Owner.Active = !isFree;
        Decline.DressWayOn(refuses: !isOver);
        niddleButton.IsAnswer = Decline.IsAnswer = niddleButton.Toll == Toll.Film;
    }

    private void OnStart()
    {
        if (isRotating)
        {
            return;
        }
        isRotating = startRot = true;
        Readiness.Show(FreeSeconds, () => startRot = false);
        targetAward = Wheel.Spin();
        Light.Active = false;
        ShowTimes();
        MusicManager.instance.PlayLuckWheelRotate();
        Host.Act("WindUp", 2);
        this.StartRoutine(Spin());
    }

    private IEnumerator<Wait> Spin()
    {
        for (var time = Clock.StepLength; startRot; time += Clock.StepLength)
        {
            var speed = TopSpeed * (time <= StartSeconds ? MathF.Sin(time) : MathF.Cos(time / 2 - StartSeconds));
            startRot &= time <= StartSeconds || speed >= CreepSpeed;
            TurnHand(speed);
            yield return Wait.Step;
        }

        // Never against its way: past the prize, it goes round once more.
        var goal = SectorDegrees * (targetAward + 0.5f);
        while (Maths.Repeat(HandAngle - goal, 360) is > LeastSpeed and var left)
        {
            TurnHand(Math.Clamp(left / CreepSpeed, LeastSpeed, CreepSpeed));
            yield return Wait.Step;
        }
        GetAward();
    }

    private void TurnHand(float degrees)
    {
        var before = HandAngle;
        objNeedle.Turn(new Vector3(0, 0, -degrees));
        if (MathF.Floor(before / SectorDegrees) != MathF.Floor(HandAngle / SectorDegrees) && Clock.RealTime >= nextTick)
        {
            nextTick = Clock.RealTime + TickSeconds;
            MusicManager.PlayVaried("luckWheelPeg", (int)(degrees / TopSpeed * (PegNotes - 1)));
        }
    }

    private void GetAward()
    {
        isRotating = false;
        Readiness.Show();
        MusicManager.PlayOneShotUI("luckWheelStops");
        var place = rewardLst[targetAward].Owner;
        Light.Position = place.Position;
        Light.Active = true;
        Host.BeGlad();
        var won = Wheel.PayPrize(isShown: true);
        ShowTimes();
        if (won is not null && !UIUnlocked.IsShown)
        {
            Won.Play(won, place);
        }
    }
}

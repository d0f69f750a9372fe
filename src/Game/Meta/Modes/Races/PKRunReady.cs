namespace Tumbleway.Game;

/// <summary>The line-up of a race: two rivals come tumbling in and warm up, boosts are on offer, and then it is three, two, one.</summary>
public sealed class PKRunReady : AutoFitLanguage, IPreviewed
{
    public const string c_name = "PKRunReadyUI";

    private const int DepthAboveTop = 200;

    // Metres from which a rival rolls to the line, and seconds.
    private const float RollWay = 8;
    private const float RollSeconds = 0.7f;

    /// <summary>
    /// The share of a lane at which the rivals wait beside the hero, so that all three are in the picture. They take to their lanes as they run.
    /// </summary>
    private const float Huddle = 0.72f;

    /// <summary>For which "Go!" stands before the race is set going.</summary>
    private const float GoSeconds = 0.8f;

    /// <summary>In which it fades, before the overlay of the race takes its place.</summary>
    private const float FadeSeconds = 0.2f;

    /// <summary>For which the boosts can be taken, and at least once more after one of them was.</summary>
    private const float SecondsToChoose = 8;
    private const float LeastToChoose = 4;

    /// <summary>For which one sees that both were taken.</summary>
    private const float TickSeconds = 0.9f;

    /// <summary>The camera's way behind the hero, and how long its picture of the stage lingers.</summary>
    private const float CameraSeconds = 0.667f;
    private const float StageSeconds = 2;

    private static readonly (float Least, float Most) FirstWait = (3 - RollSeconds, 3.5f - RollSeconds);
    private static readonly (float Least, float Most) NextWait = (2 - RollSeconds, 3.5f - RollSeconds);

    public Label playerName = null!;

    /// <summary>At the right edge, and at the left: the camera looks at the runners from the front.</summary>
    public List<Label> NPCName = [];

    /// <summary>All that goes when the countdown begins.</summary>
    public SceneObject HideObj = null!;

    /// <summary>The boosts.</summary>
    public SceneObject PropItemObj = null!;

    public RaceBoostCard Energy = null!;
    public RaceBoostCard Board = null!;

    /// <summary>Without a boost, or without another one. The runners gather at once.</summary>
    public Button WayOn = null!;

    /// <summary>How long the boosts stay.</summary>
    public SceneObject TimeLeft = null!;
    public Image Ring = null!;
    public Label Seconds = null!;

    public Label CountDown = null!;
    public Label StartText = null!;

    private List<(SceneObject Rival, string Name)> rivals = [];
    private Action? m_callback;

    private float secondsLeft;

    /// <summary>The player is done with the boosts: the rivals come at once.</summary>
    private bool isHurried;

    private bool isCounting;

    /// <summary>The player holds the countdown.</summary>
    private bool isPaused;

    /// <summary>The back key at "Go!": the race pauses as soon as it has begun.</summary>
    private bool isPauseDue;

    /// <summary>No rival comes while the player pays for a boost or watches its video.</summary>
    private bool isPauseCoroutine;

    public static PKRunReady? instace { get; private set; }

    /// <summary>
    /// A press that came in time counts, also when the finger only lifts after it. Who comes to a boost by keys has time to take it, but whoever
    /// presses the way on, again and again, waits for none.
    /// </summary>
    private bool IsChoosing =>
        isPauseCoroutine || Input.IsPointerDown || KeyboardControl.IsReachingFor(Energy.Owner) || KeyboardControl.IsReachingFor(Board.Owner);

    private static UIInterface? Run => LTUIInterface.instance.mInf;

    public static void Show(Action? callback, List<(SceneObject Rival, string Name)> rivals)
    {
        var panel = GameHelper.ShowPanelPoor<PKRunReady>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.m_callback, panel.rivals) = (callback, rivals);
        panel.Init();
    }

    public void Init()
    {
        isPauseCoroutine = isHurried = isCounting = isPaused = isPauseDue = false;
        playerName.Text = RaceNames.Player;
        NPCName.ForEach(label => label.Owner.Active = false);
        playerName.Owner.Active = HideObj.Active = PropItemObj.Active = true;
        CountDown.Owner.Active = StartText.Owner.Active = false;
        secondsLeft = SecondsToChoose;
        RaceBoosts.TakeAgain();
        RefreshBoosts();
        MusicManager.PlayOneShotUI("SearchingPlayer");
        this.RestartRoutine(OnShowNpc());
    }

    public void Hurry() => isHurried = true;

    public void OnclickVideoSpeedUp() => Watch(RaceBoosts.TakeEnergy);

    public void OnclickVideoShield() => Watch(RaceBoosts.TakeBoard);

    public void OnclickPriceEnergu() => Pay(RaceBoosts.TakeEnergy);

    public void OnClickPriceShield() => Pay(RaceBoosts.TakeBoard);

    /// <summary>Back to the hero alone, or a pause while the countdown runs.</summary>
    public void OnClickClose()
    {
        if (HideObj.Active)
        {
            Leave();
        }
        else if (isCounting)
        {
            isPaused = true;
            PauseUI.ShowBeforeStart(() => isPaused = false, Leave);
        }
        else
        {
            isPauseDue = true;
        }
    }

    public void OnClose() => OnClickClose();

    void IPreviewed.Preview()
    {
        Init();
        this.StopAllRoutines();
        foreach (var (index, label) in NPCName.Index())
        {
            (label.Owner.Active, label.Text) = (true, RaceNames.Of(index + 1));
        }
    }

    protected override void Created()
    {
        base.Created();
        instace = this;
    }

    protected override void Step()
    {
        if (PropItemObj.Active && !IsChoosing && World.HasFocus && !Readiness.IsWanted)
        {
            secondsLeft -= Clock.Delta;
            RefreshTime();
        }
    }

    private static void close() => GameHelper.HidePanelPoor(c_name);

    private void Leave()
    {
        this.StopAllRoutines();
        if (isCounting)
        {
            MusicManager.instance?.PlayMenuBGM();
        }
        rivals.ForEach(entry => entry.Rival.Active = false);
        close();
        Run?.OnStartPKRunCamera_1(isreverse: true);
        Run?.ClearPkShield();
        PKRunStartPanel.Show(null);
    }

    private void Watch(Action take)
    {
        Hold();
        UniversalVideoManager.PlayVideo(CommonVideoType.RaceProps, 0, 0, wasWatched => OnPaid(wasWatched, take));
    }

    private void Pay(Action take)
    {
        Hold();
        using var together = Settings.Together();
        if (ItemManager.instance.UseItem(ItemID.Diamond, RaceBoosts.Price))
        {
            OnPaid(true, take);
        }
        else
        {
            ShortfallDialog.Show(ItemID.Diamond, RaceBoosts.Price);
            this.StartRoutine(GoOnWithoutOffers());
        }
    }

    /// <summary>Whoever wants a boost may still think about the other one.</summary>
    private void Hold() => (isPauseCoroutine, isHurried, secondsLeft) = (true, false, MathF.Max(secondsLeft, LeastToChoose));

    private void OnPaid(bool isPaid, Action take)
    {
        isPauseCoroutine = false;
        if (isPaid)
        {
            take();
            MusicManager.PlayOneShotUI("powerUp");
            RefreshBoosts();
        }
    }

    private IEnumerator<Wait> GoOnWithoutOffers()
    {
        yield return Wait.Step;
        yield return Wait.Until(() => UIManager.instance.GetTopPanel()?.TemplateName == c_name);
        isPauseCoroutine = false;
    }

    /// <summary>The second boost takes diamonds.</summary>
    private void RefreshBoosts()
    {
        Energy.Refresh(RaceBoosts.HasEnergy, isOtherTaken: RaceBoosts.HasBoard);
        Board.Refresh(RaceBoosts.HasBoard, isOtherTaken: RaceBoosts.HasEnergy);
        WayOn.DressWayOn(refuses: !RaceBoosts.HasEnergy && !RaceBoosts.HasBoard && (Energy.HasPrice || Board.HasPrice));
        TimeLeft.Active = !RaceBoosts.HasEnergy || !RaceBoosts.HasBoard;
        secondsLeft = TimeLeft.Active ? secondsLeft : TickSeconds;
        RefreshTime();
        if (DataController.instance is { SkateBoardMgr: { } boards } profile && boards.GetData(profile.CurrentSkateBoard) is { } ridden)
        {
            GameHelper.SetSpriteCustom(Board.Owner.Child("Icon")!.Require<Image>(), ridden.Icon);
        }
    }

    private void RefreshTime()
    {
        Ring.FillAmount = secondsLeft / SecondsToChoose;
        Seconds.SetNumber((int)MathF.Ceiling(MathF.Max(0, secondsLeft)));
    }

    private IEnumerator<Wait> OnShowNpc()
    {
        var side = Chance.Range(0, 2);
        foreach (var (index, (rival, name)) in rivals.Index())
        {
            var (least, most) = index == 0 ? FirstWait : NextWait;
            var arrival = Clock.Time + Chance.Range(least, most);
            yield return Wait.Until(() => (isHurried || Clock.Time >= arrival) && !isPauseCoroutine);
            yield return Wait.For(TumbleIn(rival, name, place: index == side ? 0 : 1));
        }
        yield return Wait.Until(() => (isHurried || secondsLeft <= 0) && !IsChoosing);

        HideObj.Active = PropItemObj.Active = false;
        MusicManager.instance?.PlayGameBGM();
        isCounting = true;
        yield return Wait.Seconds(0.3f);
        for (var count = 3; count > 0; count--)
        {
            yield return Wait.Until(() => !isPaused);
            (CountDown.Owner.Active, CountDown.Text) = (false, $"{count}");
            CountDown.Owner.Active = true;
            MusicManager.PlayOneShotUI($"RaceStart{count}");
            yield return Wait.Seconds(1);
            count += isPaused ? 1 : 0; // It is called again.
        }
        isCounting = false;

        CountDown.Owner.Active = false;
        StartText.Owner.Active = true;
        MusicManager.PlayOneShotUI("RaceGo");
        MusicManager.instance?.PlayRaceStart();
        playerName.Owner.Active = false;
        NPCName.ForEach(label => label.Owner.Active = false);
        yield return Wait.Seconds(GoSeconds);
        StartText.Owner.Active = false;
        yield return Wait.Seconds(FadeSeconds);
        Run?.CameraMoveToBehind();
        RaceBoosts.Forget();
        Unfolding.Step++;
        m_callback?.Invoke();

        // The back key now means the race.
        UIManager.instance.RemoveStack(Owner);
        yield return Wait.Seconds(CameraSeconds);

        // A pause in the first moments must not leave the chase without its camera; a race that was left must.
        if (Master.IsAway)
        {
            Run?.SetMainCameraEnable(true);
            if (isPauseDue)
            {
                GameRunUI.instance.OrNull()?.OnClose();
            }
        }
        yield return Wait.Seconds(StageSeconds);
        Run?.SetPkopeningActive(false);
        close();
    }

    /// <summary>Rolls a rival to the line from the side, where it waves, and then warms up.</summary>
    private IEnumerator<Wait> TumbleIn(SceneObject rival, string name, int place)
    {
        var side = place == 0 ? -1 : 1;
        var line = Run!.GetNpcPos(rival, side)[place] * new Vector3(Huddle, 1, 1);
        var figure = rival.Require<NPCControl>();
        rival.Position = line + new Vector3(side * RollWay, 0, 0);
        rival.Rotation = Rotations.Look(new Vector3(-side, 0, 0));
        rival.Active = true;
        figure.characterModelCtrl?.aniControl?.Play("Roll");
        MusicManager.PlayVaried("scrollLeft");
        yield return Wait.For(Tweens.Move(rival, line, RollSeconds).Eased(Ease.OutQuad));

        rival.Rotation = PlayerControl.Instance?.Owner.Rotation ?? Quaternion.Identity;
        figure.characterModelCtrl?.aniControl?.Play("NPCIdle");
        MusicManager.PlayVaried("land");
        (NPCName[place].Owner.Active, NPCName[place].Text) = (true, name);
    }
}

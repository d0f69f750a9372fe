namespace Tumbleway.Game;

/// <summary>
/// The scene behind the hub, at the start of the road: it poses the hero before the menu camera, and flies that camera to the
/// chase camera's place when a run starts.
/// </summary>
public sealed class SelectSceneControl : OnlyOne<SelectSceneControl>
{
    private const string OpeningClip = "KaiChang";
    private const string BystanderClip = "tiger_sd";
    private const string TaskPose = "PersonStand";

    // A touch throws the hero into a frolic, and another brings them out of it.
    private const string IntoFrolic = "人变飞机";
    private const string Frolicking = "飞机待机";
    private const string OutOfFrolic = "飞机变人";

    /// <summary>The tag of the acts that a touch may interrupt.</summary>
    private const string PastimeTag = "Pastime";

    /// <summary>The share of its last motion after which the video box answers a press again.</summary>
    private const float VideoBoxReadyFrom = 0.95f;

    public SceneObject? selectScene;
    public SceneObject? selectCenter;
    public Camera camera = null!;

    /// <summary>Swings the camera's rig and takes the hero off the stand; the rig ends its clip where it began.</summary>
    public ClipPlayer? m_CameraAni;

    /// <summary>Gets the bystander out of the runner's way.</summary>
    public ClipPlayer? m_TigerAni;

    /// <summary>The hero's model takes this object's pose while the scene is shown.</summary>
    public SceneObject? HeroStand;

    /// <summary>What only the hub has round its hero.</summary>
    public SceneObject? HubOnly;

    /// <summary>The camera's place in the ready view, to which it swings round from the hub's hero.</summary>
    public SceneObject? ReadyView;

    public MechPlace? MechPlace;
    public SceneObject? backToCoverCameraPoint;
    public StateMachinePlayer? VideoBoxAnim;
    public SceneObject? Corner;
    public SceneObject? ModeNormal;
    public SceneObject? ModePK;
    public Vector3 PlayerStartPos;

    /// <summary>Leaves out the hero's opening effect at the next show.</summary>
    public bool backToRoleUI;

    public string animatorTagStand = "Stand";

    // Seconds.
    public float m_EnterNormalGameCameraMoveTime = 0.5f;
    public float m_EnterPKModelGameCameraMoveTime = 0.5f;
    public float backToCoverCameraMoveTime = 0.5f;
    public float ViewChangeTime = 0.7f;
    public float whitScreenBackToCoverTime = 0.25f;
    public float DelayFogTime = 5;
    public float PKDelayFogTime = 1;

    /// <summary>The share of the way to the road over the share of the flight's time.</summary>
    public Curve FlightPace = Curve.EaseInOut(0, 0, 1, 1);

    private Viewpoint firstView;
    private Viewpoint startView;
    private Viewpoint goalView;
    private bool isJustShow;
    private float viewTime;
    private float curCameraMoveTime;
    private float CameraMoveTime;
    private CameraState preState;

    public enum CameraState
    {
        Shown = 0,
        ToCover = 1,
        IntoRun = 4,
        InTask = 5,
        LeftTask = 6,
    }

    public static SelectSceneControl? Insatance => instance ?? World.Find("SelectScene")?.Get<SelectSceneControl>();

    public CameraType type { get; private set; }
    public CameraState curState { get; private set; }
    public bool isSceneActive { get; private set; }

    private static ShipsControl? Rig => PlayerControl.Instance?.shipsContrl;
    private static PlayerModelController? Hero => PlayerControl.Instance?.characterModelCtrl;

    private Viewpoint View => type == CameraType.Ready && ReadyView is { } place
        ? new Viewpoint(place.Position, place.Rotation, firstView.FieldOfView)
        : firstView;

    public void ShowSelectScene(bool isShow, CameraType type)
    {
        var isChange = isShow && isSceneActive && type != this.type;
        (this.type, isSceneActive) = (type, isShow);
        selectScene?.Active = isShow;
        HubOnly?.Active = type == CameraType.Hero;
        if (!isShow)
        {
            return;
        }

        (curState, isJustShow) = (CameraState.Shown, true);
        RewindOpening();
        (startView, viewTime) = (Viewpoint.Of(camera), isChange ? 0 : ViewChangeTime);
        ChangeView();
        CameraFollow.Instance?.cam.IsOn = false;
        Hero?.ShowPoliceLightEffect(false);
        OpenFog(false, 0);
    }

    public void SetBGSceneVisiable(bool isShow)
    {
        selectCenter?.Active = isShow;
        GameControl.instance?.SetPetShow(isShow);
    }

    public void OpenFog(bool on, float delayTime)
    {
        this.CancelCall(nameof(LetFogIn));
        if (on)
        {
            this.CallAfter(delayTime, LetFogIn);
        }
        else
        {
            Atmosphere.HasFog = false;
        }
    }

    public void SetModeByGameMode()
    {
        ModeNormal?.Active = !DataController.isPkMode;
        ModePK?.Active = DataController.isPkMode;
    }

    /// <summary>Cuts to the hero's greeting.</summary>
    public void DoCameraEffect()
    {
        PlayAnim(ShowActions.SelectedState, 0);
        Hero?.ShowPoliceLightEffect(false);
    }

    public void PlayAnim(string animName, float normalizedTime)
    {
        Hero?.aniControl?.Play(animName, normalizedTime);
        Hero?.aniControl?.UpdateAnimator(0);
        if (Rig?.m_mechControl?.Owner.GetInChildren<StateMachinePlayer>() is { } mech)
        {
            mech.Play(animName, normalizedTime);
            mech.Advance(0);
        }
    }

    public void OnRolePressed()
    {
        if (type != CameraType.Hero || Hero?.aniControl is not { } hero)
        {
            return;
        }

        var isFrolicking = hero.IsInState(Frolicking);
        if (isFrolicking || hero.HasTag(animatorTagStand) || hero.HasTag(PastimeTag))
        {
            MusicManager.instance?.PlayUIRoleEvolution();
            hero.Play(isFrolicking ? OutOfFrolic : IntoFrolic);
        }
    }

    public void OnPointDownVideoBox()
    {
        if (VideoBoxAnim is { State.Progress: >= VideoBoxReadyFrom })
        {
            VideoBoxAnim.Play("Click", 0);
        }
    }

    /// <summary>A video opens the gift beside the hero. Who leaves it before its end finds the gift as it was.</summary>
    public void OnclickVideoBox() => UniversalVideoManager.PlayVideo(0, 0, 0, wasWatched =>
    {
        if (wasWatched)
        {
            UIVideoBoxReward.Show();
        }
    });

    /// <summary>Starts the flight into a run.</summary>
    public void OnEnterGame()
    {
        var isRace = DataController.isPkMode;
        if (isJustShow)
        {
            PresentHero();
        }
        BeginMove(CameraState.IntoRun, isRace ? m_EnterPKModelGameCameraMoveTime : m_EnterNormalGameCameraMoveTime, ChaseView());
        if (!isRace)
        {
            PlayOpening();
        }
        SpawnManager.instance?.SetAssignmentActive(false);
        SpawnManager.instance?.SetTaskProgressActive(true);
        DataController.EveryGameCreatBoxNum = 0;
    }

    public void OnExitGame() => SpawnManager.instance?.SetTaskProgressActive(false);

    public void BackToCoverUI()
    {
        var point = backToCoverCameraPoint ?? camera.Owner;
        BeginMove(CameraState.ToCover, backToCoverCameraMoveTime, new Viewpoint(point.Position, point.Rotation, camera.FieldOfView));
    }

    public void OnEnterTask()
    {
        (preState, curState) = (curState, CameraState.InTask);
        SpawnManager.instance?.SetAssignmentActive(true);
    }

    public void OnExitTask()
    {
        if (preState == CameraState.Shown)
        {
            preState = CameraState.ToCover;
            Rig?.m_mechControl?.InitGameModel();
        }
        if (preState == CameraState.ToCover)
        {
            PlayAnim(TaskPose, 0);
        }
        curState = CameraState.LeftTask;
        SpawnManager.instance?.SetAssignmentActive(false);
    }

    /// <summary>The end of the flight into a run.</summary>
    public void EnterCoverScene()
    {
        Rig?.EndMecha();
        Rig?.DestoryMech();
        CoverScene.instance?.OnEnterGameScene();
        Hero?.ShowPoliceLightEffect(false);
        ShowSelectScene(false, CameraType.Hero);
    }

    /// <summary>The end of the move back to the cover.</summary>
    public void BackCoverScene()
    {
        CoverScene.instance?.StartCoverScene();
        ShowSelectScene(false, CameraType.Hero);
    }

    protected override void Created()
    {
        base.Created();
        firstView = Viewpoint.Of(camera);
        ShowSelectScene(false, CameraType.Hero);
    }

    protected override void LateStep()
    {
        if (!isSceneActive)
        {
            return;
        }

        if (HeroStand is { IsActiveInWorld: true } stand && Rig?.Boat is { } hero)
        {
            if (type == CameraType.Ready)
            {
                MechPlace?.Pose(hero, stand);
            }
            else
            {
                hero.SetPose(stand.Position, stand.Rotation);
            }
        }
        Hero?.ShowPoliceLightEffect(Hero.aniControl?.HasTag(animatorTagStand) == true);
        if (viewTime < ViewChangeTime && curState == CameraState.Shown)
        {
            viewTime += Clock.Delta;
            ChangeView();
        }
        if (isJustShow)
        {
            PresentHero();
        }
        else if (curState is CameraState.IntoRun or CameraState.ToCover && curCameraMoveTime < CameraMoveTime)
        {
            MoveCamera();
        }
    }

    private static void LetFogIn() => Atmosphere.HasFog = true;

    private Viewpoint ChaseView()
    {
        CameraFollow.Instance?.AdjustCameraPos();
        return Viewpoint.Of(CameraFollow.Instance?.cam ?? camera);
    }

    private void ChangeView() =>
        startView.Towards(View, Maths.SmoothStep(0, 1, viewTime / ViewChangeTime)).ApplyTo(camera);

    private void PresentHero()
    {
        Rig?.Boat?.Active = true;
        if (type == CameraType.Ready)
        {
            isJustShow = false;
            return;
        }
        DoCameraEffect();
        if (!backToRoleUI)
        {
            Hero?.PlayUIOpenningEffect(true, 0);
        }
        (isJustShow, backToRoleUI) = (false, false);
    }

    private void PlayOpening()
    {
        if (type == CameraType.Ready)
        {
            MechPlace?.SetOff();
        }
        m_CameraAni?.Restart(OpeningClip);
        m_TigerAni?.Restart(BystanderClip);
        Hero?.PlayKaiChang();
        Rig?.animalModelController?.Play(AnimatorEventType.Tiger_WakeUp);
        OpenFog(true, DelayFogTime);
    }

    private void RewindOpening()
    {
        m_CameraAni?.Stop();
        m_CameraAni?.Pose(OpeningClip, 0);
        m_TigerAni?.Restart();
    }

    private void BeginMove(CameraState state, float seconds, Viewpoint goal)
    {
        RewindOpening();
        (curState, curCameraMoveTime, CameraMoveTime) = (state, 0, seconds);
        (startView, goalView) = (Viewpoint.Of(camera), goal);
    }

    private void MoveCamera()
    {
        curCameraMoveTime = MathF.Min(curCameraMoveTime + Clock.Delta, CameraMoveTime);
        var share = curCameraMoveTime / CameraMoveTime;
        if (curState == CameraState.ToCover)
        {
            startView.Towards(goalView, share).ApplyTo(camera);
            if (share >= 1)
            {
                WhiteScreenUI.Show(BackCoverScene, backToCoverCameraMoveTime - whitScreenBackToCoverTime);
            }
            return;
        }

        var way = FlightPace.Evaluate(share);
        startView.Towards(goalView, way).ApplyTo(camera);
        if (!DataController.isPkMode)
        {
            GameControl.instance?.InitCurvature(way);
        }
        if (share >= 1)
        {
            Rig?.animalModelController?.StayBehind();
            Hero?.EndKaiChang();
            EnterCoverScene();
        }
    }
}

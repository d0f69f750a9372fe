namespace Tumbleway.Game;

/// <summary>
/// The little stage on which menus show what a hero, a thrower or a pet can do. It stands far from the road, and its own camera films
/// it for every <see cref="CameraTexture"/>. Panels drive it through their <see cref="PreviewHelper"/>.
/// </summary>
public sealed class ScenesPreview : Component
{
    private const string Path = "UIScenes/ScenesPreview";
    private const string c_camera = "Move1";
    private const string c_cameraWing = "Move2";
    private const string PetCamera = "Pet";
    private const int EvolvedStage = 1;

    /// <summary>Shows the thrower while all stands still.</summary>
    public UIModelHelper m_modelHelper = null!;

    public ClipPlayer m_animtionCamera = null!;

    /// <summary>What the camera looks at on its way round a flight; it rises with the hero.</summary>
    public SceneObject cameraTarget = null!;

    /// <summary>The parent of the camera.</summary>
    public SceneObject cameraMoveTrans = null!;

    /// <summary>Seconds for which all stands still after the thrower has shown itself.</summary>
    public float m_durationDelay = 1.5f;

    private bool isPlayWingAnim;
    private int m_equipmentID = -1;
    private int m_rebornCount;
    private Encores encores = new();

    public static ScenesPreview? instance { get; private set; }

    public bool isShowEquipment => m_rebornCount == EvolvedStage && m_equipmentID != -1;

    public PreviewPlayer? m_player => PreviewPlayer.instance;

    private float CameraSpeed
    {
        set => m_animtionCamera[c_camera]?.Speed = value;
    }

    /// <summary>The picture that the stage's camera draws.</summary>
    public static Texture Film
    {
        get
        {
            DataController.instance.initRender();
            return DataController.instance.m_render!;
        }
    }

    /// <summary>Builds the stage once, for all scenes.</summary>
    public static void initPoor()
    {
        if (instance.OrNull() is null && Template.Load(Path)?.Copy() is { } stage)
        {
            stage.SurvivesSceneLoads = true;
            stage.Active = false;
        }
    }

    /// <param name="isMech">The mech moves the camera itself.</param>
    public static void Show(bool isWing, bool isMech)
    {
        initPoor();
        if (instance.OrNull() is { } stage)
        {
            stage.CancelCall(nameof(HideNow));
            stage.Owner.Active = true;
            stage.MoveCamera(isWing, isMech);
        }
    }

    /// <summary>Films a pet from beside its trick, so that its face is seen.</summary>
    public static void FilmPet() => instance.OrNull()?.m_animtionCamera.Restart(PetCamera);

    public static void Hide() => instance.OrNull()?.HideNow();

    /// <summary>Hides it in the next step, unless it is shown again by then.</summary>
    public void hide() => this.CallAfter(0, HideNow);

    public void ShowEquipment(int itemID, int rebornCount)
    {
        (m_equipmentID, m_rebornCount, encores) = (itemID, rebornCount, new());
        m_modelHelper.Owner.Active = isShowEquipment;
    }

    public void HideEquipment() => m_modelHelper.Owner.Active = false;

    /// <summary>The camera's clip calls this: an evolved thrower is presented while all else stands still.</summary>
    public void ShowEquipmentAnimaiton()
    {
        if (!isShowEquipment)
        {
            invoke_showEquipment();
            return;
        }

        CameraSpeed = 0;
        m_player?.setSpeed(0);
        m_modelHelper.Owner.Active = true;
        m_modelHelper.m_isMusicModel = encores.IsNextHeard();
        m_modelHelper.init(ItemManager.instance.GetItem(m_equipmentID), rebornCount: m_rebornCount);
        m_modelHelper.RefreshNow();
        this.CancelCall(nameof(invoke_showEquipment));
        this.CallAfter(m_modelHelper.getEquipmentTime() + m_durationDelay, invoke_showEquipment);
    }

    public void invoke_showEquipment()
    {
        CameraSpeed = 1;
        m_player?.setSpeed(1);
        HideEquipment();
    }

    public bool CheckAnimationCameraPlayFinish() => !m_animtionCamera.IsPlaying();

    protected override void Created() => instance = this;

    protected override void LateStep()
    {
        if (isPlayWingAnim)
        {
            isPlayWingAnim = m_animtionCamera.IsPlaying(c_cameraWing);
            cameraMoveTrans.LookAt(cameraTarget.Position + Vector3.UnitY * (m_player?.getModel()?.LocalPosition.Y ?? 0));
        }
    }

    private void MoveCamera(bool isWing, bool isMech)
    {
        CameraSpeed = 1;
        m_player?.setSpeed(1);
        m_animtionCamera.Stop();
        if (!isMech)
        {
            isPlayWingAnim = isWing;
            m_animtionCamera.Restart(isWing ? c_cameraWing : c_camera);
        }
    }

    private void HideNow()
    {
        CameraSpeed = 1;
        m_player?.setSpeed(1);
        Owner.Active = false;
    }
}

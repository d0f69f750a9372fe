namespace Tumbleway.Game;

/// <summary>A scene that presents one hero, sitting or standing, under a spotlight and before a camera of its own.</summary>
public sealed class DemoSceneManager : Component, IPreviewed
{
    private const string Idle = "Idle";
    private const float FadeSeconds = 0.3f;
    private const float LightAngle = 44.6f;
    private const float SecondsToFright = 0.4f;
    private const float FrightSeconds = 1.2f;

    public UIModelHelper m_UIModelHelper = null!;
    public SceneObject m_Guest2Model = null!;
    public SceneObject m_Camera = null!;
    public ClipPlayer m_CameraAnimation = null!;
    public ClipPlayer m_RoleAnimation = null!;
    public Renderer? m_FloorMesh;

    /// <summary>Made on first use; null without a template.</summary>
    public static DemoSceneManager? instance =>
        field = field.OrNull() ?? Template.Load("UI/DemoSceneManager")?.Copy().Get<DemoSceneManager>();

    public void ShowRoleModel(int roleId) => m_UIModelHelper.init(RoleManager.ItemIdOf(roleId));

    public void IsShowGuest2(bool isShow) => m_Guest2Model.Active = isShow;

    public void IsShowUICamera(bool isShow) => m_Camera.Active = isShow;

    public void IsShowLight(bool isOn) => m_FloorMesh?.OwnMaterial.SetNumber("_LightAngle", isOn ? LightAngle : 0);

    public void CameraMoveNear() => m_CameraAnimation.Play("MoveNear");

    public void CameraMoveFar() => m_CameraAnimation.Play("MoveFar");

    public void PlaySit(int roleId)
    {
        if (!TryOwnClip("Sit", roleId))
        {
            Log.Info($"待机动画设置不正确;Sit{NumberOf(roleId)}");
        }
    }

    public void PlayIdle(int roleId)
    {
        TryOwnClip(Idle, roleId);
        m_RoleAnimation.Queue(Idle, FadeSeconds);
    }

    public void PlaySpecialIdle() => m_RoleAnimation.Play(Idle, FadeSeconds);

    public void StartGameAnim() => this.RestartRoutine(TakeFright());

    void IPreviewed.Preview()
    {
        ShowRoleModel(0);
        IsShowGuest2(true);
        CameraMoveNear();
        PlayIdle(0);
    }

    private static int NumberOf(int roleId) => RoleManager.ItemIdOf(roleId) - RoleManager.FirstRoleId + 1;

    private bool TryOwnClip(string name, int roleId) =>
        m_RoleAnimation[name + NumberOf(roleId)] is { } clip && m_RoleAnimation.Play(clip.Name, FadeSeconds);

    private IEnumerator<Wait> TakeFright()
    {
        yield return Wait.Seconds(SecondsToFright);
        m_RoleAnimation.Play("LookLeft", FadeSeconds);
        CameraMoveFar();
        yield return Wait.Seconds(FrightSeconds);
        IsShowUICamera(false);
    }
}

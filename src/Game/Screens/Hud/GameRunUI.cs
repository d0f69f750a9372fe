namespace Tumbleway.Game;

/// <summary>The overlay of a run.</summary>
public class GameRunUI : Component
{
    public const string c_name = "GameRunPanel";

    public GameRunPropUI? m_propUI;
    public GameRunSkillUI? m_skillUI;
    public SceneObject? missionTips;
    public Image? m_iamgeRole;

    public static GameRunUI? instance { get; private set; }

    public static void initBufferPool() { }

    public static void Show() => instance.OrNull()?.setVisibleForGame(true);

    public static void Hide() => instance.OrNull()?.setVisibleForGame(false);

    public void setVisibleForGame(bool isVisible) => Owner.Active = isVisible;

    public void SetPauseVisible(bool isVisible) { }

    public void HidePauseUI() => SetPauseVisible(false);

    public void ShowSurplusDistance(bool isShown) { }

    public void Refresh() { }

    public void RefreshCollectCoin() { }

    public void OnPlayerHurt(int health) { }

    public void ShowTargetEnemy(Vector3 position, int distance) { }

    public void CreateClick(Vector3 position, int id, float lifeTime) { }

    public void ClickTheItem(int id) { }

    public void ShowBlankView(float time) { }

    public void HideProp(bool isHidden) { }

    protected override void Created() => instance = this;
}

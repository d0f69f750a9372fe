namespace Tumbleway.Game;

/// <summary>The scene in which the hero stands behind the hub. Until it has a template, runs start without it.</summary>
public sealed class SelectSceneControl : Component
{
    public static SelectSceneControl? instance;

    public SceneObject? selectScene;
    public SceneObject? Corner;
    public StateMachinePlayer? VideoBoxAnim;
    public Vector3 PlayerStartPos;
    public float PKDelayFogTime = 1;

    public void ShowSelectScene(bool isShow, CameraType type) => selectScene?.Active = isShow;

    public void OpenFog(bool on, float delayTime) => Atmosphere.HasFog = on;

    public void OnEnterGame() => GameControl.instance?.StartLoadGame();

    public void OnExitGame() { }

    public void SetBGSceneVisiable(bool isShow) { }

    public void SetModeByGameMode() { }

    public void BackToCoverUI() { }

    public void DoCameraEffect() { }
}

namespace Tumbleway.Game;

/// <summary>The 3D scene behind the menus and the models that stand in it.</summary>
public interface IMenuStage
{
    void ShowSelectScene(bool isShow, CameraType type);
    void SetSelectBGScene(bool isShow);
    void ChangeModeByGameMode();
    void BackToCoverUI();
    void SkipDoCameraEffect();
    void SetHighScoreSceneActive(bool active);

    void ShowMainModelUI(RoleAni ani);
    void PlayRoleAni(RoleAni ani);
    void SetPlayer4FunnyAin(bool isTrue, CallBack_Void? endCallBack);
    bool isUISelect();

    /// <summary>How far the hero's animation has come, 0 to 1.</summary>
    float normalizedTime();

    void ShowShadow_PlayerMode(SceneObject mode, bool isShow);
    void HideFlyBag_PlayerMode(SceneObject mode, bool isShow);

    void ShowMechModelUI();

    /// <summary>Leaves the view of a mech; the callback comes when that is done, which is at once.</summary>
    void MechUIExit(CallBack_Void? callback);

    /// <summary>Stand-in: there are no pets so far.</summary>
    bool IsIdlePlaying(SceneObject pet) => false;

    /// <summary>Stand-in: there are no pets so far.</summary>
    void playIdleAni(SceneObject obj, int idle) { }

    /// <summary>Stand-in: there are no pets so far.</summary>
    bool isTouchPetAvilable(SceneObject obj) => true;
}

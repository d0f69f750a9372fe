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
    void SetGameOverResultScActive(bool active);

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

    /// <summary>False once a pet's idle act has come to its end.</summary>
    bool IsIdlePlaying(SceneObject pet) => pet.Get<PetModelController>()?.IsIdlePlaying() == true;

    void playIdleAni(SceneObject obj, int idle) => obj.Get<PetModelController>()?.playIdleAni(idle);

    /// <summary>Whether a pet answers a touch; one with a part "xx_hb" doesn't.</summary>
    bool isTouchPetAvilable(SceneObject obj) => obj.Descendant("xx_hb") is null;
}

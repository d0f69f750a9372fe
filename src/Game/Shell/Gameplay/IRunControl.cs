namespace Tumbleway.Game;

/// <summary>Starts, pauses, revives and ends a run.</summary>
public interface IRunControl
{
    /// <summary>The share of the road's assets that is loaded, 0 to 1.</summary>
    float getLoadAssetPercent();

    /// <summary>Prepares an endless run and lays a fresh road.</summary>
    void InitNormalGround();

    /// <summary>The run is over: makes ready what the hub's road will need.</summary>
    void PrepareNormalGround();

    void InitEndless();
    void RemoveAllGround();

    /// <summary>Moves the camera from the menu into the road, where the run begins.</summary>
    void StartLoadGame();

    void overCg();
    void EndGame();
    void OnClickRetreat();

    /// <summary>False when no run with hit points left was going on.</summary>
    bool PauseGame();

    void ResumeGame();

    /// <summary>The run begins slowly, as after a pause.</summary>
    void GatherPace();
    void SaveGameStateAndPause();
    void ReverseGameState();
    bool IsGameRunState();
    bool IsGamePause();

    void CreatRole();
    void ChangeAnimatorControl();
    void createRoadAndRole(bool bl);
    void Resurrection();
    bool setRelay(bool flag);
    void PlayRoleFailAnim();
    SceneObject? GetPlayerTrans();

    int getCurNum();
    bool isShoot(int levelType);
    bool isTouchEnemyUI();
    bool isRun();
    bool UsePlayerTurnBasedSkill(int id);
    bool isCouldPlayerTurnBasedSkill(int skillID);
    void LoadResPackResources(string packName, IReadOnlyList<Template> objects);

    /// <summary>Plans phone credit for the run, so many metres from now.</summary>
    void setCallsAndDistance(int count, float money);
}

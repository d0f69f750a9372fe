namespace Tumbleway.Game;

/// <summary>What the mission levels ask of the menus and the gameplay.</summary>
public interface ModelLevelInterface
{
    /// <summary>Loads the level that the run's slots name.</summary>
    void EnterModelLevel();

    /// <summary>Starts an endless run in the level scene.</summary>
    void EndEndless();

    /// <summary>Ends the run, pays out what it has won and opens the menu with this <see cref="MenuTarget"/>.</summary>
    void OnGameOver(int target);

    /// <summary>Lets the player choose a hero for a duel, and then calls back.</summary>
    void ShowTurnBased(Action callback);

    void BackToMenu();

    /// <summary>The quick upgrade of the chosen hero.</summary>
    void ShowUpgradeAll();

    /// <summary>Whether gift boxes come to the map.</summary>
    bool DropBox();

    /// <summary>How often they come and what they hold, in percent and joined by "_"; empty for the usual.</summary>
    string GetDropBoxRate();

    /// <summary>Tells a dialogue once; one that was seen before answers false at once.</summary>
    void startSpeak(int speakId, CallBack_Void_B? callback);

    void HideSpeak();

    void ShowVIP(PayPosCustom payPos, int level, int depth);

    /// <summary>The offer of the heroes' pack.</summary>
    void ShowPackageRole();

    /// <summary>The offer of any pack that the player lacks.</summary>
    void ShowRandomPackage();

    /// <summary>A reward with the player's bonuses.</summary>
    float CalcRewardResult(float reward);

    float CalcDropPrababityResult(float percent);

    int CalcDropAddResult(int count);

    bool isGuiding(SceneObject guided);

    void ShowGuidNextStep(SceneObject guided);

    /// <summary>The level that is being played is one in which one slashes.</summary>
    bool isShoot(int levelType);

    bool isTouchEnmey();

    bool isRun();

    void initModel(SceneObject slot, Item item);

    void setParticle(SceneObject slot, int layer);

    /// <summary>Sets up the start button of the level panel, which may carry an offer.</summary>
    void modelLevelPushHlper(SceneObject block, bool isRole, string start, CallBack_Void callback);

    void HideMain();

    void StopUIAudio();

    /// <summary>Keeps the hero on the hub's carousel, if the player owns them, and what else a run starts with.</summary>
    void SaveDataMain();
}

/// <summary>Holds the one <see cref="ModelLevelInterface"/>.</summary>
public static class ModelLevelUIController
{
    public static ModelLevelInterface ModelLevelImpl { get; set; } = new LevelModelInterface();
}

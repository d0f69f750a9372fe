namespace Tumbleway.Game;

/// <summary>
/// What the gameplay asks about the mission level being played. Endless runs have none, and no scene holds one yet.
/// </summary>
public sealed class LevelModelManager : Component
{
    public static LevelModelManager? Instance;

    public LevelType type = LevelType.Run;
    public int levelID;
    public int targetID;
    public int cameraId = 1;
    public bool isLevelStart;
    public bool isLevelFinish;
    public bool isComplete;

    public bool IsEnemyLevel => type is LevelType.Enemy or LevelType.Boss or LevelType.BossReapet or LevelType.RunAfter;
    public bool IsFishLevel => type == LevelType.Fish;
    public bool IsRunAfterLevel => type == LevelType.RunAfter;
    public bool IsTurnBased => GameHelper.isTurnBased(levelID);
    public bool isSpecialLevel => GameHelper.isSpecialLevel(levelID);

    public void Initialize() => (levelID, isLevelFinish) = (GameControl.instance?.levelId ?? 0, false);

    public void StartLevelAfterTutorial() => Initialize();

    public void AdjustCamera(int cameraId)
    {
        if (CameraFollow.Instance is not { } camera)
        {
            return;
        }
        if (FileUtil.LoadRows<CameraAdjustData>("CameraAdjust").Find(row => row.id == cameraId) is { } preset)
        {
            preset.Deserialize(camera);
        }
        else
        {
            BriscoLog.Error($"CameraID={cameraId}未找到");
        }
        camera.Init();
    }

    public void OnLevelFail() => Master.GameState = GameState.Pause;

    public float GetCurNum() => GameDataManager.getVali(G_DataType.Collect_Item);

    public bool CompareTarget(LevelType levelType, int id) => levelType == type && id == targetID;

    public void AddLevelTargetProgress(int num = 1) => GameDataManager.addVal(G_DataType.Collect_Item, 1);

    protected override void Created() => Instance = this;

    protected override void Destroyed() => Instance = null;
}

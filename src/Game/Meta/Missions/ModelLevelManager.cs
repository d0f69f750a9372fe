namespace Tumbleway.Game;

/// <summary>Stand-in: the catalogue of mission levels, as far as a run needs it.</summary>
public sealed class ModelLevelManager
{
    public const string FILE_NAME = "ModelLevelData";

    private List<ModelLevelMessage>? levels;

    public static ModelLevelManager instance { get; } = new();

    /// <summary>The level that is being chosen or played.</summary>
    public int CurLevelID { get; set; }

    private List<ModelLevelMessage> Levels => levels ??= FileUtil.LoadRows<ModelLevelMessage>(FILE_NAME);

    public void Initialize() => levels = null;

    public ModelLevelMessage? getModelLevelMessage(int levelId) => Levels.Find(level => level.levelID == levelId);

    /// <summary>Why a level can't be played; null if it can.</summary>
    public string? FaultOf(int levelId)
    {
        if (getModelLevelMessage(levelId) is null)
        {
            return $"There is no level {levelId}.";
        }
        return Template.Load(RunSequences.PathOfLevel(levelId))?.Root.Get<MapRandom>() switch
        {
            null => $"Level {levelId} has no road.",
            var road when road.mapContentArrList.All(list => !list.mapContents.Any(GameOver.IsFinish)) =>
                $"The road of level {levelId} has no finish line.",
            _ => null,
        };
    }

    public ModelLevelMessage? getModelLevelMessage() => getModelLevelMessage(CurLevelID);
}

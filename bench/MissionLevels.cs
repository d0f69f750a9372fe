namespace Tumbleway.Bench;

/// <summary>The levels that a command is about.</summary>
public static class MissionLevels
{
    /// <param name="numbers">As they were typed; without any, all usual levels are meant.</param>
    /// <param name="isUsual">Without it, every level is.</param>
    public static IEnumerable<ModelLevelMessage> Named(IReadOnlyCollection<string> numbers, Func<ModelLevelMessage, bool>? isUsual = null) =>
        FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME)
            .Where(level => numbers.Count == 0 ? isUsual?.Invoke(level) != false : numbers.Contains($"{level.levelID}"));

    public static bool IsOfJourney(ModelLevelMessage level) => level.levelID < ModelLevelManager.FirstSpecialLevel;
}

namespace Tumbleway.Bench;

/// <summary>The levels that a command is about.</summary>
public static class MissionLevels
{
    private const string SeedsWord = "seeds=";

    /// <param name="words">Numbers of levels, without any all of the journey, and perhaps "seeds=9": how often each is played. Others are passed over.</param>
    public static (int Seeds, IEnumerable<ModelLevelMessage> Levels) Read(string[] words, int usualSeeds) =>
        (words.FirstOrDefault(static word => word.StartsWith(SeedsWord)) is { } seeds ? int.Parse(seeds[SeedsWord.Length..]) : usualSeeds,
            Named([.. words.Where(static word => int.TryParse(word, out _))], IsOfJourney));

    /// <param name="numbers">As they were typed; without any, all usual levels are meant.</param>
    /// <param name="isUsual">Without it, every level is.</param>
    public static IEnumerable<ModelLevelMessage> Named(IReadOnlyCollection<string> numbers, Func<ModelLevelMessage, bool>? isUsual = null) =>
        FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME)
            .Where(level => numbers.Count == 0 ? isUsual?.Invoke(level) != false : numbers.Contains($"{level.levelID}"));

    public static bool IsOfJourney(ModelLevelMessage level) => level.levelID < ModelLevelManager.FirstSpecialLevel;
}

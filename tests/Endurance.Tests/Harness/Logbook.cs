/*
 * Tallies, for each step, the panel on top and the mode, level and type of the run under way. Save
 * appends the shared counts to its line and clears them, so a line covers the steps since the one
 * before. Both do nothing unless the environment variable names a file.
 */
namespace Tumbleway.Endurance.Tests;

/// <summary>Where a player has been: the panels that were on top, and the kinds of run.</summary>
public static class Logbook
{
    private static readonly string? File = Environment.GetEnvironmentVariable("TUMBLEWAY_LOGBOOK");
    private static readonly Dictionary<string, int> Steps = [];

    /// <summary>Call after each step of the world.</summary>
    public static void Step()
    {
        if (File is null) return;
        if (UIManager.instance?.GetTopPanel()?.TemplateName is { } panel)
        {
            Count(panel);
        }
        if (Master.IsGameRun)
        {
            // Without a manager the level is 0, which keeps the next line from reaching for that
            // manager.
            var level = ModelLevelManager.instance?.CurLevelID ?? 0;
            var type = level > 0 ? (LevelType)ModelLevelManager.instance!.getModelLevelMessage(level)!.levelType : default;
            Count($"run:{(GameModel)GameDataManager.getVali(G_DataType.Game_Mode)}:{level}:{type}");
        }
    }

    public static void Save(string line)
    {
        if (File is null) return;
        System.IO.File.AppendAllText(File, line + "\t" + string.Join(' ', Steps.Select(entry => entry.Key + "=" + entry.Value)) + "\n");
        Steps.Clear();
    }

    private static void Count(string place) => Steps[place] = Steps.GetValueOrDefault(place) + 1;
}

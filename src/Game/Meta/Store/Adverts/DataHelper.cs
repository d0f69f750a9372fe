using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>The adverts' own small file: how often each was played today, and how they are loaded.</summary>
public static partial class DataHelper
{
    private const string FolderName = "configs";
    private const string FileName = "__sdk_ads.conf";
    private const string LastDayKey = "ads__last_day";

    private static Dictionary<string, string>? configMap;
    private static bool hasChanged;

    public static string SAVER_PATH => Path.Combine(Device.DataFolder, FolderName, FileName);

    /// <summary>Reads the file once. What was counted on any other day is left out; a damaged file counts as empty.</summary>
    public static void load() => getMap();

    public static Dictionary<string, string> getMap()
    {
        if (configMap is null)
        {
            var today = AdHelper.GetDayKey();
            configMap = Read()
                .Where(entry => DayIn().Match(entry.Key) is not { Success: true, Value: var day } || day == today)
                .ToDictionary(entry => entry.Key, entry => entry.Value as string ?? Json.Write(entry.Value));
            Settings.SetString(LastDayKey, today);
        }
        return configMap;
    }

    public static int GetInt(string key, int defaultValue) => !getMap().TryGetValue(key, out var text) ? defaultValue
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static void SetInt(string key, int value)
    {
        var text = value.ToString(CultureInfo.InvariantCulture);
        if (getMap().GetValueOrDefault(key) != text)
        {
            getMap()[key] = text;
            hasChanged = true;
        }
    }

    /// <summary>Writes the file if anything has changed.</summary>
    public static void save()
    {
        if (!hasChanged)
        {
            return;
        }

        hasChanged = false;
        try
        {
            SafeFile.Write(SAVER_PATH, Encoding.UTF8.GetBytes(Json.Write(configMap)));
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            Log.Warning($"The adverts' counts can't be saved: {error.Message}");
        }
    }

    /// <summary>A run must not wait for the disk.</summary>
    internal static void SaveOutsideARun()
    {
        if (hasChanged && !Master.IsGameRun)
        {
            save();
        }
    }

    private static Dictionary<string, object?> Read()
    {
        try
        {
            return File.Exists(SAVER_PATH) ? JsonHelper.ParseToJson(File.ReadAllText(SAVER_PATH)) ?? [] : [];
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            Log.Warning($"The adverts' counts can't be read: {error.Message}");
            return [];
        }
    }

    [GeneratedRegex(@"\d{4}-\d\d-\d\d")]
    private static partial Regex DayIn();
}

/*
 * Keeps the adverts' numbers as texts in one static map, filled from disk on first use. A change
 * touches only the map and raises a flag; the file is written whole when a save finds the flag
 * raised. Handler asks for that on its steps outside a run, and when it is paused or destroyed.
 */
using System.Globalization;
using System.Text;

namespace Tumbleway.Game;

/// <summary>The adverts' own small file: how they are loaded, and how many were played in all.</summary>
public static class DataHelper
{
    private const string FolderName = "configs";
    private const string FileName = "__sdk_ads.conf";

    /// <summary>
    /// getMap hands out this very map, so an entry changed directly in it raises no flag and waits
    /// for a change made through SetInt.
    /// </summary>
    private static Dictionary<string, string>? configMap;
    private static bool hasChanged;

    public static string SAVER_PATH => Path.Combine(Device.DataFolder, FolderName, FileName);

    /// <summary>Reads the file once. A damaged one counts as empty.</summary>
    public static Dictionary<string, string> getMap() =>
        configMap ??= Read().ToDictionary(static entry => entry.Key, static entry => entry.Value as string ?? Json.Write(entry.Value));

    /// <summary>
    /// With a default of 5, a missing key gives 5, but a stored "abc" gives 0.
    /// </summary>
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

        // Lowered before the write, so that a failing disk is not tried again at every step. The
        // next changed value raises it again.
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
}

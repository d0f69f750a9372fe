namespace Tumbleway.Game;

/// <summary>The player's progress in the settings store, with keys and values scrambled.</summary>
public static class PlayerUtils
{
    private const string InstallIdKey = "imei";
    private const string IdInForceKey = "old_imei";
    private const string LatestIdKey = "new_imei";
    private const int InstallIdLength = 32;

    private static readonly Dictionary<string, string> StoreKeys = [];
    private static readonly TextBuffer Scrambled = new();
    private static SettingsStore? knownStore;
    private static string imei = "";

    /// <summary>The key under which the settings store holds a value.</summary>
    public static string GetKey(string key)
    {
        if (knownStore != Settings.Store)
        {
            ReadInstallId();
        }

        if (!StoreKeys.TryGetValue(key, out var storeKey))
        {
            StoreKeys[key] = storeKey = MD5Code.Encode(key + imei);
        }

        return storeKey;
    }

    public static bool HasKey(string key) => Settings.Has(GetKey(key));

    public static void Save(string key, int value) => Settings.SetString(GetKey(key), MD5Code.EncodeNumber(value, Scrambled));

    public static void Save(string key, float value) => Settings.SetString(GetKey(key), MD5Code.EncodeNumber(value, Scrambled));

    public static void Save(string key, ReadOnlySpan<char> value) => Settings.SetString(GetKey(key), MD5Code.Encode(value, Scrambled));

    /// <summary>Saves a flag as 1 or 0.</summary>
    public static void Save(string key, bool value) => Save(key, value ? 1 : 0);

    /// <summary>Only flushes the store.</summary>
    public static void Save(string key) => Settings.Flush();

    /// <summary>The default when nothing is saved; 0 when what is saved is no integer.</summary>
    public static int GetInt(string key, int defaultValue = 0) => NumberAt(GetKey(key), defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => NumberAt(GetKey(key), defaultValue);

    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;

    public static string GetString(string key, string defaultValue = "") =>
        Settings.Find(GetKey(key)) is { } stored ? MD5Code.Decode(stored) : defaultValue;

    /// <summary>The value as it is stored, still scrambled.</summary>
    public static string _GetString(string key, string defaultVal) => Settings.Find(GetKey(key)) ?? MD5Code.Encode(defaultVal);

    private static T NumberAt<T>(string storeKey, T defaultValue) where T : struct, INumber<T> =>
        Settings.Has(storeKey) ? MD5Code.DecodeNumber<T>(Settings.GetLetters(storeKey)) : defaultValue;

    // The id is random, so it tells nothing about the machine. All progress depends on it, so it is read from the keys themselves,
    // and damage to the lines that hold it does no harm.
    private static void ReadInstallId()
    {
        string[] keys = [InstallIdKey, IdInForceKey, LatestIdKey];
        knownStore = Settings.Store;
        StoreKeys.Clear();
        imei = FindIdInKeys() ?? keys.Select(Settings.Find).FirstOrDefault(id => !string.IsNullOrEmpty(id)) ?? Guid.NewGuid().ToString("N");
        foreach (var key in keys.Where(key => knownStore.Find(key) != imei))
        {
            knownStore.Apply(SettingChanges.Of(key, imei));
        }
    }

    /// <summary>The id at the end of most scrambled keys; null while there are none.</summary>
    private static string? FindIdInKeys() => knownStore!.Keys
        .Select(MD5Code.Decode)
        .Where(static key => key.Length > InstallIdLength && key.AsSpan()[^InstallIdLength..].IndexOfAnyExcept("0123456789abcdef") < 0)
        .CountBy(static key => key[^InstallIdLength..])
        .OrderByDescending(static id => id.Value)
        .FirstOrDefault().Key;
}

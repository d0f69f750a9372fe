/*
 * Hands each call on to Settings under the same key, so values written here and there are the same
 * ones. Byte arrays have no form of their own in it: SetByteArray stores them as Base64 text, and
 * GetByteArray turns that back.
 */
namespace Tumbleway.Game;

/// <summary>The road library's door to the plain settings, which adds byte arrays to them.</summary>
public static class SettingsStoreWrapper
{
    public static int GetInt(string key, int defaultValue = 0) => Settings.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Settings.GetFloat(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => Settings.GetString(key, defaultValue);

    /// <summary>
    /// Text of length 0 counts as missing, so a stored array without bytes comes back as
    /// defaultValue. Text that isn't Base64 throws a FormatException.
    /// </summary>
    public static byte[]? GetByteArray(string key, byte[]? defaultValue = null) =>
        GetString(key) is { Length: > 0 } text ? StringUtil.DecodeFrom64ToByteArray(text) : defaultValue;

    public static void SetInt(string key, int value) => Settings.SetInt(key, value);

    public static void SetFloat(string key, float value) => Settings.SetFloat(key, value);

    public static void SetString(string key, string value) => Settings.SetString(key, value);

    public static void SetByteArray(string key, byte[] value) => SetString(key, StringUtil.EncodeTo64(value));

    public static bool HasKey(string key) => Settings.Has(key);

    public static void DeleteKey(string key) => Settings.Remove(key);

    public static void DeleteAll() => Settings.RemoveAll();

    public static void Save() => Settings.Flush();
}

using System.Globalization;

namespace Tumbleway.Engine;

/// <summary>The player's saved values by key. Every change is written through; none needs a flush to survive a crash.</summary>
public static class Settings
{
    private static readonly Dictionary<string, string?> Pending = [];
    private static int openGroups;

    /// <summary>In memory until the program opens a <see cref="SettingsJournal"/>.</summary>
    public static SettingsStore Store { get; set; } = new();

    public static bool Has(string key) => Find(key) is not null;

    public static string? Find(string key) => Pending.TryGetValue(key, out var value) ? value : Store.Find(key);

    public static string GetString(string key, string fallback = "") => Find(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void SetString(string key, string value) => Change(key, value);

    public static void SetInt(string key, int value) => Change(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => Change(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Remove(string key) => Change(key, null);

    public static void RemoveAll()
    {
        using var group = Together();
        foreach (var key in Store.Keys.Union(Pending.Keys).ToArray())
        {
            Remove(key);
        }
    }

    /// <summary>Waits until the disk has everything, which guards against a power cut too. Too slow for use in a run.</summary>
    public static void Flush() => Store.Flush();

    /// <summary>Until the result is disposed, changes are collected; then all of them are saved or, in a crash, none.</summary>
    public static Group Together()
    {
        openGroups++;
        return default;
    }

    private static void Change(string key, string? value)
    {
        if (Find(key) != value)
        {
            using var group = Together();
            Pending[key] = value;
        }
    }

    /// <summary>An open group of changes. Groups nest; the outermost one saves.</summary>
    public readonly struct Group : IDisposable
    {
        public void Dispose()
        {
            if (--openGroups == 0 && Pending.Count > 0)
            {
                Store.Apply(Pending);
                Pending.Clear();
            }
        }
    }
}

using System.Globalization;

namespace Tumbleway.Engine;

/// <summary>The player's saved values by key. Every change is written through; none needs a flush to survive a crash.</summary>
public static class Settings
{
    private static readonly SettingChanges Pending = new();
    private static int openGroups;

    /// <summary>In memory until the program opens a <see cref="SettingsJournal"/>.</summary>
    public static SettingsStore Store { get; set; } = new();

    public static bool Has(string key) => Peek(key) is not null;

    public static string? Find(string key) => Peek(key)?.ToString();

    /// <summary>Reads without making a string. The letters hold until the next change, and are empty if nothing is saved.</summary>
    public static ReadOnlySpan<char> GetLetters(string key) => Peek(key) is { } value ? value.Letters : [];

    public static string GetString(string key, string fallback = "") => Find(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetLetters(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(GetLetters(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void SetString(string key, ReadOnlySpan<char> value)
    {
        if (Peek(key)?.Letters.SequenceEqual(value) != true)
        {
            using var group = Together();
            Pending.Set(key, value);
        }
    }

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Remove(string key)
    {
        if (Has(key))
        {
            using var group = Together();
            Pending.Remove(key);
        }
    }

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

    private static TextBuffer? Peek(string key) => Pending.TryFind(key, out var value) ? value : Store.Peek(key);

    /// <summary>An open group of changes. Groups nest; the outermost one saves.</summary>
    public readonly struct Group : IDisposable
    {
        public void Dispose()
        {
            if (--openGroups == 0 && Pending.Keys.Count > 0)
            {
                Store.Apply(Pending);
                Pending.Clear();
            }
        }
    }
}

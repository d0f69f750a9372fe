namespace Tumbleway.Engine;

/// <summary>New values and removals by key, which a store saves as one. Cleared and filled again, it allocates nothing.</summary>
public sealed class SettingChanges
{
    private readonly Dictionary<string, TextBuffer?> values = [];
    private readonly Stack<TextBuffer> spare = [];

    public IReadOnlyCollection<string> Keys => values.Keys;

    public static SettingChanges Of(string key, ReadOnlySpan<char> value)
    {
        var changes = new SettingChanges();
        changes.Set(key, value);
        return changes;
    }

    /// <param name="value">Null for a key that is removed.</param>
    public bool TryFind(string key, out TextBuffer? value) => values.TryGetValue(key, out value);

    public void Set(string key, ReadOnlySpan<char> value)
    {
        var buffer = values.GetValueOrDefault(key) ?? (spare.TryPop(out var used) ? used : new TextBuffer());
        buffer.Letters = value;
        values[key] = buffer;
    }

    public void Remove(string key) => values[key] = null;

    public void Clear()
    {
        foreach (var (_, buffer) in values)
        {
            if (buffer is not null)
            {
                spare.Push(buffer);
            }
        }
        values.Clear();
    }

    public Dictionary<string, TextBuffer?>.Enumerator GetEnumerator() => values.GetEnumerator();
}

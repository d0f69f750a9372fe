namespace Tumbleway.Engine;

/// <summary>Where <see cref="Settings"/> keeps its values. This one keeps them in memory only.</summary>
public class SettingsStore
{
    protected Dictionary<string, string> Values { get; } = [];

    public IReadOnlyCollection<string> Keys => Values.Keys;

    public string? Find(string key) => Values.GetValueOrDefault(key);

    /// <summary>Makes the changes as one; a null value removes its key.</summary>
    public virtual void Apply(IReadOnlyDictionary<string, string?> changes)
    {
        foreach (var (key, value) in changes)
        {
            if (value is null)
            {
                Values.Remove(key);
            }
            else
            {
                Values[key] = value;
            }
        }
    }

    public virtual void Flush()
    {
    }
}

namespace Tumbleway.Engine;

/// <summary>Where <see cref="Settings"/> keeps its values. This one keeps them in memory only.</summary>
public class SettingsStore
{
    protected Dictionary<string, TextBuffer> Values { get; } = [];

    public IReadOnlyCollection<string> Keys => Values.Keys;

    public string? Find(string key) => Peek(key)?.ToString();

    /// <summary>Makes the changes as one.</summary>
    public virtual void Apply(SettingChanges changes)
    {
        foreach (var (key, value) in changes)
        {
            if (value is null)
            {
                Values.Remove(key);
            }
            else
            {
                (Values[key] = Peek(key) ?? new TextBuffer()).Letters = value.Letters;
            }
        }
    }

    /// <summary>False while changes are kept in memory only because they can't be written.</summary>
    public virtual bool IsSaved => true;

    /// <summary>What the player should know about the last start.</summary>
    public virtual SaveDamage Damage => SaveDamage.None;

    /// <summary>Tries to write what could not be written before.</summary>
    public virtual void Retry()
    {
    }

    public virtual void Flush()
    {
    }

    /// <summary>Has the disk take what is new, while the game runs on.</summary>
    public virtual void FlushBeside()
    {
    }

    internal TextBuffer? Peek(string key) => Values.GetValueOrDefault(key);
}

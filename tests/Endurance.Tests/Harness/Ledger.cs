using System.Text.RegularExpressions;

namespace Tumbleway.Endurance.Tests;

/// <summary>A store that keeps a copy of itself after each change of what the player owns, as a kill at that moment would leave it.</summary>
public sealed partial class Ledger : SettingsStore
{
    private readonly Dictionary<string, string> names = [];
    private readonly SortedDictionary<string, string> owned = [];

    public Ledger(SettingsStore copied)
    {
        foreach (var key in copied.Keys)
        {
            Note(key, copied.Find(key));
            base.Apply(SettingChanges.Of(key, copied.Find(key)));
        }
    }

    public List<Ledger> Copies { get; } = [];

    /// <summary>Items, boards, stamina, and the stars and prizes of the fair.</summary>
    public string Owned => string.Join(' ', owned.Select(entry => $"{entry.Key}={entry.Value}"));

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        if (changes.Keys.ToList().FindAll(key => Note(key, Find(key))) is [_, ..])
        {
            Copies.Add(new Ledger(this));
        }
    }

    /// <summary>In what the other store owns more, and in what less. A level that rose is more.</summary>
    public (List<string> More, List<string> Less) ChangesTo(Ledger later)
    {
        var changes = owned.Keys.Union(later.owned.Keys)
            .Select(name => (Name: name, Before: owned.GetValueOrDefault(name, "0"), After: later.owned.GetValueOrDefault(name, "0")))
            .Where(change => change.Before != change.After)
            .ToLookup(change => int.TryParse(change.Before, out var before) && int.TryParse(change.After, out var after) && after < before,
                change => $"{change.Name}: {change.Before} -> {change.After}");
        return ([.. changes[false]], [.. changes[true]]);
    }

    [GeneratedRegex(@"^(itemNum|itemLevel|BigWheelManager\.|GuessManager\.)\d+$|^BigWheel\.rewarditemid_|^Physical_(RemainTime|isPermanent)|^skateboardSave$")]
    private static partial Regex Possessions();

    private bool Note(string key, string? value)
    {
        if (!names.TryGetValue(key, out var name))
        {
            var isScrambled = key.Length > Vandal.ScrambledKeyLength;
            name = isScrambled ? MD5Code.Decode(key)[..^Vandal.InstallIdLength] : key;
            names[key] = name = Possessions().IsMatch(name) ? (isScrambled ? "*" : "") + name : "";
        }
        if (name == "")
        {
            return false;
        }
        var known = owned.GetValueOrDefault(name, "0");
        owned[name] = value is null ? "0" : name[0] != '*' ? value : name.StartsWith("*item") ? MD5Code.Decode(MD5Code.Decode(value)) : MD5Code.Decode(value);
        return owned[name] != known;
    }
}

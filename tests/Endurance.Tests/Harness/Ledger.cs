using System.Text.RegularExpressions;

namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A store that keeps a copy of itself after each change of what the player owns, as a kill at that moment would leave it.
/// </summary>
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

    /// <summary>Items, boards, stamina, helps for a race, and the stars and prizes of the fair.</summary>
    public string Owned => string.Join(' ', owned.Select(entry => $"{entry.Key}={entry.Value}"));

    /// <summary>What a saved value is called in the code.</summary>
    public static string NameOf(string key) =>
        key.Length > Vandal.ScrambledKeyLength ? MD5Code.Decode(key)[..^Vandal.InstallIdLength] : key;

    /// <summary>Counts and levels of items are scrambled twice.</summary>
    public static bool IsItem(string name) => name.StartsWith("itemNum") || name.StartsWith("itemLevel");

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        if (changes.Keys.ToList().FindAll(key => Note(key, Find(key))) is [_, ..])
        {
            Copies.Add(new Ledger(this));
        }
    }

    /// <summary>In what the other store owns more, and in what less.</summary>
    public (List<string> More, List<string> Less) ChangesTo(Ledger later)
    {
        var changes = owned.Keys.Union(later.owned.Keys)
            .Select(name => (Name: name, Before: Count(name), After: later.Count(name)))
            .Where(change => change.Before != change.After)
            .ToLookup(change => change.After > change.Before, change => $"{change.Name}: {change.Before} -> {change.After}");
        return ([.. changes[true]], [.. changes[false]]);
    }

    [GeneratedRegex(@"^(itemNum|itemLevel|BigWheelManager\.|GuessManager\.)\d+$|^BigWheel\.rewarditemid_|^Physical_isPermanent$|^RaceBoosts\.|^skateboardSave$")]
    private static partial Regex Possessions();

    private int Count(string name) => int.TryParse(owned.GetValueOrDefault(name), out var count) ? count : 0;

    private bool Note(string key, string? value)
    {
        if (!names.TryGetValue(key, out var name))
        {
            names[key] = name = Possessions().IsMatch(NameOf(key)) ? NameOf(key) : "";
        }
        if (name == "")
        {
            return false;
        }

        var before = Owned;
        if (name == "skateboardSave")
        {
            foreach (var board in (value ?? "").Split(';').Select(board => board.Split('_')).Where(board => board.Length == 2))
            {
                owned[$"board{board[0]}"] = board[1];
            }
        }
        else
        {
            var plain = MD5Code.Decode(value ?? "");
            owned[name] = IsItem(name) ? MD5Code.Decode(plain) : plain;
        }
        return Owned != before;
    }
}

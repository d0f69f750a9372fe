using System.Text;

namespace Tumbleway.Game;

/// <summary>How far the player has come with one achievement or daily task.</summary>
public sealed class LocalSaveData(int id)
{
    private const char sign = '_';

    public int Id => id;

    /// <summary>All that has counted so far; taking a prize doesn't lower it.</summary>
    public int Value { get; set; }

    /// <summary>The stages whose prizes have been taken.</summary>
    public int Got { get; set; }

    /// <summary>What the player was shown as won and hasn't taken yet. It is theirs, even if the tables say otherwise by now.</summary>
    public AchievementRewardData? Won { get; set; }

    /// <summary>Null for a text that is no record. A damaged number counts as 0.</summary>
    public static LocalSaveData? Parse(string text) =>
        text.Split(sign) is [var id, var value, var got, .. var won] && int.TryParse(id, out var number)
            ? new LocalSaveData(number)
            {
                Value = CountFrom(value),
                Got = CountFrom(got),
                Won = won is [var item, var amount] && CountFrom(amount) > 0 ? new(CountFrom(item), CountFrom(amount)) : null,
            }
            : null;

    public void Write(StringBuilder text)
    {
        text.Append(Id).Append(sign).Append(Value).Append(sign).Append(Got);
        if (Won is var (item, amount))
        {
            text.Append(sign).Append(item).Append(sign).Append(amount);
        }
    }

    private static int CountFrom(string text) => int.TryParse(text, out var count) ? Math.Max(0, count) : 0;
}

/// <summary>Keeps the records of all achievements and daily tasks in one text of the settings store.</summary>
public sealed class LocalSaveHandler
{
    private const string AchieveSaveKey = "achieves";
    private const char Separator = ';';

    private readonly Dictionary<int, LocalSaveData> locals = [];
    private readonly StringBuilder written = new();

    public LocalSaveHandler()
    {
        foreach (var text in Settings.GetString(AchieveSaveKey).Split(Separator))
        {
            if (LocalSaveData.Parse(text) is { } record)
            {
                locals[record.Id] = record;
            }
        }
    }

    /// <summary>Nothing is saved yet, as on the first start.</summary>
    public bool IsNone => locals.Count == 0;

    public IEnumerable<LocalSaveData> Records => locals.Values;

    /// <summary>The record with that id, a new one if there is none.</summary>
    public LocalSaveData GetSave(int id) => locals.TryGetValue(id, out var record) ? record : locals[id] = new LocalSaveData(id);

    public void Remove(Predicate<int> isOut)
    {
        foreach (var id in locals.Keys.Where(id => isOut(id)).ToList())
        {
            locals.Remove(id);
        }
    }

    public void Save()
    {
        written.Clear();
        foreach (var record in locals.Values)
        {
            record.Write(written.Length > 0 ? written.Append(Separator) : written);
        }
        Settings.SetString(AchieveSaveKey, written.ToString());
    }
}

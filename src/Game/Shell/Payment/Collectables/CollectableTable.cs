namespace Tumbleway.Game;

/// <summary>Reads the table of a family of collectables, and finds rows in it.</summary>
public static class CollectableTable
{
    /// <summary>
    /// The rows that can be played with. One that repeats an id or misses something is named in the log and left out, so that no screen
    /// has to expect it.
    /// </summary>
    /// <param name="tag">The tag of the family's items.</param>
    /// <param name="lackOf">What a row misses that only its family knows of; null for nothing.</param>
    public static List<T> Load<T>(string table, string tag, CallBack_Void_S onUpdate, Func<T, string?>? lackOf = null)
        where T : Collectable => KeepSound(table, FileUtil.LoadRows<T>(table, onUpdate), tag, lackOf);

    /// <summary>The same for records that are made from a table's rows.</summary>
    public static List<T> KeepSound<T>(string table, IEnumerable<T> rows, string tag, Func<T, string?>? lackOf = null)
        where T : Collectable
    {
        List<T> sound = [];
        HashSet<int> known = [];
        foreach (var row in rows)
        {
            var id = row.Iitem.itemId;
            if ((known.Contains(id) ? "an id of its own" : LackOf(row, tag) ?? lackOf?.Invoke(row)) is { } missing)
            {
                Log.Error($"The table {table} leaves out item {id}, which has not {missing}.");
            }
            else
            {
                known.Add(id);
                sound.Add(row);
            }
        }
        return sound;
    }

    /// <summary>The first row with that value, if any. A plain loop, so that a run can ask in each step without allocating.</summary>
    /// <param name="valueOf">A static function.</param>
    public static T? FindBy<T>(this List<T> rows, int wanted, Func<T, int> valueOf) where T : class, IPayData
    {
        foreach (var row in rows)
        {
            if (valueOf(row) == wanted)
            {
                return row;
            }
        }
        return null;
    }

    private static string? LackOf(Collectable data, string tag)
    {
        if (data.Iitem.tag != tag)
        {
            return $"the tag {tag} in items";
        }
        if (!ModelFamily.Has(tag))
        {
            return $"a family '{tag}' in {nameof(ModelFamily)}, which knows its models and sounds";
        }

        var levels = Enumerable.Range(data.getMinLevel(), GameHelper.getTopLevel(data) - data.getMinLevel() + 1).ToList();
        var growing = levels.SkipLast(1).ToList();
        List<int> prices =
        [
            data.getPayConfigIDUnlock(), .. growing.Select(data.getPayConfigIDUpgradeByLevel), .. growing.Select(data.QuickPriceFrom),
        ];
        if (data.getRebornMaxCount() > 0)
        {
            prices.AddRange(growing.Select(data.QuickFormPriceFrom));
        }
        return prices.Exists(price => PayConfigManager.getPayConfig(price) is null) ? "all its prices in pay_config"
            : data is IPropertyData bonuses
                && levels.Exists(level => AdditionManager.instance.GetAddition(bonuses.getPropertyDataByLevel(level)) is null)
                ? "all its bonuses in additionCfg"
            : null;
    }
}

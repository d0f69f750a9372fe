using System.Reflection;

namespace Tumbleway.RoadPlans;

/// <summary>Fills a record's fields from a plan's settings: "isLoop=true", "PointB=3,0,0", "animClip.name=idle".</summary>
public static class RecordFields
{
    public static T Fill<T>(T record, IEnumerable<PlanLine> lines) where T : class
    {
        foreach (var line in lines)
        {
            foreach (var (path, text) in line.Settings)
            {
                try
                {
                    Set(record, path.Split('.'), text);
                }
                catch (FormatException wrong)
                {
                    throw line.Mistake($"{path}: {wrong.Message}");
                }
            }
        }

        return record;
    }

    /// <summary>Adds a new record to the list of a plan that has this name.</summary>
    public static object AddTo(DataRecord plan, string listName, PlanLine line)
    {
        if (plan.GetType().GetField(listName) is not { FieldType.IsArray: true } list)
        {
            throw line.Mistake($"{plan.GetType().Name} has no list '{listName}'");
        }

        var record = Activator.CreateInstance(list.FieldType.GetElementType()!)!;
        list.SetValue(plan, ArrayOf(record.GetType(), [.. (object[]?)list.GetValue(plan) ?? [], record]));
        return record;
    }

    /// <summary>The first of several plans, with the lists of the others behind its own.</summary>
    public static T Joined<T>(IEnumerable<T> plans) where T : DataRecord => plans.Aggregate((all, more) =>
    {
        foreach (var list in typeof(T).GetFields().Where(field => field.FieldType.IsArray && field.GetValue(more) is not null))
        {
            list.SetValue(all, ArrayOf(list.FieldType.GetElementType()!, [.. EntriesOf(list, all), .. EntriesOf(list, more)]));
        }

        return all;
    });

    private static IEnumerable<object> EntriesOf(FieldInfo list, object record) => ((Array?)list.GetValue(record))?.Cast<object>() ?? [];

    private static void Set(object record, ReadOnlySpan<string> path, string text)
    {
        var field = record.GetType().GetField(path[0]) ?? throw new FormatException($"{record.GetType().Name} has no such field");
        if (path.Length == 1)
        {
            field.SetValue(record, field.GetCustomAttribute<PooledAttribute>() is { } pooled
                ? Parse(field.FieldType, string.Join(';', text.Split(';').Select(name => IdOf(pooled.Pool, name))))
                : Parse(field.FieldType, text));
            return;
        }

        if (int.TryParse(path[1], out int place))
        {
            SetEntry(record, field, place, path[2..], text);
            return;
        }

        var nested = field.GetValue(record) ?? Activator.CreateInstance(field.FieldType)!;
        Set(nested, path[1..], text);
        field.SetValue(record, nested);
    }

    /// <summary>"spawnID=Apple" does as well as "spawnID=2".</summary>
    private static string IdOf(SpawnType pool, string name) => char.IsAsciiLetter(name[0])
        ? $"{PoolIds.Find(pool, name) ?? throw new FormatException($"Road/Pools.xml has no {name} of this kind")}"
        : name;

    /// <summary>"steps.0.name=walk": the list grows as far as it is named.</summary>
    private static void SetEntry(object record, FieldInfo list, int place, ReadOnlySpan<string> path, string text)
    {
        var element = list.FieldType.GetElementType() ?? throw new FormatException($"{list.Name} is no list");
        List<object> entries = [.. EntriesOf(list, record)];
        while (entries.Count <= place)
        {
            entries.Add(Activator.CreateInstance(element)!);
        }

        Set(entries[place], path, text);
        list.SetValue(record, ArrayOf(element, [.. entries]));
    }

    private static object Parse(Type type, string text)
    {
        if (type.GetElementType() is { } element)
        {
            return ArrayOf(element, [.. text.Split(';').Select(entry => Parse(element, entry))]);
        }

        // A record of a family is named by its kind.
        return type.IsAssignableTo(typeof(DataRecord)) && type.GetField("type") is { IsInitOnly: true } kind
            ? RecordFactories.For(type).GetInstance((int)TextValues.Parse(kind.FieldType, text))!
            : TextValues.Parse(type, text);
    }

    private static Array ArrayOf(Type element, object[] entries)
    {
        var array = Array.CreateInstance(element, entries.Length);
        entries.CopyTo(array, 0);
        return array;
    }
}

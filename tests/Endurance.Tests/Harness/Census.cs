using System.Collections;
using System.Reflection;

namespace Tumbleway.Endurance.Tests;

/// <summary>Counts all that could pile up: objects, routines, tweens, listeners, entries of static collections and the heap.</summary>
public sealed class Census
{
    private const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // Pools, caches and panels that are made on first use still grow a little, and the road behind the hub differs; a leak grows with
    // every run.
    private const int SpareCount = 24;
    private const float SpareShare = 0.35f;

    private readonly Dictionary<string, long> counts = new()
    {
        ["routines"] = Scheduler.Count,
        ["tweens"] = Tweens.Count,
        ["megabytes on the heap"] = GC.GetTotalMemory(forceFullCollection: true) >> 20,
        ["objects"] = World.Roots.Sum(root => root.Tree().Count()),
        ["active objects"] = World.Roots.Sum(root => root.Tree().Count(item => item.IsActiveInWorld)),
    };

    public Census()
    {
        var fields = typeof(GameSetup).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(OwnStatics));
        foreach (var field in fields)
        {
            counts[$"{field.DeclaringType!.Name}.{field.Name}"] = EntriesOf(field.GetValue(null));
        }
    }

    /// <summary>What was empty is a table that has been read meanwhile.</summary>
    public IEnumerable<string> GrowthSince(Census earlier) =>
        from count in counts
        let before = earlier.counts[count.Key]
        where before > 0 && count.Value > before + Math.Max(SpareCount, before * SpareShare)
        select $"{count.Key}: {before} -> {count.Value}";

    private static int EntriesOf(object? value) => value switch
    {
        Delegate listeners => listeners.GetInvocationList().Length,
        IDictionary map => map.Values.Cast<object?>().Sum(entry => Math.Max(1, EntriesOf(entry))),
        IEnumerable entries and not string => entries.Cast<object?>().Count(),
        _ => 0,
    };
}

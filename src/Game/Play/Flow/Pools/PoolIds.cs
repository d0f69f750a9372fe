using System.Reflection;

namespace Tumbleway.Game;

/// <summary>
/// The ids by which records of the road name what lies and stands on it: whether there is such a thing, and what it is called.
/// </summary>
public static class PoolIds
{
    private static readonly Dictionary<Type, (FieldInfo Field, PooledAttribute Pool)[]> Fields = [];

    private static SpawnManager Pools => Template.Require("Road/Pools").Root.Require<SpawnManager>();

    /// <summary>The id of a template, by its name without the folder; null if the pool has none of that name.</summary>
    public static int? Find(SpawnType pool, string name)
    {
        string?[] names = pool == SpawnType.障碍物 ? Pools.prefabNames : [.. (Pools.PoolOf(pool) ?? []).Select(template => template?.Name)];
        return Array.IndexOf(names, name) is >= 0 and var index ? index + 1 : null;
    }

    /// <summary>Names each id of a plan that no pool has. On the road it would be missing without a word.</summary>
    public static IEnumerable<string> Unknown(ObstacleGroupData plan) =>
    [
        .. from list in typeof(ObstacleGroupData).GetFields()
           where list.FieldType.IsArray
           from record in list.GetValue(plan) as object[] ?? []
           from id in IdsOf(record)
           where id.Id > 0 && Pools.TemplateOf(id.Pool, id.Id) is null
           select $"{list.Name} names the {id.Pool} {id.Id}, which Road/Pools.xml lacks",
        .. from boss in plan.bossList ?? []
           where Content.FindFile(BossObstacle.Folder + boss.bossId, ".xml") is null
           select $"there is no {BossObstacle.Folder}{boss.bossId}.xml",
    ];

    private static IEnumerable<(SpawnType Pool, int Id)> IdsOf(object record)
    {
        if (!Fields.TryGetValue(record.GetType(), out var fields))
        {
            Fields[record.GetType()] = fields =
            [
                .. from field in record.GetType().GetFields()
                   where field.IsDefined(typeof(PooledAttribute))
                   select (field, field.GetCustomAttribute<PooledAttribute>()!),
            ];
        }
        return
            from field in fields
            let value = field.Field.GetValue(record)
            from entry in (value as int[] ?? (value is int id ? [id] : [])).Index()
            where !field.Pool.IsWeighted || entry.Index % 2 == 0
            select (field.Pool.Pool, entry.Item);
    }
}

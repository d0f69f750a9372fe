using System.Collections;
using System.Reflection;

namespace Tumbleway.Game.Tests;

/// <summary>Who listens to what outlives a scene: static events, the event bus, and the events of the managers.</summary>
internal static class Listeners
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly[] ours = [typeof(World).Assembly, typeof(GameSetup).Assembly];

    private static readonly FieldInfo[] statics =
    [
        .. from type in ours.SelectMany(static assembly => assembly.GetTypes())
           where !type.ContainsGenericParameters
           from field in type.GetFields(All | BindingFlags.Static)
           where !field.IsLiteral && MayLead(field)
           select field,
    ];

    private static readonly Dictionary<Type, FieldInfo[]> own = [];

    /// <summary>Those who have forgotten to stop listening before their object went.</summary>
    public static IEnumerable<string> OfTheGone() =>
        from field in statics
        from listener in In(field.GetValue(null), depth: 2)
        where listener.Target is Component { Exists: false }
        select $"{field.DeclaringType!.Name}.{field.Name} still calls {listener.Method.DeclaringType!.Name}.{listener.Method.Name}";

    private static IEnumerable<Delegate> In(object? value, int depth) => value switch
    {
        Delegate listeners => listeners.GetInvocationList(),
        IDictionary map => map.Values.OfType<IEnumerable<Delegate>>().SelectMany(static listeners => listeners),
        _ when depth > 0 && value is not null && IsOurs(value.GetType()) => FieldsOf(value.GetType())
            .Where(field => value is not Component || !typeof(Delegate).IsAssignableFrom(field.FieldType))
            .SelectMany(field => In(field.GetValue(value), depth - 1)),
        _ => [],
    };

    /// <summary>A property that holds a call is a hook, which somebody else takes over.</summary>
    private static bool MayLead(FieldInfo field) => typeof(Delegate).IsAssignableFrom(field.FieldType)
        ? !field.Name.StartsWith('<')
        : HoldsLists(field.FieldType) || (IsOurs(field.FieldType) && !field.FieldType.IsValueType);

    /// <summary>Other maps are passed by, since content is still read into some of them meanwhile.</summary>
    private static bool HoldsLists(Type type) => typeof(IDictionary).IsAssignableFrom(type)
        && type.GenericTypeArguments is [.., var held] && typeof(IEnumerable<Delegate>).IsAssignableFrom(held);

    private static bool IsOurs(Type type) => ours.Contains(type.Assembly);

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (!own.TryGetValue(type, out var fields))
        {
            List<FieldInfo> found = [];
            for (var level = type; level is not null && IsOurs(level); level = level.BaseType)
            {
                found.AddRange(level.GetFields(All | BindingFlags.Instance).Where(MayLead));
            }
            own[type] = fields = [.. found];
        }
        return fields;
    }
}

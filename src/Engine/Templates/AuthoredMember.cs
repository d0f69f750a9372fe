/*
 * Finds by reflection the public instance fields and properties that templates may fill, and wraps
 * each in a getter and a setter. Of builds the list for a type at first use and caches it. Find
 * looks a name up in that list and caches the answer too, including null for a name that isn't
 * there. Both caches last as long as the program, so what was decided about a type stays.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tumbleway.Engine;

/// <summary>A field or property that templates fill and copies take over.</summary>
internal sealed record AuthoredMember(MemberInfo Info, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;
    private static readonly ConcurrentDictionary<Type, AuthoredMember[]> Known = [];
    private static readonly ConcurrentDictionary<(Type Type, string Name), AuthoredMember?> Found = [];

    private bool? isRequired;

    public string Name => Info.Name;
    /// <summary>
    /// False for a shorthand property: its effect is copied through the members that it sets.
    /// </summary>
    public bool IsCopied { get; private init; } = true;

    /// <summary>Declared as never null, so that code uses it without asking.</summary>
    public bool IsRequired => isRequired ??= !Type.IsValueType && NullabilityOf(Info).ReadState == NullabilityState.NotNull;

    /// <summary>
    /// Hands out the cached array itself, so callers must not change it. Fields come before
    /// properties, which decides for Find when two names differ only in capitals.
    /// </summary>
    public static AuthoredMember[] Of(Type type)
    {
        if (!Known.TryGetValue(type, out var members))
        {
            var fields = type.GetFields(Public)
                .Where(field => !field.IsInitOnly && IsWanted(field, field.FieldType))
                .Select(field => new AuthoredMember(field, field.FieldType, field.GetValue, field.SetValue));
            var properties = type.GetProperties(Public)
                .Where(property => IsAuthored(property) && IsWanted(property, property.PropertyType))
                .Select(AsDeclared)
                .Select(property => new AuthoredMember(property, property.PropertyType, property.GetValue, property.SetValue)
                {
                    IsCopied = !property.IsDefined(typeof(ShorthandAttribute)),
                });
            Known[type] = members = [.. fields, .. properties];
        }
        return members;
    }

    /// <summary>The member of that name; if there is none, one that differs only in capitals.</summary>
    public static AuthoredMember? Find(Type type, string name) => Found.GetOrAdd((type, name), static sought =>
        Array.Find(Of(sought.Type), member => member.Name == sought.Name)
        ?? Array.Find(Of(sought.Type), member => member.Name.Equals(sought.Name, StringComparison.OrdinalIgnoreCase)));

    /// <summary>
    /// List&lt;int&gt; and int[] both give int; a string, a dictionary or a class derived from
    /// List&lt;&gt; gives null.
    /// </summary>
    public static Type? ElementType(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
            : type.GetElementType();

    public static bool IsInline(Type type) => type.IsDefined(typeof(InlineAttribute), inherit: true);

    private static NullabilityInfo NullabilityOf(MemberInfo member) => member is FieldInfo field
        ? new NullabilityInfoContext().Create(field)
        : new NullabilityInfoContext().Create((PropertyInfo)member);

    /// <summary>Seen through an heir, each property would have the runtime make code of its own to read and to set it.</summary>
    private static PropertyInfo AsDeclared(PropertyInfo property) => property.DeclaringType!.GetProperty(property.Name, Public)!;

    /// <summary>
    /// The compiler marks the accessors of an auto-property as generated, which tells it from a
    /// property with a body. IsDefined also accepts heirs of AuthoredAttribute, so a shorthand
    /// property passes.
    /// </summary>
    private static bool IsAuthored(PropertyInfo property) =>
        property.IsDefined(typeof(AuthoredAttribute))
        || (property.SetMethod is { IsPublic: true } setter && setter.IsDefined(typeof(CompilerGeneratedAttribute)));

    /// <summary>
    /// Goes by the declared type: a Dictionary&lt;string, int&gt; field is left out, an object
    /// field that holds one is not.
    /// </summary>
    private static bool IsWanted(MemberInfo member, Type type) =>
        !member.IsDefined(typeof(NotAuthoredAttribute))
        && !type.IsAssignableTo(typeof(Delegate))
        && !type.IsAssignableTo(typeof(System.Collections.IDictionary));
}

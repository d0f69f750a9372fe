using System.Collections.Concurrent;
using System.Reflection;
using System.Xml.Serialization;

namespace Tumbleway.Engine;

/// <summary>How a type stands in XML: as a plain value, as a list of entries, or as a record of public fields.</summary>
internal sealed class RecordShape
{
    private static readonly ConcurrentDictionary<Type, RecordShape> Known = [];

    private static readonly Dictionary<Type, string> PlainNames = new()
    {
        [typeof(string)] = "string",
        [typeof(bool)] = "boolean",
        [typeof(byte)] = "unsignedByte",
        [typeof(short)] = "short",
        [typeof(int)] = "int",
        [typeof(uint)] = "unsignedInt",
        [typeof(long)] = "long",
        [typeof(float)] = "float",
        [typeof(double)] = "double",
        [typeof(DateTime)] = "dateTime",
    };

    private RecordShape(Type type)
    {
        Type = type;
        IsPlain = type.IsEnum || PlainNames.ContainsKey(type);
        EntryType = EntryTypeOf(type);
        Name = NameOf(type);
        if (IsPlain || EntryType is not null)
        {
            return;
        }

        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!field.IsDefined(typeof(XmlIgnoreAttribute)) && !typeof(Delegate).IsAssignableFrom(field.FieldType))
            {
                Fields.TryAdd(field.Name, field);
                Id ??= field.IsDefined(typeof(RowIdAttribute)) ? field : null;
            }
        }
    }

    public Type Type { get; }

    /// <summary>The element name of such a value as the root or as an entry of a list.</summary>
    public string Name { get; }

    public bool IsPlain { get; }

    /// <summary>Null unless the type is a list or an array.</summary>
    public Type? EntryType { get; }

    public OrderedDictionary<string, FieldInfo> Fields { get; } = [];

    public FieldInfo? Id { get; }

    public static RecordShape Of(Type type) => Known.GetOrAdd(type, static type => new RecordShape(type));

    private static Type? EntryTypeOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
            : type.GetElementType();

    private static string NameOf(Type type)
    {
        if (EntryTypeOf(type) is not { } entryType)
        {
            return PlainNames.GetValueOrDefault(type, type.Name);
        }

        var entry = NameOf(entryType);
        return $"ArrayOf{char.ToUpperInvariant(entry[0])}{entry[1..]}";
    }
}

using System.Reflection;

namespace Tumbleway.Game;

/// <summary>A field of a record that holds other records, and how an author sees it.</summary>
/// <param name="data">The record that has the field; null where only its class is described.</param>
/// <param name="elementType">The record in an array; for a table of records, the row. Null for a single record.</param>
public sealed record RecordField(
    IDataSerializable? data, FieldInfo field, Type? elementType, IDataSerializableFactory factory,
    string niceFieldName, DataSerializable marker)
{
    public bool IsTable => elementType?.IsArray == true;

    public object? Value
    {
        get => this.field.GetValue(data);
        set => this.field.SetValue(data, value);
    }
}

/// <summary>Tells which fields of a record are laid out as objects, and which stand for its own place.</summary>
public static class ReflectionUtils
{
    private const BindingFlags AllFields = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance;

    private static readonly Dictionary<Type, RecordField[]> cachedArrayFields = [];
    private static readonly Dictionary<Type, RecordField[]> cachedNonInlineFields = [];

    /// <summary>The record's arrays of records, and those of the single records in it, under both names with a dot.</summary>
    public static IEnumerable<RecordField> GetArrayFields(IDataSerializable record)
    {
        foreach (var entry in GetArrayFieldsFromCache(record.GetType()))
        {
            if (entry.elementType is not null)
            {
                yield return entry with { data = record };
            }
            else if (entry.field.GetValue(record) is IDataSerializable nested)
            {
                foreach (var inner in GetArrayFieldsFromCache(nested.GetType()).Where(inner => inner.elementType is not null))
                {
                    yield return inner with { data = nested, niceFieldName = $"{entry.niceFieldName}.{inner.niceFieldName}" };
                }
            }
        }
    }

    /// <summary>The single records that get an object of their own.</summary>
    public static IEnumerable<RecordField> GetNonInlineFields(IDataSerializable record) => GetNonInlineFieldsFromCache(record.GetType())
        .Where(entry => entry.field.GetValue(record) is not null).Select(entry => entry with { data = record });

    public static RecordField[] GetArrayFieldsFromCache(Type recordType) => cachedArrayFields.TryGetValue(recordType, out var known)
        ? known
        : cachedArrayFields[recordType] = [.. Marked(recordType)];

    public static RecordField[] GetNonInlineFieldsFromCache(Type recordType) => cachedNonInlineFields.TryGetValue(recordType, out var known)
        ? known
        : cachedNonInlineFields[recordType] =
            [.. Marked(recordType).Where(entry => entry.elementType is null && !entry.marker.inlineEditing)];

    /// <summary>The marked field of that name, if it is of exactly that type.</summary>
    public static FieldInfo? GetField(IDataSerializable? record, string name, Type type) =>
        record?.GetType().GetField(name, AllFields) is { } field && field.FieldType == type && field.IsDefined(typeof(DataSerializable))
            ? field
            : null;

    public static T GetFieldValue<T>(IDataSerializable? record, string name, T defaultValue) =>
        GetField(record, name, typeof(T))?.GetValue(record) is T value ? value : defaultValue;

    /// <summary>"startPosition" gives "Start Position".</summary>
    public static string NiceFieldName(string name) =>
        string.Concat(name.Select(
            (letter, index) => index == 0 ? $"{char.ToUpperInvariant(letter)}" : char.IsUpper(letter) ? $" {letter}" : $"{letter}"));

    private static IEnumerable<RecordField> Marked(Type recordType)
    {
        foreach (var field in recordType.GetFields(AllFields).OrderBy(field => field.MetadataToken))
        {
            var element = field.FieldType.GetElementType();
            var record = element?.GetElementType() ?? element ?? field.FieldType;
            var isMarked = field.IsDefined(typeof(DataSerializable)) || field.DeclaringType!.IsDefined(typeof(DataSerializable));
            if (isMarked && record.IsAssignableTo(typeof(IDataSerializable)))
            {
                var marker = RecordLayout.MarkerOf(field);
                var factory = marker.factory is { } named ? RecordFactories.Named(named.Name)! : RecordFactories.For(record);
                yield return new(null, field, element, factory, NiceFieldName(field.Name), marker);
            }
        }
    }
}

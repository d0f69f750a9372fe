using System.Reflection;

namespace Tumbleway.Game;

/// <summary>One value of what is picked in the road workshop: a field of a record, or of a component on a plan.</summary>
public sealed record RecordValue(object Holder, FieldInfo Field, string Label)
{
    public string Text => Field.GetValue(Holder) switch
    {
        Vector2 pair => FormattableString.Invariant($"{pair.X} {pair.Y}"),
        Vector3 place => FormattableString.Invariant($"{place.X} {place.Y} {place.Z}"),
        Colour32 colour => $"#{colour.R:X2}{colour.G:X2}{colour.B:X2}{colour.A:X2}",
        var value => FormattableString.Invariant($"{value}"),
    };

    /// <returns>What is wrong with the text; null if the value has taken it over.</returns>
    public string? Set(string text)
    {
        try
        {
            Field.SetValue(Holder, TextValues.Parse(Field.FieldType, text));
            return null;
        }
        catch (FormatException wrong)
        {
            return wrong.Message;
        }
    }
}

/// <summary>Lists the values that an author can change, under the names that the records give them.</summary>
public static class RecordValues
{
    public static List<RecordValue> Of(SceneObject thing) => thing.Get<DataSerializableProxyBehavior>() is { } proxy
        ? proxy.GetDataSerializable() is { } record ? [.. OfRecord(record, "")] : []
        : [.. thing.Components.Where(part => part.GetType().Assembly == typeof(RecordValues).Assembly).SelectMany(part => Simple(part, "")),
            .. StepsOf(thing.Get<ObstacleComponent>())];

    /// <summary>Its own and those of the single records in it, such as a chunk's generators.</summary>
    private static IEnumerable<RecordValue> OfRecord(IDataSerializable record, string prefix) => Simple(record, prefix).Concat(
        from field in record.GetType().GetFields()
        where prefix == "" && field.FieldType.IsAssignableTo(typeof(IDataSerializable)) && !field.FieldType.IsValueType
        let part = field.GetValue(record) as IDataSerializable
        where part is not null
        from value in OfRecord(part, LabelOf(field) + ": ")
        select value);

    /// <summary>What one who walks does on the way.</summary>
    private static IEnumerable<RecordValue> StepsOf(ObstacleComponent? obstacle) =>
        obstacle is not { type: ObstacleType.折线移动 } ? []
        : obstacle.brokenLineAttribute.Steps.Index().SelectMany(step => Simple(step.Item, $"{step.Index + 1}: "));

    private static IEnumerable<RecordValue> Simple(object holder, string prefix) =>
        from field in holder.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        where !field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute))
            && !field.IsDefined(typeof(NotAuthoredAttribute)) && IsPlain(field.FieldType)
        select new RecordValue(holder, field, prefix + LabelOf(field));

    private static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2)
            || type == typeof(Vector3) || type == typeof(Colour32);

    private static string LabelOf(FieldInfo field) =>
        field.GetCustomAttribute<DataSerializable>()?.editorName is { Length: > 0 } name ? name : ReflectionUtils.NiceFieldName(field.Name);
}

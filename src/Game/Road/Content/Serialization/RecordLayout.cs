using System.Linq.Expressions;
using System.Reflection;

namespace Tumbleway.Game;

/// <summary>The stored fields of one record class, and the code that serializes and copies them, compiled on first use.</summary>
public sealed class RecordLayout
{
    private static readonly Dictionary<Type, RecordLayout> layouts = [];

    private readonly Type recordType;
    private Action<DataRecord, DataSerializer>? serialize;
    private Action<DataRecord, DataRecord>? copy;

    private RecordLayout(Type recordType)
    {
        this.recordType = recordType;
        Fields =
        [
            .. recordType.GetFields(BindingFlags.Public | BindingFlags.Instance)
                .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute)))
                .OrderBy(field => field.DeclaringType == recordType)
                .ThenBy(field => field.MetadataToken),
        ];
    }

    public IReadOnlyList<FieldInfo> Fields { get; }

    public static RecordLayout Of(Type recordType) =>
        layouts.TryGetValue(recordType, out var layout) ? layout : layouts[recordType] = new(recordType);

    public static DataSerializable MarkerOf(FieldInfo field) =>
        field.GetCustomAttribute<DataSerializable>() ?? field.DeclaringType!.GetCustomAttribute<DataSerializable>() ?? new();

    public void Serialize(DataRecord record, DataSerializer serializer) =>
        (serialize ??= Compile<DataSerializer>(SerializeField))(record, serializer);

    public void Copy(DataRecord to, DataRecord from) => (copy ??= Compile<DataRecord>(CopyField))(to, from);

    private Action<DataRecord, T> Compile<T>(Func<Expression, FieldInfo, Expression, Expression> forField)
    {
        var record = Expression.Parameter(typeof(DataRecord));
        var argument = Expression.Parameter(typeof(T));
        var typed = Expression.Variable(recordType);
        var steps = Fields.Select(field => forField(typed, field, argument))
            .Prepend(Expression.Assign(typed, Expression.Convert(record, recordType)));
        return Expression.Lambda<Action<DataRecord, T>>(Expression.Block([typed], steps), record, argument).Compile();
    }

    private static Expression CopyField(Expression to, FieldInfo field, Expression from) =>
        Expression.Assign(Expression.Field(to, field), Expression.Field(Expression.Convert(from, to.Type), field));

    private static Expression SerializeField(Expression record, FieldInfo field, Expression serializer)
    {
        var marker = MarkerOf(field);
        List<Expression> arguments = [Expression.Constant(marker.key ?? field.Name), Expression.Field(record, field)];
        var element = field.FieldType;
        int rank = 0;
        for (; element.IsArray; rank++)
        {
            element = element.GetElementType()!;
        }

        Expression call;
        if (element.IsAssignableTo(typeof(IDataSerializable)))
        {
            var factory = marker.factory is { } named ? RecordFactories.Named(named.Name) : RecordFactories.For(element);
            arguments.Add(Expression.Constant(factory, typeof(IDataSerializableFactory)));
            call = Expression.Call(serializer, RecordOperation(rank).MakeGenericMethod(element), arguments);
        }
        else
        {
            call = Expression.Call(serializer, nameof(DataSerializer.Serialize), element.IsEnum ? [element] : null, [.. arguments]);
        }

        return field.GetCustomAttribute<StoredWhenAttribute>() is { } when
            ? Expression.IfThen(Expression.Equal(Expression.Field(record, when.Field), Expression.Constant(when.Value)), call)
            : call;
    }

    /// <summary>The serializer's operation for one record (rank 0), an array of them (1) or rows of them (2).</summary>
    private static MethodInfo RecordOperation(int rank)
    {
        var type = Type.MakeGenericMethodParameter(0);
        for (int i = 0; i < rank; i++)
        {
            type = type.MakeArrayType();
        }

        Type[] parameters = [typeof(string), type.MakeByRefType(), typeof(IDataSerializableFactory)];
        return typeof(DataSerializer).GetMethod(nameof(DataSerializer.Serialize), 1, parameters)!;
    }
}

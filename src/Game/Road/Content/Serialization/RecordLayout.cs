using System.Linq.Expressions;
using System.Reflection;

namespace Tumbleway.Game;

/// <summary>The stored fields of one record class, and the code that serializes and copies them, compiled on first use.</summary>
public sealed class RecordLayout
{
    private static readonly Dictionary<Type, RecordLayout> layouts = [];
    private static RecordLayout? latest;

    private readonly Type recordType;
    private Action<DataRecord, DataSerializer>? serialize;
    private Action<DataRecord, DataRecord>? copy;
    private Func<DataRecord, DataRecord, bool>? areAlike;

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

    /// <summary>Records of one class mostly come in a row.</summary>
    public static RecordLayout Of(Type recordType) => latest is { } layout && layout.recordType == recordType
        ? layout
        : latest = layouts.TryGetValue(recordType, out var known) ? known : layouts[recordType] = new(recordType);

    public static DataSerializable MarkerOf(FieldInfo field) =>
        field.GetCustomAttribute<DataSerializable>() ?? field.DeclaringType!.GetCustomAttribute<DataSerializable>() ?? new();

    public void Serialize(DataRecord record, DataSerializer serializer) =>
        (serialize ??= Compile<DataSerializer>(SerializeField))(record, serializer);

    public void Copy(DataRecord to, DataRecord from) => (copy ??= Compile<DataRecord>(CopyField))(to, from);

    /// <summary>Whether two records of the class store the same numbers and texts, and no arrays but empty ones.</summary>
    public bool AreAlike(DataRecord one, DataRecord other) => (areAlike ??= CompileComparison())(one, other);

    private Func<DataRecord, DataRecord, bool> CompileComparison()
    {
        var (one, other) = (Expression.Parameter(typeof(DataRecord)), Expression.Parameter(typeof(DataRecord)));
        var fields = Fields.Select(field => field.FieldType.IsArray
            ? Expression.AndAlso(IsEmpty(FieldOf(one, field)), IsEmpty(FieldOf(other, field)))
            : Expression.Equal(FieldOf(one, field), FieldOf(other, field)));
        return Expression.Lambda<Func<DataRecord, DataRecord, bool>>(fields.Aggregate(Expression.AndAlso), one, other).Compile();

        Expression FieldOf(Expression record, FieldInfo field) => Expression.Field(Expression.Convert(record, recordType), field);

        static Expression IsEmpty(Expression array) => Expression.AndAlso(
            Expression.NotEqual(array, Expression.Constant(null)), Expression.Equal(Expression.ArrayLength(array), Expression.Constant(0)));
    }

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
        List<Expression> arguments = [Expression.Constant(string.Intern(marker.key ?? field.Name)), Expression.Field(record, field)];
        var element = field.FieldType;
        int rank = 0;
        for (; element.IsArray; rank++)
        {
            element = element.GetElementType()!;
        }

        var isRecord = element.IsAssignableTo(typeof(IDataSerializable));
        if (isRecord)
        {
            var factory = marker.factory is { } named ? RecordFactories.Named(named.Name) : RecordFactories.For(element);
            arguments.Add(Expression.Constant(factory, typeof(IDataSerializableFactory)));
        }

        var call = Expression.Call(serializer, OperationFor(field.FieldType, element, rank, isRecord), arguments);
        return field.GetCustomAttribute<StoredWhenAttribute>() is { } when
            ? Expression.IfThen(Expression.Equal(Expression.Field(record, when.Field), Expression.Constant(when.Value)), call)
            : call;
    }

    /// <summary>The serializer's operation for a field that is, or holds in arrays of some rank, elements of a type.</summary>
    private static MethodInfo OperationFor(Type fieldType, Type element, int rank, bool isRecord)
    {
        bool isGeneric = isRecord || element.IsEnum;
        var type = isGeneric ? Type.MakeGenericMethodParameter(0) : element;
        for (int i = 0; i < rank; i++)
        {
            type = type.MakeArrayType();
        }

        Type[] parameters = [typeof(string), type.MakeByRefType(), typeof(IDataSerializableFactory)];
        var method = typeof(DataSerializer)
            .GetMethod(nameof(DataSerializer.Serialize), isGeneric ? 1 : 0, parameters[..(isRecord ? 3 : 2)])
            ?? throw new InvalidOperationException($"A record cannot store a {fieldType.Name}.");
        return isGeneric ? method.MakeGenericMethod(element) : method;
    }
}

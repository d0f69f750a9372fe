namespace Tumbleway.Game;

/// <summary>A record that is one of several kinds; the kind is the type id stored with it.</summary>
public abstract class FamilyRecord<TKind>(TKind type) : DataRecord where TKind : struct, Enum
{
    public readonly TKind type = type;
}

/// <summary>The factory of a family with several kinds. An id that names no kind gives the family's base record.</summary>
public abstract class FamilyFactory<T, TKind>(params (TKind Kind, string Label, Func<T> Create)[] kinds) : IDataSerializableFactory
    where T : FamilyRecord<TKind>, new()
    where TKind : struct, Enum
{
    public T GetGenerator(TKind type) => Array.Find(kinds, kind => kind.Kind.Equals(type)).Create?.Invoke() ?? new T();

    public int GetSerializableType(IDataSerializable data) => Convert.ToInt32(((T)data).type);

    public IDataSerializable GetInstance(int type) => GetGenerator((TKind)Enum.ToObject(typeof(TKind), type));

    public Dictionary<int, string> GetTypes() =>
        kinds.Select(kind => (Convert.ToInt32(kind.Kind), kind.Label)).Prepend((0, "无")).ToDictionary();
}

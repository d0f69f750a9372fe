namespace Tumbleway.Game;

/// <summary>The game's own record factories. Names found in data are looked up here and never loaded freely.</summary>
public static class RecordFactories
{
    private static readonly Dictionary<string, Type> byName = typeof(RecordFactories).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(IDataSerializableFactory)))
        .ToDictionary(type => type.Name);

    public static IDataSerializableFactory? Named(string className) =>
        byName.TryGetValue(className, out var type) ? Create(type) : null;

    /// <summary>The factory declared for a record class or family, else the default one.</summary>
    public static IDataSerializableFactory For(Type recordType) =>
        Create(byName.Values.FirstOrDefault(type => type.BaseType!.GenericTypeArguments.FirstOrDefault() == recordType)
            ?? typeof(DefaultDataSerializableFactory<>).MakeGenericType(recordType));

    private static IDataSerializableFactory Create(Type type) => (IDataSerializableFactory)Activator.CreateInstance(type)!;
}

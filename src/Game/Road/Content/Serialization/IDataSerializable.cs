namespace Tumbleway.Game;

/// <summary>A record: it names its stored fields once, and the same calls write and read them.</summary>
public interface IDataSerializable
{
    void Serialize(DataSerializer dataSerializer);
}

/// <summary>Maps the records of one family to the type ids stored with them, and back.</summary>
public interface IDataSerializableFactory
{
    int GetSerializableType(IDataSerializable data);

    IDataSerializable? GetInstance(int type);

    /// <summary>The family's type ids with the names that authoring tools show.</summary>
    Dictionary<int, string> GetTypes();
}

namespace Tumbleway.Game;

/// <summary>A record whose public fields are stored under their names, in the order declared, inherited ones first.</summary>
public abstract class DataRecord : IDataSerializable
{
    public virtual void Serialize(DataSerializer dataSerializer) => RecordLayout.Of(GetType()).Serialize(this, dataSerializer);

    /// <summary>Takes over every stored field of a record of the same class; arrays and nested records are shared.</summary>
    protected void CopyStoredFields(DataRecord other) => RecordLayout.Of(GetType()).Copy(this, other);

    protected static T[] CopyAll<T>(T[] records, Action<T, T> setData) where T : new() => Array.ConvertAll(records, record =>
    {
        var copy = new T();
        setData(copy, record);
        return copy;
    });
}

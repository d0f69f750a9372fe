using static Tumbleway.Game.DataSerializerHelpers;

namespace Tumbleway.Game;

/// <summary>
/// Writes records to bytes and reads them back. In reading, a missing key or a value of another kind leaves a field as it is.
/// </summary>
public sealed class DataSerializer
{
    private static readonly DataSerializer dataSerializer = new();

    private DataObject? dataObject;
    private bool isBusy;
    private bool leavesOutDefaults;

    private DataSerializer()
    {
    }

    public bool WriteMode { get; private set; }

    public bool ReadMode => !WriteMode;

    private DataObject Current => dataObject ?? throw new InvalidOperationException("No record is being read or written.");

    /// <summary>The bytes of a record; none, after an error line, when it holds too many different strings.</summary>
    public static byte[] Serialize(IDataSerializable data, IDataSerializableFactory? factory = null) =>
        Run(true, () => DataObject.ToBytes(dataSerializer.Write(data, factory)));

    /// <summary>The same without the keys that hold what a new record has anyway: far smaller, and read back alike.</summary>
    public static byte[] SerializeChanges(IDataSerializable data, IDataSerializableFactory factory) => Run(true, () =>
    {
        dataSerializer.leavesOutDefaults = true;
        return DataObject.ToBytes(dataSerializer.Write(data, factory));
    });

    /// <summary>The record in the bytes; null for a newer version of the format.</summary>
    /// <exception cref="InvalidDataException">The bytes are damaged.</exception>
    public static IDataSerializable? Deserialize(ArraySegment<byte> bytes, IDataSerializableFactory factory) =>
        Run(false, () => DataObject.FromBytes(bytes) is { } root ? dataSerializer.Read<IDataSerializable>(root, factory) : null);

    public static void Deserialize(IDataSerializable data, byte[] bytes) =>
        Run(false, () => DataObject.FromBytes(bytes) is { } root ? dataSerializer.Visit(data, root) : null);

    public void Serialize(string id, ref int value)
    {
        if (WriteMode)
        {
            Current.SetInt(id, value);
        }
        else
        {
            value = Current.GetInt(id, value);
        }
    }

    public void Serialize(string id, ref bool value)
    {
        int number = value ? 1 : 0;
        Serialize(id, ref number);
        value = number != 0;
    }

    public void Serialize(string id, ref float value)
    {
        if (WriteMode)
        {
            Current.SetFloat(id, value);
        }
        else
        {
            value = Current.GetFloat(id, value);
        }
    }

    public void Serialize(string id, ref string? value) =>
        value = (ReadMode ? Current.GetString(id, null) : Exchange(id, DataType.String, value)) ?? value;

    public void Serialize(string id, ref string[]? value) => value = Exchange(id, DataType.StringArray, value) ?? value;

    // Short arrays are lent by the pools, so a record gets a copy.
    public void Serialize(string id, ref int[]? value) => value = Exchange(id, DataType.IntArray, value)?.ToArray() ?? value;

    public void Serialize(string id, ref float[]? value) => value = Exchange(id, DataType.FloatArray, value)?.ToArray() ?? value;

    public void Serialize(string id, ref Vector2 value) =>
        value = DeserializeVector2(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Vector3 value) =>
        value = DeserializeVector3(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Vector4 value) =>
        value = DeserializeVector4(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Quaternion value) =>
        value = DeserializeQuaternion(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Colour value) =>
        value = DeserializeColor(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Colour32 value) =>
        value = DeserializeColor32(
            Exchange(id, DataType.IntArray, WriteMode ? DataSerializerHelpers.Serialize(value) : null), value);

    public void Serialize(string id, ref Vector3[]? value) =>
        value = DeserializeVector3Array(Floats(id, value, DataSerializerHelpers.Serialize), value);

    public void Serialize(string id, ref Quaternion[]? value) =>
        value = DeserializeQuaternionArray(Floats(id, value, DataSerializerHelpers.Serialize), value);

    /// <summary>Stores an object's local position, scale and rotation.</summary>
    public void Serialize(string id, ref SceneObject placed)
    {
        if (Floats(id, placed, DataSerializerHelpers.Serialize) is { Length: 10 } pose)
        {
            placed.LocalPosition = new(pose.AsSpan(0));
            placed.LocalScale = new(pose.AsSpan(3));
            placed.LocalRotation = new(pose[6], pose[7], pose[8], pose[9]);
        }
    }

    /// <summary>Stores an enumeration by its member's name.</summary>
    public void Serialize<T>(string id, ref T value) where T : struct, Enum
    {
        if (Exchange(id, DataType.String, Enum.GetName(value)) is { } name)
        {
            value = Enum.IsDefined(typeof(T), name)
                ? Enum.Parse<T>(name)
                : throw new InvalidDataException($"'{name}' under the key '{id}' is no {typeof(T).Name}.");
        }
    }

    public void Serialize<T>(string id, ref T? data, IDataSerializableFactory factory) where T : IDataSerializable
    {
        if (WriteMode && data is not null)
        {
            Current.SetDataObject(id, Write(data, factory));
        }
        else if (ReadMode && Current.GetDataObject(id, null) is { } stored)
        {
            data = Read<T>(stored, factory);
        }
    }

    public void Serialize<T>(string id, ref T[]? data, IDataSerializableFactory factory) where T : IDataSerializable
    {
        if (WriteMode && data is not null)
        {
            Current.SetDataObjectArray(id, WriteAll(data, factory));
        }
        else if (ReadMode && Current.GetDataObjectArray(id, null) is { } stored)
        {
            data = ReadAll<T>(stored, factory);
        }
    }

    public void Serialize<T>(string id, ref T[][]? data, IDataSerializableFactory factory) where T : IDataSerializable
    {
        if (WriteMode && data is not null)
        {
            Current.SetDataObjectArray2(id, [.. data.Select(row => WriteAll(row, factory))]);
        }
        else if (ReadMode && Current.GetDataObjectArray2(id, null) is { } stored)
        {
            data = [.. stored.Select(row => ReadAll<T>(row, factory))];
        }
    }

    private static T Run<T>(bool write, Func<T> operation)
    {
        if (dataSerializer.isBusy)
        {
            string message = write ? "Nested Serialize() not supported" : "Nested Deserialize() not supported";
            Log.Error(message);
            throw new InvalidOperationException(message);
        }

        dataSerializer.isBusy = true;
        dataSerializer.WriteMode = write;
        try
        {
            return operation();
        }
        finally
        {
            DataSerializerPool.ReturnAllAllocatedObjects();
            dataSerializer.dataObject = null;
            dataSerializer.isBusy = dataSerializer.leavesOutDefaults = false;
        }
    }

    /// <summary>In writing, stores the value and answers null; in reading, answers what is stored.</summary>
    private T? Exchange<T>(string id, DataType kind, T? value) where T : class
    {
        if (ReadMode)
        {
            return Current.FindValue(id, out var entry) && entry.type == kind ? (T?)entry.oValue : null;
        }

        Current.AddValue(new(id, kind, value));
        return null;
    }

    private float[]? Floats<T>(string id, T value, Func<T, float[]?> flatten) =>
        ReadMode ? Current.GetFloatArray(id, null) : Exchange(id, DataType.FloatArray, flatten(value));

    private DataObject[] WriteAll<T>(T[]? records, IDataSerializableFactory factory) where T : IDataSerializable =>
        records is null || records.Any(record => record is null)
            ? throw new InvalidOperationException($"An array of {typeof(T).Name} has a missing element.")
            : [.. records.Select(record => Write(record, factory))];

    private DataObject Write(IDataSerializable record, IDataSerializableFactory? factory)
    {
        var written = DataSerializerPool.GetDataObject();
        written.type = factory?.GetSerializableType(record) ?? 0;
        Visit(record, written);
        if (leavesOutDefaults && factory?.GetInstance(written.type) is { } fresh)
        {
            var defaults = DataSerializerPool.GetDataObject();
            Visit(fresh, defaults);
            written.RemoveValuesOf(defaults);
        }

        return written;
    }

    private T[] ReadAll<T>(DataObject[] stored, IDataSerializableFactory factory) where T : IDataSerializable =>
        Array.ConvertAll(stored, element => Read<T>(element, factory)!);

    private T? Read<T>(DataObject stored, IDataSerializableFactory factory) where T : IDataSerializable
    {
        switch (factory.GetInstance(stored.type))
        {
            case T record:
                return (T)Visit(record, stored);
            case null when !typeof(T).IsValueType:
                Log.Error("Unable to build IDataSerializableObject of type " + stored.type);
                return default;
            default:
                throw new InvalidDataException($"The type id {stored.type} gives no {typeof(T).Name}.");
        }
    }

    private IDataSerializable Visit(IDataSerializable record, DataObject own)
    {
        var parent = dataObject;
        dataObject = own;
        record.Serialize(this);
        dataObject = parent;
        return record;
    }
}

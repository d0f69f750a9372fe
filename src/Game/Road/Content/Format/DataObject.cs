using System.Runtime.InteropServices;

namespace Tumbleway.Game;

/// <summary>A keyed object of the binary record format: a type id and entries in the order they were added.</summary>
public sealed class DataObject
{
    public const int VERSION = 0x1001;
    public const int VERSION_USE_SHORT_DATA_TYPE = 0x1001;
    public const int VERSION_USE_STRING_TABLE = 0x1001;

    /// <summary>Up to this many entries, as nearly all objects have, looking at each is quicker than hashing the key.</summary>
    private const int FewEntries = 16;

    public int type;

    private readonly List<DataValue> entries = new(8);
    private Dictionary<string, int>? laterKeys;
    private ulong marks; // of all keys
    private bool hasDoubles;
    private int next; // behind the entry found last

    public IReadOnlyList<DataValue> data => entries;

    /// <summary>The bytes of a tree; none when it holds too many different strings.</summary>
    public static byte[] ToBytes(DataObject dataObject) => DataWriter.Write(dataObject);

    /// <summary>The tree in the bytes, made of pooled objects; null for a newer version of the format.</summary>
    /// <exception cref="InvalidDataException">The bytes are damaged.</exception>
    public static DataObject? FromBytes(ArraySegment<byte> bytes) => DataReader.Read(bytes);

    public bool FindValue(string key, out DataValue value)
    {
        int index = Seek(key);
        value = index >= 0 ? entries[index] : default;
        return index >= 0;
    }

    public void AddValue(DataValue value)
    {
        if (IndexOf(value.key) >= 0)
        {
            Log.Error("Duplicated key: " + value.key);
            hasDoubles = true;
        }
        else if (entries.Count >= FewEntries)
        {
            (laterKeys ??= [])[value.key] = entries.Count;
        }

        marks |= MarkOf(value.key);
        entries.Add(value);
    }

    /// <summary>Drops the entries that the other object has too, with the same value.</summary>
    public void RemoveValuesOf(DataObject other)
    {
        var kept = entries.FindAll(entry => !other.FindValue(entry.key, out var twin) || !entry.HasValueOf(twin));
        entries.Clear();
        laterKeys?.Clear();
        kept.ForEach(AddValue);
    }

    public void Clear()
    {
        (type, marks, hasDoubles, next) = (0, 0, false, 0);
        entries.Clear();
        laterKeys?.Clear();
    }

    public int GetInt(string key, int defaultValue) => Find(key, DataType.Int, out var value) ? value.iValue : defaultValue;

    public float GetFloat(string key, float defaultValue) =>
        Find(key, DataType.Float, out var value) ? value.fValue : defaultValue;

    public string? GetString(string key, string? defaultValue) =>
        Seek(key) is >= 0 and var index && entries[index].type == DataType.String
            ? (string?)entries[index].oValue
            : defaultValue;

    public DataObject? GetDataObject(string key, DataObject? defaultValue) => Get(key, DataType.Object, defaultValue);

    public int[]? GetIntArray(string key, int[]? defaultValue) => Get(key, DataType.IntArray, defaultValue);

    public float[]? GetFloatArray(string key, float[]? defaultValue) =>
        Seek(key) is >= 0 and var index && entries[index].type == DataType.FloatArray
            ? (float[]?)entries[index].oValue
            : defaultValue;

    public string[]? GetStringArray(string key, string[]? defaultValue) => Get(key, DataType.StringArray, defaultValue);

    public DataObject[]? GetDataObjectArray(string key, DataObject[]? defaultValue) =>
        Get(key, DataType.ObjectArray, defaultValue);

    public DataObject[][]? GetDataObjectArray2(string key, DataObject[][]? defaultValue) =>
        Get(key, DataType.ObjectArray2, defaultValue);

    public void SetInt(string key, int value) => AddValue(new(key, value));

    public void SetFloat(string key, float value) => AddValue(new(key, value));

    public void SetString(string key, string? value) => AddValue(new(key, DataType.String, value));

    public void SetDataObject(string key, DataObject? value) => AddValue(new(key, DataType.Object, value));

    public void SetIntArray(string key, int[]? value) => AddValue(new(key, DataType.IntArray, value));

    public void SetFloatArray(string key, float[]? value) => AddValue(new(key, DataType.FloatArray, value));

    public void SetStringArray(string key, string[]? value) => AddValue(new(key, DataType.StringArray, value));

    public void SetDataObjectArray(string key, DataObject[]? value) => AddValue(new(key, DataType.ObjectArray, value));

    public void SetDataObjectArray2(string key, DataObject[][]? value) => AddValue(new(key, DataType.ObjectArray2, value));

    /// <summary>Records ask for their values in the order they wrote them in, so the next entry is nearly always the one.</summary>
    private int Seek(string key)
    {
        int index = next < entries.Count && !hasDoubles && entries[next].key == key ? next : IndexOf(key);
        next = index >= 0 ? index + 1 : next;
        return index;
    }

    /// <summary>One bit that the letters choose. A key whose bit no entry has set is not there.</summary>
    private static ulong MarkOf(string key) =>
        key.Length == 0 ? 1 : 1UL << key[0] + 3 * key[(key.Length >> 1) + (key.Length >> 3)] + 5 * key.Length;

    private int IndexOf(string key)
    {
        if ((marks & MarkOf(key)) == 0)
        {
            return -1;
        }

        var all = CollectionsMarshal.AsSpan(entries);
        for (int i = 0; i < all.Length && i < FewEntries; i++)
        {
            if (all[i].key == key)
            {
                return i;
            }
        }

        return all.Length > FewEntries && laterKeys?.TryGetValue(key, out int index) == true ? index : -1;
    }

    private bool Find(string key, DataType kind, out DataValue value) => FindValue(key, out value) && value.type == kind;

    private T? Get<T>(string key, DataType kind, T? defaultValue) where T : class =>
        Find(key, kind, out var value) ? (T?)value.oValue : defaultValue;
}

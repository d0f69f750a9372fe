using System.Collections;

namespace Tumbleway.Game;

/// <summary>The kind of an entry; the number is also its code in the bytes.</summary>
public enum DataType
{
    Int = 0,
    Float = 1,
    String = 2,
    Object = 3,
    IntArray = 4,
    FloatArray = 5,
    StringArray = 6,
    ObjectArray = 7,
    ObjectArray2 = 8,
    Int_Zero = 100,
    Int_One = 101,
    Int_MinusOne = 102,
    Null = 998,
    EndOfObject = 999,
}

/// <summary>One entry of a <see cref="DataObject"/>.</summary>
public readonly struct DataValue
{
    public readonly string key;
    public readonly DataType type;
    public readonly object? oValue;
    private readonly int bits; // of either number

    public DataValue(string key, int value) : this(key, DataType.Int, null) => bits = value;

    public DataValue(string key, float value) : this(key, DataType.Float, null) => bits = BitConverter.SingleToInt32Bits(value);

    public DataValue(string key, DataType type, object? value)
    {
        this.key = key;
        this.type = type;
        oValue = value;
    }

    public int iValue => type == DataType.Int ? bits : 0;

    public float fValue => type == DataType.Float ? BitConverter.Int32BitsToSingle(bits) : 0;

    /// <summary>Nested objects count as the same only when both are empty.</summary>
    public bool HasValueOf(DataValue other) =>
        type == other.type && iValue == other.iValue && fValue == other.fValue && (oValue, other.oValue) switch
        {
            (DataObject mine, DataObject theirs) => mine.type == theirs.type && mine.data.Count + theirs.data.Count == 0,
            var (mine, theirs) => StructuralComparisons.StructuralEqualityComparer.Equals(mine, theirs),
        };
}

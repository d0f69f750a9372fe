using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Tumbleway.Game;

/// <summary>Reads a tree of keyed objects from bytes, in the current layout or an older one. It trusts no count.</summary>
internal sealed class DataReader(ArraySegment<byte> bytes)
{
    private const int MaxDepth = 32;

    // An object of four bytes becomes a record of hundreds, so the size of the file alone does not bound the memory.
    private const int MaxObjects = 50_000;

    // The one key whose plain object array is read as a single row.
    private const string RowsKey = "chunks";

    private readonly byte[] buffer = bytes.Array ?? [];
    private readonly int end = bytes.Offset + bytes.Count;
    private string[] strings = [];
    private int version;
    private int position = bytes.Offset;
    private int depth;
    private int objects;

    public static DataObject? Read(ArraySegment<byte> bytes) => new DataReader(bytes).ReadStream();

    private DataObject? ReadStream()
    {
        version = ReadInt();
        if (version > DataObject.VERSION)
        {
            return null;
        }

        if (version >= DataObject.VERSION_USE_STRING_TABLE)
        {
            strings = Fill(new string[ReadCount(1)], static reader => reader.ReadKnownString());
        }

        return ReadObject();
    }

    private DataObject ReadObject()
    {
        if (++depth > MaxDepth || ++objects > MaxObjects)
        {
            throw Damaged(depth > MaxDepth ? "objects are nested too deeply" : "there are too many objects");
        }

        var result = DataSerializerPool.GetDataObject();
        result.type = ReadCode();
        for (var code = (DataType)ReadCode(); code != DataType.EndOfObject; code = (DataType)ReadCode())
        {
            if (code is (>= DataType.Int and <= DataType.ObjectArray2) or (>= DataType.Int_Zero and <= DataType.Int_MinusOne))
            {
                result.AddValue(ReadEntry(code, ReadString()));
            }
        }

        depth--;
        return result;
    }

    private DataValue ReadEntry(DataType code, string key) => code switch
    {
        DataType.Int_Zero => new(key, 0),
        DataType.Int_One => new(key, 1),
        DataType.Int_MinusOne => new(key, -1),
        DataType.Int => new(key, ReadInt()),
        DataType.Float => new(key, ReadFloat()),
        DataType.String => new(key, code, ReadString()),
        DataType.Object => new(key, code, ReadObject()),
        DataType.IntArray => new(key, code, ReadNumbers(DataSerializerPool.GetIntArray(ReadCount(4)))),
        DataType.FloatArray => new(key, code, ReadNumbers(DataSerializerPool.GetFloatArray(ReadCount(4)))),
        DataType.StringArray => new(key, code, Fill(DataSerializerPool.GetStringArray(ReadCount(1)), static r => r.ReadString())),
        DataType.ObjectArray when key == RowsKey => new(key, DataType.ObjectArray2, new[] { ReadObjects() }),
        DataType.ObjectArray => new(key, code, ReadObjects()),
        _ => new(key, code, Fill(new DataObject[ReadCount(4)][], static r => r.ReadObjects())),
    };

    private DataObject[] ReadObjects() =>
        Fill(DataSerializerPool.GetDataObjectArray(ReadCount(4)), static reader => reader.ReadObject());

    /// <summary>
    /// All at once: most of a road piece are positions. Every machine that the game runs on stores numbers as the file does.
    /// </summary>
    private T[] ReadNumbers<T>(T[] numbers) where T : struct
    {
        Take(numbers.Length * 4).CopyTo(MemoryMarshal.AsBytes(numbers.AsSpan()));
        return numbers;
    }

    private T[] Fill<T>(T[] elements, Func<DataReader, T> read)
    {
        for (int i = 0; i < elements.Length; i++)
        {
            elements[i] = read(this);
        }

        return elements;
    }

    private int ReadCount(int leastBytesEach)
    {
        int count = ReadInt();
        return count >= 0 && (long)count * leastBytesEach <= end - position
            ? count
            : throw Damaged($"{count} elements cannot follow");
    }

    private int ReadCode() => version >= DataObject.VERSION_USE_SHORT_DATA_TYPE ? ReadShort() : ReadInt();

    private string ReadString()
    {
        if (version < DataObject.VERSION_USE_STRING_TABLE)
        {
            return ReadInlineString();
        }

        int index = ReadShort();
        return index >= 0 && index < strings.Length ? strings[index] : throw Damaged($"there is no string {index}");
    }

    /// <summary>The program's own text where it has the same, such as a field's name: looking for it then compares no letters.</summary>
    private string ReadKnownString()
    {
        var text = ReadInlineString();
        return string.IsInterned(text) ?? text;
    }

    /// <summary>The length comes first, seven bits a byte, low bits first.</summary>
    private string ReadInlineString()
    {
        int length = 0;
        for (int shift = 0; shift < 28; shift += 7)
        {
            byte part = Take(1)[0];
            length |= (part & 0x7F) << shift;
            if (part < 0x80)
            {
                return Encoding.UTF8.GetString(Take(length));
            }
        }

        throw Damaged("a string is too long");
    }

    private short ReadShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(sizeof(short)));

    private int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(sizeof(int)));

    private float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > end - position)
        {
            throw Damaged("it ends too early");
        }

        position += count;
        return buffer.AsSpan(position - count, count);
    }

    private InvalidDataException Damaged(string reason) => new($"The record data is damaged at byte {position}: {reason}.");
}

/*
 * Writes a record tree in two passes, because the string table stands before the objects that
 * refer to it. UpdateKeys first walks the tree and numbers each different string; WriteObject then
 * walks it again and writes those numbers in place of text. Both passes must cover the same kinds
 * of value, and the order of the bytes must match what DataReader expects.
 */
namespace Tumbleway.Game;

/// <summary>Turns a tree of keyed objects into bytes: version, string table, root object.</summary>
internal sealed class DataWriter(BinaryWriter output)
{
    /// <summary>
    /// Keeps every index in a written file within the range of a short.
    /// </summary>
    public const int MaxStrings = 10_000;

    private readonly OrderedDictionary<string, short> strings = new(512);

    public static byte[] Write(DataObject root)
    {
        using var stream = new MemoryStream();
        using var output = new BinaryWriter(stream);
        new DataWriter(output).WriteStream(root);
        return stream.ToArray();
    }

    private void WriteStream(DataObject root)
    {
        UpdateKeys(root);
        if (strings.Count > MaxStrings)
        {
            Log.Error("TOO MANY KEYS!!!! " + strings.Count);
            // Nothing has been written yet, so the caller gets an empty array and not half a
            // record.
            return;
        }

        output.Write(DataObject.VERSION);
        // The keys come in the order they were added, so a string's position in the table equals
        // its stored number.
        WriteAll([.. strings.Keys], output.Write);
        WriteObject(root);
    }

    private void UpdateKeys(DataObject? dataObject)
    {
        foreach (var entry in Present(dataObject).data)
        {
            // The key is added even if the entry has a null value and is later left out of the
            // bytes.
            AddKey(entry.key);
            switch (entry.oValue)
            {
                case string text:
                    AddKey(text);
                    break;
                case string[] texts:
                    // A missing element throws here, in the first pass, so the second need not
                    // check for one.
                    Array.ForEach(texts, text => AddKey(Present(text)));
                    break;
                case DataObject nested:
                    UpdateKeys(nested);
                    break;
                case DataObject[] elements:
                    Array.ForEach(elements, UpdateKeys);
                    break;
                case DataObject[][] rows:
                    Array.ForEach(rows, row => Array.ForEach(Present(row), UpdateKeys));
                    break;
            }
        }
    }

    private static T Present<T>(T? element) where T : class =>
        element ?? throw new InvalidOperationException("The record format cannot store a missing element of an array.");

    /// <summary>
    /// A string met again keeps its first number; a new one gets the count before it was added,
    /// starting at 0.
    /// </summary>
    private void AddKey(string key) => strings.TryAdd(key, (short)strings.Count);

    private void WriteObject(DataObject dataObject)
    {
        output.Write((short)dataObject.type);
        foreach (var entry in dataObject.data)
        {
            // The integers 0, 1 and -1 have codes of their own that carry the value, so such an
            // entry takes four bytes instead of eight.
            if (CodeOf(entry) is { } code)
            {
                output.Write((short)code);
                WriteString(entry.key);
                WritePayload(code, entry);
            }
        }

        // No count of entries is stored; the reader goes on until it meets this code.
        output.Write((short)DataType.EndOfObject);
    }

    /// <summary>Null for an entry that leaves no bytes.</summary>
    private static DataType? CodeOf(DataValue entry) => entry switch
    {
        { type: DataType.Int, iValue: 0 } => DataType.Int_Zero,
        { type: DataType.Int, iValue: 1 } => DataType.Int_One,
        { type: DataType.Int, iValue: -1 } => DataType.Int_MinusOne,
        { type: DataType.Int or DataType.Float } => entry.type,
        { type: >= DataType.String and <= DataType.ObjectArray2, oValue: not null } => entry.type,
        _ => null,
    };

    private void WritePayload(DataType code, DataValue entry)
    {
        // Entries with the short integer codes have no object and match no case, so nothing
        // follows their key.
        switch (code, entry.oValue)
        {
            case (DataType.Int, _):
                output.Write(entry.iValue);
                break;
            case (DataType.Float, _):
                output.Write(entry.fValue);
                break;
            case (_, string text):
                WriteString(text);
                break;
            case (_, DataObject nested):
                WriteObject(nested);
                break;
            case (_, int[] numbers):
                WriteAll(numbers, output.Write);
                break;
            case (_, float[] numbers):
                WriteAll(numbers, output.Write);
                break;
            case (_, string[] texts):
                WriteAll(texts, WriteString);
                break;
            case (_, DataObject[] elements):
                WriteAll(elements, WriteObject);
                break;
            case (_, DataObject[][] rows):
                // Each row has its own count: rows of 2 and 1 objects give 2, then 2 and its
                // objects, then 1 and its object.
                WriteAll(rows, row => WriteAll(row, WriteObject));
                break;
        }
    }

    /// <summary>
    /// Throws for a string that UpdateKeys did not collect.
    /// </summary>
    private void WriteString(string text) => output.Write(strings[text]);

    private void WriteAll<T>(T[] elements, Action<T> write)
    {
        output.Write(elements.Length);
        Array.ForEach(elements, write);
    }
}

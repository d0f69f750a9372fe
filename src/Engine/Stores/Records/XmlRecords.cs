using System.Collections;
using System.Globalization;
using System.Text;
using System.Xml;

namespace Tumbleway.Engine;

/// <summary>
/// Records as XML: a public field is an element of its name, a list holds one element per entry, named after the
/// entry's type, and a root list is named "ArrayOf" and that name. An absent element keeps the field's initial value.
/// </summary>
public static class XmlRecords
{
    private const char ByteOrderMark = '\uFEFF';

    private static readonly XmlReaderSettings Reading = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
    };

    private static readonly XmlWriterSettings Writing = new()
    {
        Indent = true,
        OmitXmlDeclaration = true,
        NewLineChars = "\n",
        NewLineHandling = NewLineHandling.Entitize,
    };

    /// <param name="source">Names the document in messages.</param>
    public static RecordsRead<T> Read<T>(string text, string source)
    {
        var (value, reader) = Open(typeof(T), text, source);
        return new RecordsRead<T>(value is T typed ? typed : default, reader.Problems, reader.IsBroken, reader.HasBadValues);
    }

    /// <summary>All mistakes of a document that should hold such a value.</summary>
    public static IReadOnlyList<string> ProblemsOf(Type type, string text, string source) => Open(type, text, source).Reader.Problems;

    public static string Write<T>(T value) where T : notnull
    {
        var text = new StringBuilder();
        using (var xml = XmlWriter.Create(text, Writing))
        {
            var shape = RecordShape.Of(value.GetType());
            WriteValue(xml, shape.Name, shape, value);
        }

        return text.Append('\n').ToString();
    }

    private static (object? Value, RecordReader Reader) Open(Type type, string text, string source)
    {
        using var xml = XmlReader.Create(new StringReader(text.TrimStart(ByteOrderMark)), Reading);
        var reader = new RecordReader(xml, source);
        return (reader.ReadDocument(type), reader);
    }

    private static void WriteValue(XmlWriter xml, string name, RecordShape shape, object? value)
    {
        if (value is null)
        {
            return;
        }

        xml.WriteStartElement(name);
        if (shape.IsPlain)
        {
            xml.WriteString(Format(value));
        }
        else if (shape.EntryType is not null)
        {
            var entryShape = RecordShape.Of(shape.EntryType);
            foreach (var entry in (IEnumerable)value)
            {
                WriteValue(xml, entryShape.Name, entryShape, entry);
            }
        }
        else
        {
            foreach (var field in shape.Fields.Values)
            {
                WriteValue(xml, field.Name, RecordShape.Of(field.FieldType), field.GetValue(value));
            }
        }

        xml.WriteEndElement();
    }

    private static string? Format(object value) => value switch
    {
        bool flag => XmlConvert.ToString(flag),
        DateTime time => XmlConvert.ToString(time, XmlDateTimeSerializationMode.Unspecified),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };
}

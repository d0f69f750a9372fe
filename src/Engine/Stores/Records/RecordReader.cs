/*
 * Builds objects from XML by walking the reader forward once, led by the RecordShape of each type.
 * ReadDocument checks the root and passes it to ReadValue, which picks the plain, list or record
 * method; lists and records come back to ReadValue for their children. The reader moves on through
 * Advance, which turns parser errors into a problem and sets IsBroken, and that ends all the
 * loops. A cut document can still give a partly filled result, so look at IsBroken and not just
 * for null.
 */
using System.Collections;
using System.Xml;

namespace Tumbleway.Engine;

/// <summary>Reads one document into records, going on after every mistake that leaves the rest readable.</summary>
internal sealed class RecordReader(XmlReader xml, string source)
{
    public List<string> Problems { get; } = [];

    /// <summary>The document is cut, is no XML or holds something else than was asked for.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>
    /// Set when the text of a plain value can't be parsed. Unknown elements, attributes, stray text
    /// and repeated ids only add to Problems.
    /// </summary>
    public bool HasBadValues { get; private set; }

    private (int Row, int Column) Place => xml is IXmlLineInfo line ? (line.LineNumber, line.LinePosition) : default;

    public object? ReadDocument(Type type)
    {
        var shape = RecordShape.Of(type);
        if (!Advance(toElement: true))
        {
            return null;
        }

        if (xml.LocalName != shape.Name)
        {
            Report(Place, $"expected <{shape.Name}> but found <{xml.LocalName}>");
            IsBroken = true;
            return null;
        }

        var value = ReadValue(shape);
        while (Advance())
        {
            // Only looks for rubbish behind the end.
        }

        return value;
    }

    // Each of the reading methods starts on the opening tag and ends on the last node of the same element.
    private object? ReadValue(RecordShape shape) =>
        shape.IsPlain ? ReadPlain(shape) : shape.EntryType is not null ? ReadList(shape) : ReadRecord(shape);

    private object? ReadPlain(RecordShape shape)
    {
        var (name, place, text) = (xml.LocalName, Place, "");
        // A self-closing element has no end tag, so reading on would swallow what follows it.
        var isOpen = !xml.IsEmptyElement;
        while (isOpen && Advance() && xml.NodeType != XmlNodeType.EndElement)
        {
            if (xml.NodeType == XmlNodeType.Element)
            {
                SkipUnknown(name);
            }
            else
            {
                text += xml.Value;
            }
        }

        var value = IsBroken ? null : Parse(shape.Type, text);
        // After a parser error the value is null as well, but Advance has already reported that.
        if (value is null && !IsBroken)
        {
            Report(place, $"\"{text}\" in <{name}> is not a valid {shape.Name}");
            HasBadValues = true;
        }

        return value;
    }

    private object ReadList(RecordShape shape)
    {
        var (name, entryShape) = (xml.LocalName, RecordShape.Of(shape.EntryType!));
        var entries = shape.Type.IsArray ? new ArrayList() : (IList)Activator.CreateInstance(shape.Type)!;
        // Ids need to be unique within one list only, and the first entry wins. An entry without
        // an id element keeps the default of that field, so two such entries count as equal.
        HashSet<object?> ids = [];
        var isOpen = !xml.IsEmptyElement;
        while (isOpen && NextChild(name))
        {
            var place = Place;
            if (xml.LocalName != entryShape.Name)
            {
                // Besides leaving out the element, this brings the reader to its end, as NextChild
                // needs.
                SkipUnknown(name);
            }
            else if (ReadValue(entryShape) is { } entry && !IsBroken)
            {
                if (entryShape.Id is { } id && !ids.Add(id.GetValue(entry)))
                {
                    Report(place, $"a second <{entryShape.Name}> with {id.Name} {id.GetValue(entry)} is left out");
                    continue;
                }

                entries.Add(entry);
            }
        }

        return entries is ArrayList loose ? loose.ToArray(entryShape.Type) : entries;
    }

    /// <summary>
    /// Fields may come in any order, and one that is missing or unreadable keeps the value from the
    /// constructor. An id that is present but unreadable drops the whole record, since it would
    /// otherwise pass under a default id.
    /// </summary>
    private object? ReadRecord(RecordShape shape)
    {
        var (name, record, hasId) = (xml.LocalName, Activator.CreateInstance(shape.Type)!, true);
        var isOpen = !xml.IsEmptyElement;
        ReportAttributes();
        while (isOpen && NextChild(name))
        {
            if (!shape.Fields.TryGetValue(xml.LocalName, out var field))
            {
                SkipUnknown(name);
            }
            else if (ReadValue(RecordShape.Of(field.FieldType)) is { } value)
            {
                field.SetValue(record, value);
            }
            else if (field == shape.Id)
            {
                hasId = false;
            }
        }

        return hasId ? record : null;
    }

    private static object? Parse(Type type, string text)
    {
        try
        {
            return TextValues.Parse(type, text);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private bool NextChild(string parent)
    {
        // An end tag seen here is that of the parent, provided that the previous child was read to
        // its own end.
        while (Advance() && xml.NodeType != XmlNodeType.EndElement)
        {
            if (xml.NodeType == XmlNodeType.Element)
            {
                return true;
            }

            if (xml.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
            {
                Report(Place, $"stray text \"{xml.Value.Trim()}\" in <{parent}>");
            }
        }

        return false;
    }

    private void ReportAttributes()
    {
        while (xml.MoveToNextAttribute())
        {
            // Namespace declarations and prefixed attributes such as xsi:type have a namespace and
            // pass without a report.
            if (xml.NamespaceURI.Length == 0)
            {
                Report(Place, $"the attribute {xml.Name} must be an element");
            }
        }

        xml.MoveToElement();
    }

    private void SkipUnknown(string parent)
    {
        Report(Place, $"unknown element <{xml.LocalName}> in <{parent}>");
        var depth = xml.Depth;
        var isOpen = !xml.IsEmptyElement;
        while (isOpen)
        {
            // Content lies deeper than its element, and the end tag at the same depth. For an
            // element at depth 2, nodes at 3 or more are passed over and the end tag at 2 stops
            // the loop.
            isOpen = Advance() && xml.Depth > depth;
        }
    }

    private bool Advance(bool toElement = false)
    {
        try
        {
            // Once broken, the reader is not asked again, so a parser error is reported once.
            if (IsBroken || !xml.Read())
            {
                return false;
            }

            // Text is parsed lazily; asking for it here keeps every parser error in this one place.
            _ = xml.Value;
            return !toElement || xml.MoveToContent() == XmlNodeType.Element;
        }
        catch (XmlException error)
        {
            // An error without a position has 0 for both, while rows and columns count from 1.
            Report((Math.Max(error.LineNumber, 1), Math.Max(error.LinePosition, 1)), error.Message);
            IsBroken = true;
            return false;
        }
    }

    /// <summary>
    /// The place is handed in because the reader has often moved past it by the time the mistake is
    /// known.
    /// </summary>
    private void Report((int Row, int Column) place, string problem) =>
        Problems.Add($"{source}, row {place.Row}, column {place.Column}: {problem}");
}

using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>
/// Reads XML with line numbers, and without document types, which could pull in other files or blow up in memory.
/// </summary>
public static class XmlText
{
    /// <summary>Far beyond what any panel or drawing needs. Deeper ones would take minutes to load, or all of the stack.</summary>
    private const int DeepestNesting = 200;

    public static XmlReaderSettings SafeSettings { get; } = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        IgnoreComments = true,
    };

    /// <summary>The root element of a content file; null if there is none. A damaged one gives way to its spare.</summary>
    /// <exception cref="InvalidDataException">It is no XML; the message names the file.</exception>
    public static XElement? Read(string path, string extension = ".xml")
    {
        try
        {
            return Content.ReadText(path, extension) is { } text ? Parse(text) : null;
        }
        catch (XmlException damage) when (Spares.Take(path + extension) is { } spare)
        {
            Log.ErrorOnce($"{path}{extension}: {damage.Message}");
            return Parse(Encoding.UTF8.GetString(spare));
        }
        catch (XmlException damage)
        {
            throw new InvalidDataException($"{path}{extension} is damaged: {damage.Message}");
        }
    }

    public static XElement Parse(string text)
    {
        LimitNesting(text);
        using var reader = XmlReader.Create(new StringReader(text), SafeSettings);
        return XElement.Load(reader, LoadOptions.SetLineInfo);
    }

    public static int Line(this XObject node) => ((IXmlLineInfo)node).LineNumber;

    public static FormatException Mistake(this XObject node, string what) => new($"line {node.Line()}: {what}");

    /// <summary>An attribute's value, read by <see cref="TextValues"/>.</summary>
    public static T Required<T>(this XElement element, string attribute)
    {
        var text = element.Attribute(attribute)?.Value ?? throw element.Mistake($"<{element.Name}> needs '{attribute}'");
        try
        {
            return TextValues.Parse<T>(text);
        }
        catch (FormatException mistake)
        {
            throw element.Mistake(mistake.Message);
        }
    }

    public static T Optional<T>(this XElement element, string attribute, T fallback) =>
        element.Attribute(attribute) is null ? fallback : element.Required<T>(attribute);

    private static void LimitNesting(string text)
    {
        if (text.AsSpan().Count("</") <= DeepestNesting)
        {
            return;
        }
        using var reader = XmlReader.Create(new StringReader(text), SafeSettings);
        while (reader.Read())
        {
            if (reader.Depth > DeepestNesting)
            {
                throw new XmlException($"More than {DeepestNesting} elements lie inside each other.");
            }
        }
    }
}

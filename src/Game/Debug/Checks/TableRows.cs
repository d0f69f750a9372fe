/*
 * Loads each table once, when it is constructed, and keeps the raw elements for the other checks.
 * Read matches a file to its record by the name of the root element, then adds its rows to the
 * shared list; whatever fails goes to Mistakes, and the next file is still read.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Tumbleway.Game;

/// <summary>The rows of all tables of the content as they are written, with the lines where they stand.</summary>
public sealed class TableRows
{
    private const string Folder = "data";
    private const string ListPrefix = "ArrayOf";

    /// <summary>
    /// LangVersionItem is let in by name, whether or not it has a RowId.
    /// </summary>
    private static readonly ILookup<string, Type> RecordsByName = typeof(TableRows).Assembly.GetTypes()
        .Where(type => type.GetFields().Any(IsId) || type == typeof(LangVersionItem))
        .ToLookup(type => type.Name);

    private readonly List<(string Place, Type Record, XElement Row)> all = [];

    public TableRows()
    {
        foreach (var path in Content.List(Folder, ".xml"))
        {
            Read(path + ".xml", TableEnvelope.TextOf(Content.ReadBytes(path, ".xml")!, out _));
        }
        // Has to wait until all files are read, as the same key may stand in two of them.
        Mistakes.AddRange(TextsTakenTwice());
    }

    /// <summary>Whatever can't be read, and ids that are taken twice.</summary>
    public List<string> Mistakes { get; } = [];

    public IReadOnlyList<(string Place, Type Record, XElement Row)> All => all;

    /// <summary>
    /// Null for a record without such a field; with several, the first counts.
    /// </summary>
    public static FieldInfo? IdOf(Type record) => Array.Find(record.GetFields(), IsId);

    private static bool IsId(FieldInfo field) => field.IsDefined(typeof(RowIdAttribute));

    private void Read(string file, string text)
    {
        XElement table;
        try
        {
            table = XmlText.Parse(text);
        }
        catch (System.Xml.XmlException damage)
        {
            Mistakes.Add($"{file}: {damage.Message}");
            return;
        }

        var name = table.Name.LocalName;
        // The root ArrayOfItem leads to the record Item. The prefix is tested first because
        // cutting a shorter name would throw.
        if (!name.StartsWith(ListPrefix) || RecordsByName[name[ListPrefix.Length..]].FirstOrDefault() is not { } record)
        {
            Mistakes.Add($"{file}({table.Line()}): no record with a [RowId] makes a table <{name}>");
            return;
        }
        Mistakes.AddRange(XmlRecords.ProblemsOf(typeof(List<>).MakeGenericType(record), text, file));
        // Rows are kept even if ProblemsOf complained of the table, so that references to them
        // still resolve. RowNames relies on the line standing in the last brackets of the place.
        all.AddRange(table.Elements().Select(row => ($"{file}({row.Line()})", record, row)));
    }

    /// <summary>In play the later of two such rows counts, so that reading them is no mistake.</summary>
    private IEnumerable<string> TextsTakenTwice() =>
        from row in all
        where row.Record == typeof(LangVersionItem)
        group row by row.Row.Element(nameof(LangVersionItem.langKey))?.Value into same
        from second in same.Skip(1)
        select $"{second.Place}: the text '{same.Key}' stands in {same.First().Place} already";
}

/*
 * Resolves references from tables, templates and code against one index of ids. The constructor
 * builds that index from the rows that TableRows has read; Has answers from it, or from the
 * sprites and sounds, which have no rows there. MissingInTables and MissingIn both find the marked
 * members through NamingMembersOf and hand their values to Missing, which splits them into single
 * ids and asks Has. Unmarked covers what these two pass over: fields that look like ids but carry
 * no attribute.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tumbleway.Game;

/// <summary>Knows the ids of all rows, and finds those that a field <see cref="NamesAttribute">names</see> in vain.</summary>
public sealed class RowNames(TableRows tables)
{
    private const StringSplitOptions Tidy = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    /// <summary>
    /// The order matters: for texts, Missing takes only the first two, since a comma may belong to
    /// the wording. "Hello, you|KeyB" is split into "Hello, you" and "KeyB", while the item ids
    /// "0,-1,105" leave only 105 to look up.
    /// </summary>
    private static readonly char[] Separators = ['|', ';', ','];
    /// <summary>
    /// The ^ binds to itemId alone: a field called itemId matches, one called rewardItemId doesn't,
    /// but any name that ends in PayConfigId does.
    /// </summary>
    private static readonly Regex IdLike = new("(PayConfigIds?|^itemId|spriteName)$", RegexOptions.IgnoreCase);
    /// <summary>
    /// Shared by all instances, so that the reflection in NamingMembersOf is done once for each
    /// type, not for each row or component.
    /// </summary>
    private static readonly Dictionary<Type, (MemberInfo Member, Type Row)[]> NamingMembers = [];

    private readonly SoundTable sounds = new();
    /// <summary>
    /// Only records with at least one row get an entry, so Has finds nothing for an empty table,
    /// and Unmarked doesn't look at its record.
    /// </summary>
    private readonly Dictionary<Type, HashSet<string>> ids = tables.All
        .GroupBy(row => row.Record, row => row.Row)
        .ToDictionary(table => table.Key, table => table.SelectMany(row => IdsOf(table.Key, row)).ToHashSet());

    /// <summary>Fields of records whose names tell that they hold ids, but not of what.</summary>
    public IEnumerable<string> Unmarked() =>
        from record in ids.Keys
        from field in record.GetFields()
        where IdLike.IsMatch(field.Name) && !field.IsDefined(typeof(NamesAttribute)) && field != TableRows.IdOf(record)
        select $"{record.Name}.{field.Name} needs an attribute such as [Names<{nameof(PayConfigItem)}>]";

    /// <summary>Whether there is such a row. A text may be named by its key or by its Chinese wording.</summary>
    public bool Has(Type row, string id) =>
        row == typeof(Sprite) ? ImageUtil.Find(id) is not null
        : row == typeof(SoundTable) ? sounds.Has(id, 0)
        : ids.GetValueOrDefault(row)?.Contains(id) ?? false;

    /// <summary>
    /// Where a row leaves the element out, the value that a new record starts with is checked
    /// instead, so a record needs a constructor without parameters. The cast demands that records
    /// carry the attribute on fields, not properties. A written element gives its own line:
    /// "data/x.xml(12)" becomes "data/x.xml(15)", cut at the last bracket because a path may
    /// contain others.
    /// </summary>
    public IEnumerable<string> MissingInTables() =>
        from row in tables.All
        from naming in NamingMembersOf(row.Record)
        let field = (FieldInfo)naming.Member
        let written = row.Row.Element(field.Name)
        let place = written is null ? row.Place : $"{row.Place[..row.Place.LastIndexOf('(')]}({written.Line()})"
        from id in Missing(naming.Row, written is null ? field.GetValue(Activator.CreateInstance(row.Record)) : Texts(written))
        select $"{place}: {Complaint(field, naming.Row, id)}";

    /// <summary>Looks at all that a component of a template names, and at the text of a label.</summary>
    public IEnumerable<WrongValue> MissingIn(object holder)
    {
        // A text without letters, such as "12:30", needs no row. The label's text is looked up
        // whole, not split as in Missing.
        if (holder is Label { IsTranslated: true } label && label.Text.Any(char.IsLetter) && !Has(typeof(LangVersionItem), label.Text))
        {
            yield return new(label, nameof(Label.Text), $"the text '{label.Text}' has no row in {languageManager.TableName}");
        }
        if (holder is Button button)
        {
            // An empty sound stands for none; any other needs a clip 0.
            foreach (var sound in new[] { button.Sound, button.RefusalSound }.Where(sound => sound != "" && !sounds.Has(sound, 0)))
            {
                yield return new(button, nameof(Button.Sound), $"there is no sound '{sound}' in Audios/MusicData");
            }
        }
        // Here the field holds the number of a clip and the attribute lists the sounds, each of
        // which must have that clip. The cast unboxes, so such a field has to be an int or an enum
        // based on one.
        foreach (var member in holder.GetType().GetFields())
        {
            foreach (var sound in member.GetCustomAttribute<ClipOfAttribute>()?.Sounds ?? [])
            {
                if (!sounds.Has(sound, (int)member.GetValue(holder)!))
                {
                    yield return new(holder, member.Name, $"the sound '{sound}' has no clip {member.GetValue(holder)}");
                }
            }
        }
        // Unlike in tables, properties count here too, and the values are those that the holder
        // has now.
        foreach (var (member, row) in NamingMembersOf(holder.GetType()))
        {
            foreach (var id in Missing(row, member is FieldInfo field ? field.GetValue(holder) : ((PropertyInfo)member).GetValue(holder)))
            {
                yield return new(holder, member.Name, Complaint(member, row, id));
            }
        }
    }

    private static string Complaint(MemberInfo member, Type row, string id) => row == typeof(Sprite)
        ? $"{member.Name} names the sprite '{id}', which doesn't exist"
        : row == typeof(SoundTable) ? $"{member.Name} names the sound '{id}', which Audios/MusicData lacks"
        : $"{member.Name} names the {row.Name} '{id}', which has no row";

    /// <summary>
    /// A text gets two ids, its key and its CHS wording, so that either finds it. Other records
    /// need a RowId field, which TableRows ensures by its choice of records. An absent element adds
    /// "", which Missing doesn't ask for, as it drops empty values first.
    /// </summary>
    private static IEnumerable<string> IdsOf(Type record, XElement row) => record == typeof(LangVersionItem)
        ? [row.Element(nameof(LangVersionItem.langKey))?.Value ?? "", row.Element(nameof(LangVersionItem.CHS))?.Value ?? ""]
        : [row.Element(TableRows.IdOf(record)!.Name)?.Value ?? ""];

    private static (MemberInfo Member, Type Row)[] NamingMembersOf(Type type)
    {
        if (!NamingMembers.TryGetValue(type, out var members))
        {
            NamingMembers[type] = members =
            [
                .. from member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance)
                   where member is FieldInfo or PropertyInfo
                   let names = member.GetCustomAttribute<NamesAttribute>()
                   where names is not null
                   select (member, names.Row),
            ];
        }
        return members;
    }

    /// <summary>
    /// A list has an element for each entry; without child elements the whole content is one value,
    /// which Missing may still split.
    /// </summary>
    private static IEnumerable<string> Texts(XElement written) =>
        written.HasElements ? written.Elements().Select(entry => entry.Value) : [written.Value];

    /// <summary>0 and negative ids stand for none, and the first part of "icon;text" for a sprite.</summary>
    private IEnumerable<string> Missing(Type row, object? value) => value switch
    {
        null or "" => [],
        string text when Has(row, text) => [],
        string text => text
            .Split(row == typeof(LangVersionItem) ? Separators[..2] : Separators, Tidy)
            .Where(id => id != "0" && !int.IsNegative(int.TryParse(id, out var number) ? number : 0) && !Has(row, id)
                && !(text.Contains($"{id};") && Has(typeof(Sprite), id))),
        Enum item => Missing(row, item.ToString("D")),
        IEnumerable list => list.Cast<object?>().SelectMany(entry => Missing(row, entry)),
        _ => Missing(row, value.ToString()),
    };
}

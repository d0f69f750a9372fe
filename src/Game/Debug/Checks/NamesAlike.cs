/*
 * Checks translations against each other within the text table. The constructor gathers the keys
 * of all names; Slips picks the rows with those keys, looks for their English wording in the
 * English of each text, and expects the text's other languages to hold the name's wording there.
 * Names decides how closely the two must agree, by the group that the language belongs to.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tumbleway.Game;

/// <summary>Whether a text that names somebody in English calls them in each language by the name that they have there.</summary>
public sealed class NamesAlike(TableRows tables)
{
    /// <summary>
    /// In these columns Names looks for the stem of each word by itself and ignores case, so that
    /// endings and word order may differ.
    /// </summary>
    private static readonly string[] WithCases =
        [nameof(LangVersionItem.RUSSI), nameof(LangVersionItem.PROTU), nameof(LangVersionItem.INDON)];

    /// <summary>
    /// Here the whole name must stand in one piece, once the spaces are gone from both sides.
    /// </summary>
    private static readonly string[] WithoutSpaces =
        [nameof(LangVersionItem.CHS), nameof(LangVersionItem.CHT), nameof(LangVersionItem.JAPAN)];

    /// <summary>The heroes, pets and mechs, whoever speaks, and the countries.</summary>
    private readonly HashSet<string> keys =
    [
        .. tables.All.Where(
            row => Cell(row.Row, nameof(Item.tag)).ToLowerInvariant() is "role" or "pet" or "mech" || row.Record == typeof(SpeakItem))
            .Select(row => Cell(row.Row, nameof(Item.name))),
        .. UIMapManager.instance.maps.Select(map => map.Name),
    ];

    public IEnumerable<string> Slips()
    {
        var texts = tables.All.Where(row => row.Record == typeof(LangVersionItem)).ToList();
        var names = texts.Where(text => keys.Contains(Cell(text.Row, nameof(LangVersionItem.langKey)))).Select(text => text.Row).ToList();
        // Contains spares texts without the name the costlier pattern, whose word boundaries then
        // keep "Max" from being found in "Maximum".
        return
            from text in texts
            let english = Cell(text.Row, nameof(LangVersionItem.EN))
            from name in names
            where english.Contains(Cell(name, nameof(LangVersionItem.EN)))
                && Regex.IsMatch(english, $@"\b{Regex.Escape(Cell(name, nameof(LangVersionItem.EN)))}\b")
            from language in WithCases.Concat(WithoutSpaces)
            let wording = Wording(text.Row, language)
            let known = Wording(name, language)
            where wording != "" && !Names(wording, known, hasCases: WithCases.Contains(language))
            select $"{text.Place}: '{wording}' doesn't say '{known}', as {Cell(name, nameof(LangVersionItem.EN))} is called there";
    }

    private static string Cell(XElement row, string column) => row.Element(column)?.Value ?? "";

    /// <summary>
    /// A filled CHSShown takes the place of CHS. An absent column gives "": Slips skips such a
    /// text, and Names finds such a name in any wording.
    /// </summary>
    private static string Wording(XElement text, string language) =>
        language == nameof(LangVersionItem.CHS) && Cell(text, nameof(LangVersionItem.CHSShown)) is { Length: > 0 } shown
            ? shown
            : Cell(text, language);

    /// <summary>
    /// With cases, "Magda" is looked for as "Mag", so "Magdy" passes; without them it would not.
    /// </summary>
    private static bool Names(string wording, string name, bool hasCases) => hasCases
        ? name.Split(' ').All(word => wording.Contains(Stem(word), StringComparison.OrdinalIgnoreCase))
        : wording.Replace(" ", "").Contains(name.Replace(" ", ""));

    /// <summary>What of a word stays in every case.</summary>
    private static string Stem(string word) => word[..^(word.Length < 3 ? 0 : word.Length < 5 ? 1 : 2)];
}

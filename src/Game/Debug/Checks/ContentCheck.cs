namespace Tumbleway.Game;

/// <summary>Reads all templates, tables and texts and names each mistake with its file and line.</summary>
public static class ContentCheck
{
    /// <summary>Templates whose texts only a developer reads.</summary>
    private static readonly string[] Untranslated = ["Debug/", "UI/Kit/Sheet"];

    public static List<string> Run()
    {
        var rows = new TableRows();
        var names = new RowNames(rows);
        return
        [
            .. rows.Mistakes,
            .. names.Unmarked(),
            .. names.MissingInTables(),
            .. TemplateCheck.AllPaths().SelectMany(path =>
                TemplateCheck.MistakesOf(path, Untranslated.Any(path.StartsWith) ? null : names.MissingIn)),
            .. TextsInCode.Missing(names),
            .. new SoundTable().Missing.Select(clip => $"Audios/MusicData.txt: there is no clip '{clip}'"),
        ];
    }
}

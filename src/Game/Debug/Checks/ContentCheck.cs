namespace Tumbleway.Game;

/// <summary>Reads all templates, tables and texts and names each mistake with its file and line.</summary>
public static class ContentCheck
{
    /// <summary>Templates whose texts only a developer reads.</summary>
    private static readonly string[] Untranslated = ["Debug/", "UI/Kit/Sheet", "UI/Kit/Motions"];

    /// <summary>What is wrong, and whatever else reading it all complains of.</summary>
    public static List<string> Run()
    {
        List<string> complaints = [];
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
            {
                complaints.Add(text);
            }
        }

        Log.Written += Note;
        try
        {
            var mistakes = FindMistakes();

            // Whoever keeps a table complains of each row that can't be played with.
            GameSetup.StartServices();
            return [.. mistakes, .. complaints.Except(mistakes)];
        }
        finally
        {
            Log.Written -= Note;
        }
    }

    private static List<string> FindMistakes()
    {
        var rows = new TableRows();
        var names = new RowNames(rows);
        return
        [
            .. rows.Mistakes,
            .. names.Unmarked(),
            .. names.MissingInTables(),
            .. TableBounds.Mistakes(rows),
            .. TemplateCheck.AllPaths().SelectMany(path =>
                TemplateCheck.MistakesOf(path, Untranslated.Any(path.StartsWith) ? null : names.MissingIn)),
            .. TextsInCode.Missing(names),
            .. new NamesAlike(rows).Slips(),
            .. Content.List("Segments", SegmentFile.Extension).SelectMany(UnknownOnTheRoad),
            .. new SoundTable().Missing.Select(clip => $"Audios/MusicData.txt: there is no clip '{clip}'"),
        ];
    }

    private static IEnumerable<string> UnknownOnTheRoad(string path) =>
        from plan in SegmentFile.Read(path, Content.ReadBytes(path, SegmentFile.Extension)!)?.GetObstacles() ?? []
        from unknown in PoolIds.Unknown(plan)
        select $"{path}{SegmentFile.Extension}: {unknown}";
}

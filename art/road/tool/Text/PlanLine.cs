namespace Tumbleway.RoadPlans;

/// <summary>Something in a plan that cannot be built, with the file and line where it stands.</summary>
public sealed class PlanMistake(string message) : Exception(message);

/// <summary>A line of a plan: plain words, settings written name=value, and the lines indented under it.</summary>
public sealed class PlanLine
{
    private readonly string place;

    private PlanLine(string text, string place)
    {
        this.place = place;
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToLookup(word => word.IndexOf('=') > 0);
        Words = [.. parts[false]];
        Settings = [.. parts[true].Select(word => word.Split('=', 2)).Select(halves => (halves[0], halves[1]))];
    }

    private PlanLine(PlanLine line, string[] words, IEnumerable<(string Name, string Value)> settings) =>
        (place, Words, Settings, Block) = (line.place, words, [.. settings], line.Block);

    public string[] Words { get; }

    public (string Name, string Value)[] Settings { get; }

    /// <summary>The lines that follow this one and are indented further.</summary>
    public List<PlanLine> Block { get; } = [];

    public string this[int word] => word < Words.Length ? Words[word] : throw Mistake("a word is missing");

    public static List<PlanLine> Read(string file) => Parse(File.ReadAllText(file), Path.GetFileName(file));

    /// <summary>A line's remark begins at "# ".</summary>
    public static List<PlanLine> Parse(string text, string file)
    {
        List<PlanLine> lines = [];
        Stack<(int Indent, List<PlanLine> Block)> open = [];
        foreach (var (index, whole) in text.ReplaceLineEndings("\n").Split('\n').Index())
        {
            string written = (whole + " ").Split("# ")[0];
            if (string.IsNullOrWhiteSpace(written))
            {
                continue;
            }

            int indent = written.Length - written.TrimStart(' ').Length;
            while (open.TryPeek(out var above) && above.Indent >= indent)
            {
                open.Pop();
            }

            var line = new PlanLine(written, $"{file}:{index + 1}");
            (open.TryPeek(out var parent) ? parent.Block : lines).Add(line);
            open.Push((indent, line.Block));
        }

        return lines;
    }

    public PlanLine WithoutFirstWord() => new(this, Words[1..], Settings);

    /// <summary>The same line with another word at one place.</summary>
    public PlanLine With(int word, string text) => new(this, [.. Words.Select((old, index) => index == word ? text : old)], Settings);

    /// <summary>The same line without these settings.</summary>
    public PlanLine Without(params string[] names) => new(this, Words, Settings.Where(setting => !names.Contains(setting.Name)));

    public PlanMistake Mistake(string what) => new($"{place}: {what}");

    public float Number(int word) => Value<float>(this[word]);

    /// <summary>The id of what a word names, in a pool of content/Road/Pools.xml.</summary>
    public int IdIn(SpawnType pool, int word) =>
        PoolIds.Find(pool, this[word]) ?? throw Mistake($"content/Road/Pools.xml has no {this[word]} of this kind");

    public string? Setting(string name) => Array.Find(Settings, setting => setting.Name == name).Value;

    public T Setting<T>(string name, T otherwise) => Setting(name) is { } text ? Value<T>(text) : otherwise;

    /// <summary>Catches misspelt settings, which would else be passed over in silence.</summary>
    public PlanLine Allowing(params string[] names) =>
        Settings.Select(setting => setting.Name).Except(names).FirstOrDefault() is { } odd
            ? throw Mistake($"'{odd}' is none of {string.Join(", ", names)}")
            : this;

    public T Find<T>(IReadOnlyDictionary<string, T> known, string name) =>
        known.TryGetValue(name, out var found) ? found : throw Mistake($"'{name}' is none of {string.Join(", ", known.Keys)}");

    private T Value<T>(string text)
    {
        try
        {
            return TextValues.Parse<T>(text);
        }
        catch (FormatException wrong)
        {
            throw Mistake(wrong.Message);
        }
    }
}

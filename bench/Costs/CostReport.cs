namespace Tumbleway.Bench;

/// <summary>Runs each trial in a fresh process, as start, first uses and memory need, and sets the figures side by side.</summary>
public sealed class CostReport(TextWriter page)
{
    private const string Row = "{0,-64}{1,9}{2,9}{3,9}  {4}";

    private static readonly string SavedFile = Path.Combine(Content.Folder, "..", "bench", "figures.txt");

    private static bool HasScreen => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is [_, ..];

    /// <returns>Whether all limits hold.</returns>
    public bool Print(bool save)
    {
        string[] trials = HasScreen
            ? ["steps", "riches", "loading", "frames", "shapes", "spread", "minute", "window"]
            : ["steps", "riches", "loading"];
        var now = Readings.Parse(string.Concat(trials.Select(Run)));
        var saved = Readings.Parse(File.Exists(SavedFile) ? File.ReadAllText(SavedFile) : "");

        page.WriteLine(Row, "", "now", "saved", "limit", "");
        foreach (var figure in Figure.All)
        {
            var (value, before) = (ValueOf(now, figure), ValueOf(saved, figure));
            page.WriteLine(Row, figure.Name, Cell(value), Cell(before), Cell(figure.Limit), Verdict(figure, value, before));
            if (value is { } measured)
            {
                saved[figure] = measured;
            }
        }
        if (save)
        {
            File.WriteAllText(SavedFile, saved.ToString());
        }
        return !now.Any(reading => reading.Key.Breaks(reading.Value));
    }

    private static double? ValueOf(Readings readings, Figure figure) => readings.TryGetValue(figure, out var value) ? value : null;

    private static string Cell(double? value) => value is { } number ? Readings.Format(number) : "";

    private static string Verdict(Figure figure, double? now, double? before) => (now, before) switch
    {
        (null, _) when !HasScreen => "needs a screen",
        (null, _) when figure == Figure.WindowMemory => "needs a sound device",
        ({ } value, _) when figure.Breaks(value) => "BREAKS THE LIMIT",
        ({ } value, { } old) when figure.IsWorse(value, old) => "got worse",
        _ => "",
    };

    /// <returns>What the trial wrote.</returns>
    internal static string Run(string trial)
    {
        // Mesa then accepts all drawing and does none, which leaves the game's own share of a frame.
        (string, string)[] variables = trial == "frames" ? [("GALLIUM_NOOP", "1")] : [];
        return BenchProcess.Run(["trial", trial], variables);
    }
}

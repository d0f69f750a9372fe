namespace Tumbleway.Game;

/// <summary>
/// A saved count with a value for each date: a clock that is set to and fro finds every date as it left it, and starts none anew.
/// </summary>
public sealed class DatedCount(string key)
{
    private const int DatesRemembered = 60;
    private const char Separator = '_';

    /// <summary>The date has a count, which may be 0.</summary>
    public bool IsBegun => Read().Exists(static entry => entry.Date == Date);

    /// <summary>One that damage has made negative counts as 0, or it would lift a daily limit.</summary>
    public int Today
    {
        get => On(Clock.Today);
        set => PlayerUtils.Save(key, string.Join(Separator, Read()
            .Where(entry => entry.Date != Date)
            .TakeLast(DatesRemembered - 1)
            .Append((Date, Count: value))
            .SelectMany(entry => new[] { entry.Date, entry.Count })));
    }

    private static int Date => Clock.Today.DayNumber;

    /// <summary>What it was on a day of the last months.</summary>
    public int On(DateOnly day) => Math.Max(0, Read().Find(entry => entry.Date == day.DayNumber).Count);

    /// <summary>The one that changed last comes last.</summary>
    private List<(int Date, int Count)> Read() =>
        [.. NumberList.Parse<int>(PlayerUtils.GetString(key), separator: Separator)
            .Chunk(2).Where(pair => pair.Length == 2).Select(pair => (Date: pair[0], Count: pair[1]))];
}

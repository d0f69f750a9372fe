namespace Tumbleway.Game;

/// <summary>
/// A saved count with a value for each date: a clock that is set to and fro finds every date as it left it, and starts none anew.
/// </summary>
public sealed class DatedCount(string key)
{
    private const int DatesRemembered = 60;
    private const char Separator = '_';

    /// <summary>Today has a count, which may be 0.</summary>
    public bool IsBegun => Read().Exists(static entry => entry.Date == Clock.Today.DayNumber);

    public int Today { get => this[Clock.Today]; set => this[Clock.Today] = value; }

    /// <summary>One that damage has made negative counts as 0, or it would lift a daily limit.</summary>
    public int this[DateOnly day]
    {
        get => Math.Max(0, Read().Find(entry => entry.Date == day.DayNumber).Count);
        set => PlayerUtils.Save(key, string.Join(Separator, Read()
            .Where(entry => entry.Date != day.DayNumber)
            .TakeLast(DatesRemembered - 1)
            .Append((Date: day.DayNumber, Count: value))
            .SelectMany(static entry => new[] { entry.Date, entry.Count })));
    }

    /// <summary>The one that changed last comes last.</summary>
    private List<(int Date, int Count)> Read() =>
        [.. NumberList.Parse<int>(PlayerUtils.GetString(key), separator: Separator)
            .Chunk(2).Where(pair => pair.Length == 2).Select(pair => (Date: pair[0], Count: pair[1]))];
}

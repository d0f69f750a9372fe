namespace Tumbleway.Game;

/// <summary>
/// A saved count with a value for each date: a clock that is set to and fro finds every date as it left it, and starts none anew.
/// </summary>
public sealed class DatedCount(string key)
{
    private const int DatesRemembered = 60;
    private const char Separator = '_';

    public int Today
    {
        get => Read().Find(entry => entry.Date == Date).Count;
        set => PlayerUtils.Save(key, string.Join(Separator, Read()
            .Where(entry => entry.Date != Date)
            .TakeLast(DatesRemembered - 1)
            .Append((Date, Count: value))
            .SelectMany(entry => new[] { entry.Date, entry.Count })));
    }

    private static int Date => DateOnly.FromDateTime(Clock.Now).DayNumber;

    /// <summary>The one that changed last comes last.</summary>
    private List<(int Date, int Count)> Read() =>
        [.. NumberList.Parse<int>(PlayerUtils.GetString(key), separator: Separator)
            .Chunk(2).Where(pair => pair.Length == 2).Select(pair => (Date: pair[0], Count: pair[1]))];
}

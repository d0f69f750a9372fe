using System.Globalization;

namespace Tumbleway.Game;

/// <summary>Dates as seconds since 1970 and as day-first texts.</summary>
public static class DateUtil
{
    private const string DayFormat = "dd/MM/yyyy";
    private const string SecondFormat = "dd/MM/yyyy HH:mm:ss";
    private const int DaysPerWeek = 7;

    public static DateTime refDate { get; } = new(1970, 1, 1);

    public static DateTime ConvertToDateTime(int secs) => refDate.AddSeconds(secs);

    /// <summary>The earliest date there is for a text in neither of the two forms.</summary>
    public static DateTime ConvertToDateTime(string date) => Parse(date, date.Length == DayFormat.Length ? DayFormat : SecondFormat);

    public static int ConvertToInt32(DateTime date) => (int)(date - refDate).TotalSeconds;

    public static int ConvertToInt32(string date) => ConvertToInt32(ConvertToDateTime(date));

    public static string ConvertToString(DateTime date) => date.ToString(DayFormat, CultureInfo.InvariantCulture);

    public static string ConvertToString(int secs) => ConvertToString(ConvertToDateTime(secs));

    public static string ConvertToStringWithSeconds(DateTime date) => date.ToString(SecondFormat, CultureInfo.InvariantCulture);

    public static string ConvertToStringWithSeconds(int secs) => ConvertToStringWithSeconds(ConvertToDateTime(secs));

    /// <summary>A whole week later when the day already is that weekday.</summary>
    public static DateTime GetNextDateOfDayOfWeek(DateTime from, DayOfWeek dow) =>
        from.AddDays(DaysPerWeek - (from.DayOfWeek - dow + DaysPerWeek) % DaysPerWeek);

    internal static DateTime Parse(string text, string format) =>
        DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : DateTime.MinValue;

    /// <summary>Like "00:04:59", and never below zero.</summary>
    public static string HoursMinutesSeconds(TimeSpan time) => (time > TimeSpan.Zero ? time : TimeSpan.Zero).ToString("c")[..8];
}

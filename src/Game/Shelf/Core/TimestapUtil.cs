/*
 * Turns a stamp into local time and then into either a date or a rough age. Both ways go through
 * LocalTime, which throws if the text isn't a whole number.
 */
using System.Globalization;

namespace Tumbleway.Game;

/// <summary>Puts time stamps, whole seconds since 1970 in UTC written as text, into Chinese words.</summary>
public sealed class TimestapUtil
{
    public static string getTime(string time)
    {
        var local = LocalTime(time);
        return $"{local.Month}月{local.Day}日 {local.Hour}时{local.Minute:00}分";
    }

    /// <summary>
    /// The first arm that fits wins, so they must run from long to short. Bounds are strict:
    /// exactly 24 hours gives "24小时前", 36 hours "1天前". A stamp in the future ends in the last arm.
    /// </summary>
    public string DateStringFromNow(string dt) => (Clock.Now - LocalTime(dt)) switch
    {
        { TotalDays: > 90 } => "3个月前",
        { TotalDays: > 60 } => "2个月前",
        { TotalDays: > 30 } => "1个月前",
        { TotalDays: > 14 } => "2周前",
        { TotalDays: > 7 } => "1周前",
        { TotalDays: > 1 and var days } => $"{(int)days}天前",
        { TotalHours: > 1 and var hours } => $"{(int)hours}小时前",
        { TotalMinutes: > 1 and var minutes } => $"{(int)minutes}分钟前",
        { TotalSeconds: >= 1 and var seconds } => $"{(int)seconds}秒前",
        _ => "1秒前",
    };

    private static DateTime LocalTime(string stamp) =>
        DateTimeOffset.FromUnixTimeSeconds(long.Parse(stamp, CultureInfo.InvariantCulture)).LocalDateTime;
}

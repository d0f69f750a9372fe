/*
 * Gathers stateless conversions between text and bytes, dates, numbers and enum names. Comparisons
 * meet in AreEqual, which goes by character codes and not by language. FormatNumbers formats in
 * the invariant culture first and then puts in the separators from ConfigParams, so its first use
 * may create that object.
 */
using System.Globalization;
using System.Text;

namespace Tumbleway.Game;

/// <summary>Text helpers of the road library.</summary>
public static class StringUtil
{
    public static string EncodeTo64(byte[] toEncode) => Convert.ToBase64String(toEncode);

    public static string EncodeTo64(string toEncode) => EncodeTo64(ASCIIGetBytes(toEncode));

    /// <summary>
    /// Null gives an empty array; text that isn't Base64 throws a FormatException.
    /// </summary>
    public static byte[] DecodeFrom64ToByteArray(string? encodedData) => Convert.FromBase64String(encodedData ?? "");

    public static string DecodeFrom64(string encodedData) => ASCIIGetString(DecodeFrom64ToByteArray(encodedData));

    /// <summary>
    /// A character beyond ASCII becomes a question mark, so such text doesn't survive EncodeTo64
    /// and DecodeFrom64.
    /// </summary>
    public static byte[] ASCIIGetBytes(string text) => Encoding.ASCII.GetBytes(text);

    public static string ASCIIGetString(byte[] bytes) => Encoding.ASCII.GetString(bytes);

    /// <summary>0 for equal texts, else 1; it does not order them.</summary>
    public static int Compare(string str1, string str2, bool ignoreCase = true) => AreEqual(str1, str2, ignoreCase) ? 0 : 1;

    public static string GetTimeNow() => FromDateToString(Clock.Now);

    /// <summary>
    /// Day and month have no leading zero, which the pattern in FromStringToDate relies on. The
    /// time of day is lost.
    /// </summary>
    public static string FromDateToString(DateTime date) => $"{date.Day}/{date.Month}/{date.Year}";

    /// <summary>The earliest date there is for a text that is not day/month/year.</summary>
    public static DateTime FromStringToDate(string date) => DateUtil.Parse(date, "d/M/yyyy");

    /// <summary>
    /// 1234567 first becomes "1,234,567", then each comma gives way to the chosen separator.
    /// </summary>
    public static string FormatNumbers(int num) =>
        num.ToString("N0", CultureInfo.InvariantCulture).Replace(",", ConfigParams.Instance.thousandsSeparator);

    /// <summary>With two decimals, cut and not rounded.</summary>
    public static string FormatNumbers(float num) =>
        Math.Round((decimal)num, 2, MidpointRounding.ToZero)
            .ToString("0.00", CultureInfo.InvariantCulture)
            .Replace(".", ConfigParams.Instance.decimalSeparator);

    public static bool EnumEquals(Enum value, string text, bool ignoreCase = false) => AreEqual(value.ToString(), text, ignoreCase);

    public static bool EnumContainsString<T>(string text, bool ignoreCase = false) where T : struct, Enum =>
        Enum.GetNames<T>().Any(name => AreEqual(name, text, ignoreCase));

    /// <summary>
    /// Checking the names first keeps Enum.Parse from throwing, and also turns away numbers: "2"
    /// gives defaultValue, though Enum.Parse would take it.
    /// </summary>
    public static T GetEnumValueFromString<T>(string text, T defaultValue, bool ignoreCase = false) where T : struct, Enum =>
        EnumContainsString<T>(text, ignoreCase) ? Enum.Parse<T>(text, ignoreCase) : defaultValue;

    /// <summary>
    /// Keeps the order and the duplicates of values; case matters.
    /// </summary>
    public static string[] FilterStringArray(string[] values, string[] validValues) => [.. values.Where(validValues.Contains)];

    /// <summary>
    /// Sorts the caller's own array in place.
    /// </summary>
    public static void SortStringArray(string[] strings) => Array.Sort(strings, StringComparer.InvariantCultureIgnoreCase);

    public static string ToString(Vector3 v) => FormattableString.Invariant($"({v.X}, {v.Y}, {v.Z})");

    public static string ToString(Quaternion q) => FormattableString.Invariant($"({q.X}, {q.Y}, {q.Z}, {q.W})");

    private static bool AreEqual(string a, string b, bool ignoreCase) =>
        string.Equals(a, b, ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal);
}

/*
 * Checks the numbers as they are written in the rows, not as they are read into records. Mistakes
 * goes through each field that has bounds and stands in the row, Numbers takes its text apart, and
 * MistakeOf returns the end of the complaint, or null if all is well.
 */
using System.Globalization;
using System.Reflection;

namespace Tumbleway.Game;

/// <summary>Finds numbers in tables that lie beyond what their column <see cref="BetweenAttribute">allows</see>.</summary>
public static class TableBounds
{
    private static readonly char[] Separators = [',', ';', '|', '#'];

    public static IEnumerable<string> Mistakes(TableRows tables) =>
        from row in tables.All
        from field in row.Record.GetFields()
        let bounds = field.GetCustomAttribute<BetweenAttribute>()
        where bounds is not null && row.Row.Element(field.Name) is not null
        let written = row.Row.Element(field.Name)!
        let numbers = Numbers(written.Value)
        let mistake = MistakeOf(bounds, numbers)
        where mistake is not null
        select $"{row.Place}: {field.Name} is {written.Value}, {mistake}";

    /// <summary>
    /// Both bounds are allowed values, and the range is judged before the trend, so only one
    /// mistake is told for a field. "10,20,15" has the steps 10 and -5 and so breaks NeverFalls;
    /// equal neighbours break neither trend. Fewer than two numbers have no steps. Numbers drops
    /// other entries, so in "5;x;3" the 3 follows the 5.
    /// </summary>
    private static string? MistakeOf(BetweenAttribute bounds, double[] numbers)
    {
        var steps = numbers.Zip(numbers.Skip(1), (number, next) => next - number);
        return numbers.Any(number => number < bounds.Least || number > bounds.Most)
            ? string.Create(CultureInfo.InvariantCulture, $"which isn't between {bounds.Least} and {bounds.Most}")
            : bounds.Trend == Trend.NeverFalls && steps.Any(step => step < 0) ? "which gets less with a level"
            : bounds.Trend == Trend.NeverRises && steps.Any(step => step > 0) ? "which gets more with a level"
            : null;
    }

    /// <summary>What is no number is told by whoever reads the table.</summary>
    private static double[] Numbers(string text) =>
    [
        .. from entry in text.Split(Separators, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
           let number = double.TryParse(entry, CultureInfo.InvariantCulture, out var value) ? value : (double?)null
           where number is not null
           select number.Value,
    ];
}

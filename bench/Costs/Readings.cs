namespace Tumbleway.Bench;

/// <summary>Values by figure. As text they are one "name: value" a line, in a file as between processes.</summary>
public sealed class Readings : Dictionary<Figure, double>
{
    private const string Separator = ": ";

    public static Readings Parse(string text)
    {
        var readings = new Readings();
        foreach (var line in text.Split('\n'))
        {
            if (line.Split(Separator) is [var name, var value] && Array.Find(Figure.All, known => known.Name == name) is { } figure)
            {
                readings[figure] = double.Parse(value);
            }
        }
        return readings;
    }

    public static string Format(double value) => value.ToString(value < 100 ? "0.##" : "0");

    public override string ToString() =>
        string.Concat(Figure.All.Where(ContainsKey).Select(figure => $"{figure.Name}{Separator}{Format(this[figure])}\n"));
}

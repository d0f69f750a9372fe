using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>Fits the description beside a picture, "picture.png.meta", to a picture that was made larger or smaller.</summary>
public static partial class SpriteScale
{
    private const string c_metaFile = ".meta";
    private const string c_metaBorder = "      border: ";

    private static readonly (string Prefix, bool IsAcross)[] Lines =
        [("        x: ", true), ("        y: ", false), ("        width: ", true), ("        height: ", false)];

    /// <returns>False when there is no description, or it can't be written.</returns>
    public static bool setScale(string picture, float x, float y)
    {
        try
        {
            var path = picture + c_metaFile;
            var lines = File.ReadAllText(path).Split('\n').Select(line => Scaled(line, x, y));
            SafeFile.Write(path, Encoding.UTF8.GetBytes(string.Join('\n', lines)));
            return true;
        }
        catch (Exception error) when (SafeFile.IsFileError(error) || error is FormatException)
        {
            Log.Error($"{picture}: {error.Message}");
            return false;
        }
    }

    private static string Scaled(string line, float x, float y)
    {
        if (line.StartsWith(c_metaBorder))
        {
            var across = true;
            return NumberAfterColon().Replace(line, number =>
            {
                var factor = across ? x : y;
                across = !across;
                return Times(number.Value, factor);
            }, count: 4, startat: c_metaBorder.Length);
        }
        var found = Array.Find(Lines, known => line.StartsWith(known.Prefix));
        return found.Prefix is null ? line : found.Prefix + Times(line[found.Prefix.Length..], found.IsAcross ? x : y);
    }

    private static string Times(string number, float factor) =>
        (float.Parse(number, CultureInfo.InvariantCulture) * factor).ToString(CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?<=: )-?[\d.]+")]
    private static partial Regex NumberAfterColon();
}

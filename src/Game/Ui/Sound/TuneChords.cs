using System.Globalization;

namespace Tumbleway.Game;

/// <summary>
/// Which chord sounds when in a tune. Each line of its file has the second from which a chord sounds, and its notes in half-tones above c.
/// </summary>
public sealed class TuneChords
{
    private const string Extension = ".chords";

    private readonly float[] starts;
    private readonly int[] chords;

    private TuneChords(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' ')).ToArray();
        starts = Array.ConvertAll(lines, line => float.Parse(line[0], CultureInfo.InvariantCulture));
        chords = Array.ConvertAll(
            lines, line => line.Skip(1).Aggregate(0, (chord, tone) => chord | (1 << int.Parse(tone, CultureInfo.InvariantCulture))));
    }

    /// <returns>Null for a sound that has none beside it, or a damaged file: coins ring without it, too.</returns>
    public static TuneChords? Of(SoundClip clip)
    {
        var file = Path.ChangeExtension(clip.File, Extension);
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            if (new TuneChords(File.ReadAllText(file)) is { chords: [_, ..] chords } tune && !chords.Contains(0))
            {
                return tune;
            }
            Log.Error($"{file} has no chord, or one without notes.");
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be read as chords: {mistake.Message}");
        }
        return null;
    }

    /// <returns>The notes, as bits: the lowest is c, the next c sharp.</returns>
    public int At(float seconds)
    {
        var place = Array.BinarySearch(starts, seconds);
        return chords[Math.Max(0, place < 0 ? ~place - 1 : place)];
    }
}

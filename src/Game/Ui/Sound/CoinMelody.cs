namespace Tumbleway.Game;

/// <summary>
/// What coins in quick succession play: the notes of the chord that the music has just then, up for two octaves, and then down and up
/// in the higher one. The notes are half-tones above a, as the coin's clips are.
/// </summary>
public sealed class CoinMelody
{
    private const int Octave = 12;
    private const int Highest = 2 * Octave;

    /// <summary>Above c, from which chords are counted.</summary>
    private const int FirstNote = 9;

    /// <summary>Without music, or with a tune whose chords nobody knows: d, e, a and b.</summary>
    private const int Usual = 1 << 2 | 1 << 4 | 1 << 9 | 1 << 11;

    private int note;
    private int step;
    private int lowest;

    /// <param name="chord">Its notes, as <see cref="TuneChords"/> has them.</param>
    public int Next(int? chord, bool isNew)
    {
        if (isNew)
        {
            (note, step, lowest) = (-1, 1, 0);
        }
        if (Find(chord ?? Usual) is { } next)
        {
            return note = next;
        }
        (step, lowest) = (-step, Octave);
        return note = Find(chord ?? Usual) ?? note;
    }

    private int? Find(int chord)
    {
        for (var next = note + step; next >= lowest && next <= Highest; next += step)
        {
            if ((chord >> ((next + FirstNote) % Octave) & 1) != 0)
            {
                return next;
            }
        }
        return null;
    }
}

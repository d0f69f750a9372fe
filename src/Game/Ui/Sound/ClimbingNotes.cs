namespace Tumbleway.Game;

/// <summary>
/// What climbs with a count has clips on d, e, a and b, octave after octave. Where the music's chord has a note half a tone beside one of
/// them, it moves there.
/// </summary>
internal static class ClimbingNotes
{
    private const int Octave = 12;

    /// <summary>In half-tones above c.</summary>
    private static readonly int[] Notes = [2, 4, 9, 11];

    /// <param name="chord">Its notes, as <see cref="TuneChords"/> has them.</param>
    /// <returns>How much faster the clip is to play.</returns>
    public static float PitchIn(int? chord, int index)
    {
        var note = Notes[index % Notes.Length];
        var move = chord is null || Has(note) ? 0 : Has(note + 1) ? 1 : Has(note - 1) ? -1 : 0;
        return MathF.Pow(2, move / (float)Octave);

        bool Has(int tone) => (chord >> (tone % Octave) & 1) == 1;
    }
}

using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>One colour of the theme in six tones: light edge, face top, face bottom, foot, outline of letters, shine.</summary>
/// <param name="Letters">Of a face too pale for white letters: theirs, with the shine as outline.</param>
public sealed record Ramp(string Name, string[] Tones, SKColor? Letters = null)
{
    public const int ToneCount = 6;
    private const int OutlineTone = 4;

    public SKColor Outline => SKColor.Parse(Letters is null ? Tones[OutlineTone] : Tones[^1]);

    /// <summary>Swaps the tones of another ramp for its own in the text of a drawing.</summary>
    public string Recolour(string drawing, Ramp from) =>
        from.Tones.Zip(Tones).Aggregate(drawing, (text, tones) => text.Replace(tones.First, tones.Second));
}

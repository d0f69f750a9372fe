using Raylib_cs;

namespace Tumbleway.Book;

/// <summary>Measures every sound as the game's own decoder delivers it.</summary>
internal static class SoundChapter
{
    private const int Rate = 48000;
    private const int Channels = 2;
    private const int FloatBits = 32;
    private const int PunchFrames = Rate / 5;

    /// <summary>The ear's weighting of BS.1770 at 48 kHz: two filters of second order.</summary>
    private static readonly (double B0, double B1, double B2, double A1, double A2)[] Weighting =
    [
        (1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585),
        (1, -2, 1, -1.99004745483398, 0.99007225036621),
    ];

    public static IEnumerable<Entry> Sounds() => Content.List("Audios", SoundClip.Extension).Select(path =>
    {
        var clip = SoundClip.Load(path)!;
        var samples = Decode(clip.File);
        var energy = RunningEnergy(samples);
        var frames = energy.Length - 1;
        var punch = Enumerable.Range(0, frames).Max(first => energy[Math.Min(first + PunchFrames, frames)] - energy[first]);
        var facts = $"{clip.Length:0.00} s, {Loudness(energy[^1] / frames):0.0} LUFS, "
            + $"loudest 200 ms {Loudness(punch / PunchFrames):0.0}, "
            + $"peak {20 * Math.Log10(samples.Max(MathF.Abs)):0.0} dB, {Entry.SizeOf(path, SoundClip.Extension)}";
        return new Entry(path["Audios/".Length..], facts, SoundFile: clip.File);
    });

    private static double Loudness(double power) => -0.691 + 10 * Math.Log10(power);

    private static unsafe float[] Decode(string file)
    {
        var wave = Raylib.LoadWave(file);
        if (!Raylib.IsWaveValid(wave))
        {
            throw new InvalidDataException($"{file} can't be decoded.");
        }

        Raylib.WaveFormat(ref wave, Rate, FloatBits, Channels);
        var samples = new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * Channels).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }

    /// <summary>For each frame, the weighted energy of all frames before it; the last entry is that of the whole.</summary>
    private static double[] RunningEnergy(float[] samples)
    {
        var energy = new double[samples.Length / Channels + 1];
        var memory = new (double Next, double Later)[Channels, Weighting.Length];
        var sum = 0.0;
        for (var index = 0; index < samples.Length; index++)
        {
            double value = samples[index];
            for (var stage = 0; stage < Weighting.Length; stage++)
            {
                var (b0, b1, b2, a1, a2) = Weighting[stage];
                ref var kept = ref memory[index % Channels, stage];
                var filtered = b0 * value + kept.Next;
                kept = (b1 * value - a1 * filtered + kept.Later, b2 * value - a2 * filtered);
                value = filtered;
            }

            energy[index / Channels + 1] = sum += value * value;
        }

        return energy;
    }
}

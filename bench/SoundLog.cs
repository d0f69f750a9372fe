using System.Globalization;

namespace Tumbleway.Bench;

/// <summary>
/// Speakers that write down what they are told, a line each: the second, what happens, to which playing, and how. What a whole bus is
/// turned down to stands beside the bus.
/// </summary>
public sealed class SoundLog : ISoundDevice, IDisposable
{
    private static readonly SoundBus[] Buses = Enum.GetValues<SoundBus>();

    private readonly StreamWriter file;
    private readonly float begin = Clock.RealTime;
    private readonly float[] volumes = [.. Buses.Select(_ => 1f)];
    private int latest;

    public SoundLog(string path)
    {
        file = new StreamWriter(path);
        Mixer.Device = this;
        Follow();
    }

    /// <summary>All that was heard, but for the music and other loops.</summary>
    public List<Effect> Effects { get; } = [];

    /// <summary>After each step.</summary>
    public void Follow()
    {
        foreach (var bus in Buses)
        {
            var volume = Mixer.Heard(new SoundLevel(bus, 1, 1));
            if (volumes[(int)bus] != volume)
            {
                volumes[(int)bus] = volume;
                Write("bus", $"{bus}", $"{volume:0.###}");
            }
        }
    }

    public int Play(SoundClip clip, SoundLevel level, bool loop, float from = 0)
    {
        Follow();
        var name = Path.ChangeExtension(Path.GetRelativePath(Content.Folder, clip.File), null).Replace('\\', '/');
        if (!loop)
        {
            Effects.Add(new(Clock.RealTime - begin, clip, level));
        }
        Write("play", $"{++latest}", $"{level.Volume:0.###} {level.Pitch:0.#####} {name} {(loop ? 1 : 0)} {from:0.###} {level.Bus}");
        return latest;
    }

    public void Adjust(int playing, SoundLevel level) => Write("adjust", $"{playing}", $"{level.Volume:0.###}");

    public void SetPaused(int playing, bool paused) => Write(paused ? "pause" : "resume", $"{playing}", $"");

    public void Stop(int playing) => Write("stop", $"{playing}", $"");

    public void Dispose()
    {
        Write("end", "0", $"");
        Mixer.Device = null;
        file.Dispose();
    }

    public readonly record struct Effect(float Time, SoundClip Clip, SoundLevel Level);

    private void Write(string what, string which, FormattableString how) =>
        file.WriteLine(FormattableString.Invariant($"{Clock.RealTime - begin:0.000} {what} {which} ") + how.ToString(CultureInfo.InvariantCulture));
}

using System.Globalization;

namespace Tumbleway.Bench;

/// <summary>Speakers that write down what they are told, a line each: the second, what happens, to which playing, and how.</summary>
public sealed class SoundLog : ISoundDevice, IDisposable
{
    private readonly StreamWriter file;
    private readonly float begin = Clock.RealTime;
    private int latest;

    public SoundLog(string path)
    {
        file = new StreamWriter(path);
        Mixer.Device = this;
    }

    public int Play(SoundClip clip, SoundLevel level, bool loop, float from = 0)
    {
        var name = Path.ChangeExtension(Path.GetRelativePath(Content.Folder, clip.File), null).Replace('\\', '/');
        Write("play", ++latest, $"{Mixer.Heard(level):0.###} {level.Pitch:0.#####} {name} {(loop ? 1 : 0)} {from:0.###}");
        return latest;
    }

    public void Adjust(int playing, SoundLevel level) => Write("adjust", playing, $"{Mixer.Heard(level):0.###}");

    public void SetPaused(int playing, bool paused) => Write(paused ? "pause" : "resume", playing, $"");

    public void Stop(int playing) => Write("stop", playing, $"");

    public void Dispose()
    {
        Write("end", 0, $"");
        Mixer.Device = null;
        file.Dispose();
    }

    private void Write(string what, int playing, FormattableString how) =>
        file.WriteLine(FormattableString.Invariant($"{Clock.RealTime - begin:0.000} {what} {playing} ") + how.ToString(CultureInfo.InvariantCulture));
}

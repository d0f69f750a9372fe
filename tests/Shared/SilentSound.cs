namespace Tumbleway.Testing;

/// <summary>A sound device that only notes what it is asked to play, for as long as it is not disposed.</summary>
public sealed class SilentSound : ISoundDevice, IDisposable
{
    private const int SampleRate = 1000;

    public SilentSound() => Mixer.Device = this;

    /// <summary>The names of all clips that were started.</summary>
    public List<string> Played { get; } = [];

    /// <summary>The levels of the playings that were not stopped, by their place in <see cref="Played"/>.</summary>
    public Dictionary<int, SoundLevel> Levels { get; } = [];

    /// <summary>At which second each of <see cref="Played"/> began.</summary>
    public List<float> Starts { get; } = [];

    /// <summary>As much of an .ogg file as tells its length.</summary>
    public static byte[] ClipFile(float seconds) =>
    [
        .. "OggS\0"u8, .. new byte[23], .. "\u0001vorbis"u8, .. new byte[5], .. BitConverter.GetBytes(SampleRate),
        .. "OggS\0\0"u8, .. BitConverter.GetBytes((long)(seconds * SampleRate)), .. new byte[13],
    ];

    public int Play(SoundClip clip, SoundLevel level, bool loop, float from = 0)
    {
        Levels[Played.Count] = level;
        Played.Add(clip.Name);
        Starts.Add(from);
        return Played.Count - 1;
    }

    public void Adjust(int playing, SoundLevel level) => Levels[playing] = level;

    public void SetPaused(int playing, bool paused) { }

    public void Stop(int playing) => Levels.Remove(playing);

    public void Dispose() => Mixer.Device = null;
}

using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// The machine's sound output. Long and looping clips are streamed. Short ones may overlap, and are decoded only when first
/// played: a second of sound takes two milliseconds to decode, but a third of a megabyte to keep.
/// </summary>
public sealed class Speakers : ISoundDevice, IDisposable
{
    /// <summary>
    /// In frames; large enough that music survives two thirds of a second without <see cref="Update"/>, as when a slow computer opens the hub.
    /// </summary>
    private const int StreamBufferSize = 32768;

    private const float StreamedFromSeconds = 5;

    private const int MostChannels = 128;

    /// <summary>After this, music that has ended gives back its file and its buffers.</summary>
    private const float SecondsIdleStreamsStay = 10;

    /// <summary>About 11 MB, and what most runs need. Beyond it, the clips unheard the longest are let go.</summary>
    private const float MostDecodedSeconds = 30;

    private readonly Dictionary<SoundClip, Sound> decoded = [];
    private readonly List<SoundChannel> channels = [];
    private int lastNumber;

    private Speakers()
    {
    }

    internal int ChannelCount => channels.Count;

    /// <summary>Opens the output and gives it to the <see cref="Mixer"/>; null on a machine that has none.</summary>
    public static Speakers? Open()
    {
        QuietAlsa.Install();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            return null;
        }

        Raylib.SetAudioStreamBufferSizeDefault(StreamBufferSize);
        var speakers = new Speakers();
        Mixer.Device = speakers;
        return speakers;
    }

    /// <summary>Feeds the streams and follows the mixer; once a frame.</summary>
    public void Update()
    {
        for (var i = channels.Count - 1; i >= 0; i--)
        {
            var channel = channels[i];
            channel.Update();
            if (channel is StreamChannel { SecondsIdle: > SecondsIdleStreamsStay })
            {
                channels.RemoveAt(i);
                channel.Dispose();
            }
        }
    }

    public int Play(SoundClip clip, SoundLevel level, bool loop, float from = 0)
    {
        var channel = IdleChannelOf(clip, loop) ?? NewChannel(clip, loop);
        channel?.Start(++lastNumber, level, from);
        return channel?.Number ?? 0;
    }

    public void Adjust(int playing, SoundLevel level) => Find(playing)?.Adjust(level);

    public void SetPaused(int playing, bool paused) => Find(playing)?.SetPaused(paused);

    public void Stop(int playing) => Find(playing)?.Stop();

    public void Dispose()
    {
        Mixer.Device = null;
        channels.ForEach(channel => channel.Dispose());
        foreach (var sound in decoded.Values)
        {
            Raylib.UnloadSound(sound);
        }
        Raylib.CloseAudioDevice();
    }

    private SoundChannel? Find(int playing)
    {
        foreach (var channel in channels)
        {
            if (channel.Number == playing)
            {
                return channel;
            }
        }
        return null;
    }

    private SoundChannel? IdleChannelOf(SoundClip clip, bool loop)
    {
        foreach (var channel in channels)
        {
            if (channel.Clip == clip && channel.Loops == loop && channel.IsIdle)
            {
                return channel;
            }
        }
        return null;
    }

    private SoundChannel? NewChannel(SoundClip clip, bool loop)
    {
        if (channels.Count >= MostChannels && !DropIdleChannel())
        {
            return null;
        }

        var channel = loop || clip.Length >= StreamedFromSeconds ? StreamChannel.Open(clip, loop) : OpenEffect(clip);
        if (channel is not null)
        {
            channels.Add(channel);
        }
        return channel;
    }

    private bool DropIdleChannel()
    {
        var unused = channels.Where(channel => channel.IsIdle).MinBy(channel => channel.Number);
        unused?.Dispose();
        return unused is not null && channels.Remove(unused);
    }

    private SoundChannel? OpenEffect(SoundClip clip) =>
        Decoded(clip) is var sound && Raylib.IsSoundValid(sound) ? new EffectChannel(clip, Raylib.LoadSoundAlias(sound)) : null;

    private Sound Decoded(SoundClip clip)
    {
        if (!decoded.TryGetValue(clip, out var sound))
        {
            MakeRoomFor(clip);
            decoded[clip] = sound = SoundFiles.Decode(clip);
        }
        return sound;
    }

    private void MakeRoomFor(SoundClip newcomer)
    {
        var excess = decoded.Keys.Sum(clip => clip.Length) + newcomer.Length - MostDecodedSeconds;
        if (excess <= 0)
        {
            return;
        }

        var channelsOf = channels.ToLookup(channel => channel.Clip);
        var silentLongestFirst = decoded.Keys
            .Where(clip => channelsOf[clip].All(channel => channel.IsIdle))
            .OrderBy(clip => channelsOf[clip].Max(channel => (int?)channel.Number));
        foreach (var clip in silentLongestFirst.TakeWhile(_ => excess > 0))
        {
            foreach (var channel in channelsOf[clip])
            {
                channel.Dispose();
                channels.Remove(channel);
            }
            decoded.Remove(clip, out var sound);
            Raylib.UnloadSound(sound);
            excess -= clip.Length;
        }
    }
}

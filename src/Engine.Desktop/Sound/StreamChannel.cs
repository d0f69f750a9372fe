using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>A clip that is decoded while it plays; loops have no seam.</summary>
internal sealed unsafe class StreamChannel : SoundChannel
{
    private readonly void* file;
    private readonly Music music;
    private float lastUse = Clock.RealTime;

    private StreamChannel(SoundClip clip, Music music, void* file) : base(clip, music.Looping)
    {
        this.music = music;
        this.file = file;
    }

    /// <summary>How long nobody has used the channel.</summary>
    public float SecondsIdle => MathF.Abs(Clock.RealTime - lastUse);

    protected override bool IsSounding => Raylib.IsMusicStreamPlaying(music);

    /// <summary>Null if the library can't read the clip.</summary>
    public static StreamChannel? Open(SoundClip clip, bool loop)
    {
        var bytes = SoundFiles.ReadUnmanaged(clip);
        fixed (byte* file = bytes)
        fixed (byte* kind = ".ogg\0"u8)
        {
            var music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, file, bytes.Length);
            music.Looping = loop;
            if (Raylib.IsMusicValid(music))
            {
                return new(clip, music, file);
            }

            NativeMemory.Free(file);
            return null;
        }
    }

    public override void Update()
    {
        base.Update();
        if (IsSounding)
        {
            Raylib.UpdateMusicStream(music);
        }

        if (!IsIdle)
        {
            lastUse = Clock.RealTime;
        }
    }

    public override void Dispose()
    {
        Raylib.UnloadMusicStream(music);
        NativeMemory.Free(file);
    }

    protected override void Begin(float from)
    {
        Raylib.PlayMusicStream(music);
        if (from > 0)
        {
            Raylib.SeekMusicStream(music, from);
        }
    }

    protected override void Apply(float volume, float pitch)
    {
        Raylib.SetMusicVolume(music, volume);
        Raylib.SetMusicPitch(music, pitch);
    }

    protected override void Hold(bool hold)
    {
        if (hold)
        {
            Raylib.PauseMusicStream(music);
        }
        else
        {
            Raylib.ResumeMusicStream(music);
        }
    }

    protected override void End() => Raylib.StopMusicStream(music);
}

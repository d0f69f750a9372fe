using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>A clip that is decoded while it plays; loops have no seam.</summary>
internal sealed class StreamChannel(SoundClip clip, Music music) : SoundChannel(clip, music.Looping)
{
    protected override bool IsSounding => Raylib.IsMusicStreamPlaying(music);

    public override void Update()
    {
        base.Update();
        if (IsSounding)
        {
            Raylib.UpdateMusicStream(music);
        }
    }

    public override void Dispose() => Raylib.UnloadMusicStream(music);

    protected override void Begin() => Raylib.PlayMusicStream(music);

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

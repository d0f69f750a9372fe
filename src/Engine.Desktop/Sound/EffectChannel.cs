using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>A short clip played from memory, which it shares with the clip's other channels.</summary>
internal sealed class EffectChannel(SoundClip clip, Sound sound) : SoundChannel(clip, loops: false)
{
    protected override bool IsSounding => Raylib.IsSoundPlaying(sound);

    public override void Dispose() => Raylib.UnloadSoundAlias(sound);

    protected override void Begin(float from) => Raylib.PlaySound(sound);

    protected override void Apply(float volume, float pitch)
    {
        Raylib.SetSoundVolume(sound, volume);
        Raylib.SetSoundPitch(sound, pitch);
    }

    protected override void Hold(bool hold)
    {
        if (hold)
        {
            Raylib.PauseSound(sound);
        }
        else
        {
            Raylib.ResumeSound(sound);
        }
    }

    protected override void End() => Raylib.StopSound(sound);
}

namespace Tumbleway.Engine;

/// <summary>What makes sounds heard. Numbers of sounds that have ended are ignored.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a clip and returns the number by which that playing is known.</summary>
    int Play(SoundClip clip, SoundLevel level, bool loop);

    void Adjust(int playing, SoundLevel level);

    void SetPaused(int playing, bool paused);

    void Stop(int playing);
}

/// <summary>How a clip sounds: a volume from 0 to 1 within its bus, and a pitch where 2 is an octave higher.</summary>
public readonly record struct SoundLevel(SoundBus Bus, float Volume, float Pitch);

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

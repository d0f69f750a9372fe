namespace Tumbleway.Engine;

/// <summary>What makes sounds heard. Numbers of sounds that have ended are ignored.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a clip and returns the number by which that playing is known.</summary>
    /// <param name="from">In seconds; short effects begin at their start all the same.</param>
    int Play(SoundClip clip, SoundLevel level, bool loop, float from = 0);

    void Adjust(int playing, SoundLevel level);

    void SetPaused(int playing, bool paused);

    void Stop(int playing);
}

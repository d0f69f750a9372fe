namespace Tumbleway.Game;

/// <summary>An output that repeats one clip for a time; the last repetition plays to its end.</summary>
public sealed class MusicSoursTime : Component
{
    private SoundSource m_source = null!;

    public bool IsBusy => m_source.IsPlaying || this.IsRoutineRunning(nameof(Repeating));

    public void Repeat(SoundClip clip, float seconds) => this.RestartRoutine(Repeating(clip, seconds));

    public void Stop()
    {
        this.StopAllRoutines();
        m_source.Stop();
    }

    protected override void Created() => m_source = Owner.GetOrAdd<SoundSource>();

    private IEnumerator<Wait> Repeating(SoundClip clip, float seconds)
    {
        for (var left = seconds; left > 0; left -= Clock.Delta)
        {
            if (!m_source.IsPlaying && Clock.Scale > 0)
            {
                m_source.PlayOnce(clip);
            }
            yield return Wait.Step;
        }
    }
}

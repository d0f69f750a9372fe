namespace Tumbleway.Game;

/// <summary>The particles and clips with which a hero arrives on the menus' stage, playable from any moment.</summary>
internal sealed class OpeningEffect(SceneObject effect)
{
    private readonly List<(ParticleEmitter Emitter, float Delay)> selectParticles =
        effect.GetAllInChildren<ParticleEmitter>(includeInactive: true).ConvertAll(emitter => (emitter, emitter.StartDelay));

    private readonly List<Animated> selectAnimators = effect.GetAllInChildren<Animated>(includeInactive: true);

    /// <summary>Emitters whose moment has passed stay off.</summary>
    public void PlayFrom(float time)
    {
        foreach (var (emitter, delay) in selectParticles)
        {
            emitter.StartDelay = MathF.Max(0, delay - time);
            emitter.Stop();
            emitter.Clear();
            if (time < delay || time == 0)
            {
                emitter.Play();
            }
        }
        selectAnimators.ForEach(animator => animator.Advance(time));
    }
}

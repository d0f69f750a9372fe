namespace Tumbleway.Game;

/// <summary>The bangs of fireworks. Every other burst has one, as it opens; more would only be noise.</summary>
public sealed class FireworkSounds : Component
{
    private float[] bangs = [];
    private float time;
    private int heard;

    protected override void Activated() => (time, heard) = (0, 0);

    protected override void Started()
    {
        var bursts = Owner.GetAllInChildren<ParticleEmitter>(includeInactive: true).Select(emitter => emitter.StartDelay).Distinct().Order();
        bangs = [.. bursts.Where((_, number) => number % 2 == 0)];
    }

    protected override void Step()
    {
        time += Clock.Delta;
        if (heard < bangs.Length && time >= bangs[heard])
        {
            heard++;
            MusicManager.PlayVaried("firework");
        }
    }
}

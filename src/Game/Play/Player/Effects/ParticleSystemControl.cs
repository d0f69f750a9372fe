namespace Tumbleway.Game;

/// <summary>Destroys an effect once its last particle is gone.</summary>
public sealed class ParticleSystemControl : Component
{
    public bool autoDestroy;

    protected override void LateStep()
    {
        if (autoDestroy && Owner.Get<ParticleEmitter>() is { IsAlive: false })
        {
            Owner.Destroy();
        }
    }
}

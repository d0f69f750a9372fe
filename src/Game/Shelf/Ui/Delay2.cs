namespace Tumbleway.Game;

/// <summary>Makes all particles below it start later.</summary>
public sealed class Delay2 : Component
{
    public float delayTime = 1;

    protected override void Created() =>
        Owner.GetAllInChildren<ParticleEmitter>().ForEach(emitter => emitter.StartDelay += delayTime);
}

namespace Tumbleway.Game;

/// <summary>Destroys a short effect soon after it began.</summary>
public sealed class EffectScript : Component
{
    private const float Lifetime = 1.5f;

    protected override void Started() => Owner.Destroy(Lifetime);
}

namespace Tumbleway.Game;

/// <summary>Gives an explosion its bang.</summary>
public sealed class ExplosionSound : SoundCue
{
    public ExplosionSound() => Key = "bomb";
}

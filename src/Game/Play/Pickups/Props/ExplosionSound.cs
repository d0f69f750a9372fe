namespace Tumbleway.Game;

/// <summary>Gives an explosion its bang.</summary>
public sealed class ExplosionSound : Component
{
    protected override void Activated() => MusicManager.instance?.PlayBomb();
}

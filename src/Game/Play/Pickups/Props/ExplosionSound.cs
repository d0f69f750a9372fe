namespace Tumbleway.Game;

/// <summary>Gives an explosion its bang.</summary>
public sealed class ExplosionSound : Component
{
    [Names<SoundTable>] public string Sound = "bomb";

    protected override void Activated() => MusicManager.PlayOneShotUI(Sound);
}

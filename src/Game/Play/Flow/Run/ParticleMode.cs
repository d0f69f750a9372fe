namespace Tumbleway.Game;

/// <summary>Whether delayed effects count their delay.</summary>
public enum ParticleMode
{
    Play,
    Pause,
}

namespace Tumbleway.Engine;

/// <summary>A group of sounds with a common volume.</summary>
public enum SoundBus
{
    Effects,
    Music,
    Voices,
}

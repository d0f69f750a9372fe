namespace Tumbleway.Engine;

/// <summary>How a clip sounds: a volume from 0 to 1 within its bus, and a pitch where 2 is an octave higher.</summary>
public readonly record struct SoundLevel(SoundBus Bus, float Volume, float Pitch);

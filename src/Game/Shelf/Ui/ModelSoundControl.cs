namespace Tumbleway.Game;

/// <summary>The clips that a model template may carry.</summary>
public sealed class ModelSoundControl : Component
{
    public SoundClip? selectSnd;
    public SoundClip? upgradeSnd;
    public SoundClip? maxLevelSnd;
    public SoundClip? jumpSnd;
    public SoundClip? hurtSnd;
    public SoundClip? flySnd;
    public SoundClip? resurrectSnd;
}

namespace Tumbleway.Game;

/// <summary>The sounds of the card game, of which a new one cuts the last one short.</summary>
public sealed class GuessTheSizeAudioManager : Component
{
    public SoundClip? mGuessButtonOgg;
    public SoundClip? mGuessWinOgg;
    public SoundClip? mGuessLoseOgg;
    public SoundClip? mGuessTouchDownOgg;

    private static GuessTheSizeAudioManager? instance;

    private SoundSource Source => field ??= Owner.Require<SoundSource>();

    public static GuessTheSizeAudioManager? SharedGuessTheSizeAudioManager() => instance;

    public void playAudio(SoundClip? clip)
    {
        if (UIGuessManager.instance.isMusicOn && MusicManager.isMusicOn)
        {
            Source.Stop();
            Source.Clip = clip;
            Source.Play();
        }
    }

    protected override void Created() => instance = this;
}

namespace Tumbleway.Game;

/// <summary>
/// Goes with a sound of the road that lasts: it holds its breath in a pause, and nobody hears it who has switched the sound off.
/// </summary>
public sealed class LastingSound : Component
{
    private SoundSource Source => field ??= Owner.Require<SoundSource>();

    protected override void Activated() => Follow();

    protected override void Step() => Follow();

    private void Follow()
    {
        var isOff = MusicManager.instance is not null && !MusicManager.isMusicOn;
        if (Source.Mute != isOff)
        {
            Source.Mute = isOff;
        }
        if (Master.GameState == GameState.Pause)
        {
            Source.Pause();
        }
        else
        {
            Source.Resume();
        }
    }
}

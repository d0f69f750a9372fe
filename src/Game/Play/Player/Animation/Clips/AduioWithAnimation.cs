namespace Tumbleway.Game;

/// <summary>A clip with a sound at the same moment of each round. It starts somewhere, and rests out of sight.</summary>
public sealed class AduioWithAnimation : Component
{
    public string ani = "";

    /// <summary>The share of the clip.</summary>
    public float playAudioTime = 0.1f;

    private ClipPlayer? animation;
    private bool isPlay;

    protected override void Activated()
    {
        animation = Owner.GetInChildren<ClipPlayer>();
        IsOn = MusicManager.instance is null || MusicManager.isMusic;
        if (animation?[ani] is { } state)
        {
            state.Progress = Chance.Range(0, 100) / 100f;
            animation.Play(ani);
        }
    }

    protected override void BecameVisible() => IsOn = MusicManager.instance is null || MusicManager.isMusic;

    protected override void BecameHidden() => IsOn = false;

    protected override void Step()
    {
        if (!Master.IsGameRun || animation?[ani] is not { } state)
        {
            return;
        }
        if (!isPlay && state.Progress > playAudioTime)
        {
            isPlay = true;
            Owner.Get<SoundSource>()?.Play();
        }
        else if (isPlay && state.Progress > 1)
        {
            (isPlay, state.Progress) = (false, state.Progress % 1);
        }
    }
}

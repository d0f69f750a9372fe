namespace Tumbleway.Game;

/// <summary>Answers the cues of a hero's clips.</summary>
public sealed class PlayerAnimatorEventReceiver : Component
{
    public ParticleEmitter? photoEffect;

    public void OnPlayerDeadStart()
    {
        Log.d("玩家死亡动画开始事件");
        if (PlayerControl.Instance is { isAutoResurrect: false })
        {
            OnPlayerDedEnd();
        }
    }

    public void OnPlayerDedEnd() => ShipsControl.instance?.animalModelController?.Play(AnimatorEventType.Tiger_CatchRole);

    public void OnPlayerDizzy()
    {
        MusicManager.PlayOneShotUI("dizzy");
        MusicManager.instance?.PlayerSound(MusicType.Die);
    }

    public void OnPlayerSlideDownEnd() => ShipsControl.instance?.PlayerSliderCtrl?.PlayerSlideDownEndEvent();

    public void OnPlayerEffect() => photoEffect?.Play();
}

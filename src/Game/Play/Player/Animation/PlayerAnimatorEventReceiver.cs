namespace Tumbleway.Game;

/// <summary>Answers the cues of a hero's clips.</summary>
public sealed class PlayerAnimatorEventReceiver : Component
{
    /// <summary>The flash in the hero's hand, unless a template names another.</summary>
    public ParticleEmitter? photoEffect;

    public void OnPlayerDeadStart()
    {
        Log.d("玩家死亡动画开始事件");
        CallTiger();
    }

    public void OnPlayerDedEnd()
    {
        Log.d("玩家死亡动画结束事件");
        CallTiger();
    }

    public void OnPlayerDizzy()
    {
        MusicManager.PlayOneShotUI("dizzy");
        MusicManager.instance?.PlayerSound(MusicType.Die);
    }

    public void OnPlayerSlideDownEnd() => ShipsControl.instance?.PlayerSliderCtrl?.PlayerSlideDownEndEvent();

    public void OnPlayerEffect()
    {
        Log.d("角色3播放自拍动画特效");
        photoEffect ??= Owner.Nearest("PhotoFlash")?.Get<ParticleEmitter>();
        photoEffect?.Owner.Active = true;
        photoEffect?.Play();
    }

    /// <summary>Who gets up again at once needs no comfort.</summary>
    private static void CallTiger()
    {
        if (PlayerControl.Instance is { isAutoResurrect: false })
        {
            ShipsControl.instance?.animalModelController?.Play(AnimatorEventType.Tiger_CatchRole);
        }
    }
}

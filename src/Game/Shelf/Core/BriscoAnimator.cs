namespace Tumbleway.Game;

/// <summary>Plays a set state of its object's state machine, so that the pose shows in the same step.</summary>
public sealed class BriscoAnimator : Component
{
    public string anim = "";

    /// <summary>Where in the state to begin, from 0 to 1.</summary>
    public float time;

    public void PlayAnim()
    {
        if (Owner.Get<StateMachinePlayer>() is not { } player)
        {
            Log.Error("找不到动画控制器");
            return;
        }
        player.Play(anim, time);
        player.Advance(0);
    }
}

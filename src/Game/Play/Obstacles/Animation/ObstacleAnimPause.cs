namespace Tumbleway.Game;

/// <summary>Freezes the clip of something on the road while the run is paused.</summary>
public sealed class ObstacleAnimPause : Component
{
    private ClipPlayer? anim;
    private ClipState? state;
    private float speed;

    protected override void Created() => anim = Owner.GetInChildren<ClipPlayer>();

    protected override void Step()
    {
        if (Master.GameState == GameState.Pause && state is null && anim?.Current is { } current)
        {
            (state, speed) = (current, current.Speed);
            current.Speed = 0;
        }
        else if (Master.GameState == GameState.Running && state is not null)
        {
            state.Speed = speed;
            state = null;
        }
    }
}

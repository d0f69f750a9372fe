namespace Tumbleway.Game;

/// <summary>Holds all animation below it still for a while, each time it is shown.</summary>
public sealed class AnimationDelay : Component
{
    public float delay;

    private List<(Animated Player, float Speed)> held = [];

    protected override void Activated()
    {
        held = [.. Owner.GetAllInChildren<Animated>().Select(player => (player, player.Speed))];
        held.ForEach(each => each.Player.Speed = 0);
        this.CallAfter(delay, Release);
    }

    protected override void Deactivated() => Release();

    private void Release()
    {
        this.CancelAllCalls();
        held.ForEach(each => each.Player.Speed = each.Speed);
        held.Clear();
    }
}

namespace Tumbleway.Game;

/// <summary>Plays the clip of another thing whenever the hero runs through.</summary>
public sealed class AnimationTrigger : Component
{
    public SceneObject? target;

    private ClipPlayer? Player => target?.Get<ClipPlayer>();

    protected override void Activated()
    {
        if (Player is { } player)
        {
            player.Stop();
            player.Pose("", 0);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            Player?.Restart();
        }
    }
}

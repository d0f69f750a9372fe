namespace Tumbleway.Game;

/// <summary>A place on a road where the hero grows, once. The command "copy Debug/GrowUp" puts one beside the hero.</summary>
public sealed class GrowupTest : Component
{
    /// <summary>Seconds.</summary>
    public float duration = 3;

    private bool isTriggered;

    protected override void Activated() => isTriggered = false;

    protected override void ContactBegan(Shape other)
    {
        if (!isTriggered && other.Owner.Tag == Tags.Player)
        {
            isTriggered = true;
            GameEventDispatcher.dispatcherEvent(this, new CharacterGrowUpEvent(duration));
        }
    }
}

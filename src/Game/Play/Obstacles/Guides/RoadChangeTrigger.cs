namespace Tumbleway.Game;

/// <summary>Swipes for the hero who runs through.</summary>
public sealed class RoadChangeTrigger : Component
{
    public SwipeDir swipeDir;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            PlayerControl.Instance?.HandleSwipe(swipeDir);
        }
    }
}

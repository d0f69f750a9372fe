namespace Tumbleway.Game;

/// <summary>The end of the rainbow road.</summary>
public sealed class ExitRainbowRoad : Component
{
    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            RainbowManger.instance?.ExitRainbowRoad();
        }
    }
}

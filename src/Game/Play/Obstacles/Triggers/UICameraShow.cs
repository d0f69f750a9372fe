namespace Tumbleway.Game;

/// <summary>Shows or hides the run's overlay when the hero passes.</summary>
public sealed class UICameraShow : Component
{
    public bool showUI;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            GameRunUI.instance.OrNull()?.setVisibleForGame(showUI);
        }
    }
}

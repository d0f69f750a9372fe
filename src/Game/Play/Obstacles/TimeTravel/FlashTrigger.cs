namespace Tumbleway.Game;

/// <summary>A white flash for the hero who runs through, behind which the world changes.</summary>
public sealed class FlashTrigger : Component
{
    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && GameHelper.isFromLoading)
        {
            UIGameRunWhite.Show(null);
        }
    }
}

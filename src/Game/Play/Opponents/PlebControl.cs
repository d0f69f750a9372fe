namespace Tumbleway.Game;

/// <summary>A rival who runs ahead of the hero. None is on the road yet.</summary>
public class PlebControl : CharacterControl
{
    public int plebId;
    public bool isSlide;
    public bool isQTE;
}

namespace Tumbleway.Game;

/// <summary>A flight that hovers above its road.</summary>
public sealed class RainbowFly : FlyThroughBase
{
    public float flyheight;
    public float gravity;

    public void ResetPlayerRot() => PlayerControl.Instance?.Owner.Rotation = Quaternion.Identity;
}

namespace Tumbleway.Game;

/// <summary>A hand that gives advice. It goes while the keys move a hand of their own: of two, nobody knows which counts.</summary>
public sealed class GuideHand : Element
{
    protected override void Step() =>
        Owner.Require<Group>().Alpha = KeyboardControl.IsPointing ? 0 : 1;
}

namespace Tumbleway.Game;

/// <summary>A hand that gives advice. It goes while the keys move a hand of their own: of two, nobody knows which counts.</summary>
public sealed class GuideHand : Element
{
    /// <summary>It points at something else than what Enter would take, so who plays by keys doesn't see it.</summary>
    public bool IsForFingers;

    protected override void Step() =>
        Owner.Require<Group>().Alpha = KeyboardControl.IsPointing || (IsForFingers && KeyboardControl.IsInUse) ? 0 : 1;
}

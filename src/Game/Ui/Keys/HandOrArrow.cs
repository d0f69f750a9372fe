namespace Tumbleway.Game;

/// <summary>On the picture of a hand that shows where to press. Whoever uses keys presses nothing by hand, and sees an arrow there.</summary>
public sealed class HandOrArrow : Component
{
    protected override void Activated() => Refresh();

    protected override void Step() => Refresh();

    private void Refresh() => Owner.Require<Image>().Sprite = Sprite.Find(KeyboardControl.IsInUse ? "here" : "hand");
}

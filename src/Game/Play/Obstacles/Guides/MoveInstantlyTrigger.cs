namespace Tumbleway.Game;

/// <summary>Takes hero and camera ahead at once, so that the picture doesn't jump.</summary>
public sealed class MoveInstantlyTrigger : Component
{
    public float distance = 10;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player && PlayerControl.Instance is { } hero)
        {
            var leap = hero.Owner.Forward * distance;
            hero.charCtrl.Relocate(hero.Owner.Position + leap);
            CameraFollow.Instance?.tr.Position += leap;
        }
    }
}

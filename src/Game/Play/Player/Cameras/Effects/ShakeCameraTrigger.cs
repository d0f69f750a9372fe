namespace Tumbleway.Game;

/// <summary>Shakes the camera when the hero comes by, once each time its road piece is shown.</summary>
public sealed class ShakeCameraTrigger : Component
{
    public float shakeTime;
    public float shakeIntensity;

    public bool isTriggered { get; private set; }

    protected override void Activated() => isTriggered = false;

    protected override void ContactBegan(Shape other)
    {
        if (!isTriggered && other.Owner.Tag == Tags.Player)
        {
            isTriggered = true;
            CameraFollow.Instance?.ShakeCamera(shakeIntensity, shakeTime);
        }
    }
}

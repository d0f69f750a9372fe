namespace Tumbleway.Game;

/// <summary>The trail of a finger that cuts, drawn just before the camera.</summary>
public sealed class ScreenLineRender : Component
{
    private const float Depth = 3.3f;

    private Trail liner = null!;

    public bool isStart { get; private set; }

    public void startTrail()
    {
        Follow();
        (isStart, liner.IsOn) = (true, true);
    }

    public void stopTrail() => liner.IsOn = false;

    public void destroyThis()
    {
        isStart = false;
        Owner.Destroy();
    }

    protected override void Created() => liner = Owner.GetInChildren<Trail>()!;

    protected override void Step()
    {
        if (isStart)
        {
            Follow();
        }
    }

    private void Follow()
    {
        if (CameraFollow.Instance?.cam is { } camera)
        {
            Owner.Position = camera.ScreenToWorld(new Vector3(Input.PointerPosition, Depth));
        }
    }
}

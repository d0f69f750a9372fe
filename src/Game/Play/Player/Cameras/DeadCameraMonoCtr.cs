namespace Tumbleway.Game;

/// <summary>Holds the hero's two death views: for ordinary runs and for races.</summary>
public sealed class DeadCameraMonoCtr : Component
{
    public DeadCameraChanger NormalDeadCamera = null!;
    public DeadCameraChanger PKDeadCamera = null!;
}

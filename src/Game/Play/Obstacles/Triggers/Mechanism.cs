namespace Tumbleway.Game;

/// <summary>A switch on the road: the runner who touches it shows the model and restarts its clip.</summary>
public sealed class Mechanism : Component
{
    public SceneObject? model;
    public ClipPlayer? ani;
}

namespace Tumbleway.Game;

/// <summary>The root of a ride's model. There are no rides yet.</summary>
public sealed class DriverModelController : Component
{
    public SceneObject? playerDriverBoneTrans;

    public void init(CharacterControl rider) { }
}

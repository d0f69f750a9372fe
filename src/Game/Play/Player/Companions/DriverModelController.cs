namespace Tumbleway.Game;

/// <summary>Stand-in: the root of a ride's model. There are no rides yet.</summary>
public sealed class DriverModelController : Component
{
    public SceneObject? playerDriverBoneTrans;

    public void init(CharacterControl rider) { }
}

namespace Tumbleway.Game;

/// <summary>Marks where a hero holds a flyer.</summary>
public sealed class FlyerProp : Component
{
    public SceneObject? flyerBonePos;
}

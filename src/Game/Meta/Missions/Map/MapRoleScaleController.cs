namespace Tumbleway.Game;

/// <summary>A marker on a level map that the events of an animation make vanish and grow.</summary>
public sealed class MapRoleScaleController : Component
{
    public float Big = 25;

    public void StartScaleTweenSmall() => Owner.LocalScale = Vector3.Zero;

    public void StartScaleTweenBig() => Owner.LocalScale = new Vector3(Big);
}

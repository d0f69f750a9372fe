namespace Tumbleway.Game;

/// <summary>Has the pieces of the road's next scene built while the hero is still on the way there.</summary>
public sealed class LoadingGroundTrigger : Component
{
    public int groundId = 1;

    protected override void ContactBegan(Shape other) => AssetManager.instance?.LoadNewGround(groundId);
}

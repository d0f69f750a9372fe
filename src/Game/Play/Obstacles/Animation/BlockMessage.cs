namespace Tumbleway.Game;

/// <summary>Shows the crown of a set of building blocks when a cue says that they stand.</summary>
public sealed class BlockMessage : Component
{
    public SceneObject? showTrans;

    public void onAnimationOver()
    {
        BriscoLog.Log("onBlockAnimationOver");
        if (Owner.Parent?.Get<ObstacleComponent>() is { Animation.totemsAniID: BuildingBlocks.CrownedSet })
        {
            showTrans?.Active = true;
        }
    }

    protected override void Activated() => showTrans?.Active = false;

    protected override void Deactivated() => showTrans?.Active = false;
}

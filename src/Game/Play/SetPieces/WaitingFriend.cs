namespace Tumbleway.Game;

/// <summary>A hero who stands beside the road. Whoever runs can't stand there as well: then it is Pip.</summary>
public sealed class WaitingFriend : Component
{
    /// <summary>From 1, as the models of the heroes are numbered.</summary>
    public int hero;

    public SceneObject friend = null!;
    public SceneObject pip = null!;

    protected override void Activated()
    {
        pip.Active = GameDataManager.getCurrentRoleIndex() == hero - 1;
        friend.Active = !pip.Active;
    }
}

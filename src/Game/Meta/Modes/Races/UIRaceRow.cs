namespace Tumbleway.Game;

/// <summary>A runner in the result of a race.</summary>
public sealed class UIRaceRow : Component
{
    public Label RoleName = null!;
    public Label RoleTime = null!;
    public SceneObject Mine = null!;

    public void Refresh(bool isMine, string name, string time)
    {
        (RoleName.Text, RoleTime.Text, Mine.Active) = (name, time, isMine);
    }
}

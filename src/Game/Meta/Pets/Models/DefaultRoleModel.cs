namespace Tumbleway.Game;

/// <summary>A hero's picture, where the model isn't there.</summary>
public sealed class DefaultRoleModel : Component
{
    public GiftController Portrait = null!;

    public int roleId { get; private set; }

    /// <param name="roleId">Below the first one it is still a surprise.</param>
    /// <param name="skinIndex">The form, from 0.</param>
    public void BindRole(int roleId, int skinIndex)
    {
        this.roleId = roleId;
        Portrait.SetSprite(roleId < RoleManager.FirstRoleId
            ? GiftController.HeroSurprise
            : ItemManager.instance.GetItem(roleId).PictureIn(skinIndex));
    }
}

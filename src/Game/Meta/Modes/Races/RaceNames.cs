namespace Tumbleway.Game;

/// <summary>All who race are called as the heroes they are, the player's own too.</summary>
public static class RaceNames
{
    public static string Player => Of(GameDataManager.getCurrentRoleId() - RoleManager.FirstRoleId);

    /// <param name="hero">From 0.</param>
    public static string Of(int hero) => ItemManager.instance.GetItem(RoleManager.FirstRoleId + hero).LocalName();
}

namespace Tumbleway.Game;

/// <summary>What the runners of a race are called.</summary>
public static class RaceNames
{
    /// <summary>A player without a name yet runs as their hero.</summary>
    public static string Player => UIChangeNameP.IsNamed ? UIChangeNameP.ShownName
        : ItemManager.instance.GetItem(GameDataManager.getCurrentRoleId()).LocalName();

    /// <summary>Friends keep their own names when they race.</summary>
    /// <param name="hero">From 0.</param>
    public static string Of(int hero) => ItemManager.instance.GetItem(RoleManager.FirstRoleId + hero).LocalName();
}

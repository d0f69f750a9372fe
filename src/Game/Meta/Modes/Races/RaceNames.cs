namespace Tumbleway.Game;

/// <summary>What the runners of a race are called.</summary>
public static class RaceNames
{
    /// <summary>A player without a name yet runs as their hero.</summary>
    public static string Player => UIChangeNameP.IsNamed ? UIChangeNameP.ShownName
        : ItemManager.instance.GetItem(GameDataManager.getCurrentRoleId()).LocalName();

    public static string Of(string rival) => RandomRankManager.instance.Read(rival);
}

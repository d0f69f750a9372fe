namespace Tumbleway.Game;

/// <summary>What the runners of a race are called.</summary>
public static class RaceNames
{
    /// <summary>The number of a player without a name stands on a line of its own.</summary>
    public static string Player => UIChangeNameP.IsNamed ? UIChangeNameP.ShownName : UIChangeNameP.ShownName.Replace(' ', '\n');

    public static string Of(string rival) => RandomRankManager.instance.Read(rival);
}

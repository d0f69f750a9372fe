using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>What the runners of a race are called.</summary>
public static class RaceNames
{
    /// <summary>The player has chosen a name, or else runs under a number, which stands on a line of its own.</summary>
    public static string Player => UIChangeNameP.IsNamed
        ? DataController.instance.NickName
        : GameHelper.GetStrByKey("KeyPlayer") + "\n" + Regex.Match(GameHelper.PKPlayerName, @"\d+$").Value;

    public static string Of(string rival) => RandomRankManager.instance.Read(rival);
}

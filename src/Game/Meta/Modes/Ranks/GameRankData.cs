namespace Tumbleway.Game;

/// <summary>One entry of the leaderboard.</summary>
public sealed class GameRankData(string name = "", string headIcon = "", float score = 0, bool isMy = false)
{
    /// <summary>Of a toy as <see cref="RandomRankManager"/> saves it; the player's own is the nickname.</summary>
    public string Name = name;

    public string HeadIcon = headIcon;
    public float Score = score;
    public bool IsMy = isMy;

    /// <summary>Null for what is no entry.</summary>
    public static GameRankData? DictToGameRankData(object? value) => value is not Dictionary<string, object?> map ? null : new GameRankData(
        map.GetValueOrDefault(nameof(Name)) as string ?? "",
        map.GetValueOrDefault(nameof(HeadIcon)) as string ?? "",
        map.GetValueOrDefault(nameof(Score)) switch { long whole => whole, double number => (float)number, _ => 0 },
        map.GetValueOrDefault(nameof(IsMy)) switch { bool flag => flag, long number => number != 0, double number => number != 0, _ => false });

    public OrderedDictionary<string, object?> GameRankDataToDict() =>
        new() { [nameof(Name)] = Name, [nameof(HeadIcon)] = HeadIcon, [nameof(Score)] = Score, [nameof(IsMy)] = IsMy };
}

namespace Tumbleway.Game;

/// <summary>What an achievement counts, and what it pays at each of its stages.</summary>
public class AchievementData
{
    /// <summary>No other row has it, not even in the table of the daily tasks.</summary>
    [RowId] public int Id;

    public AchievementType Type;

    /// <summary>The hero, prop or skateboard that must be part of it, or 0.</summary>
    public int TargetModel;

    /// <summary>The count that each stage asks for, parted by ";".</summary>
    public string TargetValueStr = "";

    [Names<LangVersionItem>] public string Title = "";

    /// <summary>With {0} for what the stage asks for.</summary>
    [Names<LangVersionItem>] public string Desc = "";

    /// <summary>The same for a stage that asks for one, if that reads otherwise.</summary>
    [Names<LangVersionItem>] public string DescOne = "";

    [Names<Sprite>] public string Icon = "";

    /// <summary>The prize of each stage, an item id and a count: "2_100;1_5".</summary>
    public string RewardStr = "";

    public IReadOnlyList<int> GetTargetValues => field ??= NumberList.Parse<int>(TargetValueStr, separator: ';');

    public IReadOnlyList<AchievementRewardData> GetRewards => field ??=
    [
        .. from entry in RewardStr.Split(';')
           let parts = NumberList.Parse<int>(entry, separator: '_')
           where parts.Count >= 2
           select new AchievementRewardData(parts[0], parts[1]),
    ];
}

/// <summary>A task for one day.</summary>
public sealed class AchievementDailyData : AchievementData
{
    public int Weight;
}

/// <summary>So many of an item.</summary>
public readonly record struct AchievementRewardData(int Id, int Amount);

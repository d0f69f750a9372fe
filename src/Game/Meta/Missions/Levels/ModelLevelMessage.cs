namespace Tumbleway.Game;

/// <summary>A mission level: a row of "ModelLevelData", which <c>art/build levels</c> writes.</summary>
public sealed class ModelLevelMessage
{
    /// <summary>A threshold that everyone keeps who arrives at all.</summary>
    public const int AnyResult = 999;

    private const char Between = '#';

    private int[]? thresholds;
    private List<List<Item>>? vipRewards;

    [RowId] public int levelID;

    /// <summary>A <see cref="LevelType"/>.</summary>
    public int levelType;

    /// <summary>The id of the pickup, obstacle or opponent that counts.</summary>
    public int levelTargetID;

    [Names<LangVersionItem>] public string titleInfo = "";

    /// <summary>The picture of the goal.</summary>
    [Names<Sprite>] public string iconSpriteName = "";

    /// <summary>Tells the goal. An "X" stands for what the next star takes.</summary>
    [Names<LangVersionItem>] public string targetDescription = "";

    /// <summary>How a result is written: {0} is the result, {1} to {3} are the thresholds, {4} is what is left of <see cref="minNumber"/>.</summary>
    public string Unit = "{0}";

    /// <summary>Flies to the counter whenever the result grows; empty for none.</summary>
    [Names<Sprite>] public string gameTweenIconSprite = "";

    /// <summary>What it costs to enter.</summary>
    public int physicalConsumption;

    /// <summary>What a result must reach for each star, joined by "#". Where they fall, less is better.</summary>
    public string Star_Condition_Str = "";

    /// <summary>What each star pays: lists of "2_50,3_1", joined by "#".</summary>
    public string Star_Reward_Str = "";

    /// <summary>What each tier of the club gets on top, written in the same way.</summary>
    public string VIP_Reward_Str = "";

    /// <summary>1 makes <see cref="minNumber"/> the time limit.</summary>
    public int completeType;

    /// <summary>Seconds; 0 is no limit.</summary>
    public int limitTime;

    /// <summary>The length of the run in metres, where the level shows it.</summary>
    public int minNumber;

    public int completeCircle;

    /// <summary>A row of "CameraAdjust".</summary>
    public int cameraID = 1;

    /// <summary>What waits for the player who has come to this level: "32_1,2_100".</summary>
    public string extraItems = "";

    /// <summary>Told when a player looks at the extra items from afar.</summary>
    [Names<SpeakModelLevel>] public int extraSpeakID;

    /// <summary>What only a duel pays: item, count and percent, joined by "_" and parted by "#".</summary>
    public string dropItem = "";

    public bool isFish => levelType == (int)LevelType.Fish;
    public bool isTurnBased => GameHelper.isTurnBased(levelID);

    /// <summary>Each map ends with one.</summary>
    public bool IsBoss => levelID < (int)TypeLevelSpecial.经典模式 && levelID % UIMapManager.LevelsOfAMap == 0;

    /// <summary>A smaller result is better.</summary>
    public bool IsFalling => getStarCondition() is [var first, var second, ..] && first > second;

    /// <summary>Whoever arrives gets all stars.</summary>
    public bool IsAlwaysThreeStars => (LevelType)levelType is LevelType.Run || ((LevelType)levelType == LevelType.RunAfter && !IsBoss);

    /// <summary>The finish line has to be reached in time.</summary>
    public bool IsAgainstClock => (LevelType)levelType is LevelType.RunDistance;

    /// <summary>The result is a number that grows or falls along the way.</summary>
    public bool HasCount => (LevelType)levelType is LevelType.GetPickup or LevelType.GetObstacle or LevelType.GetProp or LevelType.GetCoins
        or LevelType.GetScores or LevelType.Enemy or LevelType.RunDistance or LevelType.BossWar;

    /// <summary>A picture of what the thresholds count.</summary>
    public string UnitSprite => (LevelType)levelType switch
    {
        LevelType.GetProp or LevelType.RunDistance or LevelType.BossWar => "clock",
        LevelType.BuffPropMatch => "medal",
        LevelType.Boss or LevelType.RunAfter => "heart",
        _ => iconSpriteName,
    };

    public IReadOnlyList<List<Item>> getStarReward => field ??= Lists(Star_Reward_Str);

    public IReadOnlyList<Item> listExtraItems => field ??= RewardList.Parse(extraItems, separator: ',', ModelLevelManager.FILE_NAME);

    /// <summary>Why the row can't be used; null if it can.</summary>
    internal string? Fault => this switch
    {
        { levelID: < 1 } => "it has no number",
        _ when getStarCondition().Length < (IsFalling ? 3 : 2) => "it lacks thresholds for its stars",
        _ when Star_Reward_Str.Split(Between).Length < getStarCondition().Length => "not every star has a reward",
        _ => null,
    };

    /// <summary>The best so far.</summary>
    public int star { get => PlayerUtils.GetInt("game_level_start_" + levelID); set => PlayerUtils.Save("game_level_start_" + levelID, value); }

    public LevelStatue mStatue
    {
        get => (LevelStatue)PlayerUtils.GetInt("game_level_statue_" + levelID);
        set => PlayerUtils.Save("game_level_statue_" + levelID, (int)value);
    }

    /// <summary>The player owns all extra items. Setting it hands them over.</summary>
    public bool isGetExtra
    {
        get => listExtraItems.All(extra => ItemManager.instance.GetItem(extra.itemId).Count >= extra.Count);
        set
        {
            using var together = Settings.Together();
            foreach (var extra in value ? listExtraItems : [])
            {
                ItemManager.instance.AddItem(extra.itemId, extra.Count);
            }
        }
    }

    public int[] getStarCondition() => thresholds ??= [.. NumberList.Parse<int>(Star_Condition_Str, separator: Between)];

    /// <param name="star">From 1.</param>
    public int getStartCondition(int star) => getStarCondition().ElementAtOrDefault(star - 1);

    /// <summary>What the first star takes.</summary>
    public int getFinishGameNumber() =>
        levelType == (int)LevelType.BossWar ? completeCircle : getStarCondition() is var stars && IsFalling ? stars[2] : stars[0];

    public int getResultStarNum(int score) =>
        score < 1 ? 0 : Array.FindLastIndex(getStarCondition(), IsFalling ? star => star >= score : star => star <= score) + 1;

    /// <param name="starNum">The stars that the player has: the next one is the goal.</param>
    public string getTargetDescription(int starNum) =>
        GameHelper.GetStrByKey(targetDescription).Replace("X", $"{getStarCondition()[Math.Clamp(starNum, 0, getStarCondition().Length - 1)]}");

    public string getTargetSimpleMode(int target) =>
        string.Format(Unit, target, getStartCondition(1), getStartCondition(2), NextThreshold(target), minNumber - target);

    /// <summary>What the next star takes; with all of them earned, what the last one took.</summary>
    public int NextThreshold(int result) =>
        IsFalling ? getStartCondition(3) : Array.Find(getStarCondition(), star => star > result) is > 0 and var next ? next : getStarCondition()[^1];

    public IReadOnlyList<Item> getVIPRewardByVIPLevel(int level)
    {
        vipRewards ??= Lists(VIP_Reward_Str);
        return level < 1 || vipRewards.Count == 0 ? [] : vipRewards[Math.Min(level, vipRewards.Count) - 1];
    }

    /// <summary>The things that a duel may drop, each with its chance in percent.</summary>
    public IReadOnlyList<(Item Item, int Percent)> getDropItemIDs() =>
    [
        .. from entry in dropItem.Split(Between, StringSplitOptions.RemoveEmptyEntries)
           let parts = NumberList.Parse<int>(entry, separator: '_')
           where parts.Count >= 3
           select (ItemManager.instance.CloneItem(parts[0], parts[1]), parts[2]),
    ];

    private static List<List<Item>> Lists(string text) => text == "" ? []
        : [.. text.Split(Between).Select(list => RewardList.Parse(list, separator: ',', ModelLevelManager.FILE_NAME))];
}

public enum LevelStatue
{
    Close = 0,
    Open = 1,
    Lock = 2,
}

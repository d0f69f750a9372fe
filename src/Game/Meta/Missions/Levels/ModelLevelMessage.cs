namespace Tumbleway.Game;

/// <summary>A mission level: a row of "ModelLevelData", which <c>art/build levels</c> writes.</summary>
public sealed class ModelLevelMessage
{
    /// <summary>A threshold that everyone keeps who arrives at all.</summary>
    public const int AnyResult = 999;

    /// <summary>What a bump costs where the seconds are counted.</summary>
    public const int SecondsOfBump = 3;

    /// <summary>What a green arrow wins back there.</summary>
    public const int SecondsOfArrow = 1;

    private const char Between = '#';

    private const int BumpsInLastStar = 10;
    private const int RoundPoints = 10;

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

    /// <summary>What the map shows before the level opens, and afterwards; both are the goal's picture if they are empty.</summary>
    [Names<Sprite>] public string mapIconSprite = "";

    [Names<Sprite>] public string mapIconSpritePassed = "";

    /// <summary>
    /// Tells the goal. An "X" stands for what the next star takes, {0} for the last result, {1} to {3} for what each star takes.
    /// </summary>
    [Names<LangVersionItem>] public string targetDescription = "";

    /// <summary>
    /// How a result is written: {0} is the result, {1} to {3} are the thresholds, {4} is what is left of <see cref="minNumber"/>.
    /// </summary>
    public string Unit = "{0}";

    /// <summary>Flies to the counter whenever the result grows; empty for none.</summary>
    [Names<Sprite>] public string gameTweenIconSprite = "";

    /// <summary>What it costs to enter.</summary>
    public int physicalConsumption;

    /// <summary>What a result must reach for each star, joined by "#". Where they fall, less is better.</summary>
    public string Star_Condition_Str = "";

    /// <summary>What each star pays: lists of "2_50,3_1", joined by "#".</summary>
    public string Star_Reward_Str = "";

    /// <summary>What may be found at the end, "4_1#7_1", and how likely each is in percent, "20#10".</summary>
    public string level_reward_items_Str = "";

    public string level_reward_probability_Str = "";

    /// <summary>What each tier of the club gets on top, written in the same way as the stars' rewards.</summary>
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

    /// <summary>What waits for the player who has come to this level: "32_1,2_100". A third part is the picture behind it.</summary>
    public string extraItems = "";

    /// <summary>Told when a player looks at the extra items from afar.</summary>
    [Names<SpeakModelLevel>] public int extraSpeakID;

    /// <summary>What only a duel pays: item, count, percent and the picture behind it, joined by "_" and parted by "#".</summary>
    public string dropItem = "";

    public bool isFish => levelType == (int)LevelType.Fish;
    public bool isTurnBased => GameHelper.isTurnBased(levelID);

    /// <summary>Each map ends with one.</summary>
    public bool IsBoss => levelID < (int)TypeLevelSpecial.经典模式 && levelID % UIMapManager.LevelsOfAMap == 0;

    /// <summary>A smaller result is better.</summary>
    public bool IsFalling => getStarCondition() is [var first, var second, ..] && first > second;

    /// <summary>Whoever arrives gets all stars.</summary>
    public bool IsAlwaysThreeStars => levelID >= ModelLevelManager.FirstSpecialLevel && (LevelType)levelType is LevelType.Run;

    /// <summary>
    /// What a bump takes from the count: as many seconds of the clock, or of what was collected about a tenth of what the last star takes.
    /// With one bump the last star can still be won, with two hardly.
    /// </summary>
    public int CostOfBump => (LevelType)levelType switch
    {
        LevelType.RunDistance or LevelType.BossWar => SecondsOfBump,
        LevelType.GetScores => getStarCondition()[^1] / BumpsInLastStar / RoundPoints * RoundPoints,
        _ => HasCount ? Math.Max(1, getStarCondition()[^1] / BumpsInLastStar) : 0,
    };

    /// <summary>
    /// What no bump takes from the count. On the first map that is all that wins the level: whoever has yet to learn to steer loses hearts, but
    /// not what they have gathered.
    /// </summary>
    public int SafeFromBumps => !IsFalling && levelID <= UIMapManager.LevelsOfAMap ? getStartCondition(1) : 0;

    /// <summary>The finish line has to be reached in time.</summary>
    public bool IsAgainstClock => (LevelType)levelType is LevelType.RunDistance;

    /// <summary>The result is a number that grows or falls along the way.</summary>
    public bool HasCount => (LevelType)levelType is LevelType.GetPickup or LevelType.GetObstacle or LevelType.GetProp or LevelType.GetCoins
        or LevelType.GetScores or LevelType.Enemy or LevelType.RunDistance or LevelType.BossWar;

    /// <summary>Each lost heart costs a star. The first star is for all who arrive.</summary>
    public bool CountsHearts => (LevelType)levelType is LevelType.Boss or LevelType.RunAfter or LevelType.Run;

    /// <summary>A picture of what the thresholds count.</summary>
    public string UnitSprite => (LevelType)levelType switch
    {
        LevelType.GetProp or LevelType.RunDistance or LevelType.BossWar => "clock",
        LevelType.BuffPropMatch => "medal",
        _ => CountsHearts ? "heart" : iconSpriteName,
    };

    /// <summary>What each star pays. Pieces of a hero are only paid until the hero is there.</summary>
    public IReadOnlyList<List<Item>> getStarReward =>
        [.. starRewards.Select(static star => star.FindAll(static item => !OpenEggParam.Luma.IsSpare(item.itemId)))];

    public IReadOnlyList<Item> listExtraItems => [.. Extras.Select(static extra => extra.item)];

    /// <summary>The picture behind each of the extra items; empty for none.</summary>
    public IReadOnlyList<string> listExtraItemBackground => [.. Extras.Select(static extra => extra.background)];

    public string getMapIcon => mapIconSprite.Length > 0 ? mapIconSprite : iconSpriteName;

    public string getMapIconPassed => mapIconSpritePassed.Length > 0 ? mapIconSpritePassed : iconSpriteName;

    /// <summary>The last result that was counted.</summary>
    public int number { get; private set; }

    private List<List<Item>> starRewards => field ??= Lists(Star_Reward_Str);

    private List<DropItem> Extras => field ??= Lots(extraItems, ',', numbers: 2);

    private List<DropItem> Drops => field ??= Lots(dropItem, Between, numbers: 3);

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

    /// <summary>
    /// The stars whose rewards have been paid. A lost level pays for what was collected in it, too, but each star does so once, whether it was
    /// won or lost.
    /// </summary>
    public int PaidStars
    {
        get => Math.Max(star, PlayerUtils.GetInt("game_level_paid_" + levelID));
        set => PlayerUtils.Save("game_level_paid_" + levelID, value);
    }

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

    public int getResultStarNum(int score)
    {
        if (score < 1)
        {
            return 0;
        }
        number = score;
        return Array.FindLastIndex(getStarCondition(), IsFalling ? star => star >= score : star => star <= score) + 1;
    }

    /// <summary>What takes the next star. The clock counts for all three at once, and only then loses them.</summary>
    public string DescribeGoal() => getTargetDescription(IsAgainstClock ? UILevelStar.StarsOfALevel : star);

    /// <param name="starNum">The stars that the player has: the next one is the goal.</param>
    public string getTargetDescription(int starNum) => GameHelper.Format(
        GameHelper.GetStrByKey(targetDescription).Replace(
            "X", $"{getStarCondition()[Math.Clamp(starNum, 0, getStarCondition().Length - 1)]}"),
        number, getStartCondition(1), getStartCondition(2), getStartCondition(3));

    /// <summary>With all stars earned there is nothing left to reach, and only the result is told.</summary>
    public string getTargetSimpleMode(int target) => HasCount && !IsFalling && target >= getStarCondition()[^1]
        ? $"{target}"
        : string.Format(Unit, target, getStartCondition(1), getStartCondition(2), NextThreshold(target), minNumber - target);

    /// <summary>
    /// How much further a falling result may grow until the next star is gone, and out of how much; nothing if the last star can't be lost.
    /// </summary>
    public (int Left, int Of) GraceOf(int result)
    {
        var stars = Math.Max(getResultStarNum(result), 1);
        return stars == 1 && limitTime == 0
            ? default
            : (Math.Max(getStartCondition(stars) - result, 0), getStartCondition(stars) - getStartCondition(stars + 1));
    }

    /// <summary>What the next star takes; with all of them earned, what the last one took.</summary>
    public int NextThreshold(int result) =>
        IsFalling ? getStartCondition(3) : Array.Find(getStarCondition(), star => star > result) is > 0 and var next ? next : getStarCondition()[^1];

    /// <summary>The share of the way from the last star to the next; with all of them earned 1, and 1 more for all that comes on top.</summary>
    public float WayToStar(int result)
    {
        var (last, next) = (getStartCondition(getResultStarNum(result)), NextThreshold(result));
        return result < next ? (float)(result - last) / (next - last) : 1 + result - next;
    }

    public IReadOnlyList<Item> getVIPRewardByVIPLevel(int level)
    {
        vipRewards ??= Lists(VIP_Reward_Str);
        return level < 1 || vipRewards.Count == 0 ? [] : vipRewards[Math.Min(level, vipRewards.Count) - 1];
    }

    /// <summary>The things that a duel may drop.</summary>
    public IReadOnlyList<DropItem> getDropItemIDs() => Drops;

    /// <summary>Draws what is found at the end.</summary>
    public List<Item> getLevelCompleteReward() =>
        [.. LevelReward.Where(static entry => Chance.HappensInPercent(entry.probality)).Select(static entry => entry.item)];

    /// <summary>Pictures of what may be found at the end.</summary>
    public IEnumerable<string> getLevelRewardSpriteNames() => LevelReward.Select(static entry => entry.item.spriteName);

    private IEnumerable<DropItem> LevelReward =>
        RewardList.Parse(level_reward_items_Str, separator: Between, ModelLevelManager.FILE_NAME)
            .Zip(NumberList.Parse<int>(level_reward_probability_Str, separator: Between),
                static (item, percent) => new DropItem(item, percent, ""));

    /// <summary>Entries of an item, its count, and with three numbers its chance; what follows is the picture behind it.</summary>
    private static List<DropItem> Lots(string text, char separator, int numbers) =>
    [
        .. from entry in text.Split(separator, StringSplitOptions.RemoveEmptyEntries)
           let parts = entry.Split('_', numbers + 1)
           let lot = NumberList.Parse<int>(
               string.Join('_', parts.Take(numbers)), ModelLevelManager.FILE_NAME + " has an item that is no list of numbers: {0}",
               separator: '_')
           where lot.Count == numbers
           select new DropItem(
               ItemManager.instance.CloneItem(lot[0], lot[1]), lot.ElementAtOrDefault(2), parts.ElementAtOrDefault(numbers) ?? ""),
    ];

    private static List<List<Item>> Lists(string text) => text == "" ? []
        : [.. text.Split(Between).Select(list => RewardList.Parse(list, separator: ',', ModelLevelManager.FILE_NAME))];
}

/// <summary>Something that a level may give.</summary>
/// <param name="probality">In percent.</param>
/// <param name="background">The picture behind it; empty for none.</param>
public sealed record DropItem(Item item, int probality, string background);

public enum LevelStatue
{
    Close = 0,
    Open = 1,
    Lock = 2,
}

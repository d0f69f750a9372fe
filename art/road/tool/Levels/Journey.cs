namespace Tumbleway.RoadPlans;

/// <summary>What the map and the panels tell of each level, what it costs and what its stars pay.</summary>
internal static class Journey
{
    private const int Entry = 5;
    private const int BossEntry = 10;
    private const int LevelsOfAMap = 8;

    private const int Coin = (int)ItemID.Coin;
    private const int FragmentOfLuma = 1047;

    /// <summary>How often a prop is found at the end of a level.</summary>
    private const int FindsInPercent = 20;

    /// <summary>The dialogue for who looks at a companion from afar.</summary>
    private const int ToldFromAfar = 3001;

    /// <summary>The coins of the three stars on the first map; each further map pays a quarter more.</summary>
    private static readonly int[] StarCoins = [50, 75, 125];

    /// <summary>One comes with the third star.</summary>
    private static readonly int[] Props = [4, 5, 6, 7];

    /// <summary>What the chest after a duel may hold: an item, its count and the chance in percent.</summary>
    private static readonly string DuelDrops = $"{Coin}_60_100#{(int)ItemID.Shield}_1_20_rays";

    /// <summary>What waits for the player who comes to a level.</summary>
    private static readonly Dictionary<int, int> Companions = new() { [9] = 32, [17] = 1500, [25] = 1400, [33] = 33, [41] = 1602 };

    /// <summary>The rows of the two endless modes, which have no road.</summary>
    public static IEnumerable<ModelLevelMessage> EndlessModes =>
        new[] { TypeLevelSpecial.经典模式, TypeLevelSpecial.Boss争霸 }.Select(mode => new ModelLevelMessage
        {
            levelID = (int)mode,
            levelType = (int)LevelType.Run,
            Star_Condition_Str = "1#2#3",
            Star_Reward_Str = "##",
        });

    /// <param name="target">The word of levels.txt for what has to be collected, hit or met.</param>
    public static ModelLevelMessage Describe(ModelLevelMessage row, string target)
    {
        (row.iconSpriteName, row.titleInfo, row.targetDescription) = ((LevelType)row.levelType, target) switch
        {
            (LevelType.GetPickup, "Biscuit") => ("Goals/Biscuit", "LevelBiscuits", "GoalBiscuits"),
            (LevelType.GetPickup, _) => ("Goals/Apple", "LevelApples", "GoalApples"),
            (LevelType.GetObstacle, "Trampoline") => ("Goals/Trampoline", "LevelTrampolines", "GoalTrampolines"),
            (LevelType.GetObstacle, _) => ("Goals/Pinata", "LevelPinatas", "GoalPinatas"),
            (LevelType.Enemy, "") => ("Goals/Crate", "LevelToys", "GoalToys"),
            (LevelType.Enemy, "BarrelMouse") => ("Goals/Barrel", "LevelToys", "GoalBarrelMice"),
            (LevelType.Enemy, "WinterBalloon") => ("Goals/WinterBalloon", "LevelToys", "GoalBalloons"),
            (LevelType.Enemy, "IceCreamCone") => ("Goals/IceCreamCone", "LevelToys", "GoalIceCreams"),
            (LevelType.Enemy, "DrummerMouse") => ("Goals/DrummerMouse", "LevelToys", "GoalDrummerMice"),
            (LevelType.GetProp, _) => ("bolt", "LevelPower", "GoalPower"),
            (LevelType.GetCoins, _) => ("coins", "LevelCoins", "GoalManyCoins"),
            (LevelType.GetScores, _) => ("trophy", "LevelScore", "GoalScore"),
            (LevelType.BuffPropMatch, _) => ("flag", "LevelRace", "GoalRace"),
            (LevelType.RunDistance, _) => ("clock", "LevelClock", "GoalClock"),
            (LevelType.RunAfter, _) when !IsBoss(row) => ("Goals/RunawayCart", "LevelChase", "GoalChase"),
            (LevelType.Run, _) when row.levelID == (int)TypeLevelSpecial.特殊关卡 => ("Heads/Echo", "LevelEcho", "GoalEcho"),
            (LevelType.Run, _) => ("rocket", "LevelJoyride", "GoalJoyride"),
            (LevelType.TurnBased, _) => ("chest", "LevelDuel", "GoalDuel"),
            _ => ((row.levelID - 1) / LevelsOfAMap) switch
            {
                0 => ("Goals/BigSnooze", "LevelSnooze", "GoalBoss"),
                1 => ("Goals/Mumble", "LevelMumble", "GoalBoss"),
                2 => ("Goals/Clatter", "LevelClatter", "GoalClatter"),
                3 => ("Goals/SnoozeAtMidnight", "LevelSnooze", "GoalBoss"),
                4 => ("Goals/MumbleByNight", "LevelMumble", "GoalBoss"),
                _ => ("Goals/ClatterInWhite", "LevelClatter", "GoalClatter"),
            },
        };
        row.gameTweenIconSprite = (LevelType)row.levelType is LevelType.GetPickup or LevelType.GetObstacle or LevelType.Enemy
            ? row.iconSpriteName : "";
        row.Unit = row.HasCount && !row.IsFalling ? "{0}/{3}" : row.Unit;
        if (row.levelID < (int)TypeLevelSpecial.经典模式)
        {
            Pay(row);
        }
        else
        {
            row.Star_Reward_Str = GameHelper.isSpecialLevel(row.levelID) ? $"##{Coin}_200,{FragmentOfLuma}_10" : "##";
            row.dropItem = row.isTurnBased && !GameHelper.isTurnBasedVS(row.levelID) ? DuelDrops : "";
        }
        return row;
    }

    private static bool IsBoss(ModelLevelMessage row) => row.levelID % LevelsOfAMap == 0;

    private static void Pay(ModelLevelMessage row)
    {
        float factor = 1 + (row.levelID - 1) / LevelsOfAMap / 4f;
        int[] coins = [.. StarCoins.Select(coins => (int)(coins * factor / 5) * 5)];
        int prop = Props[row.levelID % Props.Length];
        row.physicalConsumption = IsBoss(row) ? BossEntry : Entry;
        row.Star_Reward_Str = $"{Coin}_{coins[0]}#{Coin}_{coins[1]}#{Coin}_{coins[2]},{prop}_1";
        row.VIP_Reward_Str = $"{Coin}_{coins[0]}";
        row.level_reward_items_Str = $"{Props[(row.levelID + 1) % Props.Length]}_1";
        row.level_reward_probability_Str = $"{FindsInPercent}";
        row.mapIconSprite = IsBoss(row) ? "crown" : "";
        (row.extraItems, row.extraSpeakID) = Companions.TryGetValue(row.levelID, out int extra)
            ? ($"{extra}_1_rays", ToldFromAfar)
            : ("", 0);
    }
}

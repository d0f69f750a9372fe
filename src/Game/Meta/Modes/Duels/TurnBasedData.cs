namespace Tumbleway.Game;

/// <summary>The player's standing in the arena, and the rival of the next duel. All rivals are toys of the town.</summary>
public static class TurnBasedData
{
    /// <summary>Wins to a tier.</summary>
    public const int s_levelMax = 5;

    /// <summary>A bonus counts for one percent, up to this many of a kind.</summary>
    public const int MostBonuses = 20;

    private const string Table = "turnbaseVSPlayer";
    private const string AvatarPrefix = "真人头像"; // "portrait"
    private const int Avatars = 3;
    private const int NameCount = 634;
    private const int HomeCount = 34;

    /// <summary>In the last one, the wins no longer count.</summary>
    private const int LastTier = 4;

    private static readonly string[] Tiers = ["英勇青铜", "不屈白银", "荣耀黄金", "华贵铂金", "璀璨钻石", "璀璨钻石"];
    private static readonly string[] Countries =
        ["MapSunnyStreet", "MapWindyHarbour", "MapSnowglobeValley", "MapBiscuitCanyon", "MapLanternNight", "MapCloudWorks"];
    private static readonly string[] Houses = ["HomeBakery", "HomeTower", "HomeMill", "HomeToyShop", "HomeBoat", "HomeGarden"];

    private static readonly List<(int Hero, string Region)> friends = [];

    public static IReadOnlyList<string> s_stringDefaultName => field ??= [.. RandomRankManager.instance.randoms.Take(NameCount)];

    public static IReadOnlyList<string> s_stringDefaultIcon { get; } = [.. Enumerable.Range(1, Avatars).Select(AvatarOf)];

    /// <summary>A country and a house, joined by "_".</summary>
    public static IReadOnlyList<string> s_stringDefaultrRegion { get; } =
        [.. Countries.SelectMany(country => Houses.Select(house => $"{country}_{house}")).Take(HomeCount)];

    public static List<TurnBasedPlayerVS> listData { get; private set; } = [];

    // The next rival's strength. It is drawn with the rival, and lost when the game ends.
    public static int s_attack { get; private set; } = 10;
    public static int s_defense { get; private set; } = 10;
    public static int s_enmeyHP { get; private set; } = 1000;

    /// <summary>How often the rival catches what is blown at it, and how many things it throws in a row.</summary>
    public static (int Returns, int InARow) RivalsManner => Tier is { } tier ? (tier.returns, tier.inARow) : (0, 1);

    public static string s_name { get => Settings.GetString("TurnBasedData_name"); set => Settings.SetString("TurnBasedData_name", value); }
    public static int s_progress { get => Settings.GetInt("turnBasedData_progress"); set => Settings.SetInt("turnBasedData_progress", value); }
    public static string s_regionVS { get => Settings.GetString("turnbasedData_regionvs"); private set => Settings.SetString("turnbasedData_regionvs", value); }

    /// <summary>The player's portrait, "1" to "3".</summary>
    public static string s_stringBigImage { get => Settings.GetString("turnbasedData_bigImage"); set => Settings.SetString("turnbasedData_bigImage", value); }

    // How often a win has brought more hit points, and how often a stronger attack.
    public static int s_addHP { get => Settings.GetInt("turnbasedData_addHP"); set => Settings.SetInt("turnbasedData_addHP", Math.Min(value, MostBonuses)); }
    public static int s_addAttack { get => Settings.GetInt("turnbasedData_addAttack"); set => Settings.SetInt("turnbasedData_addAttack", Math.Min(value, MostBonuses)); }

    /// <summary>The rival's hero. Setting it draws the rival's strength by the player's tier.</summary>
    public static int s_itemIDVS
    {
        get => Settings.GetInt("turnbasedData_itemIDVS") is > 0 and var hero ? hero : RoleManager.FirstRoleId;
        set
        {
            Settings.SetInt("turnbasedData_itemIDVS", value);
            if (Tier is { } tier)
            {
                s_attack = Chance.Range(tier.attackMin, tier.attackMax);
                s_enmeyHP = Chance.Range(tier.HPMin, tier.HPMax);
                s_defense = Chance.Range(tier.defanseMin, tier.defanseMax);
            }
        }
    }

    /// <summary>Another win has none to add.</summary>
    public static bool HasAllBonuses => Math.Min(s_addHP, s_addAttack) >= MostBonuses;

    public static bool s_isRegistered => s_name.Length > 0;

    /// <summary>The tier, from 0.</summary>
    public static int s_level => s_progress / s_levelMax;

    /// <summary>The sprite of the tier's badge, and its name.</summary>
    public static string[] s_levelInfo => [Tiers[Math.Min(s_level, Tiers.Length - 1)], Tiers[Math.Min(s_level, Tiers.Length - 1)]];

    /// <summary>The wins in this tier.</summary>
    public static int WinsInTier => s_progress % s_levelMax;

    /// <summary>The badge of the tier that the wins lead to; null in the last one.</summary>
    public static string? NextBadge => s_level < LastTier ? Tiers[s_level + 1] : null;

    private static TurnBasedPlayerVS? Tier => listData.ElementAtOrDefault(Math.Min(s_level, listData.Count - 1));

    public static string s_stringRandomDefaultName => Chance.Pick(s_stringDefaultName);
    public static string s_stringRandomIcon => Chance.Pick(s_stringDefaultIcon);
    public static string s_stringRandomRegion => Chance.Pick(s_stringDefaultrRegion);

    /// <summary>The first of these is a factor on the hero's hit points, the second one on the attack.</summary>
    public static float HealthFactor => 1 + s_addHP / 100f;
    public static float AttackFactor => 1 + s_addAttack / 100f;

    public static void initFile() => listData = FileUtil.LoadRows<TurnBasedPlayerVS>(Table, _ => initFile(), FileUtil.HasRows);

    /// <summary>Who is about in the arena: friends of the player's hero, each from another house.</summary>
    public static List<(int Hero, string Region)> DrawFriends(int count)
    {
        var own = GameDataManager.getCurrentRoleId() - RoleManager.FirstRoleId;
        List<int> others = [.. Enumerable.Range(1, HeroCarousel.Count - 1).Select(step => RoleManager.FirstRoleId + (own + step) % HeroCarousel.Count)];
        friends.Clear();
        while (friends.Count < count && others.Count > 0)
        {
            var hero = Chance.Pick(others);
            others.Remove(hero);
            friends.Add((hero, AnotherRegion()));
        }
        return friends;
    }

    /// <summary>One of those whom the player has just seen in the arena.</summary>
    public static void DrawRival()
    {
        using var together = Settings.Together();
        var (hero, region) = Chance.Pick(friends.Exists(friend => friend.Hero == GameDataManager.getCurrentRoleId()) || friends.Count == 0
            ? DrawFriends(HeroCarousel.Count)
            : friends);
        (s_regionVS, s_itemIDVS) = (region, hero);
    }

    /// <summary>Counts a win.</summary>
    public static void addProgress() => s_progress += s_level < LastTier ? 1 : 0;

    public static string AvatarOf(string number) => AvatarPrefix + (number.Length > 0 ? number : "1");

    /// <summary>The home in the player's language.</summary>
    public static string ReadHome(string home) => string.Join("\n", home.Split('_').Select(GameHelper.GetStrByKey));

    /// <summary>A home without its country.</summary>
    public static string HouseOf(string home) => home.Split('_')[^1];

    private static string AnotherRegion() =>
        Chance.Pick([.. s_stringDefaultrRegion.Where(static region => !friends.Exists(friend => HouseOf(friend.Region) == HouseOf(region)))]);

    private static string AvatarOf(int number) => AvatarPrefix + number;
}

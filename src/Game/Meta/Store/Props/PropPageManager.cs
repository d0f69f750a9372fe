namespace Tumbleway.Game;

/// <summary>The pages of offers, one of which fits a level best. No screen shows them.</summary>
public static class PropPageManager
{
    public const string ConfigName = "prop_page_config";

    private static List<PropPageConfig> configs = [];

    public static void Init() => LoadConfig();

    public static void LoadConfig() =>
        configs = FileUtil.LoadRows<PropPageConfig>(ConfigName, OnConfigUpdate) is [_, ..] pages ? pages : configs;

    public static void OnConfigUpdate(string fileName) => LoadConfig();

    public static PropPageConfig? getPropConfig(int configId) => configs.Find(page => page.id == configId);

    /// <summary>A page of the level comes before those of others, and a gift before props.</summary>
    public static PropPageConfig? getRandomPropConfig(int levelId)
    {
        var byRank = configs.Where(IsWanted).ToLookup(page => (page.levelId != levelId, !IsGift(page)));
        return new[] { (false, false), (false, true), (true, false), (true, true) }
            .Select(rank => byRank[rank].ToList()).FirstOrDefault(static pages => pages.Count > 0) is { } best ? Chance.Pick(best) : null;
    }

    private static bool IsGift(PropPageConfig page) => (PropConfigType)page.type is not (PropConfigType.Normal or PropConfigType.PropGift);

    /// <summary>A gift of something that is all owned is none.</summary>
    private static bool IsWanted(PropPageConfig page) => (PropConfigType)page.type switch
    {
        PropConfigType.RoleGift => !RoleManager.instance.isAllRoleGot(),
        PropConfigType.PetGift => !PetManager.instance.IsAllPetGot(),
        PropConfigType.RiderGift => !RiderManager.instance.isAllRiderGot(),
        var type => Enum.IsDefined(type),
    };
}

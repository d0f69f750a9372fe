namespace Tumbleway.Game;

/// <summary>
/// Opens eggs. A single one holds a weighted prize; ten hold a whole pack, and the packs are dealt in turn. What is drawn belongs to the
/// player at once, whatever the show does.
/// </summary>
public sealed class PetRewardManager
{
    private const string RoleCounter = "c_role_egg_reward_pack_id";
    private const string EvolveCounter = "c_evolve_egg_reward_pack_id";
    private const string PetCounter = "c_egg_reward_pack_id_";
    private const int CounterOffset = 1000;

    private static readonly string[] Tables =
        ["roleEggRewardPackConfig", "petEggRewardPackConfig", "evolveEggRewardPackConfig", "weaponEggRewardPackConfig"];

    private Dictionary<string, List<EggRewardPack>> packs = [];

    public static PetRewardManager instance { get; } = new();

    public OpenEggInfo mRole { get; private set; } = new("", "");
    public OpenEggInfo mPet { get; private set; } = new("", "");
    public OpenEggInfo mEvolveInfo { get; private set; } = new("", "");
    public OpenEggInfo mWeapon { get; private set; } = new("", "");

    public void Initialize()
    {
        var config = FileUtil.LoadRows<OpenEggConfig>("openEggConfig").FirstOrDefault() ?? new OpenEggConfig();
        mRole = new(config.roleEggPrice, config.roleEggItems);
        mPet = new(config.petEggPrice, config.petEggItems);
        mEvolveInfo = new(config.evolveEggPrice, config.evolveEggItems);
        mWeapon = new(config.weaponEggPrice, config.weaponEggItems);
        packs = Tables.ToDictionary(static table => table, static table => FileUtil.LoadRows<EggRewardPack>(table).FindAll(static pack => pack.getItems().Count > 0));
    }

    public OpenEggInfo InfoOf(OpenEggFrom from) => from switch
    {
        OpenEggFrom.Role_Fragment or OpenEggFrom.Role_Upgrade_Fragment => mRole,
        OpenEggFrom.Weapon_Page => mWeapon,
        OpenEggFrom.Exchange_Pet => mPet,
        _ => mEvolveInfo,
    };

    /// <summary>Whether there is anything to draw. Nothing may be charged otherwise.</summary>
    public bool CanDraw(OpenEggParam request, EggType type) =>
        type == EggType.Advanced ? PacksOf(request).Packs.Count > 0 : InfoOf(request.from).EggItems.Count > 0;

    /// <summary>What a single egg can bring the player, each thing once.</summary>
    public List<ChestPromise> PromisesOf(OpenEggParam request) =>
    [
        .. InfoOf(request.from).EggItems.Select(prize => WorthOf(request, prize.Id, prize.Count))
            .GroupBy(static prize => prize.Id, static prize => prize.Count)
            .Select(static counts => new ChestPromise(ItemManager.instance.GetItem(counts.Key), counts.Min(), counts.Max())),
    ];

    /// <summary>
    /// Draws and grants, and makes a whole out of enough fragments, all as one saved change. A price belongs to it if it is taken inside
    /// the same <see cref="Settings.Together"/>.
    /// </summary>
    public EggDraw Draw(OpenEggParam request, EggType type)
    {
        using var together = Settings.Together();
        var prizes = type == EggType.Advanced ? NextPack(request).getItems() : [One(InfoOf(request.from).Draw())];
        var rewards = prizes.ConvertAll(prize => Grant(request, prize));
        return new EggDraw(request, type, rewards, type == EggType.Advanced && MakeWhole(request));

        static (int, int, int) One((int Id, int Count) prize) => (prize.Id, prize.Count, 0);
    }

    /// <summary>Turns the fragments into what they are for.</summary>
    /// <returns>False, with nothing taken, if there are too few or it is there already.</returns>
    public bool MakeWhole(OpenEggParam request)
    {
        using var together = Settings.Together();
        if (request.Required.Count > 0 || !ItemManager.instance.UseItem(request.fragmentId, request.fragmentCout))
        {
            return false;
        }
        ItemManager.instance.AddItem(request.requireItemId, 1);
        return true;
    }

    /// <summary>-1 are the fragments that the player collects, and those to spare are other things.</summary>
    private static (int Id, int Count) WorthOf(OpenEggParam request, int prize, int count)
    {
        var id = prize < 0 ? request.fragmentId : prize;
        return request.IsSpare(id) && OpenEggParam.TokensFor(count) is var tokens ? (tokens.itemId, tokens.Count) : (id, count);
    }

    private static Item Grant(OpenEggParam request, (int Id, int Count, int Level) prize)
    {
        var (id, count) = WorthOf(request, prize.Id, prize.Count);
        ItemManager.instance.AddItem(id, count);
        BriscoLog.Log($"  GenerateRewards     itemID: {id} Count: {count}");
        return ItemManager.instance.CloneItem(id, prize.Level, count);
    }

    private EggRewardPack NextPack(OpenEggParam request)
    {
        var (choice, counter) = PacksOf(request);
        var next = PlayerUtils.GetInt(counter, CounterOffset) - CounterOffset;
        PlayerUtils.Save(counter, next + 1 + CounterOffset);
        return choice[Math.Max(0, next) % choice.Count];
    }

    private (List<EggRewardPack> Packs, string Counter) PacksOf(OpenEggParam request) => request.from switch
    {
        OpenEggFrom.Role_Fragment or OpenEggFrom.Role_Upgrade_Fragment => (packs[Tables[0]], RoleCounter),
        OpenEggFrom.Exchange_Pet => (packs[Tables[1]].FindAll(pack => pack.itemId == request.requireItemId), PetCounter + request.requireItemId),
        OpenEggFrom.Evolue_Pet or OpenEggFrom.Normal => (packs[Tables[2]], EvolveCounter),
        _ => ([], ""),
    };
}

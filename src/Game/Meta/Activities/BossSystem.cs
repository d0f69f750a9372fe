namespace Tumbleway.Game;

/// <summary>What a boss of the shooting activity gives: a row of "BossAttr".</summary>
public sealed class BossConfig
{
    /// <summary>From 0.</summary>
    [RowId] public int index;

    /// <summary>"item_count", parted by "#".</summary>
    public string rewards = "2_2#3_3";

    public List<Item> rewardsList =>
    [
        .. from entry in rewards.Split('#')
           let words = entry.Split('_')
           where words.Length == 2 && int.TryParse(words[0], out _) && int.TryParse(words[1], out _)
           select ItemManager.instance.CloneItem(int.Parse(words[0]), int.Parse(words[1])),
    ];
}

/// <summary>The prizes of the shooting activity's bosses.</summary>
public sealed class BossSystem
{
    private const string c_name = "BossAttr";

    private List<BossConfig> bosses = [];

    private BossSystem() => init();

    public static BossSystem instance => field ??= new BossSystem();

    public int getRewardCount => bosses.Count;

    /// <summary>After the last boss comes the first.</summary>
    public static List<Item> getRewardItem(int bossIndex) => instance.bosses is [_, ..] all
        ? all.Find(boss => boss.index == bossIndex % all.Count)?.rewardsList ?? []
        : [];

    public void initLog() => BriscoLog.Log("BossSystem initLog");

    private void init() => bosses = FileUtil.LoadRows<BossConfig>(c_name, _ => init());
}

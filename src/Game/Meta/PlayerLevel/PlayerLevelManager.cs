namespace Tumbleway.Game;

/// <summary>What each level of the player takes: the table "playerLevelExperienceCfg".</summary>
public sealed class PlayerLevelExpsCfg
{
    public int maxLevel = 100;

    /// <summary>For leaving level 0, 1 and so on, parted by "_"; the last holds for all later ones.</summary>
    public string exps = "60_100_200";
}

/// <summary>The player has reached a level.</summary>
public sealed class PlayerLevelUpEvent() : GameEvent(EVT_TAG)
{
    public const string EVT_TAG = "PlayerLevelUpEvent";

    public int curLevel = -1;
}

/// <summary>The player's own level, which grows by experience. Nothing gives any.</summary>
public sealed class PlayerLevelManager
{
    private const string PlayerLevelExperience = "playerLevelExperienceCfg";
    private const string LevelKey = "player_level____";
    private const string ExperienceKey = "player_experence____";

    private readonly PlayerLevelUpEvent mEvent = new();
    private int[] levelExps = [60, 100, 200];
    private int maxLevel = 100;

    private PlayerLevelManager() => LoadCfg();

    public static PlayerLevelManager Instance => field ??= new PlayerLevelManager();

    public int Level
    {
        get => PlayerUtils.GetInt(LevelKey);
        set => PlayerUtils.Save(LevelKey, value);
    }

    /// <summary>Within the present level.</summary>
    public int Exp
    {
        get => PlayerUtils.GetInt(ExperienceKey);
        set => PlayerUtils.Save(ExperienceKey, value);
    }

    public bool isMaxLevel => Level >= maxLevel;

    public float ExpProgress => (float)Exp / getLevelExp(Level);

    public int getLevelExp(int level) => levelExps[Math.Clamp(level, 0, levelExps.Length - 1)];

    /// <summary>Rises by one level at most; what is left over counts next time.</summary>
    /// <param name="onLevelUp">Always told false.</param>
    public void ExpUp(int value, CallBack_Void_B? onLevelUp)
    {
        var need = getLevelExp(Level);
        var hasRisen = Exp + value >= need;
        using (Settings.Together())
        {
            Exp += value - (hasRisen ? need : 0);
            Level += hasRisen ? 1 : 0;
        }
        if (hasRisen)
        {
            mEvent.curLevel = Level;
            GameEventDispatcher.dispatcherEvent(this, mEvent);
        }
        onLevelUp?.Invoke(false);
    }

    private void LoadCfg()
    {
        PlayerLevelExpsCfg table = new();
        FileUtil.loadConfig(PlayerLevelExperience, ref table, _ => LoadCfg());
        if (NumberList.Parse<int>(table.exps, separator: '_') is [_, ..] needs)
        {
            (levelExps, maxLevel) = ([.. needs], table.maxLevel);
        }
    }
}

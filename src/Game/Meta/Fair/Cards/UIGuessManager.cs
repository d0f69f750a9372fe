namespace Tumbleway.Game;

/// <summary>The prizes of the card game, and what is saved of each.</summary>
public sealed class UIGuessManager : Component
{
    /// <summary>The stall beside the title.</summary>
    public const int CardStall = 0;

    private const string Games = "GuessConfigList";
    private const string StarsKey = "GuessManager.";
    private const string ChosenKey = "GuessCompetitionVersion.";
    private const string Lost = "Lose";
    private const int None = -1;
    private const int Percent = 100;

    public bool isMusicOn = true;

    /// <summary>Whether lines of news pass by.</summary>
    public bool isUseBroadCast;

    /// <summary>Seconds between two lines at most.</summary>
    public int BroadCast_MaxTime = 8;

    public static UIGuessManager instance { get; private set; } = null!;

    public List<GuessConfig> guessConfigList { get; private set; } = [];
    public List<PaoMaDengColorsConfig> pmdColorsConfigList { get; private set; } = [];
    public List<GuessBroadCastConfig> gBroadCastConfigList { get; private set; } = [];
    public int curCompetition_version { get; private set; }
    public List<GuessConfig> curcompetition_version_guessconfigList { get; private set; } = [];
    public int guessCfgId { get; private set; }
    public float allchance { get; private set; }
    public UIGuessInf? mInf { get; private set; }

    /// <summary>The prize that is played for.</summary>
    public GuessConfig? Game => guessConfigList.Find(game => game.id == guessCfgId);

    /// <summary>What an exchange brings: drawn beforehand, so that it can be shown.</summary>
    public GuessConfig? Other { get; private set; }

    public static UIGuessManager SharedUIGuessManager() => instance;

    public void RegisterInf(UIGuessInf inf) => mInf = inf;

    public bool IsOpen(int cv) => GamesOf(cv).Count > 0;

    /// <summary>Nobody finds the stall before a first ticket for it.</summary>
    public bool IsFound(int cv) => PlayerUtils.HasKey($"{ChosenKey}{cv}")
        ? IsOpen(cv)
        : GamesOf(cv).Exists(static game => game.CanBePaid);

    /// <summary>Goes on with the prize that was played for last.</summary>
    public void init(int cv)
    {
        curCompetition_version = cv;
        MakeCurCompetitionVersionGuessConfigList(cv);
        var last = PlayerUtils.GetInt($"{ChosenKey}{cv}", None);
        Choose(curcompetition_version_guessconfigList.Find(game => game.id == last) ?? curcompetition_version_guessconfigList[0]);
    }

    public void MakeCurCompetitionVersionGuessConfigList(int competition_version) =>
        curcompetition_version_guessconfigList = GamesOf(competition_version);

    /// <summary>Another prize than before, if there is one that can be won.</summary>
    public void Exchange()
    {
        if (Other is not null)
        {
            Choose(Other);
        }
    }

    /// <summary>At least one is always missing, even where a row had more stars when they were won.</summary>
    public int StarsOf(GuessConfig game) =>
        game.KeepsStars ? Math.Clamp(PlayerUtils.GetInt($"{StarsKey}{game.id}", None), 0, game.StarCount - 1) : 0;

    /// <summary>A guess with so many stars was wrong once: whoever begins there again is asked whether to go on.</summary>
    public bool HasLost(GuessConfig game, int level) => game.KeepsStars && PlayerUtils.GetString($"{StarsKey}{game.id}.{level}") == Lost;

    /// <summary>Pays for a guess and settles it, in one change.</summary>
    /// <param name="level">The stars so far.</param>
    /// <param name="prize">What the last star has won, and how the player is told.</param>
    /// <returns>Null, with nothing changed, when it can't be paid.</returns>
    public GuessResult? Guess(int level, out (Item Item, string Words)? prize)
    {
        var game = Game!;
        prize = null;
        using var together = Settings.Together();
        if (!ItemManager.instance.UseItem(game.use_itemid, game.use_itemnum))
        {
            return null;
        }

        if (Chance.Range(0, Percent) > game.Chances[level])
        {
            Save(game, $".{level}", Lost);
            return GuessResult.Lose;
        }
        var isFull = level + 1 == game.StarCount;
        Save(game, "", $"{(isFull ? 0 : level + 1)}");
        if (!isFull)
        {
            return GuessResult.Win;
        }
        prize = FairPrize.Take(game.rewarditem_id, 1);
        return GuessResult.BigWin;
    }

    public void LoadConfigXml()
    {
        guessConfigList = FileUtil.LoadRows<GuessConfig>(Games);
        pmdColorsConfigList = FileUtil.LoadRows<PaoMaDengColorsConfig>("PaoMaDengColorsConfigList");
        gBroadCastConfigList = FileUtil.LoadRows<GuessBroadCastConfig>("GuessBroadCastConfigList");
    }

    protected override void Created()
    {
        instance = this;
        LoadConfigXml();
        allchance = isUseBroadCast ? gBroadCastConfigList.Sum(line => line.chance) : 0;
    }

    private static void Save(GuessConfig game, string part, string value)
    {
        if (game.KeepsStars)
        {
            PlayerUtils.Save($"{StarsKey}{game.id}{part}", value);
        }
    }

    private static bool IsSound(GuessConfig game)
    {
        var items = ItemManager.instance.ItemDic;
        var isSound = game.StarCount > 0 && items.ContainsKey(game.rewarditem_id) && items.ContainsKey(game.use_itemid)
            && (game.coutinue_itemnum == 0 || items.ContainsKey(game.continue_itemid));
        if (!isSound)
        {
            Log.ErrorOnce($"Game {game.id} of '{Games}' lacks chances or a known item: it stays in the shed.");
        }
        return isSound;
    }

    private List<GuessConfig> GamesOf(int cv) => guessConfigList.FindAll(game => game.competition_version == cv && IsSound(game));

    private void Choose(GuessConfig game)
    {
        guessCfgId = game.id;
        PlayerUtils.Save($"{ChosenKey}{curCompetition_version}", $"{game.id}");
        var others = curcompetition_version_guessconfigList.FindAll(other => other != game && !other.IsWon);
        Other = others.Count > 0 ? Chance.Pick(others) : null;
    }
}

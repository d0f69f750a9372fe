namespace Tumbleway.Game;

/// <summary>Whether a level may be entered.</summary>
public enum EnterGameResult
{
    Success = 0,
    Last_Level_Not_Complete = 1,
    Lock_Physical = 2,
    Lock_Star = 3,
}

/// <summary>The catalogue of mission levels, and the way in and out of one.</summary>
public sealed class ModelLevelManager
{
    public const string FILE_NAME = "ModelLevelData";

    /// <summary>Levels from here on are no steps of the journey: duels, the arena, Echo.</summary>
    public const int FirstSpecialLevel = 500;

    /// <summary>The rows of the two endless modes.</summary>
    private const int EndlessRows = 2;

    private Dictionary<int, ModelLevelMessage>? table;

    public static ModelLevelManager instance { get; } = new();

    /// <summary>The level that is being chosen or played; 0 in between.</summary>
    public int CurLevelID { get; set; }

    public bool IsNormalLevel => CurLevelID < FirstSpecialLevel;

    public int getLevelNumber => levels.Count;

    /// <summary>Never less than the numbered levels.</summary>
    public int getLevelCount => levels.Count - EndlessRows;

    /// <summary>Where the journey ends.</summary>
    public int LastLevel => levels.Keys.Where(id => id < FirstSpecialLevel).DefaultIfEmpty().Max();

    private Dictionary<int, ModelLevelMessage> levels => table ??= LoadTable();

    public void Initialize()
    {
        table = null;
        PhysicalSystem.instance.Read();
        ModelLevelCompleteManager.instance.Init();
    }

    public void OnCfgUpdateResult(string tableName) => Initialize();

    public ModelLevelMessage? getModelLevelMessage(int levelId) => levels.GetValueOrDefault(levelId);

    /// <summary>The current level; the first one while no level is under way.</summary>
    public ModelLevelMessage? getModelLevelMessage() =>
        getModelLevelMessage(GameDataManager.getVali(G_DataType.Game_Level) < 0 ? 1 : CurLevelID);

    /// <summary>Why a level can't be played; null if it can.</summary>
    public string? FaultOf(int levelId)
    {
        if (getModelLevelMessage(levelId) is null)
        {
            return $"There is no level {levelId}.";
        }
        return Content.Borrow<Template>(RunSequences.PathOfLevel(levelId))?.Root.Get<MapRandom>() switch
        {
            null => $"Level {levelId} has no road.",
            // A rival's road goes round until he has had enough.
            var road when !GameHelper.isSpecialLevel(levelId)
                && road.mapContentArrList.All(list => !list.mapContents.Any(GameOver.IsFinish)) =>
                $"The road of level {levelId} has no finish line.",
            _ => null,
        };
    }

    /// <param name="usePhysic">Takes the stamina if the answer is yes.</param>
    public EnterGameResult CheckCanGame(bool usePhysic, int costPhy)
    {
        if (ModelLevelCompleteManager.LevelsPassed < CurLevelID - 1)
        {
            return EnterGameResult.Last_Level_Not_Complete;
        }
        var stamina = PhysicalSystem.instance;
        return costPhy == 0 || (usePhysic ? stamina.costPhysicalPoint(costPhy) : stamina.Has(costPhy))
            ? EnterGameResult.Success
            : EnterGameResult.Lock_Physical;
    }

    public bool isTurnBasedOver(TypeLevelSpecial level) => PlayerUtils.GetBool(DoneKey(level));

    public void SetTurnBasedOver(TypeLevelSpecial level, bool isTurnBased) => PlayerUtils.Save(DoneKey(level), isTurnBased);

    /// <summary>Pays for a level that has ended, and saves how far the player has come, all in one change.</summary>
    /// <param name="resultNum">What the stars are counted from.</param>
    /// <param name="isNormal">The level belongs to the journey.</param>
    /// <param name="isGetReward">Also pays what is found by chance.</param>
    public GameOverMessage gameOverAndGetReward(int resultNum, bool isNormal, bool isSuccess, bool isGetReward)
    {
        using var together = Settings.Together();
        var level = getModelLevelMessage(CurLevelID)!;
        var (stars, best, paid) = (level.getResultStarNum(resultNum), level.star, level.PaidStars);
        var found = isGetReward && stars > 0 ? level.getLevelCompleteReward() : [];
        getRewardByItems(found);
        var starRewards = level.getStarReward;
        for (var star = paid; star < stars; star++)
        {
            getRewardByItems(starRewards[star]);
        }
        if (stars > paid && level.levelID < FirstSpecialLevel)
        {
            level.PaidStars = stars;
        }
        var paysClub = isSuccess && stars > 0 && best == 0 && VIPManager.isVip();
        if (paysClub)
        {
            getVIPModelLevelReward();
        }
        if (isNormal && isSuccess)
        {
            ModelLevelCompleteManager.instance.UpdateMessage(stars);
        }
        TaskManager.instance.SetTargetLevel(level.levelID, stars);
        return new(level, stars, best, isSuccess)
        {
            PaidBefore = paid,
            rewardItems = found,
            vipLevel = Math.Max(1, VIPManager.getVipLevel()),
            HasPaidClub = paysClub,
        };
    }

    /// <summary>The club's share in the current level.</summary>
    public void getVIPModelLevelReward() =>
        getRewardByItems(getModelLevelMessage(CurLevelID)!.getVIPRewardByVIPLevel(VIPManager.getVipLevel()));

    public void getRewardByItems(IEnumerable<Item> items)
    {
        foreach (var item in items)
        {
            ItemManager.instance.AddItem(item.itemId, (int)ModelLevelUIController.ModelLevelImpl.CalcRewardResult(item.Count));
        }
    }

    /// <summary>A row with a mistake is named and left out.</summary>
    private Dictionary<int, ModelLevelMessage> LoadTable()
    {
        Dictionary<int, ModelLevelMessage> sound = [];
        foreach (var level in FileUtil.LoadRows<ModelLevelMessage>(FILE_NAME, OnCfgUpdateResult))
        {
            if ((level.Fault ?? (sound.ContainsKey(level.levelID) ? "it is there twice" : null)) is { } fault)
            {
                Log.Error($"Level {level.levelID} of {FILE_NAME} can't be used: {fault}.");
            }
            else
            {
                sound.Add(level.levelID, level);
            }
        }
        return sound;
    }

    private static string DoneKey(TypeLevelSpecial level) => $"modellevelmanage_{level}";
}

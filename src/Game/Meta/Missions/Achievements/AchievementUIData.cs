namespace Tumbleway.Game;

/// <summary>One achievement or daily task as the player sees it: the stage that is due, and how much of it is done.</summary>
public sealed class AchievementUIData(AchievementData config, LocalSaveData localSave)
{
    public int Id => config.Id;
    public AchievementType Type => config.Type;
    public int TargetModel => config.TargetModel;
    public string Icon => config.Icon;
    public string Title => config.Title;
    public string Desc => config.Desc;

    /// <summary>What there is to do, with how often and as whom.</summary>
    public string Words => GameHelper.Format(
        TargetValue == 1 && config.DescOne != "" ? config.DescOne : Desc,
        TargetValue,
        TargetModel == 0 ? "" : GameHelper.GetStrByCHS(ItemManager.instance.GetItem(TargetModel).name));

    public bool IsDaily => config is AchievementDailyData;

    /// <summary>All stages are done and their prizes taken.</summary>
    public bool Got => localSave.Got >= config.GetTargetValues.Count;

    public int TargetValue => config.GetTargetValues[Stage];
    public AchievementRewardData Reward => Prizes.Worth(Promised) is var worth ? new(worth.itemId, worth.Count) : default;

    /// <summary>The prize as the table has it, whatever the player owns by now.</summary>
    public Item Promised
    {
        get
        {
            var (id, amount) = config.GetRewards[Stage];
            return ItemManager.instance.CloneItem(id, amount);
        }
    }

    public int Progress => localSave.Value;

    public bool CheckTouch => Progress >= TargetValue;

    /// <summary>A prize waits.</summary>
    public bool IsReady => !Got && CheckTouch;

    private int Stage => Math.Min(localSave.Got, config.GetTargetValues.Count - 1);

    public void Add(int amount) => localSave.Value += amount;

    public void TakeStage() => localSave.Got++;

    /// <summary>What is saved says what the player sees waiting.</summary>
    public void NotePrize() => localSave.Won = IsReady ? config.GetRewards[Stage] : null;
}

/// <summary>What waits to be taken comes first, what is all done comes last.</summary>
public sealed class CompareAchievement : IComparer<AchievementUIData>
{
    public int Compare(AchievementUIData? a, AchievementUIData? b) => Rank(a).CompareTo(Rank(b));

    private static (int Group, int Id) Rank(AchievementUIData? view) => view switch
    {
        null => (3, 0),
        { Got: true } => (2, view.Id),
        { IsReady: true } => (0, view.Id),
        _ => (1, view.Id),
    };
}

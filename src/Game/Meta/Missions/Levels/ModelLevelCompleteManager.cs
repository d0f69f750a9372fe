namespace Tumbleway.Game;

/// <summary>How far the player has come: the number of levels passed is an item, the best stars lie with each level.</summary>
public sealed class ModelLevelCompleteManager
{
    public static ModelLevelCompleteManager instance { get; } = new();

    public static int LevelsPassed => ItemManager.instance.GetItem(ItemID.GameLevel).Count;

    /// <summary>The table may have more rows than the journey has levels, and a saved count may lie beyond both.</summary>
    private static int LastPassed => Math.Min(Levels.getLevelCount, LevelsPassed);

    private static ModelLevelManager Levels => ModelLevelManager.instance;

    public void Init()
    {
        GameHelper.addListenerCount(OnItemCount);
        openLevel();
    }

    /// <summary>Records that the current level was won.</summary>
    public void UpdateMessage(int starNum)
    {
        var level = Levels.getModelLevelMessage(Levels.CurLevelID)!;
        if (GameHelper.isSpecialLevel(level.levelID) || level.isTurnBased || Math.Max(starNum, level.star) < 1)
        {
            return;
        }

        using var together = Settings.Together();
        level.star = Math.Max(starNum, level.star);
        if (LevelsPassed < level.levelID)
        {
            ItemManager.instance.AddItem(ItemID.GameLevel, level.levelID - LevelsPassed);
            PassClosedRoads();
        }
    }

    /// <summary>A level that can't be played must not end the journey: the one behind it opens instead.</summary>
    public void PassClosedRoads()
    {
        while (LevelsPassed < Levels.LastLevel && Levels.FaultOf(LevelsPassed + 1) is { } fault)
        {
            Log.Warning(fault);
            ItemManager.instance.AddItem(ItemID.GameLevel, 1);
        }
    }

    /// <summary>The best stars of a level; none for one that the table lacks.</summary>
    public int GetStarNum(int level) => Levels.getModelLevelMessage(level)?.star ?? 0;

    public int GetAllStarNumber() => Enumerable.Range(1, LastPassed).Sum(GetStarNum);

    /// <summary>The stars from a level up to the one before the last that was passed.</summary>
    public int GetStarNumberFromLevel(int level) => Enumerable.Range(level, Math.Max(0, LastPassed - level)).Sum(GetStarNum);

    public void openLevel()
    {
        foreach (var level in Enumerable.Range(1, Math.Max(0, LastPassed)).Select(Levels.getModelLevelMessage))
        {
            if (level is { mStatue: not LevelStatue.Open })
            {
                level.mStatue = LevelStatue.Open;
            }
        }
    }

    private void OnItemCount(int itemId)
    {
        if (itemId == (int)ItemID.GameLevel)
        {
            openLevel();
        }
    }
}

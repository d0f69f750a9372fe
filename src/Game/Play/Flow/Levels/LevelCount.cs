namespace Tumbleway.Game;

/// <summary>How much there is of what the mission level counts, what a bump takes from it, and what the stars are counted from.</summary>
internal sealed class LevelCount(LevelModelManager level)
{
    private const int MostHeartsThatCount = 3;

    /// <summary>No bump takes more than a third of what there is.</summary>
    private const int MostOfCountPerBump = 3;

    private const string BumpToldKey = "ToldWhatABumpTakes";

    private (int Coins, float Score) before;
    private float? fightTime;

    public float Current => level.type switch
    {
        LevelType.GetPickup or LevelType.GetObstacle or LevelType.Enemy or LevelType.Fish or LevelType.BossReapet =>
            GameDataManager.getVali(G_DataType.Collect_Item),
        LevelType.GetProp => DynamicData.UsePropTime,
        LevelType.RunDistance or LevelType.BuffPropMatch => MathF.Max(0, level.distanceLimit - DynamicData.RunDistance),
        LevelType.RunTime or LevelType.KillBoss or LevelType.CatchNPC or LevelType.CatchRide or LevelType.BossWar => FightTime,
        LevelType.GetCoins => GameDataManager.getVali(G_DataType.Coin_Collection) - before.Coins,
        LevelType.GetScores => DynamicData.RunScore - before.Score,
        LevelType.RunAfter or LevelType.Run => 3,
        _ => 0,
    };

    /// <summary>What the stars would be counted from if the level were won now.</summary>
    public int ResultIfWon => ResultOf(isWon: true);

    private float FightTime => fightTime ?? DynamicData.RunTime;

    /// <summary>The coins and the score of the run go on, but the level counts only those to come.</summary>
    public void Restart()
    {
        GameDataManager.setVal(G_DataType.Collect_Item, 0);
        DynamicData.RunTime = DynamicData.RunDistance = DynamicData.UsePropTime = 0;
        fightTime = null;
        before = (GameDataManager.getVali(G_DataType.Coin_Collection), DynamicData.RunScore);
    }

    /// <summary>One more of what the level asks for. Against the clock it wins time back.</summary>
    public void Add()
    {
        if (level.type == LevelType.RunDistance)
        {
            DynamicData.RunTime -= ModelLevelMessage.SecondsOfArrow;
            ShowChange(ModelLevelMessage.SecondsOfArrow);
        }
        else
        {
            GameDataManager.addVal(G_DataType.Collect_Item, 1);
        }
    }

    /// <summary>The hero has bumped into something, which takes a little, if anything is left.</summary>
    public void TakeForBump()
    {
        if (level.isComplete
            || ModelLevelManager.instance.getModelLevelMessage(level.levelID) is not { CostOfBump: > 0 and var cost } message)
        {
            return;
        }
        if (message.IsFalling)
        {
            DynamicData.RunTime += cost;
        }
        else
        {
            var count = (int)Current;
            cost = Math.Clamp(count - message.SafeFromBumps, 0, Math.Min(cost, count / MostOfCountPerBump));
            Take(cost);
            if (cost > 0 && !PlayerUtils.GetBool(BumpToldKey))
            {
                PlayerUtils.Save(BumpToldKey, true);
                UIManager.instance.Tips.ShowNews(GameHelper.GetValueByKey("BumpTakes"), message.UnitSprite);
            }
        }
        ShowChange(-cost);
    }

    /// <summary>The boss is beaten, or nothing of the way is left. What the hero still runs to the line takes no star away.</summary>
    public void StopClock() => fightTime ??= DynamicData.RunTime;

    /// <summary>A lost level keeps what was collected, but earns nothing for having ended early.</summary>
    public int ResultOf(bool isWon) => level.preType switch
    {
        LevelType.GetPickup or LevelType.GetObstacle or LevelType.GetProp or LevelType.GetCoins or LevelType.GetScores
            or LevelType.Enemy => (int)Current,
        _ when !isWon => 0,
        LevelType.RunDistance or LevelType.BossWar => Math.Max(1, (int)FightTime),
        LevelType.BuffPropMatch => PlayerControl.Instance?.curRank ?? 0,
        LevelType.Run when level.isSpecialLevel => MostHeartsThatCount,
        LevelType.Boss or LevelType.RunAfter or LevelType.Run => Math.Max(1, MostHeartsThatCount - HeartsLost()),
        _ => MostHeartsThatCount,
    };

    private static void ShowChange(int change) => GameRunUI.instance.OrNull()?.Target.ShowChange(change);

    private static int HeartsLost() => PlayerControl.Instance?.character.healthy.HealthyValue is { } left
        && GameDataManager.getVali(G_DataType.Resurrect_Count) == 0
            ? GameDataManager.getVali(G_DataType.Health_Max) - left
            : MostHeartsThatCount;

    /// <summary>The run keeps its coins and its score; only the level counts fewer.</summary>
    private void Take(int cost)
    {
        switch (level.preType)
        {
            case LevelType.GetCoins:
                before.Coins += cost;
                break;
            case LevelType.GetScores:
                before.Score += cost;
                break;
            case LevelType.GetProp:
                DynamicData.UsePropTime -= cost;
                break;
            default:
                GameDataManager.addVal(G_DataType.Collect_Item, -cost);
                break;
        }
    }
}

namespace Tumbleway.Game;

/// <summary>A mission level: a row of "ModelLevelData", which <c>art/build road</c> writes.</summary>
public sealed class ModelLevelMessage
{
    [RowId] public int levelID;

    /// <summary>A <see cref="LevelType"/>.</summary>
    public int levelType;

    /// <summary>The id of the pickup, obstacle or opponent that counts.</summary>
    public int levelTargetID;

    /// <summary>What a result must reach for each star, joined by "#". Where they fall, less is better.</summary>
    public string Star_Condition_Str = "";

    /// <summary>1 makes <see cref="minNumber"/> the time limit.</summary>
    public int completeType;

    /// <summary>Seconds; 0 is no limit.</summary>
    public int limitTime;

    /// <summary>The length of the run in metres, where the level shows it.</summary>
    public int minNumber;

    public int completeCircle;

    /// <summary>A row of "CameraAdjust".</summary>
    public int cameraID = 1;

    private int[]? thresholds;

    public bool isFish => levelType == (int)LevelType.Fish;

    public int[] getStarCondition() => thresholds ??= MapLib.Numbers(Star_Condition_Str, '#');

    /// <summary>What the first star takes.</summary>
    public int getFinishGameNumber() => levelType == (int)LevelType.BossWar ? completeCircle
        : getStarCondition() is [var first, var second, ..] && first <= second ? first : getStarCondition()[^1];

    public int getResultStarNum(int score)
    {
        var stars = getStarCondition();
        var isFalling = stars[0] > stars[1];
        return score < 1 ? 0 : Array.FindLastIndex(stars, star => isFalling ? star >= score : star <= score) + 1;
    }
}

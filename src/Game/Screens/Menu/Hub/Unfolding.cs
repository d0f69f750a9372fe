namespace Tumbleway.Game;

/// <summary>
/// Shows a new player the game bit by bit: a run, a race or a level brings the next few doors, in the order of "unfolding", and each
/// visit to the map one more thing there.
/// </summary>
public static class Unfolding
{
    private const string Table = "unfolding";
    private const string StepKey = "UnfoldingStep";
    private const string SeenKey = "UnfoldingSeen";

    /// <summary>Nothing is new to who has played that often.</summary>
    private const int Everything = 100;

    private static List<UnfoldingStep>? steps;

    /// <summary>Games played, as far as doors wait for them. Who played before there was such a count has the endless runs.</summary>
    public static int Step
    {
        get => Math.Max(PlayerUtils.GetInt(StepKey), DataController.instance.TotalEnterGameTimes);
        set => PlayerUtils.Save(StepKey, value);
    }

    /// <summary>The player has come as far as this door. One that the table doesn't name waits for nothing.</summary>
    public static bool Has(string door) =>
        Step >= Everything || RowOf(door) is not { } row || PlayerUtils.GetBool(SeenKey + door)
        || (Step >= row.Games && ModelLevelCompleteManager.LevelsPassed >= row.Levels);

    /// <summary>The player has been behind that door, whoever has led the way. It stays open.</summary>
    public static void NoteSeen(string door) => PlayerUtils.Save(SeenKey + door, true);

    /// <summary>After how many games a door is found.</summary>
    public static int GamesFor(string door) => RowOf(door)?.Games ?? 0;

    /// <summary>The player has earned it with the last game.</summary>
    public static bool HasJustBrought(string door) => Steps.Exists(step => step.Door == door && step.Games == Step);

    /// <summary>What the last level has brought to the map, until the player has heard of it.</summary>
    public static UnfoldingStep? LatestOnMap => Step >= Everything ? null : Steps.Find(
        static step => step.Levels > 0 && step.Levels == ModelLevelCompleteManager.LevelsPassed && !PlayerUtils.GetBool(SeenKey + step.Door));

    /// <summary>What is to be said of a thing on the map to who meets it elsewhere first. It is told once.</summary>
    public static string? TakeWordsOf(string door)
    {
        if (Step >= Everything || RowOf(door) is not { } row || PlayerUtils.GetBool(SeenKey + door))
        {
            return null;
        }
        NoteSeen(door);
        return GameHelper.GetStrByKey(row.Tells);
    }

    /// <summary>Nothing is left to bring.</summary>
    public static bool IsComplete => Step >= Steps.Max(static step => step.Games);

    public static void ShowAll() => Step = Everything;

    private static List<UnfoldingStep> Steps => steps ??= FileUtil.LoadRows<UnfoldingStep>(Table);

    private static UnfoldingStep? RowOf(string door) => Steps.Find(step => step.Door == door);
}

/// <summary>After how many games a door of the hub shows, or after how many levels a thing on the map: a row of "unfolding".</summary>
public sealed class UnfoldingStep
{
    /// <summary>The name of its template in UI/Hub/Doors, or of a button of the title; on the map "Map" and its name there.</summary>
    [RowId] public string Door = "";

    public int Games;
    public int Levels;

    /// <summary>Said when it is there for the first time.</summary>
    [Names<LangVersionItem>] public string Tells = "";
}

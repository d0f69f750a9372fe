namespace Tumbleway.Game;

/// <summary>
/// Shows a new player the game bit by bit: a run, a race or a level brings the next few doors, in the order of "unfolding".
/// </summary>
public static class Unfolding
{
    private const string Table = "unfolding";
    private const string StepKey = "UnfoldingStep";

    private static List<UnfoldingStep>? steps;

    /// <summary>Games played, as far as doors wait for them. Who played before there was such a count has the endless runs.</summary>
    public static int Step
    {
        get => Math.Max(PlayerUtils.GetInt(StepKey), DataController.instance.TotalEnterGameTimes);
        set => PlayerUtils.Save(StepKey, value);
    }

    /// <summary>The player has come as far as this door. One that the table doesn't name waits for nothing.</summary>
    public static bool Has(string door) => Step >= GamesFor(door);

    /// <summary>After how many games a door is found.</summary>
    public static int GamesFor(string door) => Steps.Find(step => step.Door == door)?.Games ?? 0;

    /// <summary>The player has earned it with the last game.</summary>
    public static bool HasJustBrought(string door) => Steps.Exists(step => step.Door == door && step.Games == Step);

    /// <summary>Nothing is left to bring.</summary>
    public static bool IsComplete => Step >= Steps.Max(static step => step.Games);

    public static void ShowAll() => Step = Steps.Max(step => step.Games);

    private static List<UnfoldingStep> Steps => steps ??= FileUtil.LoadRows<UnfoldingStep>(Table);
}

/// <summary>After how many games a door of the hub shows: a row of "unfolding".</summary>
public sealed class UnfoldingStep
{
    /// <summary>The name of its template in UI/Hub/Doors, or of a button of the title.</summary>
    [RowId] public string Door = "";

    public int Games;
}

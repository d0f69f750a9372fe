namespace Tumbleway.Endurance.Tests;

/// <summary>What a second press does.</summary>
public enum Again
{
    Costs,
    GivesNothing,
    IsFree,
    TakesAGame,
}

/// <summary>A purchase, a draw or a gift, and the way to it from the hub.</summary>
/// <param name="Panel">Where it is.</param>
/// <param name="Press">What the player does, until the reward has shown.</param>
/// <param name="Ready">Makes it due.</param>
/// <param name="Before">What else leads there.</param>
public sealed record Errand(
    string Name, string Panel, string Press, Again Again = Again.Costs, Action? Ready = null,
    string Before = "wait 1", int HoursLater = 0)
{
    /// <summary>As long as the reward takes to show.</summary>
    public string Waits => string.Join("; ", $"wait 1; {Press}".Split("; ").Where(step => step.StartsWith("wait")));

    /// <summary>The shortest way there: the club's own offers on other screens go once the player is a member.</summary>
    public IEnumerable<string> Way =>
        (Panel == UIMain.c_name ? [] : Door.All.Where(door => door.To == Panel)
            .MinBy(door => door.Way.Count)!.Way.SelectMany(door => $"{door.Press}; wait 1".Split("; ")))
        .Concat(Before.Split("; "));
}

namespace Tumbleway.Endurance.Tests;

/// <summary>One ordeal in many variants. A number decides all of a variant, so a fault can be had again.</summary>
public abstract class Trial : RunTest
{
    private const int ErrorsShown = 3;

    /// <summary>What this variant does, for the report of a fault.</summary>
    protected string Variant { get; set; } = "";

    /// <summary>Null if the variant passes and leaves no error in the log.</summary>
    public string? FindFault(int number)
    {
        Restart();
        Settings.Store = new SettingsStore();
        Chance.Seed(number);
        Warnings.Clear();
        TakeErrors();

        List<string> faults = [];
        try
        {
            Endure(number);
        }
        catch (Exception failure)
        {
            faults.Add(failure is Xunit.Sdk.XunitException ? failure.Message : failure.ToString());
        }
        faults.AddRange(TakeErrors().Distinct().Take(ErrorsShown));
        return faults is []
            ? null
            : $"{GetType().Name} {number} ({Variant}), step {Clock.StepCount}: {string.Join('\n', faults)}\nBefore: {Sitting.Story}";
    }

    public override void Dispose()
    {
        TakeErrors();
        base.Dispose();
    }

    protected abstract void Endure(int number);

    /// <summary>For the hub, whose own road is taken away first.</summary>
    protected static void AssertNothingIsLent()
    {
        Road.RemoveAllRoadWinthDisJug();
        Run(3);
        var lent = World.Roots.SelectMany(root => root.Tree()).Where(Pools.IsLent).Select(item => $"{item.Name} ({item.Parent?.Name})");
        Assert.True(Pools.LentCount == 0, $"{Pools.LentCount} things are still lent: {string.Join(", ", lent)}.");
    }
}

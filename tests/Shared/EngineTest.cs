using System.Text;

// There is one world per process, so tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tumbleway.Testing;

/// <summary>
/// Gives a test an empty world, a fixed seed and date and a folder of its own, and fails it on any error it didn't expect.
/// </summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>Units from side to side of a 16:9 window.</summary>
    protected const float WideSight = 2276;

    private static readonly bool IsWide = Environment.GetEnvironmentVariable("TUMBLEWAY_WIDE_TESTS") == "1";

    private readonly List<string> errors = [];

    protected EngineTest()
    {
        ComponentTypes.Register(GetType().Assembly);
        World.Reset();
        Chance.Seed(1);
        Clock.Calendar = () => Now;
        Device.Language = "en";
        Device.SightWidth = IsWide ? WideSight : Device.ScreenSize.X;
        Device.HasDeveloperTools = false;
        Device.ReturnMemory = () => { };
        Device.DataFolder = Directory.CreateDirectory(Path.Combine(Folder, "data")).FullName;
        Settings.Store = new SettingsStore();
        Log.Written += Note;
    }

    /// <summary>What the calendar says; tests move it.</summary>
    protected DateTime Now { get; set; } = new(2026, 3, 4, 15, 0, 0);

    protected string Folder { get; } = Directory.CreateTempSubdirectory("tumbleway-").FullName;
    protected List<string> Warnings { get; } = [];

    public virtual void Dispose()
    {
        World.Reset();
        Log.Written -= Note;
        Content.Overlay = null;
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.True(errors.Count == 0, "Errors were logged:\n" + string.Join('\n', errors.Distinct().Take(20)));
    }

    protected static void Step(int steps = 1)
    {
        for (var i = 0; i < steps; i++)
        {
            World.Step();
        }
    }

    protected static void Run(float seconds) => Step((int)MathF.Round(seconds * Clock.StepsPerSecond));

    protected static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, but it is {actual}.");

    /// <summary>Steps until the condition holds; fails after <paramref name="limit"/> seconds.</summary>
    protected static void RunUntil(Func<bool> condition, float limit = 30)
    {
        for (var end = Clock.RealTime + limit; !condition(); World.Step())
        {
            Assert.True(Clock.RealTime < end, $"It didn't happen within {limit} s.");
        }
    }

    /// <summary>Adds a file to the content, or hides a packaged one, for this test only.</summary>
    protected void WriteContent(string pathWithExtension, string text) =>
        WriteContent(pathWithExtension, Encoding.UTF8.GetBytes(text));

    protected void WriteContent(string pathWithExtension, byte[] bytes)
    {
        var folder = Path.Combine(Folder, "content");
        var file = Path.Combine(folder, pathWithExtension);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        Content.Overlay = null;
        Content.Overlay = folder;
    }

    /// <summary>Asserts that an error with these words was logged, and accepts all that have them.</summary>
    protected void ExpectError(string words) =>
        Assert.True(
            errors.RemoveAll(error => error.Contains(words)) > 0, $"No error says '{words}':\n" + string.Join('\n', errors));

    /// <summary>Hands over the errors logged so far; they no longer fail the test.</summary>
    protected string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    private void Note(LogLevel level, string text)
    {
        if (level != LogLevel.Info)
        {
            (level == LogLevel.Error ? errors : Warnings).Add(text);
        }
    }
}

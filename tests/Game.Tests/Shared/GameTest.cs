namespace Tumbleway.Game.Tests;

/// <summary>An <see cref="EngineTest"/> in which the game's static state, too, is as after a fresh start.</summary>
public abstract class GameTest : EngineTest
{
    /// <summary>Without the record layouts, which are only compiled code and cost much to make again.</summary>
    private static readonly StaticState Pristine = new(typeof(GameSetup).Assembly, except: typeof(RecordLayout));

    protected GameTest() => ForgetGame();

    /// <summary>The panels that fill themselves with an example.</summary>
    protected static IEnumerable<string> PanelsWithExample =>
        UIManager.PanelPaths.Where(static path => Template.Require(path).Root.Get<IPreviewed>() is not null);

    /// <summary>All objects are gone then, and none of them may still be called.</summary>
    public override void Dispose()
    {
        World.Reset();
        var listeners = Listeners.OfTheGone().Distinct().ToList();
        base.Dispose();
        Assert.True(listeners.Count == 0, string.Join('\n', listeners));
        GC.SuppressFinalize(this);
    }

    /// <summary>As if the program was closed and opened again: only what was saved is left.</summary>
    protected static void Restart()
    {
        World.Reset();
        ForgetGame();
    }

    /// <summary>A panel with its example, after a restart.</summary>
    protected static void OpenAlone(string path)
    {
        Restart();
        GameSetup.PreviewPanel(path);
    }

    /// <summary>Items, texts, panels, sound and the profile, as they are when the loading bar is full.</summary>
    protected static void StartServices()
    {
        GameSetup.StartServices();
        DataController.instance.initData();
        Step();
    }

    /// <summary>Until tomorrow the position has no more videos.</summary>
    protected static void UseUpTheVideosOf(CommonVideoType position)
    {
        while (UniversalVideoManager.isAdsOpen(position))
        {
            AdHelper.AddAdPlayedTimesToDayAtPosition((int)position);
            UniversalVideoManager.SetADPosFreeCount((int)position, UniversalVideoManager.GetADPosFreeCount((int)position) + 1);
        }
    }

    private static void ForgetGame()
    {
        Pristine.Restore();
        GameSetup.Install();
    }
}

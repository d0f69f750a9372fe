using System.Reflection;

namespace Tumbleway.Game;

/// <summary>Makes the game known to the engine.</summary>
public static class GameSetup
{
    public const string FirstScene = "Loading";

    private const string TitleModels = "Shell/LittleWorld";
    private const string SmallModel = "Models/Pickups/Coin";

    /// <summary>Must run before the first template is read.</summary>
    public static void Install()
    {
        ComponentTypes.Register(typeof(GameSetup).Assembly);
        Spares.Source = "Tumbleway.Spares";
        TellToolkit();
    }

    /// <summary>For a program that is played, as early as it can.</summary>
    /// <param name="platform">The code of the window, if there will be one.</param>
    public static Task WarmUpCode(params Assembly[] platform) => Task.WhenAll(
        Task.Run(() => ModelFile.WarmUp(SmallModel)),
        CodeWarmUp.Start([.. platform, typeof(World).Assembly, typeof(GameSetup).Assembly]));

    /// <summary>Reads the first scene on another thread while the window opens, which must load no content meanwhile.</summary>
    public static T ReadFirstSceneDuring<T>(Func<T> openWindow) where T : IPlatform
    {
        var reading = Task.Run(() => Scenes.Exists(FirstScene) && Template.Load(TitleModels) is not null);
        try
        {
            return openWindow();
        }
        finally
        {
            reading.Wait();
        }
    }

    /// <summary>Starts what the first scene starts, without its loading screen.</summary>
    public static void StartServices()
    {
        if (!GameHelper.isFromLoading)
        {
            Template.Require("Shell/Services").Copy();
            DataController.instance.initData();
        }
    }

    /// <summary>Starts a mission level at once, with all services behind it.</summary>
    /// <returns>False if there is no such level.</returns>
    public static bool StartLevel(int id)
    {
        StartServices();
        if (GameHelper.isTurnBasedVS(id))
        {
            TurnBasedData.DrawRival();
        }
        return LTUIInterface.instance.GoToLevel(id);
    }

    /// <summary>Tells the player that the game is open already. Any answer ends the program.</summary>
    public static void TellOfOtherCopy()
    {
        StartServices();
        Template.Require("UI/Parts/TitleSky").Copy(UIManager.instance.UIRoot);
        UIUniversalView.Ask("", "GameIsOpen", "Heads/Pip", "KeyOK", "KeyOK", _ => World.Quit());
    }

    /// <summary>Opens a panel alone, with all services behind it and, if it has one, its example in it.</summary>
    public static SceneObject PreviewPanel(string path)
    {
        StartServices();
        var panel = GameHelper.ShowPanelPoor(path[UIManager.PanelFolder.Length..])!;
        panel.Get<IPreviewed>()?.Preview();
        return panel;
    }

    /// <summary>What presses, tips and prizes must know of the game, which lies above them.</summary>
    private static void TellToolkit()
    {
        Readiness.TakenBy = Takes.TakenBy;
        Readiness.IsVeiled = static () => UIManager.instance.OrNull()?.Prizes is { IsShown: true };
        FilmSign.ComesAsGift = static position => UniversalVideoManager.IsSparingVideoAt((int)position);
        AlertTips.IsMiddleTaken = static () => BossManager.IsBossInSight || EnemyTurnBased.instance.OrNull() is not null;
        AlertTips.IsExplaining = static () => UISpeak.IsSpeaking || TutorialManager.instance.OrNull()?.IsSpeaking == true
            || GameRunUI.instance.OrNull()?.Debuts.Keys.IsShown == true;
        (PrizeStage.PieceOf, PrizeGoals.KinOf) = (JigsawPrizes.PictureOf, JigsawPrizes.KinOf);
        WayToWhole.PiecesFor = static item => OpenEggParam.Luma.PiecesFor(item);
    }
}

namespace Tumbleway.Game;

/// <summary>Switches the streamed road to pieces full of coins, and back, each time behind a bank of clouds.</summary>
public sealed class RainbowManger : OnlyOne<RainbowManger>
{
    private const float FlashAfter = 0.45f;
    private const float CloudSeconds = 0.5f;
    private const float GraceSeconds = 5;

    /// <summary>For each scene from 1, its rainbow pieces as "map_obstacles", joined by commas.</summary>
    public List<string> GoldLevels = [];

    private readonly KeptRoutine flash;
    private readonly Answer cloudsCover = new();
    private readonly MapLib goldPieces = new();
    private readonly MapConfig goldPiece = new();

    public RainbowManger() => flash = new(this, Flash());

    /// <summary>
    /// A level's road ends at its finish line, and a boss's with the boss, so nothing may replace them; nor the one to which a flight
    /// leads back.
    /// </summary>
    public static bool MayBegin => GameControl.instance is not { isLevelMode: true } && !BossManager.IsBossRoad
        && GroundManager.instance is not { Flight.IsUnderWay: true };

    /// <summary>The hero is on the rainbow road, or about to go there or back.</summary>
    public static bool IsNear => instance is { isInRainbow: true } or { showFlash: true };

    public int RainbowRoadID { get; private set; }
    public bool isInRainbow { get; private set; }
    public bool showFlash => flash.IsRunning;

    public void EnterRainbowRoad(int id)
    {
        if (!MayBegin)
        {
            return;
        }
        (RainbowRoadID, isInRainbow) = (id, true);
        PlayerControl.Instance?.Ways.Leave();
        if (GroundManager.instance is { isTimeTravel: false } road && PlayerControl.Instance is { character.isTimeTravel: true } hero)
        {
            // The rainbow takes the hero away before the gate can lead anywhere.
            road.TimeTravel.Refuse(hero);
        }
        MusicManager.instance?.PlayerSound(MusicType.EnterRainbow);
        MusicManager.instance?.DoFadeToRainbowBGM();
        flash.Restart();
    }

    public void ExitRainbowRoad()
    {
        if (!isInRainbow)
        {
            return;
        }
        isInRainbow = false;
        PlayerControl.Instance?.skillControl.Protect(GraceSeconds);
        GroundManager.instance?.groundType = GroundType.Normal;
        MusicManager.instance?.DoFadeToGameBGM();
        flash.Restart();
    }

    /// <summary>Forgets the rainbow of a run that is over.</summary>
    public void Reset()
    {
        flash.Stop();
        isInRainbow = false;
    }

    /// <summary>One of the scene's rainbow pieces, at the speed that the hero has; null if it has none.</summary>
    /// <returns>A record that holds until the next call.</returns>
    public MapConfig? GetGoldLevelMapConfig(int sceneID)
    {
        if (GoldLevels.ElementAtOrDefault(sceneID - 1) is not { Length: > 0 } pieces)
        {
            return null;
        }
        goldPieces.maps = pieces;
        (goldPiece.mapID, goldPiece.obstacleID, goldPiece.decorationID, _) = Chance.Pick(goldPieces.Pieces);
        goldPiece.sceneID = sceneID;
        goldPiece.speed = goldPiece.pipeSpeed = GroundManager.instance?.curGround?.moveSpeed ?? 0;
        return goldPiece;
    }

    /// <summary>The hero runs on before them.</summary>
    private static void PassClouds(Action whenCovered)
    {
        WhiteScreenUI.RainFadeInShow(whenCovered.Invoke, CloudSeconds, FlyThroughBase.IsNight(Atmosphere.Sky), byRocket: false);
        if (PlayerControl.Instance is { } hero)
        {
            HeroOverCurtain.Show(hero);
        }
    }

    private IEnumerable<Wait> Flash()
    {
        yield return Wait.Seconds(FlashAfter);
        while (Master.GameState == GameState.Pause)
        {
            yield return Wait.Step;
        }
        if (GameHelper.isFromLoading)
        {
            yield return cloudsCover.Await(PassClouds);
        }
        GroundManager.instance?.EnterRainbowRoad(isInRainbow);
    }
}

namespace Tumbleway.Game;

/// <summary>Switches the streamed road to pieces full of coins, and back, each time behind a white flash.</summary>
public sealed class RainbowManger : Component
{
    private const float FlashAfter = 0.6f;
    private const float GraceSeconds = 5;

    public static RainbowManger? instance;

    /// <summary>For each scene from 1, its rainbow pieces as "map_obstacles", joined by commas.</summary>
    public List<string> GoldLevels = [];

    public int RainbowRoadID { get; private set; }
    public bool isInRainbow { get; private set; }
    public bool showFlash => this.IsRoutineRunning(nameof(Flash));

    public void EnterRainbowRoad(int id)
    {
        (RainbowRoadID, isInRainbow) = (id, true);
        MusicManager.instance?.PlayerSound(MusicType.EnterRainbow);
        MusicManager.instance?.DoFadeToRainbowBGM();
        this.RestartRoutine(Flash());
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
        this.RestartRoutine(Flash());
    }

    /// <summary>Forgets the rainbow of a run that is over.</summary>
    public void Reset()
    {
        this.StopAllRoutines();
        isInRainbow = false;
    }

    /// <summary>One of the scene's rainbow pieces, at the speed that the hero has; null if it has none.</summary>
    public MapConfig? GetGoldLevelMapConfig(int sceneID)
    {
        if (GoldLevels.ElementAtOrDefault(sceneID - 1) is not { Length: > 0 } pieces)
        {
            return null;
        }
        var piece = MapPiece.Parse(Chance.Pick(pieces.Split(',')));
        var speed = GroundManager.instance?.curGround?.moveSpeed ?? 0;
        return new MapConfig(
            MapType.指定, sceneID, piece.MapID, piece.ObstacleID, loop: 0, piece.DecorationID, pathID: 1, speed, speed, null, false);
    }

    protected override void Created() => instance = this;

    protected override void Destroyed() => instance = instance == this ? null : instance;

    private IEnumerator<Wait> Flash()
    {
        yield return Wait.Seconds(FlashAfter);
        if (GameHelper.isFromLoading)
        {
            yield return Answer.To(UIGameRunWhite.Show);
        }
        GroundManager.instance?.EnterRainbowRoad(isInRainbow);
    }
}

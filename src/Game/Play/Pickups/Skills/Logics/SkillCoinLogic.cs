namespace Tumbleway.Game;

/// <summary>
/// Runs along the road and lays rows of coins. Where the hero flees, it stops the hero and shows a camera of its own.
/// </summary>
[Inline]
public sealed class SkillCoinLogic : SkillLogicBase
{
    /// <summary>Seconds after which coins come to a hero who is held by a defend stop.</summary>
    private const float AutoCollectDelay = 0.5f;

    public float coinMinDistance;
    public float coinDeltaDistance;
    public float startDistance;
    public int trackId;

    /// <summary>Keeps to the lane in which the hero was, and lays one line there.</summary>
    public bool isLine;

    public Camera? camera;
    public float cameraShowTime;

    private readonly RoadRun run = new();
    private float cameraShowTimer;

    /// <summary>The hero stood still before the camera opened.</summary>
    private bool isDefending;

    public override void Start(PlayerControl hero)
    {
        run.Begin(Self, startDistance, isLine ? hero.character.trackId : trackId);
        camera?.IsOn = isRunAfterLevel;
        if (camera is { IsOn: true })
        {
            (cameraShowTimer, isDefending) = (cameraShowTime, hero.isStopRun);
            ShowEnemiesAndOverlay(false);
            HeroHold.Begin(hero);
        }
    }

    public override bool Logic(PlayerControl hero)
    {
        if (!SkillManager.IsInPlay)
        {
            return false;
        }
        if ((cameraShowTimer -= Clock.Delta) <= 0)
        {
            Stop(hero);
        }
        run.Advance(skill.speed * Clock.Delta, isLine);
        if (run.moveDistance >= distance || !run.IsOnRoad)
        {
            return true;
        }
        run.LayCoins(coinMinDistance, coinDeltaDistance, SendToHero, isLine);
        return false;
    }

    public override void Stop(PlayerControl hero)
    {
        if (camera is { IsOn: true })
        {
            camera.IsOn = false;
            ShowEnemiesAndOverlay(true);
            HeroHold.End(hero, runsOn: !isDefending);
        }
    }

    /// <summary>Whoever can't run to them gets them all the same: at a stop, or in a cart that keeps its lane.</summary>
    private static void SendToHero(PickupSpawn coin)
    {
        coin.isSkill = isRunAfterLevel;
        if (PlayerControl.Instance is { isDefendEnemyStop: true })
        {
            coin.SetNeedAutoToPlayer(AutoCollectDelay);
        }
    }

    private static void ShowEnemiesAndOverlay(bool isShown)
    {
        GameRunUI.instance?.setVisibleForGame(isShown);
        if (CameraFollow.Instance?.cam is { } chase)
        {
            chase.Layers = isShown ? chase.Layers | Layer.Enemy : chase.Layers.Without(Layer.Enemy);
        }
    }
}

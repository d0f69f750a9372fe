namespace Tumbleway.Game;

/// <summary>Lifts a hero who can't be hurt onto the tall obstacle in front, once that has been allowed.</summary>
public sealed class ClimbLift(ObstacleComponent obstacle)
{
    private const float LowestClimb = 0.5f;
    private const float Clearance = 0.2f;
    private const float NearEnough = 0.1f;
    private const float RiseSpeed = 20;

    private float startHeight;
    private float playerheight;
    private float seconds;
    private float elapsed;

    public bool isJumpPlayer { get; private set; }

    public void Reset() => isJumpPlayer = false;

    /// <summary>Uses the permission up even if there is nothing to climb onto.</summary>
    public bool TryBegin()
    {
        if (PlayerControl.Instance is not { } hero || !PlayerControl.isOpenPlayerJumpTruck
            || !(hero.character.healthy.isInvincible || SkillManager.isCanClimb))
        {
            return false;
        }

        PlayerControl.isOpenPlayerJumpTruck = false;
        obstacle.SetObstacleColider(false);
        var road = (hero.playerTrackInfo?.GetCurrentPosition() ?? hero.Owner.Position).Y;
        var climb = PlayerControl.ObstacleHeight - road;
        if (climb > LowestClimb)
        {
            climb = MathF.Round(climb, 1) + Clearance;
            (startHeight, playerheight, seconds) = (hero.Owner.Position.Y, road + climb, climb / RiseSpeed);
            (elapsed, isJumpPlayer) = (0, true);
        }
        return isJumpPlayer;
    }

    public void Step()
    {
        if (!isJumpPlayer || PlayerControl.Instance is not { } hero || !hero.IsRuning())
        {
            return;
        }

        elapsed += Clock.Delta;
        var height = Maths.Blend(startHeight, playerheight, elapsed / seconds);
        hero.Owner.Position = hero.Owner.Position with { Y = height };
        if (height >= playerheight - NearEnough)
        {
            isJumpPlayer = false;
            obstacle.SetObstacleColider(true);
        }
    }
}

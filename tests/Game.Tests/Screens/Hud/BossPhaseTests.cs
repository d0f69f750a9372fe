namespace Tumbleway.Game.Tests;

/// <summary>Whoever pauses, falls, gets up or leaves at any moment of a boss fight finds camera, clock and the next run sound.</summary>
public class BossPhaseTests : HudTest
{
    private static BossControl? Toy => BossControl.instance.OrNull();
    private static BossCtrl? Boat => BossManager.instance?.activeBoss?.Get<BossCtrl>();

    [Theory]
    [InlineData(8, "movie", false)]
    [InlineData(8, "nearer", true)]
    [InlineData(8, "fight", true)]
    [InlineData(8, "beaten", true)]
    [InlineData(24, "mines", true)]
    [InlineData(24, "unfolds", true)]
    [InlineData(24, "sailors", true)]
    [InlineData(24, "beaten", true)]
    public void AllStaysSound(int level, string phase, bool canPause)
    {
        StartLevel(level);
        RunUnhurt(() => IsIn(phase), limit: 90);
        if (canPause)
        {
            RunUnhurt(Overlay.isVisibleForGame, limit: 5); // the captain's arrival can't be held
        }
        Play("wait 0.6; key Escape; wait 0.5");
        Assert.Equal(canPause, IsShown(PauseUI.c_name));
        if (canPause)
        {
            Play("press Continue; wait 1");
        }
        RunUnhurt(() => Master.IsGameRun, limit: 5);

        Fall();
        Play("press Video; wait 6");
        RunUnhurt(() => Master.IsGameRun, limit: 5);
        Assert.True(CameraFollow.Instance!.cam.IsOn);

        Gameplay.EndGame();
        Step();
        Assert.Equal((0, 0, 1f), (Pools.LentCount, Pools.ReturnedTwice, Clock.Scale));
        StartLevel(1);
        Run(2);
        Assert.True(Toy is null && Boat is null && CameraFollow.Instance.cam.IsOn && Hero.GetCurrentSpeed() > 5);
    }

    private static bool IsIn(string phase) => phase switch
    {
        "movie" => BossMovie.instance is not null,
        "nearer" => Toy is { IsFighting: false, anim.Owner.Active: true } && BossMovie.instance is null,
        "fight" => Toy is { bossAIEnable: true },
        "mines" => Boat is { state: BossCtrl.BossState.Active },
        "unfolds" => Boat is { state: BossCtrl.BossState.Transform },
        "sailors" => Boat is { state: BossCtrl.BossState.Phase2 },
        _ => IsBeaten(),
    };

    private static bool IsBeaten()
    {
        Toy?.OnHurt(100000);
        if (Boat is { state: BossCtrl.BossState.Phase2 } boat)
        {
            boat.Die();
        }
        return Toy is { IsAlive: false } || Boat is { state: BossCtrl.BossState.Die };
    }

    private static void RunUnhurt(Func<bool> condition, float limit) => RunUntil(
        () =>
        {
            Hero.character.healthy.HealthyValue = 3;
            return condition();
        },
        limit);
}

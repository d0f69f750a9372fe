namespace Tumbleway.Game.Tests;

/// <summary>Echo, who runs ahead and throws things until ten bells have come back.</summary>
public class RivalTests : RunTest
{
    private const int EchosLevel = 600;

    private static PlebControl Echo => PlebManager.Instance!.Current!;

    [Fact]
    public void EchoIsBeatenAfterALessonAndTheNextTimeWithoutOne()
    {
        StartServices();
        var (first, lessons) = Beat();
        var (second, more) = Beat();
        Assert.Equal(((3, 3), (4, 0)), ((first, second), (lessons, more)));
        Assert.False(CameraFollow.Instance is { cam.Owner.Active: false });

        (int Stars, int Lessons) Beat()
        {
            var (asked, wasPaused) = (0, false);
            var counting = new LevelTrial(() =>
            {
                World.Step();
                var isPaused = PlebManager.Instance?.tutorial is { isPause: true };
                asked += isPaused && !wasPaused ? 1 : 0;
                wasPaused = isPaused;
            });
            return (counting.Play(EchosLevel, BotSettings.Expert, seed: 2)?.Stars ?? 0, asked);
        }
    }

    [Fact]
    public void EachStageBeginsWithAShowDuringWhichNothingHurts()
    {
        MeetEcho();
        Assert.Equal((1, 100), (Echo.m_stateLast, Echo.m_HP));
        Echo.OnHurt(29);
        Assert.Equal(1, Echo.m_state);
        Echo.OnHurt(1);
        Step();
        Echo.OnHurt(50);
        Assert.Equal((2, 70), (Echo.m_state, Echo.m_HP));

        // Who leaves in the middle of a show finds everything in its place in the next run.
        Run(1);
        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        StartRun();
        Assert.True(Master.IsGameRun && CameraFollow.Instance!.cam.Owner.IsActiveInWorld && PlebManager.Instance is null);
    }

    [Fact]
    public void AMarkerSendsARivalAlongAPathOffTheRoadAndBringsItBackUntilItIsBeaten()
    {
        MeetEcho();
        var echo = Echo;
        Meet(new() { isSpline = true, isOut = true, points = [new(0, 3, 10), new(0, 3, 20)], splineTime = 0.5f, isHitSpawn = true, hitSpawnIdList = [4] });
        Assert.True(echo.IsPathRun() && echo.Owner.Active);
        Assert.Equal([4], echo.hitSpawnIdList);
        RunUntil(() => !echo.Owner.Active, limit: 2);

        Meet(new() { isIn = true });
        Assert.True(echo.Owner.Active && echo.IsRuning() && Echo == echo);

        // A path whose points all lie in one place is none, so it leaves at once.
        Meet(new() { isSpline = true, isOut = true, points = [Vector3.Zero, Vector3.Zero] });
        Assert.False(echo.Owner.Active);
        echo.OnHurt(100);
        Meet(new() { isIn = true });
        Assert.False(echo.Owner.Active);
    }

    private static void Meet(PlebData plan)
    {
        var hero = PlayerControl.Instance!.Owner;
        (plan.plebId, plan.isHitPlayer, plan.hitDistance) = (Echo?.plebId ?? 0, true, 60);
        (plan.localPosition, plan.localScale) = (hero.Position + hero.Forward * 20, Vector3.One);
        var marker = new SceneObject("Marker").Add<PlebObstacle>();
        marker.SetData(plan);
        marker.OnShowObstacles();
        Step();
        Step();
    }

    private static void MeetEcho()
    {
        StartServices();
        PlayerUtils.Save("plebTutorial", false);
        Assert.True(LTUIInterface.instance.GoToLevel(EchosLevel));
        RunUntil(() => PlebManager.Instance is { Current.m_stateLast: > 0 }, limit: 60);
        while (!Master.IsGameRun)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            Step();
        }
    }
}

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

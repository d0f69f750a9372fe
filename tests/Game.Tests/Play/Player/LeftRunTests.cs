/*
 * Starts something that changes the hero, the clock, the sky or the camera, ends the run while it
 * is under way, and compares the hub stage with values taken beforehand. The moments come as named
 * actions, and the name goes into the failure message. StepOff and Lend prepare the longer ones.
 */
namespace Tumbleway.Game.Tests;

/// <summary>Whoever leaves a run in the middle of something finds the next one as if nothing had been.</summary>
public sealed class LeftRunTests() : HeroTest(withServices: true)
{
    private static Vector4 Corners => Atmosphere.Sky.GetVector("_Corners");

    public static TheoryData<string, Action> Moments => new()
    {
        { "a hit", () => Crash() },
        { "the last heart", () => Crash(ObstacleContact.TakeAllHearts) },
        { "the return from a pause", TimeScaleManager.GatherPace },
        { "a ride", () => new VessaUIGameInterface().UseDriver(1) },
        { "stepping off a board", StepOff },
        { "another view", () => Lend(new() { distance = 30, isFollowTarget = true, fileOfView = 20, farClipPlane = 50 }) },
        { "a trip of the camera", () => Lend(new() { useSpline = true, mTransformsPos = [Vector3.UnitY * 9, Vector3.UnitY * 9] }) },
    };

    [Theory]
    [MemberData(nameof(Moments))]
    public void ARunThatIsLeftLeavesNothingBehind(string moment, Action begin)
    {
        var (corners, view, stand) = (Corners, View.Setup, View.cam.Owner.LocalPosition);
        begin();
        Run(0.1f);
        Gameplay.EndGame();
        ShowHubStage();
        Run(1.5f);

        // The hero may have hung on an animal or a board, so its scale and both links of its
        // parent chain are checked.
        var hero = Hero.shipsContrl.PlayerContainer;
        Assert.True((Clock.Scale, Corners, hero.WorldScale.X) == (1, corners, 1), $"{moment}: {Clock.Scale} {Corners} {hero.WorldScale}");
        Assert.Equal((hero, Hero.shipsContrl.Owner), (Hero.characterModelCtrl!.Owner.Parent, hero.Parent));
        Assert.Equal((view, stand, false), (View.Setup, View.cam.Owner.LocalPosition, View.isCameraRecorderChange));
    }

    [Fact]
    public void ARunThatIsHeldAtOnceKeepsItsViewAfterARoadThatLedAside()
    {
        // The road's start is moved 100 metres aside before the run ends, so a view that kept the
        // old place would be far off. Pausing at once leaves the camera no running time to catch
        // up.
        Hero.running.groundTrackInfo.start = Vector3.UnitX * 100;
        Gameplay.EndGame();
        StartRun();
        Gameplay.PauseGame();
        Run(3);

        Assert.Equal(0, View.Owner.Position.X, 0.1f);
    }

    private static void StepOff()
    {
        var board = Hero.shipsContrl.PlayerSliderCtrl!;
        board.StartSlide();
        // The ride needs a moment to get going, so that stepping off it is a real change.
        Run(1);
        board.ExitSliderModel();
    }

    private static void Lend(CameraParameterRecorderData view)
    {
        var zone = new SceneObject("Zone").Add<CameraParameterRecorder>();
        zone.Deserialize(view);
        zone.TriggerResult();
    }
}

/*
 * Tries three cameras on rigs of their own: one that moves between preset views, one that follows
 * the hero and zooms while it rushes, and one that takes over the picture for a cut-in. The first
 * two are judged by where the rig stands relative to its target, the last by which camera is
 * active.
 */
namespace Tumbleway.Game.Tests;

/// <summary>The cameras that a scene can have besides the chase camera.</summary>
public sealed class SceneCameraTests : HeroTest
{
    [Fact]
    public void APresetViewIsTakenAtOnceOrByAndBy()
    {
        var rig = new SceneObject("Rig");
        var camera = rig.Add<CameraFollowSc>(camera => (camera.positionTransform, camera.target, camera.attributes) =
            (rig, new SceneObject { Position = new(0, 0, 100) }, [View(5, 3), View(2, 1), View(8, 4), View(20, 9)]));
        Step();
        // The target stands at Z 100, so a distance of 5 and a height of 3 put the rig at (0, 3,
        // 95) without a step in between.
        camera.SetCameraAttriDirect(0);
        AssertNear(new(0, 3, 95), rig.Position, 0.2f);

        camera.SetCameraAttri(2);
        Run(5);
        AssertNear(new(0, 4, 92), rig.Position, 0.1f);

        camera.ShowEnemy();
        // While the enemy is shown the view at index 1 is held, and a request for index 2 changes
        // nothing. Index 3 does get through. After six seconds the first view returns by itself.
        camera.SetCameraAttri(2);
        Assert.Equal(2, camera.curAttribute.distance);
        camera.SetCameraAttri(3);
        Assert.Equal(20, camera.curAttribute.distance);
        Run(6.1f);
        Assert.Equal((false, 5), (camera.openEnemy, camera.curAttribute.distance));

        static CamareAttribute View(float distance, float height) => new() { distance = distance, height = height };
    }

    [Fact]
    public void TheFollowingCameraComesNearerWhileTheHeroRushes()
    {
        var rig = new SceneObject("Rig");
        var lens = new SceneObject("Lens", rig);
        lens.Add<Camera>();
        var camera = lens.Add<CameraFollowPlayer>(camera => camera.camTransform = rig);
        var zoom = lens.Add<CameraDollyZoomFx>();
        camera.Initialize();
        camera.Reset();
        Follow(3);
        Assert.Equal(8.4f, Feet.Z - rig.Position.Z, 0.7f);

        // Long enough to outlast the three seconds of following, so the rush is still on when
        // distance and lens are measured.
        Flags.acceleratorTime = 100;
        Follow(3);
        Assert.True(zoom.FxActive);
        Assert.InRange(Feet.Z - rig.Position.Z, 2, 4.5f);
        Assert.InRange(lens.Require<Camera>().FieldOfView, 61, 70);

        Flags.acceleratorTime = 0;
        Follow(5);
        Assert.Equal((false, 60), (zoom.FxStopping, lens.Require<Camera>().FieldOfView));
        Assert.Equal(8.4f, Feet.Z - rig.Position.Z, 0.7f);

        // This camera is moved by hand once per step. The condition counts the parameter down by
        // the step length, which ends the recording after the given time.
        void Follow(float seconds) => Record(() =>
        {
            camera.UpdateCameraPosition();
            return 0;
        }, () => (seconds -= Clock.Delta) > 0);
    }

    [Fact]
    public void ACutInShowsTheHerosGearAndLetsThemRunOn()
    {
        var owner = new SceneObject("CutIn");
        var lens = new SceneObject("Lens", owner).Add<Camera>();
        var cutIn = owner.Add<PushItemCamera>(cutIn =>
            (cutIn.ani, cutIn.pushCamera, cutIn.clips) = (owner.Add<ClipPlayer>(), lens, ["Show"]));
        cutIn.OnStart(Hero.Owner, GamePushItem.PushType.机甲, 0, 0, []);
        Run(1);
        Assert.Equal((true, true, false), (Hero.isStopRun, lens.Owner.IsActiveInWorld, View.cam.Owner.Active));

        // Until the release the hero stands and the chase camera is off. Both have to be given
        // back together.
        cutIn.ReleaseSkill();
        Assert.Equal((false, false, true), (Hero.isStopRun, lens.Owner.IsActiveInWorld, View.cam.Owner.Active));
    }
}

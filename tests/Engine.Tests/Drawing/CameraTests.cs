/*
 * Checks the camera's conversions between world and screen, its rays, and what it counts as
 * visible. The constructor makes one camera with a field of view of 90 for the tests to turn,
 * narrow or filter. Visibility can be asked directly through IsVisible, or followed through the
 * notices that Watcher gathers.
 */
namespace Tumbleway.Engine.Tests;

public sealed class CameraTests : EngineTest
{
    private readonly Camera camera;

    public CameraTests() => camera = new SceneObject("Camera").Add<Camera>(made => made.FieldOfView = 90);

    /// <summary>
    /// The screen is 720 by 1280 with its origin at the bottom left. At depth 10 the view reaches
    /// 10 up and 10 * 720 / 1280 = 5.625 sideways; the third number stays the depth.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 360, 640)]
    [InlineData(0, 10, 10, 360, 1280)]
    [InlineData(5.625f, -5, 10, 720, 320)]
    public void ScreenPointsRunRightAndUp(float x, float y, float z, float screenX, float screenY) =>
        AssertNear(new(screenX, screenY, z), camera.WorldToScreen(new(x, y, z)), 0.01f);

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void ConversionsAndRaysAgreeForATurnedCameraWithAViewport(float flatSize)
    {
        camera.Owner.SetPose(new(3, 4, 5), Rotations.FromEuler(20, 130, 5));
        (camera.Viewport, camera.FlatSize) = (new(0.1f, 0.25f, 0.5f, 0.5f), flatSize);
        var point = camera.Owner.PointToWorld(new(1, -2, 9));

        var onScreen = camera.WorldToScreen(point);
        var ray = camera.RayThrough(onScreen.XY);

        AssertNear(point, camera.ScreenToWorld(onScreen));
        // The distance is taken from the ray's own origin, so the check holds wherever the ray
        // starts.
        AssertNear(point, ray.PointAt(Vector3.Distance(ray.Origin, point)));
    }

    [Fact]
    public void WhatTheBendCarriesIntoViewIsVisibleThere()
    {
        // At depth 110 the view reaches only about 62 to the side, so -80 is outside until the
        // bend carries the cube to the middle.
        var far = Cube(new(-80, 0, 110));
        Assert.False(far.IsVisible);

        Material.Globals.SetNumber("_CurvatureX", 8);

        Assert.True(far.IsVisible);
        AssertNear(new(360, 640, 110), camera.WorldToScreen(far.Owner.Position), 0.1f);
    }

    [Fact]
    public void NoticesComeOnceForEachChangeAndRespectLayers()
    {
        var thing = new SceneObject("Thing") { Position = new(0, 0, -10) };
        // The watcher sits on the parent, which has no renderer, and hears of the cube below it.
        var watcher = thing.Add<Watcher>();
        var cube = Cube(thing.Position);
        cube.Owner.SetParent(thing);
        Step(3);
        Assert.Equal("", watcher.Notices);

        thing.Position = new(0, 0, 10);
        Step(3);
        camera.Layers = Layer.UI;
        Step(3);
        camera.Layers = LayerMask.All;
        Step(3);
        // The last notice comes with the switching off itself, without a Step.
        thing.Active = false;

        Assert.Equal("+-+-", watcher.Notices);
    }

    private static MeshRenderer Cube(Vector3 position) =>
        new SceneObject("Cube") { Position = position }.Add<MeshRenderer>(cube => cube.Shape = BasicShape.Cube);

    private sealed class Watcher : Component
    {
        public string Notices { get; private set; } = "";

        protected internal override void BecameVisible() => Notices += "+";

        protected internal override void BecameHidden() => Notices += "-";
    }
}

using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

/// <summary>Draws small scenes in a real window and looks at their pixels.</summary>
public sealed class PictureTests : EngineTest
{
    private static readonly WindowSize Small = new(180, 320);
    private static readonly Colour Red = new(1, 0, 0);
    private static readonly Colour Green = new(0, 1, 0);
    private static readonly Colour Blue = new(0, 0, 1);

    private readonly GameWindow window = new();
    private readonly Camera camera;

    public PictureTests() => camera = NewCamera();

    public override void Dispose()
    {
        window.Dispose();
        Quality.Level = QualityLevel.High;
        base.Dispose();
    }

    [Fact]
    public void ThingsAppearWhereTheCameraSaysWithTheirFrontsOnlyAndBlended()
    {
        Material.Globals.SetNumber("_CurvatureX", 5);
        var bent = Quad(new(4, 12, 40), Red, size: 2);
        var turnedAway = Quad(new(-1, 0, 10), Red);
        turnedAway.Owner.Euler = new(0, 180, 0);
        var mirrored = Quad(new(-1, -2, 10), Green);
        mirrored.Owner.LocalScale = new(-1, 1, 1);
        var glass = Quad(new(1, -2, 10), Red with { A = 0.5f });

        var picture = window.TakePicture(Small);

        AssertColour(Red, picture, bent);
        AssertColour(Blue, picture, turnedAway);
        AssertColour(Green, picture, mirrored);
        AssertColour(new(0.5f, 0, 0.5f), picture, glass);
    }

    [Fact]
    public void AnOffScreenPictureIsTheRightWayUp()
    {
        var inner = NewCamera();
        inner.Target = Texture.OffScreen(64, 64);
        inner.Only = Quad(new(0, 5, 10), Green, size: 10).Owner;
        inner.Only.Layer = Layer.UI;
        camera.Layers = Layer.Default;
        Quad(new(0, 0, 10), Colour.White, size: 4).Material.MainTexture = inner.Target;
        camera.Background = Red;

        var picture = window.TakePicture(Small);

        AssertColour(Green, picture, new Vector3(0, 1, 10));
        AssertColour(Blue, picture, new Vector3(0, -1, 10));
    }

    [Theory]
    [InlineData(QualityLevel.Low)]
    [InlineData(QualityLevel.Medium)]
    [InlineData(QualityLevel.High)]
    public void AHeroCastsAShadowAwayFromTheSun(QualityLevel quality)
    {
        Quality.Level = quality;
        camera.Owner.SetPose(new(0, 14, 0), Rotations.FromEuler(90, 0, 0));
        var ground = new SceneObject { LocalScale = new(30) }.Add<MeshRenderer>();
        (ground.Shape, ground.Material) = (BasicShape.Floor, Material.Require("Materials/Road/Sides"));

        // Only the atlas's column of plain sand.
        ground.OwnMaterial.SetVector("_MainTex_Tiling", new(0.01f, 1, 0.465f, 0));
        Model.Create("Models/Heroes/Pip");

        var picture = window.TakePicture(Small);

        Assert.True(ColourAt(picture, new(0.95f, 0, 0.9f)).R < ColourAt(picture, new(-2, 0, -2)).R - 0.1f);
    }

    [Fact]
    public void EveryMaterialAndEffectDraws()
    {
        Game.GameSetup.Install();
        camera.Clear = ClearMode.Sky;
        foreach (var path in Content.List("Materials", ".xml").Where(path => !path.Contains("Skies")))
        {
            Quad(new(0, 0, 10), Colour.White).Material = Material.Require(path);
        }

        foreach (var path in Content.List("Effects", ".xml"))
        {
            Template.Require(path).Copy(new(0, 0, 10), Quaternion.Identity);
        }

        Step(5);
        window.TakePicture(new(640, 320));

        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void ACrowdOfEqualThingsIsOneDrawCallAndFramesAllocateNothing()
    {
        camera.ShadowDistance = 0;
        for (var i = 0; i < 300; i++)
        {
            new SceneObject { Position = new(i % 5 - 2, 0, 10 + i / 5) }.Add<MeshRenderer>().Shape = BasicShape.Cube;
        }

        window.TakePicture(Small);
        Assert.Equal((1, 300 * 12), (window.LastCost.DrawCalls, window.LastCost.Triangles));

        camera.ShadowDistance = 30;
        Model.Create("Models/Heroes/Pip")!.Position = new(0, 0, 8);
        Template.Require("Effects/Confetti").Copy(new(0, 0, 10), Quaternion.Identity);
        Step(5);

        // The first frames fill caches, and the runtime itself allocates now and then while it optimises.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => BytesOfAFrame()));
    }

    [Fact]
    public void ARefilledMeshShowsItsNewFormAndIsFreedWhenGone()
    {
        Quality.Level = QualityLevel.Low;
        var thing = Quad(new(0, 0, 10), Red);
        var mesh = thing.Mesh = new Mesh();
        mesh.SetPositions([new(-1, 1, 0), new(0, 3, 0), new(1, 1, 0)]);
        mesh.SetTriangles([0, 1, 2]);
        AssertColour(Blue, window.TakePicture(Small), thing);

        mesh.SetPositions([new(-1, -1, 0), new(0, 1, 0), new(1, -1, 0)]);
        AssertColour(Red, window.TakePicture(Small), thing);

        thing.Owner.DestroyNow();
        camera.IsOn = false;
        for (var frame = 0; frame < 1000 && window.LastCost.MeshesHeld > 0; frame++)
        {
            Step();
            window.Draw();
        }

        Assert.Equal(0, window.LastCost.MeshesHeld);
    }

    [Fact]
    public void ACameraOverTheInterfaceDrawsOnlyItsOwnPartAndKeepsTheRest()
    {
        Template.Parse("<Object><Canvas /><Gradient top='#FF0000' bottom='#FF0000' /></Object>").Copy();
        var inset = NewCamera();
        (inset.OverInterface, inset.Clear, inset.Viewport) = (true, ClearMode.DepthOnly, new(0.5f, 0.5f, 0.5f, 0.5f));
        Quad(new(0, -50, 10), Green, size: 100);

        var picture = window.TakePicture(Small);

        Assert.Equal([Red, Green, Red, Red], [picture[135, 40], picture[135, 120], picture[45, 120], picture[135, 200]]);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 701)]
    [InlineData(1021, 2)]
    public void AWindowOfAnyShapeGetsItsPicture(int width, int height)
    {
        Template.Parse("<Object><Canvas /><Veil /><Label text='Hello' /></Object>").Copy();

        Assert.True(window.TakePicture(new(width, height))[(width - 1) / 2, (height - 1) / 2].B > 0.3f);
    }

    [Fact]
    public void TheWorldFillsAWideWindowAndTheCanvasItsMiddle()
    {
        Template.Parse("<Object><Canvas /><Object anchor='Right' at='-180 0' size='360 400'><Gradient top='#FF0000' bottom='#FF0000' /></Object></Object>").Copy();

        var picture = window.TakePicture(new(640, 320));

        Assert.Equal([Blue, Blue, Red, Red, Blue, Blue], new[] { 0, 318, 322, 408, 420, 639 }.Select(x => picture[x, 160]));
    }

    [Fact]
    public void WhatCoversTheCanvasCoversAWideWindow()
    {
        Template.Parse("<Object><Canvas /><Gradient top='#FF0000' bottom='#FF0000' /></Object>").Copy();

        var picture = window.TakePicture(new(640, 320));

        Assert.Equal([Red, Red], [picture[0, 160], picture[639, 160]]);
    }

    private static Camera NewCamera() =>
        new SceneObject("Camera").Add<Camera>(made => (made.Clear, made.Background) = (ClearMode.Colour, Blue));

    private static MeshRenderer Quad(Vector3 position, Colour colour, float size = 1) =>
        new SceneObject { Position = position, LocalScale = new(size) }
            .Add<MeshRenderer>(quad => (quad.Shape, quad.Material) = (BasicShape.Quad, new("Unlit") { Colour = colour }));

    private long BytesOfAFrame()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        window.Draw();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private Colour ColourAt(Texture picture, Vector3 point)
    {
        var at = camera.WorldToViewport(point);
        return picture[(int)(at.X * picture.Width), (int)((1 - at.Y) * picture.Height)];
    }

    private void AssertColour(Colour expected, Texture picture, Renderer thing) =>
        AssertColour(expected, picture, thing.Owner.Position);

    private void AssertColour(Colour expected, Texture picture, Vector3 point) =>
        AssertNear(expected.ToVector().AsVector3(), ColourAt(picture, point).ToVector().AsVector3(), 0.02f);
}

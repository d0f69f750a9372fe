namespace Tumbleway.Engine.Tests;

public class PaintingTests : InterfaceTest
{
    [Theory]
    [InlineData("sprite='coin'", 100 * 100)]
    [InlineData("sprite='coin' fill='Up' fillAmount='0.3'", 100 * 30)]
    [InlineData("sprite='coin' fill='Anticlockwise' fillAmount='0.625'", 100 * 62.5f)]
    [InlineData("sprite='coin' tiled='true'", 400 * 100)]
    [InlineData("sprite='button'", 421.43f * 123.21f)]
    [InlineData("sprite='bar-fill' fill='Right' fillAmount='0.5'", 200 * 100)]
    [InlineData("sprite='bar-fill' fill='Right' fillAmount='0.01'", 100 * 100)]
    [InlineData("sprite='bar-fill' fill='Right' fillAmount='0'", 0)]
    public void AnImageCoversTheAreaOfItsMode(string attributes, float area)
    {
        Show($"<Object size='400 100'><Image {attributes} /></Object>");

        float Covered(Quad quad) =>
            MathF.Abs(Vector2.Cross(quad.C.Position - quad.A.Position, quad.D.Position - quad.B.Position)) / 2;
        Assert.Equal(area, Paint().Sum(Covered), tolerance: 10);
    }

    [Fact]
    public void AHiddenPanelFadesAwayWithoutStoppingThePointer()
    {
        var root = Show("<Use template='UI/Kit/Frame' />");
        Run(1);
        root.Active = false;
        Step(5);

        Assert.InRange(Paint()[0].A.Colour.A, 0.1f, 0.5f);
        Assert.Null(HitTest.At(Vector2.Zero));
        Step(6);
        Assert.Empty(Paint());
    }

    [Fact]
    public void BesideTheCanvasAVeilTakesThePointerAndNoButtonDoes()
    {
        var veil = Show("<Veil /><Object anchor='Right' at='-50 0' size='100 100'><Button /></Object>");

        Assert.Same(veil, HitTest.At(new(500, 0)));
    }

    [Theory]
    [InlineData(720, 0, 1)]
    [InlineData(2276, 0, 5)]
    [InlineData(2276, 640, 7)]
    public void AFriezeReachesFromSideToSideOfAWideWindow(float sight, int aside, int pictures)
    {
        Device.SightWidth = sight;
        Show($"<Panorama /><Object at='{aside} 0' size='720 300'><Gradient /><Frieze interval='700' mirrored='true' /></Object>");

        var quads = Paint().ToArray();

        Assert.Equal(pictures, quads.Length);
        var ends = quads.SelectMany(static quad => new[] { quad.A.Position.X, quad.C.Position.X }).ToArray();
        Assert.True(ends.Min() <= -sight / 2 && ends.Max() >= sight / 2);
    }

    [Fact]
    public void WhatIsPaleAtTheSideOfAWideWindowIsSoAllOver()
    {
        Device.SightWidth = 2276;
        Show("<WideLayer /><Object anchor='Right' size='100 100'><Gradient /><Button isPale='true' /></Object>");
        Assert.Equal(0.4f, Paint().Where(quad => Overlap(quad) > 0).Max(static quad => quad.A.Colour.A), 0.001f);

        static float Overlap(Quad quad) =>
            quad.Clip.AcrossWindow().SharedArea(new(Vector2.Min(quad.A.Position, quad.C.Position), Vector2.Max(quad.A.Position, quad.C.Position)));
    }

    [Fact]
    public void EverySpriteCanBeDrawn()
    {
        using var bitmap = new SkiaSharp.SKBitmap(32, 32);
        using var canvas = new SkiaSharp.SKCanvas(bitmap);
        Assert.All(Content.List("Sprites", ".svg").Concat(Content.List("Sprites", ".png")), path =>
        {
            var sprite = Sprite.Find(path["Sprites/".Length..])!;
            canvas.Clear();
            canvas.SetMatrix(SkiaSharp.SKMatrix.CreateScale(32 / sprite.Bounds.Width, 32 / sprite.Bounds.Height));
            sprite.Paint(canvas);
            Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha > 0);
        });
    }

    [Fact]
    public void ADamagedSpriteIsNamedAndLeftOut()
    {
        WriteContent("Sprites/torn.svg", "<svg viewBox='0 0 ten' />");

        Assert.Null(Sprite.Find("torn"));
        ExpectError("Sprites/torn.svg");
    }

    [Fact]
    public void TheStageOfAModelViewLivesAndDiesWithIt()
    {
        var root = Show("<ModelView shows='Models/Pickups/Coin' />");
        var (stage, camera) = (root.Require<ModelView>().Stage, root.Require<ModelView>().Camera);
        var middle = camera.WorldToViewport(stage.GetInChildren<MeshRenderer>()!.Bounds.Centre);
        AssertNear(new Vector3(0.5f, 0.5f, 0), middle with { Z = 0 }, tolerance: 0.05f);

        root.Active = false;
        Assert.Empty(Camera.All);
        root.Destroy();
        Step(2);
        Assert.False(stage.Exists);
    }
}

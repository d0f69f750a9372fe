using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

/// <summary>Draws small panels in a real window and looks at their pixels.</summary>
public sealed class InterfacePictureTests : EngineTest
{
    private const int UnitsPerPixel = 2;

    private readonly GameWindow window = new();

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    [Fact]
    public void ImagesAreTintedClippedFadedAndBlurredWhereTheyLie()
    {
        Show("""
            <Gradient top='#0000FF' bottom='#0000FF' />
            <Object at='0 400' size='100'><Mask /><Object size='300'><Image sprite='block' colour='#FF0000' /></Object></Object>
            <Object at='0 0' size='100'><Group alpha='0.5' /><Image sprite='block' colour='#00FF00' /></Object>
            <Object at='180 -400' size='360 200'><Gradient top='#FF0000' bottom='#FF0000' /></Object>
            <Object at='0 -400' height='100'><Veil top='#00000000' bottom='#00000000' /></Object>
            """);

        var picture = TakePicture();

        AssertColour(new(1, 0, 0), picture, 0, 400);
        AssertColour(new(0, 0, 1), picture, 0, 470);
        AssertColour(new(0, 0.5f, 0.5f), picture, 0, 0);
        AssertColour(new(0.5f, 0, 0.5f), picture, 0, -400, tolerance: 0.35f);
        AssertColour(new(1, 0, 0), picture, 4, -480);
    }

    [Fact]
    public void SpritesStayOrComeBackWhenTheAtlasWasFilledWithOtherThings()
    {
        var root = Show("""
            <Object at='0 500' size='100'><Image sprite='block' colour='#FF0000' /></Object>
            <Object size='700'><Label style='heading' fontSize='240' /></Object>
            <Object at='0 -500' size='100'><Image sprite='disc' colour='#0000FF' /></Object>
            """);
        TakePicture();
        root.Children[0].Active = false;
        for (var letter = 0; letter < 60; letter++)
        {
            root.GetInChildren<Label>()!.Text = $"WW{letter}";
            AssertColour(new(0, 0, 1), TakePicture(), 0, -500);
        }
        root.Children[0].Active = true;

        AssertColour(new(1, 0, 0), TakePicture(), 0, 500);
    }

    private static SceneObject Show(string children) => Template.Parse($"<Object><Canvas />{children}</Object>").Copy();

    private static void AssertColour(Colour expected, Texture picture, int x, int y, float tolerance = 0.03f)
    {
        var seen = picture[picture.Width / 2 + x / UnitsPerPixel, picture.Height / 2 - y / UnitsPerPixel];
        AssertNear(expected.ToVector().AsVector3(), seen.ToVector().AsVector3(), tolerance);
    }

    private Texture TakePicture() => window.TakePicture(new((int)Canvas.Width / UnitsPerPixel, (int)Canvas.Height / UnitsPerPixel));
}

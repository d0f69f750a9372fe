namespace Tumbleway.Engine.Tests;

/// <summary>One faulty control or picture must not end the game.</summary>
public class MishapTests : InterfaceTest
{
    [Fact]
    public void AHandlerThatFailsIsReportedAndTheNextTapArrives()
    {
        var taps = 0;
        Show("<Object size='200'><Meddler /></Object>").GetInChildren<Meddler>()!.WhenTold =
            () => throw new InvalidOperationException($"tap {++taps}");

        Tap(0, 0);
        Tap(0, 0);

        ExpectError("tap 1");
        ExpectError("tap 2");
    }

    [Fact]
    public void AGraphicThatFailsIsReportedOnceAndTheRestIsPainted()
    {
        Show("<Object><Label text='Hello' /></Object><Object><Gradient /></Object>");
        Label.Translate = _ => throw new InvalidDataException("no words");

        Assert.Single(Paint());
        Assert.Single(Paint());

        Label.Translate = null;
        Assert.Contains("no words", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void ASpriteWithoutExtentIsNamedAsDamaged()
    {
        WriteContent("Sprites/flat.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 0 10' />");

        Assert.Null(Sprite.Find("flat"));
        ExpectError("Sprites/flat.svg");
    }
}

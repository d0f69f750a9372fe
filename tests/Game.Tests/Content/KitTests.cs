namespace Tumbleway.Game.Tests;

public class KitTests : GameTest
{
    [Fact]
    public void EverySecondNameOfTheThemeLeadsToASprite() => Assert.All(
        XmlText.Read("Theme", ".xml")!.Elements("Alias"),
        alias => Assert.NotNull(Sprite.Find((string?)alias.Attribute("Name"))));

    [Fact]
    public void CountingAndPaintingTheWholeKitAllocateNothing()
    {
        var canvas = new SceneObject().Add<Canvas>().Owner;
        var label = Template.Require("UI/Kit/Sheet").Copy(canvas).Descendant("Counter")!.GetInChildren<Label>()!;
        var painter = new Painter();
        long before = 0;
        for (var step = 0; step < 200; step++)
        {
            before = step == 100 ? GC.GetAllocatedBytesForCurrentThread() : before;
            label.SetNumber(10_000 + step, "+", "m", "N0");
            Step();
            painter.PaintAll();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal("+10,199m", label.Text);
    }
}

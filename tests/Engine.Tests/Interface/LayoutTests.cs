namespace Tumbleway.Engine.Tests;

public class LayoutTests : InterfaceTest
{
    [Theory]
    [InlineData("size='100 40'", -50, -20, 50, 20)]
    [InlineData("margins='10 20 30 40'", -350, -600, 330, 620)]
    [InlineData("anchor='TopRight' at='-60 -40' size='100 40'", 250, 580, 350, 620)]
    [InlineData("size='100 40' at='10 10' pivot='0 0' anchor='BottomLeft'", -350, -630, -250, -590)]
    [InlineData("anchor='Top' margins='60 0 60 0' height='80' at='0 -40'", -300, 560, 300, 640)]
    [InlineData("anchorMin='0 0' anchorMax='0.5 0.25' sizeDelta='-20 0'", -350, -640, -10, -320)]
    [InlineData("position='30 40 5' size='20'", 20, 30, 40, 50)]
    public void ABoxLiesWhereItsAttributesSayAndSoDoesItsCopy(string attributes, float left, float bottom, float right, float top)
    {
        var root = Show($"<Object {attributes} />");

        Assert.Equal(Box(left, bottom, right, top), root.Children[0].Layout().CanvasBounds);
        Assert.Equal(Box(left, bottom, right, top), root.Children[0].Copy(root).Layout().CanvasBounds);
    }

    [Fact]
    public void PositionAndAnchoredPositionStayInStepWhenEitherOrTheParentChanges()
    {
        var parent = Show("<Object size='200 200'><Object anchor='Right' at='-10 0' width='20' /></Object>").Children[0];
        var child = parent.Children[0];

        child.LocalPosition = new Vector3(50, 0, 7);
        Assert.Equal(new Vector2(-50, 0), child.Layout().At);

        parent.Layout().Size = new Vector2(400, 300);
        Assert.Equal(new Vector3(150, 0, 7), child.LocalPosition);
        Assert.Equal(new Vector2(20, 300), child.Layout().Size);
    }

    [Fact]
    public void ALineUpSkipsHiddenChildrenAndBreaksIntoLines()
    {
        var cells = string.Concat(Enumerable.Repeat("<Object size='100 50' />", 4));
        var grid = Show($"<Object size='400 0'><LineUp perLine='2' gap='10' fitsContent='true' />{cells}</Object>").Children[0];
        grid.Children[0].Active = false;
        Step();

        Assert.Equal(110, grid.Layout().Height);
        Assert.Equal([new(-55, 30, 0), new(55, 30, 0), new(0, -30, 0)], grid.Children.Skip(1).Select(cell => cell.LocalPosition));
    }
}

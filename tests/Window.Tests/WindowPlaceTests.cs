using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

public class WindowPlaceTests : EngineTest
{
    private static readonly PixelArea Desk = new(0, 0, 1920, 1080);
    private static readonly PixelArea LeftDesk = new(-1280, 0, 1280, 1024);

    [Fact]
    public void TheFirstWindowIsWideWhereAGraphicsCardDraws()
    {
        Assert.Equal(new(new(116, 65, 1688, 950)), WindowPlace.First(Desk, isWide: true));
        Assert.Equal(new(new(693, 65, 534, 950)), WindowPlace.First(Desk, isWide: false));
        Assert.Equal(new(new(-1180, 112, 1080, 800)), WindowPlace.InMiddleOf(LeftDesk, new(1080, 800)));
    }

    [Theory]
    [InlineData(100, 50, 800, 600, true)]
    [InlineData(-900, 50, 800, 600, true)]
    [InlineData(-900, 50, 1400, 900, false)]
    [InlineData(2500, 50, 800, 600, false)]
    [InlineData(100, -300, 800, 600, false)]
    public void AWindowComesBackWhereItWasIfThatCanBeSeen(int x, int y, int width, int height, bool isSeen)
    {
        new WindowPlace(new(x, y, width, height), IsMaximised: true).Save();

        var place = WindowPlace.Saved!.Value.On([Desk, LeftDesk]);

        Assert.Equal(isSeen ? new(x, y, width, height) : WindowPlace.InMiddleOf(Desk, new(width, height)).Area, place.Area);
        Assert.True(place.IsMaximised);
    }
}
